/*
 * Builds the screen of a station, with the map above, the cards and buttons below and the train
 * visible between them. The parts to be hidden during an exchange hang under one `choice` box,
 * which ShowChoice switches as a whole. The map and the seat frames lie outside it and stay.
 */
#include "Features/Passengers/Choice/SocialPassengerChoicePanelView.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Features/Passengers/Choice/PassengerChoicePanelView.hpp"
#include "Scripts/Features/Panels/PausePanel/IPausePanelProvider.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Veil.hpp"

namespace Game::inline Passengers {

void SocialPassengerChoicePanelView::Build() {
  showDuration = 0.22f, hideDuration = 0.14f;
  AddTopVeil(*this, 260);
  levelProgress =
      AddBox(*this, "map").Top(48).Size({470, 120}).Scale(1.3f).Object().Add<LevelProgressBaseUI>();
  levelProgress->Build();
  framesRoot = AddBox(*this, "frames").Object();

  UIRect& choice = AddBox(*this, "choice");
  _choice = choice.Object();
  AddBottomVeil(choice, 1000);
  AddSign(choice, Text(Localization::Stops::STATION)).Width(460).Bottom(832);
  AddTag(choice, TagColor::Green, Text(Localization::Stops::ONLINE)).Bottom(798);
  root = AddRow(choice, {.spacing = 24}).Bottom(330).Height(456).Object();
  // Both buttons fill this box and would cover each other, so confirm starts inactive.
  UIRect& buttons = AddBox(choice, "buttons").Bottom(28).Size({440, 148});
  buttonsObject = buttons.Object();
  skipButton = AddButton(buttons, ButtonKind::Neutral, Text(Localization::Common::SKIP)).Fill();
  confirmButton =
      AddButton(buttons, ButtonKind::Confirm, Text(Localization::Common::CONFIRM)).Fill().Inactive();
  PauseOnEscape(Object());
}

void SocialPassengerChoicePanelView::AddSeatFrame(SceneObject& seat) {
  UIPicture& frame = AddPicture(*framesRoot, "socket-swap").Size({156, 156}).Name("seat frame");
  // Without an offset the middle of the frame lies right on the seat. A second call for the same
  // seat adds a second frame.
  frame.Object().Add<PassengerSlotFrame>(seat);
  AddGlow(frame, Paint::White.WithAlpha(0.9f)).Size({120, 120});
  SceneObject& sign = AddPicture(frame, "icons/seat-free").Size({76, 76}).Object();
  // Swells the sign to 1.15 and back, half a second each way. Only the sign is scaled, so the
  // frame keeps its size.
  TweenScale(sign, 1.15f, 0.5f).Ease(Ease::InOutSine).Forever(Loop::BackAndForth).On(TweenClock::Watched);
}

}  // namespace Game::inline Passengers
