/*
 * Lets the player pick an ability for a passenger and gives the pick back to a waiting coroutine.
 * ShowPanel asks for the configs of the passenger's type, fills the window with one card for each
 * and sleeps until the window closes. The tap handler and the coroutine share `_chosenConfig`: the
 * tap writes it and hides the window, and the coroutine reads it on waking.
 */
#include "Features/Passengers/Choice/PassengerAbilityChoicePanelView.hpp"

#include "Features/Passengers/Views/PassengerViewConfig.hpp"
#include "Scripts/Modules/ViewSystem/HideAtExit.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Passengers {

void PassengerAbilityChoicePanelView::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Passengers::CHOOSE_ABILITY), false);
  passengerPreview = AddPicture(panel, "crew-hero").FillAs(PictureFill::KeepAspect).Size({400, 320});
  cardsRoot = AddColumn(panel, {.spacing = 20}).FillX().Object();
}

Task<PassengerAbilityChoicePanelController::Choice> PassengerAbilityChoicePanelController::ShowPanel(
    PassengerConfig passenger) {
  const auto configs = _abilityConfigService->GetConfigs(passenger.ConfigData->passengerType);
  if (configs.empty()) co_return nullptr;
  auto& view = *_viewService->GetView<PassengerAbilityChoicePanelView>(*_container,
                                                                       ViewName::PassengerAbilityChoicePanel);
  const HideAtExit hiding(view);
  // Cleared for each showing, or a window that closes without a tap would answer with the ability
  // chosen last time.
  _chosenConfig = nullptr;
  view.passengerPreview->Show(passenger.viewConfig->figure);
  view.cardsRoot->DestroyChildren();
  for (const Choice& config : configs)
    _cardFactory->GetAbilityCard(*view.cardsRoot, *config).OnClicked.Set([this, config, &view] {
      _chosenConfig = config;
      view.Hide();
    });
  view.Show();
  co_await view.UntilClosed();
  co_return _chosenConfig;
}

}  // namespace Game::inline Passengers
