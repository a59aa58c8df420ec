#include "Features/Passengers/Choice/PassengerChoicePanelView.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Passengers {
namespace {

constexpr float ItemSize = 164;
constexpr std::string_view DefaultPassengerBack = "panel-tile";

}  // namespace

void ChosenItem::SetBack(PassengerType type, const RarityColorConfig* colors) {
  back->Show(IsSpecial(type) && colors && !colors->rarityBack.empty() ? colors->rarityBack
                                                                      : DefaultPassengerBack);
}

void PassengerChoicePanelView::Build() {
  UIRect& panel =
      AddWindow(*this, _localizationService->Localize(Localization::Passengers::REPLACE_PASSENGER), false);
  AddParagraph(panel, _localizationService->Localize(Localization::Stops::NO_SPACE));
  chosenItemsRoot = AddRow(panel, {.spacing = 14}).Height(ItemSize).Object();
  skipButton = AddButton(AddActions(panel), ButtonKind::Neutral,
                         _localizationService->Localize(Localization::Common::SKIP));
  escapeButton = skipButton;
}

ChosenItem& PassengerChoicePanelView::AddItem() {
  UIPicture& plate = AddPicture(*chosenItemsRoot, DefaultPassengerBack).Size({ItemSize, ItemSize});
  auto& item = MakeButton<ChosenItem>(plate);
  item.back = plate;
  item.lookView = AddHeroLook(plate, ItemSize - 44).Object().Get<HeroLookImageView>();
  return item;
}

}  // namespace Game::inline Passengers
