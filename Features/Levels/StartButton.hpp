#pragma once
#include "Engine/UI/UIText.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Global/UI/SharedControls/CollectionControls.hpp"

namespace Game::inline Levels {

// The one button of the lobby that begins a run.
class StartButton final : public BaseButton {
 public:
  static constexpr TextRole CostLetters = Style::Amount.Sized(48).In(Paint::Ink);

  // ---- set by its template
  Ref<UIText> buttonTitle, energyCost;
  Ref<SceneObject> price;  // hidden until a cost is known

  void Localize(std::string_view title) { buttonTitle->SetText(title); }
  void SetEnergyCost(int cost) {
    energyCost->SetText(std::to_string(cost));
    price->SetActive(true);
    buttonTitle->FillY(41, 0);
  }

 protected:
  void OnAwake() override {
    BaseButton::OnAwake();
    if (_energyService) _energyChanged = _energyService->OnAmountUpdated.Connect([this] { PaintCost(); });
  }
  void Enabled() override { PaintCost(); }

 private:
  void PaintCost() {
    const bool canPay = !_energyService || _energyService->HasEnoughToStart();
    energyCost->SetStyle(canPay ? CostLetters : CostLetters.In(NotEnoughColor).Outlined(4, 2));
  }

  InjectIfBound<IEnergyService> _energyService;
  Connection _energyChanged;
};

}  // namespace Game::inline Levels
