#pragma once
#include "Engine/UI/UIText.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline Levels {

// The one button of the lobby that begins a run.
class StartButton final : public BaseButton {
 public:
  // ---- set by its template
  Ref<UIText> buttonTitle, energyCost;
  Ref<SceneObject> price;  // hidden until a cost is known

  void Localize(std::string_view title) { buttonTitle->SetText(title); }
  void SetEnergyCost(int cost) {
    energyCost->SetText(std::to_string(cost));
    price->SetActive(true);
    buttonTitle->FillY(41, 0);
  }
};

}  // namespace Game::inline Levels
