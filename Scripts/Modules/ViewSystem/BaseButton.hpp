#pragma once
#include "Engine/UI/Button.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Audio/SoundType.hpp"
#include "Scripts/Modules/ViewSystem/BaseUIItem.hpp"
#include "packages/vibration/VibrationService.hpp"

namespace Game::inline ViewSystem {

// A button of the game: it clicks, can be felt, and gives way under the finger. It stands on one object with
// the engine's button; AddButton of the kit makes both.
class BaseButton : public BaseUIItem, public Placed<BaseButton> {
 public:
  Event<> OnClicked;  // owners add to it, or Set it anew
  Ref<Engine::Button> Button;

  // ---- set by its template
  UISoundType buttonSound = UISoundType::Tap;
  std::vector<Ref<SceneObject>> onStateObjects, offStateObjects;  // what is seen while it is on, or off
  std::vector<Ref<SceneObject>> onHoldButtonObjects;              // what is seen while it is held down

  // Only a look: an inactive button can be pressed as well.
  bool IsActiveState() const { return _isActiveState; }
  void SetActiveState(bool state);
  UIRect& ButtonRect() const { return Button->Object().Get<UIRect>(); }
  // Whether the player sees it and can press it now.
  bool IsVisibleAndInteractable() const;

  // As if it had been tapped.
  void Click();
  // The one whose click is being answered now.
  static const BaseButton* Clicked() { return _clicked.Get(); }

 protected:
  void OnAwake() override;
  virtual void ClickSound();
  virtual void ClickVibration();
  virtual void SetHoldButtonStyle();
  virtual void SetDefaultStyle();

 private:
  void Refuse();

  static inline Ref<const BaseButton> _clicked;
  Inject<IAudioService> _audioService;
  Inject<IVibrationService> _vibrationService;
  Tween _scaling, _shaking;
  bool _isActiveState = true;
};

// For templates that need no class of their own.
class DefaultButton final : public BaseButton {};

}  // namespace Game::inline ViewSystem
