#include "Features/Passengers/Choice/SocialPassengerChoicePanelView.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Passengers {
namespace {

constexpr Vec2 CardSize{312, 456};

}  // namespace

void SocialPassengerChoicePanelView::Build() {
  auto text = [this](std::string_view key) { return _localizationService->Localize(key); };
  UIRect& panel = AddWindow(*this, text(Localization::Stops::STATION), false);
  framesRoot = AddBox(*this, "frames").Fill().Object();
  levelProgress = AddBox(panel, "map").Size({470, 120}).Object().Add<LevelProgressBaseUI>();
  levelProgress->Build();
  AddTag(panel, TagColor::Teal, text(Localization::Stops::ONLINE));
  root = AddRow(panel, {.spacing = 4}).Height(CardSize.y).Object();
  UIRect& actions = AddActions(panel);
  skipButton = AddButton(actions, ButtonKind::Neutral, text(Localization::Common::SKIP));
  confirmButton = AddButton(actions, ButtonKind::Confirm, text(Localization::Common::CONFIRM));
  escapeButton = skipButton;
}

}  // namespace Game::inline Passengers
