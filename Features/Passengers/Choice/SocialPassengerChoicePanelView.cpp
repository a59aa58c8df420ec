#include "Features/Passengers/Choice/SocialPassengerChoicePanelView.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Passengers {
namespace {

constexpr Vec2 CardSize{276, 400};

}  // namespace

void SocialPassengerChoicePanelView::Build() {
  auto text = [this](std::string_view key) { return _localizationService->Localize(key); };
  UIRect& panel = AddWindow(*this, text(Localization::Stops::STATION), false);
  framesRoot = AddBox(*this, "frames").Fill().Object();
  levelProgress = AddBox(panel, "map").Size({470, 120}).Object().Add<LevelProgressBaseUI>();
  levelProgress->Build();
  AddTag(panel, TagColor::Teal, text(Localization::Stops::ONLINE));
  root = AddRow(panel, {.spacing = 20}).Height(CardSize.y).Object();
  UIRect& actions = AddActions(panel);
  skipButton = AddButton(actions, ButtonKind::Neutral, text(Localization::Common::SKIP));
  confirmButton = AddButton(actions, ButtonKind::Confirm, text(Localization::Common::CONFIRM));
  escapeButton = skipButton;
}

SocialPassengerCard& SocialPassengerChoicePanelView::AddCard() {
  UIPicture& plate = AddPicture(*root, "panel-tile").Size(CardSize);
  auto& card = MakeButton<SocialPassengerCard>(plate);
  card.lookView = AddHeroLook(plate, 200).Top(28).Object().Get<HeroLookImageView>();
  card.nicknameText = AddText(plate, Style::Label.Sized(34).Outlined(), "").FillX(16, 16).Top(246).Height(50);
  UIRect& damage = AddIconText(plate, "icons/attack", Style::Amount.Sized(36).Outlined(), "", 54).Bottom(36);
  card.dmgText = *damage.Object().FindBelow<UIText>();
  card.pickedObject = AddCheck(plate).Right(-10).Top(-10).Inactive().Object();
  card.replaceObject = AddPicture(plate, "icons/refresh").Size({68, 68}).Left(10).Top(10).Inactive().Object();
  return card;
}

}  // namespace Game::inline Passengers
