#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Modules/ViewSystem/BaseUIItem.hpp"

namespace Game::inline Bosses {
class BaseBoss;
}

namespace Game::inline LevelHud {

// The health of a boss. A white rest follows its bar. The share that goes with his open weak point is yellow,
// and hits on the point eat it from the right.
class BossHealthUI final : public BaseUIItem {
 public:
  void Build();

  void SetBoss(BaseBoss& boss);
  void SetHp(float hp, float normalizedHp);
  void StartEffect() { _followsHealth = true; }
  void FinishEffect() { _followsHealth = false; }

 protected:
  void EveryFrame() override;
  void LateFrame() override;

 private:
  Ref<BaseBoss> _boss;
  Ref<UIText> _hpText;
  Ref<Slider> _hpSlider;
  Ref<UIPicture> _whiteEffect;
  Ref<UIRect> _point;  // what lies over the bar while one is open
  Ref<UIPicture> _pointHealth, _otherHealth, _pointRing;
  bool _followsHealth = false, _isPointOpen = false;
};

}  // namespace Game::inline LevelHud
