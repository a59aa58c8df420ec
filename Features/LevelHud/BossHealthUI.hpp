#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Modules/ViewSystem/BaseUIItem.hpp"

namespace Game::inline LevelHud {

// The health of a boss. A white rest follows its bar.
class BossHealthUI final : public BaseUIItem {
 public:
  void Build();

  void SetHp(float hp, float normalizedHp);
  void StartEffect() { _followsHealth = true; }
  void FinishEffect() { _followsHealth = false; }

 protected:
  void EveryFrame() override;

 private:
  Ref<UIText> _hpText;
  Ref<Slider> _hpSlider;
  Ref<UIPicture> _whiteEffect;
  bool _followsHealth = false;
};

}  // namespace Game::inline LevelHud
