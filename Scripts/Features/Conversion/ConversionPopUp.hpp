#pragma once

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"
#include "Scripts/Modules/ViewSystem/WindowCounters.hpp"

namespace Game::inline Conversion {

// Sells one currency for another, in an amount that a slider sets.
class ConversionPopUp final : public LocalizedWindow, public ICountersSource {
 public:
  Ref<UIPicture> rewardBack, rewardIcon, priceIcon;
  Ref<UIText> rewardAmountText, descriptionText, priceText;
  Ref<Slider> amountSlider;
  Ref<BaseButton> decreaseButton, increaseButton, maxButton, convertButton;
  std::vector<CurrencyType> counterCurrencies;

  void Build();
  std::vector<CurrencyType> CounterCurrencies() const override { return counterCurrencies; }
};

}  // namespace Game::inline Conversion
