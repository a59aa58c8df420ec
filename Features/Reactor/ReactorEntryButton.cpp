/*
 * Builds the reactor's button and keeps its visibility and its dot in step with the reactor. Once
 * awake, a tap opens the panel, and each change of the notification service leads to Refresh,
 * which asks the services anew rather than keeping an answer. Enabling the button goes through the
 * same Refresh, only without a fade.
 */
#include "Features/Reactor/ReactorEntryButton.hpp"

#include "Features/Reactor/ReactorPanelController.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/Modules/Tutorial/TutorialHighlightUtility.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline Reactor {

ReactorEntryButton& AddReactorEntryButton(UIParent parent) {
  auto& button = AddIconButton<ReactorEntryButton>(parent, ButtonKind::Neutral, "icons/tab-reactor", 168);
  button.Height(176).Name("reactor");
  button.Build();
  return button;
}

void ReactorEntryButton::Build() {
  showDuration = hideDuration = 0.25f;
  SceneObject& content = Object().Get<Engine::Button>().Content();
  // Child 0 has to be taken before the glow is added, because MoveFirst then puts the glow in that
  // place, behind the icon.
  content.Child(0).Get<UIRect>().Size({132, 132}).Top(6);
  AddGlow(content, Paint::Teal.WithAlpha(0.7f)).Size({168, 168}).Top(-12).Object().MoveFirst();
  AddTag(*this, TagColor::Teal, _localizationService->Localize(Localization::Reactor::TITLE), 34).Bottom(-36);
  _notify = AddDot(*this).Object();
  // From above, so that the hand leaves the name readable.
  Object().Add<UITutorialComponent>().tutorialPosition =
      AddBox(*this, "fingertip").Size({0, 0}).Top(TutorialHand::BrightRadius + 2).Turn(180);
}

void ReactorEntryButton::OnAwake() {
  BaseButton::OnAwake();
  OnClicked.Always([this] { _reactorPanelController->Show(); });
  _onChanged = _notificationService->OnChanged.Connect([this] { Refresh(); });
}

void ReactorEntryButton::Refresh(bool immediate) {
  bool isUnlocked = _collection->IsReactorUnlocked();
  // An event can arrive while the button is inactive; the check keeps it from taking the pictures
  // again after Disabled has let them go.
  if (isUnlocked && IsActive()) _reactorPictures = PictureGroup("games");
  _notify->SetActive(_notificationService->HasAttention());
  // A fade starts only when the unlocked state differs from what is shown, so repeated events
  // don't restart it.
  if (immediate)
    isUnlocked ? ShowImmediately() : HideImmediately();
  else if (isUnlocked != IsShown())
    isUnlocked ? Show() : Hide();
}

}  // namespace Game::inline Reactor
