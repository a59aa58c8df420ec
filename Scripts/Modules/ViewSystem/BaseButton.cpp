/*
 * Gives the engine's button the game's sound, vibration and movement. OnAwake wires the engine's
 * click to Click, and touch down and up to the hold and default styles. The on and off state is
 * separate from all this and only switches objects.
 */
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/Modules/ViewSystem/UITools.hpp"

namespace Game::inline ViewSystem {
namespace {

constexpr float HeldScale = 0.95f, PressSeconds = 0.05f;
constexpr float RefusalWay = 6, RefusalSeconds = 0.25f;        // layout pixels
constexpr float ReleaseScale = 1.03f, ReleaseSeconds = 0.13f;  // it hops back over its size

void SetAllActive(const std::vector<Ref<SceneObject>>& objects, bool active) {
  for (auto& object : objects)
    if (object) object->SetActive(active);
}

}  // namespace

void BaseButton::OnAwake() {
  Button = Object().Get<Engine::Button>();
  // The template's objects decide the first state: one active object is enough for on. Without
  // such objects it stays on.
  if (!onStateObjects.empty())
    _isActiveState = std::ranges::any_of(onStateObjects, [](auto& object) { return object->IsActive(); });
  Button->OnClick.Always([this] { Click(); });
  auto& touchable = Object().Get<Touchable>();
  touchable.OnDown.Always([this](auto&) { SetHoldButtonStyle(); });
  touchable.OnUp.Always([this](auto&) { SetDefaultStyle(); });
}

void BaseButton::SetActiveState(bool state) {
  // Init sets Button, and its OnAwake would otherwise run later and overwrite the state given
  // here.
  Init();
  _isActiveState = state;
  SetAllActive(onStateObjects, state);
  SetAllActive(offStateObjects, !state);
  Button->OnState(Button->State());  // its lettering may go by these objects
}

bool BaseButton::IsVisibleAndInteractable() const {
  return UITools::IsVisibleAndInteractable(*this, Button.Get());
}

void BaseButton::Click() {
  if (!IsEnabled()) return;
  ClickSound();
  ClickVibration();
  // The former value comes back, not null: if A's listener clicks B, Clicked gives B during that
  // click and A again afterwards.
  const ScopeGuard back([before = std::exchange(_clicked, this)] { _clicked = before; });
  OnClicked();
}

void BaseButton::ClickSound() { _audioService->PlaySound(buttonSound); }

void BaseButton::ClickVibration() { _vibrationService->VibratePreset(HapticPreset::Selection); }

void BaseButton::SetHoldButtonStyle() {
  if (!Button->IsEnabled()) return;
  // Only a button that is enabled but not interactable itself shakes; the other cases below stay
  // still. The group's check also leaves out an item that is fading out.
  if (!Button->HasInteractable()) return Refuse();
  if (!Button->IsInteractable()) return;
  if (!CanvasGroup().Interactable || !CanvasGroup().BlocksHits) return;
  _scaling.Kill();
  _scaling = TweenScale(Object(), HeldScale, PressSeconds).Unscaled();
  SetAllActive(onHoldButtonObjects, true);
}

void BaseButton::Refuse() {
  // Completed rather than killed, so that quick taps don't start the next shake from a shifted
  // place.
  _shaking.Complete();
  _shaking =
      TweenShakeMove(Object(), {.strength = {RefusalWay, 0}, .seconds = RefusalSeconds, .randomness = 0})
          .Unscaled();
  _audioService->PlaySound(UISoundType::LockedElement);
}

void BaseButton::SetDefaultStyle() {
  _scaling.Kill();
  // A refused press never shrank the button, so it gets no hop. After a full press the scale goes
  // from 0.95 straight to 1.03, then eases to 1.
  if (Object().LocalScale() != Vec2{1, 1}) {
    Object().SetLocalScale(ReleaseScale);
    _scaling = TweenScale(Object(), 1, ReleaseSeconds).Unscaled();
  }
  SetAllActive(onHoldButtonObjects, false);
}

}  // namespace Game::inline ViewSystem
