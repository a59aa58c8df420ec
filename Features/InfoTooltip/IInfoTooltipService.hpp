#pragma once
#include "Engine/UI/Layout.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline InfoTooltip {

enum class StatStatusType { NONE = 0, UP = 1, DOWN = 2 };

// A row of a note about stats.
struct StatVisualTooltip {
  std::string StatSprite, StatName, StatValue;
  StatStatusType StatusType = StatStatusType::NONE;
};

// Short notes that rise over everything and fade. Texts are localized already. A height counts in pixels of
// the window from its lower edge, and the note stands on it. What fails is logged, and never reaches the
// caller.
//
// A note above an element belongs to that element's window. It ends when the window closes, or when another
// one opens in front of it, so that it never hides a question. Lessons don't end it.
// Behind one that fills the screen it isn't shown at all.
class IInfoTooltipService {
 public:
  virtual ~IInfoTooltipService() = default;

  virtual void ShowInfoTooltip(std::string_view localizedText, float yPosition,
                               const BaseWindow* owner = nullptr) = 0;
  virtual void ShowInfoTooltip(float yPosition, const std::vector<StatVisualTooltip>& stats,
                               const BaseWindow* owner = nullptr) = 0;
  void ShowInfoTooltipAbove(std::string_view localizedText, const UIRect& anchor) {
    ShowInfoTooltip(localizedText, HeightAbove(anchor), WindowOf(anchor));
  }
  void ShowInfoTooltipAbove(const std::vector<StatVisualTooltip>& stats, const UIRect& anchor) {
    ShowInfoTooltip(HeightAbove(anchor), stats, WindowOf(anchor));
  }
  // Those that are shown now belong to no window any more.
  virtual void KeepTooltips() = 0;
  virtual void ClearTooltips() = 0;

 private:
  // The anchor's window may just have got other rows, and moves for them.
  static float HeightAbove(const UIRect& anchor) {
    Layout::DoMarked();
    return anchor.AreaInWindow().max.y;
  }
  static const BaseWindow* WindowOf(const UIRect& anchor) {
    return anchor.Object().FindInParents<BaseWindow>();
  }
};

}  // namespace Game::inline InfoTooltip
