#pragma once

#include <string>
#include <vector>

#include "Engine/UI/UIPicture.hpp"
#include "Engine/UI/UIText.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline BoosterButton {

// The button of one booster: ready, active, or cooling down behind a sector that shrinks.
class BoosterSlotButton final : public BaseButton {
 public:
  void Build();

  void SetEmpty() { Object().SetActive(false); }
  void SetBooster(std::string_view icon);
  void SetSecondsSuffix(std::string suffix);

  void SetReady(bool canActivate);
  void SetActive();
  void SetCooldown(float seconds);
  void SetCooldownRemaining(float seconds);
  void PlayReadyPump();

  const std::string& TimerText() const { return _timer->Text(); }

 protected:
  void SetHoldButtonStyle() override;
  void SetDefaultStyle() override;

 private:
  // Without a shade the icon is free; without a light there is no glow.
  void SetVisual(std::string_view plate, float shade, Color light);
  void SetTimer(float seconds);
  void HideTimer();
  void SetFace(float offset, float scale);

  Ref<UIPicture> _plate, _well, _icon, _blackout, _readyFlash;
  Ref<Graphic> _glow;
  Ref<SceneObject> _face, _timerPlate;
  Ref<UIText> _timer;
  Tween _readySequence;
  std::string _secondsSuffix;
  float _cooldownTotal = 1;  // seconds
  int _shownTenths = -1;
};

// The row of buttons under the battle. Those without a booster take no room.
class BoostersPanelView final : public BaseUIItem {
 public:
  std::vector<Ref<BoosterSlotButton>> Slots;

  void Build();
};

}  // namespace Game::inline BoosterButton
