#include "Features/Passengers/Choice/PassengerAbilityChoicePanelView.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Passengers {
namespace {

constexpr float CardHeight = 220, TextLeft = 216, TextRight = 32;

}  // namespace

void PassengerAbilityChoicePanelView::Build() {
  UIRect& panel =
      AddWindow(*this, _localizationService->Localize(Localization::Passengers::CHOOSE_ABILITY), false);
  passengerPreview = AddPicture(panel, "crew-hero").FillAs(PictureFill::KeepAspect).Size({400, 320});
  cardsRoot = AddColumn(panel, {.spacing = 20}).FillX().Object();
}

PassengerAbilityCardView& PassengerAbilityChoicePanelView::AddCard(std::string_view icon) {
  UIPicture& plate = AddPicture(*cardsRoot, "panel-board").FillX().Height(CardHeight);
  auto& card = MakeButton<PassengerAbilityCardView>(plate);
  card.preview = AddPicture(plate, icon).Size({136, 136}).Left(40);
  card.nameText = AddText(plate, Style::Label.Left(), "").FillX(TextLeft, TextRight).Top(28).Height(56);
  card.descText =
      AddText(plate, Style::Running.Left().Top(), "").FillX(TextLeft, TextRight).Top(88).Height(110);
  return card;
}

}  // namespace Game::inline Passengers
