/*
 * Builds the widgets of the collection page and fills its cards. Build has to run first, because
 * AddItem puts every card into the scroll list that Build makes. A new card holds both its locked
 * and its unlocked content, and SetPassenger switches between them, so one card can be shown again
 * with other data without being rebuilt.
 */
#include "Features/Passengers/Collection/PassengersPageView.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Controls.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Page.hpp"

namespace Game::inline Passengers {
namespace {

constexpr Vec2 CollectionCardSize{312, 380};
// The page's dock and the lower margin of the card list both come from this, so they move
// together.
constexpr float SummonDockTop = 1904;
constexpr Color LockedFrame = Color::Hex(0x9096AE);

}  // namespace

// Frame, pips and the locked caption take their pictures and colour from the passenger's rarity in
// both states. Only the portrait, the frame's tint and the active group depend on isUnlocked.
void PassengerCollectionItemView::SetPassenger(const PassengerConfig& passenger, bool isUnlocked) {
  const RarityColorConfig& colors = preview->ColorsOf(passenger);
  if (isUnlocked)
    preview->Show(passenger);
  else
    preview->ShowLocked(passenger);
  rarityFrame->Show(colors.passengerBack).Tint = isUnlocked ? Paint::White : LockedFrame;
  pips->Show(colors.topRarityIcon);
  unknownText->Tint = colors.titleImage;
  lockedObjects->SetActive(!isUnlocked);
  unlockedObjects->SetActive(isUnlocked);
}

void PassengersPageView::Build() {
  PageFrame page = AddPage(*this, {.dockTop = SummonDockTop});
  AddSection(page.room, Text(Localization::Menu::PASSENGERS)).FillX(48, 48).Top(12);
  // Three cards of 312 and two gaps of 24 make a row 984 wide.
  cardsScroll = AddScrollList(page.room, {.kind = LayoutRule::Grid,
                                          .spacing = 24,
                                          .padding = {0, 28, 0, 16},
                                          .align = {0.5f, 1},
                                          .cell = CollectionCardSize,
                                          .columns = 3})
                    .FillY(ScreenFit::LayoutSize.y - SummonDockTop - ToolbarHeight, 100);
  summons = AddSummonButtons(page.sheet);
  summons.row->Top(1958);
  lockedInfoBubble = PassengerLockedInfoBubble::Add(page.room, "", false);
}

PassengerCollectionItemView& PassengersPageView::AddItem() {
  // Common is only a start for the frame and the pips, as SetPassenger replaces both pictures.
  UIPicture& frame =
      AddCardFrame(cardsScroll->Content(), Rarity::Common).Size(CollectionCardSize).Name("passenger card");
  auto& item = MakeButton<PassengerCollectionItemView>(frame);
  item.rarityFrame = frame;
  item.preview = AddPassengerPortrait(frame, {274, 276}).Top(20);
  item.pips = AddPips(frame, Rarity::Common).Top(-18).Scale(0.8f);

  UIRect& unknown = AddIconText(frame, "icons/lock", Style::Amount.Sized(36).In(Paint::White),
                                Text(Localization::Passengers::UNKNOWN), 46)
                        .FillX(28, 28)
                        .Top(298);
  item.lockedObjects = unknown.Object();
  // The search includes inactive objects, so the text is found whether or not its group is shown.
  item.unknownText = unknown.Object().FindBelow<UIText>(Search::WithInactive);

  UIRect& known = AddBox(frame, "known");
  item.unlockedObjects = known.Object();
  UIRect& tags = AddRow(known, {.spacing = 2}).FillX(6, 0).Top(236);
  item.lvlText = AddTag(tags, TagColor::Navy, "").Object().FindBelow<UIText>(Search::WithInactive);
  // The empty box takes the spare width of the row and so keeps the mark apart from the level.
  AddBox(tags, "gap").FillX();
  // Beside the level the French word needs narrower letters.
  UIPicture& mark = AddTag(tags, TagColor::Green, Text(Localization::Common::NEW_MARK));
  mark.Rect().SetWish({.least = {0, -1}});
  item.newGroup = mark.Object();
  item.cardsProgress = AddCardsBar(known, 48).FillX(28, 28).Top(300);
  return item;
}

}  // namespace Game::inline Passengers
