#pragma once
#include "Features/Global/UI/SharedControls/GameRewardsShowAnimHandler.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/Passengers/Views/PassengerPortrait.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Passengers {

// The cards of a summon. They belong to the player already: claiming only closes the window.
class PassengerSummonResultPanel final : public LocalizedWindow {
 public:
  Ref<SceneObject> itemsRoot;
  Ref<BaseButton> claimButton;

  void Build();
  void SetLight(const Color& color);
  // Card `index` of `count`.
  SceneObject& AddItem(const PassengerConfig& passenger, int index, int count);

 private:
  Ref<Light> _glow, _rays;
};

class PassengerSummonResultController final {
 public:
  Event<> OnClosed;

  // Over when all cards have popped in and the claim button is there.
  Task<> Show(std::vector<PassengerType> kinds);
  void Hide();
  bool IsShown() const { return _panel && _panel->IsShown(); }
  BaseButton* ClaimButton() const {
    return _panel ? _panel->claimButton.Get() : nullptr;
  }  // from the first showing on

 private:
  Container* const _container = Container::Current();
  Inject<IViewService> _viewService;
  Inject<IPassengerHolder> _passengerHolder;
  Inject<IPassengerUpgradeBalanceService> _balance;
  Inject<IIconService> _iconService;
  Inject<GameRewardsShowAnimHandler> _showAnimHandler;
  Ref<PassengerSummonResultPanel> _panel;
  Connection _hidden;
};

}  // namespace Game::inline Passengers
