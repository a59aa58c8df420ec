#pragma once
#include "Engine/UI/Build.hpp"
#include "Features/InfoTooltip/IInfoTooltipService.hpp"
#include "Scripts/Infrastructure/Pools/SceneObjectPool.hpp"
#include "Scripts/Modules/ViewSystem/BaseUIItem.hpp"

namespace Game::inline InfoTooltip {

// A note. It rises, fades and goes back to its pool, in real time.
class BaseInfoTooltipView : public PoolableComponent {
 public:
  // From this height in the window, or as near to it as keeps the note on the screen.
  void PlayAnimation(float yPosition);
  void OnRelease() override { _sequence.Kill(); }

  std::optional<Ref<const BaseWindow>> Owner;  // it ends with this window

 protected:
  UIRect& AddPlate(const Edges& padding);

 private:
  Tween _sequence;
};

class TextInfoTooltipView final : public BaseInfoTooltipView {
 public:
  void Build();
  void SetText(std::string_view localizedText);

 private:
  Ref<UIText> _text;
};

// A row of StatsInfoTooltipView.
class InfoStatView final : public Component {
 public:
  void Build();
  void SetData(const StatVisualTooltip& stat);

 private:
  Ref<UIPicture> _statImage, _arrowImage;
  Ref<UIText> _statName, _statValue;
};

class StatsInfoTooltipView final : public BaseInfoTooltipView {
 public:
  void Build();
  void SetData(const std::vector<StatVisualTooltip>& stats);

 private:
  std::vector<Ref<InfoStatView>> _statViews;
};

// Holds the notes, the newest in front. It is no BaseWindow, or it would pass for the topmost one, and
// nothing on it takes a hit.
class InfoTooltipPanel final : public BaseUIItem {
 public:
  InfoTooltipPanel();

  void Build();
  BaseInfoTooltipView& ShowTooltip(std::string_view localizedText, float yPosition);
  BaseInfoTooltipView& ShowTooltip(float yPosition, const std::vector<StatVisualTooltip>& stats);
  std::vector<BaseInfoTooltipView*> Notes() const { return Object().FindAllBelow<BaseInfoTooltipView>(); }
  void Clear();

 private:
  SceneObjectPool<TextInfoTooltipView> _textPool;
  SceneObjectPool<StatsInfoTooltipView> _statsPool;
};

}  // namespace Game::inline InfoTooltip
