/*
 * Lays out the window of a card choice once and then adjusts it for a showing. Build creates the
 * shade, the title sign, the column for the cards and the row of buttons, and stores the
 * references that the other methods work on, so it has to run before them. SetGround, SetTitle and
 * ClearCards then set the darkness, the texts and the space. The column is left empty here;
 * whoever uses the window puts the cards into it.
 */
#include "Features/Cards/Choice/CardChoicePanelView.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"
#include "Scripts/Modules/ViewSystem/Kit/PressGuard.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Veil.hpp"

namespace Game::inline Cards {
namespace {

constexpr float ShowSeconds = 0.22f;
constexpr float Darkness = 0.88f;    // of the shade
constexpr float CardsMiddle = 1148;  // from the upper edge
constexpr size_t RoomForCards = 3;   // more of them become smaller
constexpr Color Sky = Color::Hex(0x8FB4E0);

}  // namespace

void CardChoicePanelView::Build() {
  _shade = AddShade(*this, Paint::Navy);
  // The figures of the road would shine through the title.
  AddBox(*this, "veil")
      .Object()
      .Add<Veil>(Gradient{{0, Paint::Navy}, {0.75f, Paint::Navy}, {1, Paint::Navy.WithAlpha(0)}})
      .FillX()
      .Height(620)
      .Top(0);
  UIRect& screen = AddBox(*this, "screen").FillX().Height(2400);
  // The square is 2500 high, so a top of 1148 - 1250 = -102 puts its centre at 1148, right behind
  // the middle of the cards.
  AddRays(screen, Sky.WithAlpha(0.13f), 18).Top(CardsMiddle - 1250).Size({2500, 2500});
  AddGlow(screen, Paint::Brass, {{0, 0.5f}, {0.6f, 0.24f}, {1, 0}}).Top(1240).Size({1280, 800});

  UIPicture& sign = AddSign(screen, "").Width(820).Top(168);
  _title = *sign.Object().FindBelow<UIText>(Search::WithInactive);
  _line = AddText(screen, Style::Label.In(Paint::Quiet), "").FillX(48, 48).Top(318).Height(60);
  OnShowing.Always([&sign] { DropIn(sign.Object()); });

  // Counted from the middle of the 2400 high screen: 1200 - 1148 = 52 upwards. The 1200 has to
  // follow if the height of the screen changes.
  cards = AddColumn(screen, {.spacing = 42}).CenterY(1200 - CardsMiddle).Object();
  skillsButton = AddIconButton(screen, ButtonKind::Neutral, "icons/info").Right(16).Top(180).Name("skills");

  UIRect& actions = AddRow(screen, {.spacing = 24}).Top(1992).Height(168);
  rerollButton = AddAction<RerollButton>(actions, ButtonKind::Neutral, "icons/refresh",
                                         Text(Localization::Cards::REROLL), " ");
  rerollButton->Size({488, 168});
  rerollButton->leftTime = TextOn(*rerollButton, 1);
  rerollButton->icon = AddPicture(*rerollButton, "icons/ad").Size({72, 72}).Right(-14).Top(-18);
  takeAllButton = AddRewardAction(actions, Text(Localization::Cards::TAKE_ALL));
  // Both fields refer to one button, so whatever is done to one of them also holds for the other.
  escapeButton = claimButton =
      AddButton(actions, ButtonKind::Primary, Text(Localization::Common::CLAIM), 70).Size({520, 168});
  for (BaseButton* button : std::initializer_list<BaseButton*>{rerollButton.Get(), takeAllButton.Get(),
                                                               claimButton.Get(), skillsButton.Get()})
    GuardPresses(*button);
  levelProgress =
      AddBox(screen, "map").Top(2212).Size({470, 120}).Scale(1.2f).Object().Add<LevelProgressBaseUI>();
  levelProgress->Build();
}

void CardChoicePanelView::SetGround(CardsGround ground) {
  // Cards from a chest get no shade here, because ChestFlightPanel already darkens the battle with
  // the same 0.88 and two layers would make it nearly black.
  _shade->Tint.a = ground == CardsGround::OfChest ? 0 : Darkness;
  showDuration = ground == CardsGround::AtOnce ? 0 : ShowSeconds;
}

void CardChoicePanelView::SetTitle(std::string_view title, std::string_view line) {
  _title->SetText(title);
  _line->SetText(line);
}

void CardChoicePanelView::ClearCards(size_t count) {
  cards->DestroyChildren();
  // Up to three cards keep their full size, and a count of 0 can't divide by zero. Four cards get
  // 3 / 4 = 0.75, six get 0.5, so the column doesn't outgrow its room.
  cards->SetLocalScale(float(RoomForCards) / float(std::max(count, RoomForCards)));
}

}  // namespace Game::inline Cards
