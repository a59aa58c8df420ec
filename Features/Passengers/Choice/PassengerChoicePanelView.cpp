/*
 * Draws the panel for a full train: the newcomer and the skip button at the side, and a button
 * over each seat offered. PassengerSlotFrame turns the seat's place in the world into one in the
 * layout each late frame, so the buttons follow the camera. Build must come before AddItem and
 * ClearItems, which work on the root it makes.
 */
#include "Features/Passengers/Choice/PassengerChoicePanelView.hpp"

#include "Engine/Graphics/Camera.hpp"
#include "Scripts/Features/Panels/PausePanel/IPausePanelProvider.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Passengers {
namespace {

constexpr float SeatAboveMiddle = 26;  // of an item, which has its sign below the seat

}  // namespace

void PassengerSlotFrame::LateFrame() {
  // Without a seat or a main camera the element stays where it was last put.
  if (!_seat || !Camera::Main()) return;
  const Vec2 window = Camera::Main()->WorldToWindow(_seat->Position().XY());
  // Lowers the middle of the element by `_below`. AddItem raises the portrait by the same amount,
  // so the portrait's middle lands on the seat.
  Object().SetLocalPosition(Object().Parent()->Get<UIRect>().FromWindow(window) - Vec2{0, _below});
}

// ---- ChosenItem

void ChosenItem::SetBack(PassengerType type, const RarityColorConfig* colors, std::string_view defaultBack) {
  // The default frame serves three cases: a passenger who isn't special, no colors, and colors
  // that name no frame.
  back->Show(IsSpecial(type) && colors && !colors->rarityBack.empty() ? colors->rarityBack : defaultBack);
  back->Object().SetActive(true);
  lookView->Object().SetActive(true);
}

void ChosenItem::ResetView() {
  back->Object().SetActive(false);
  lookView->Object().SetActive(false);
}

// ---- PassengerChoicePanelView

void PassengerChoicePanelView::Build() {
  showDuration = hideDuration = 0.2f;
  AddBackdrop(*this, 0.6f);
  chosenItemsRoot = AddBox(*this, "seats").Object();

  UIRect& side = AddColumn(*this, {.spacing = 48}).Right(48).Width(540).CenterY(-60);
  UIPicture& board = AddPicture(side, "panel-board").Size({540, 200});
  // A copy, so that wrapping is switched on for this text alone.
  TextRole question = Style::Name.Sized(48);
  question.wrap = true;
  AddText(board, question, Text(Localization::Stops::NO_SPACE)).Fill(32);

  UIRect& newcomer = AddBox(side, "newcomer").Size({312, 330});
  AddGlow(newcomer, Paint::Brass.WithAlpha(0.6f)).Size({560, 560});
  newPassengerBack = AddPicture(newcomer, defaultPassengerBack).Fill();
  newPassenger = AddPassengerPortrait(newcomer, {274, 286}).Top(20);
  AddTag(newcomer, TagColor::Green, Text(Localization::Common::NEW_MARK)).Right(-16).Top(-20);

  skipButton = AddButton(side, ButtonKind::Neutral, Text(Localization::Common::SKIP)).Width(340);
  PauseOnEscape(Object());
}

// Seats are 114 pixels apart, too little for the corners of a frame: it is drawn at half its size.
ChosenItem& PassengerChoicePanelView::AddItem(SceneObject& seat) {
  // The shade is fully transparent and serves as the button's area. It is as wide as the distance
  // between seats, so neighbours meet without overlapping.
  UIPicture& plate =
      AddShade(*chosenItemsRoot, Paint::Navy.WithAlpha(0)).Center().Size({114, 176}).Name("seat");
  plate.Object().Add<PassengerSlotFrame>(seat, SeatAboveMiddle);
  auto& item = MakeButton<ChosenItem>(plate);
  // At half size the card measures 114 x 124. Its middle is 26 above that of the plate, so its top
  // is at 26 + 62 = 88, exactly the plate's upper edge.
  UIRect& card = AddBox(plate, "portrait").Size({228, 248}).Scale(0.5f).CenterY(SeatAboveMiddle);
  item.back = AddPicture(card, defaultPassengerBack).Fill();
  item.lookView = AddPassengerPortrait(card, {192, 206}).Top(20);
  UIPicture& swap = AddPicture(plate, "icon-button-confirm-normal").Size({96, 104}).Scale(0.66f).Bottom(-18);
  AddPicture(swap, "icons/swap").Size({60, 60}).Top(17);
  chosenItems.push_back(item);
  return item;
}

void PassengerChoicePanelView::ClearItems() {
  // The list goes together with the objects, or it would keep references to destroyed items.
  chosenItemsRoot->DestroyChildren();
  chosenItems.clear();
}

}  // namespace Game::inline Passengers
