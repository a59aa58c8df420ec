#pragma once
#include "Features/Passengers/Choice/PassengerCardUIFactory.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Passengers {

// What a passenger learns. It has no button that closes it: the player takes one of the abilities.
class PassengerAbilityChoicePanelView final : public LocalizedWindow {
 public:
  Ref<SceneObject> cardsRoot;
  Ref<UIPicture> passengerPreview;

  void Build();
};

class PassengerAbilityChoicePanelController final {
 public:
  using Choice = std::shared_ptr<const PassengerAbilityConfig>;

  // Nothing for a kind without a choice, or when something else hides the window.
  Task<Choice> ShowPanel(PassengerConfig passenger);

 private:
  Container* const _container = Container::Current();
  Inject<IViewService> _viewService;
  Inject<IPassengerCardUIFactory> _cardFactory;
  Inject<IPassengerAbilityConfigService> _abilityConfigService;
  Choice _chosenConfig;
};

}  // namespace Game::inline Passengers
