#pragma once

#include "Features/Shop/IShopService.hpp"
#include "Scripts/Features/Counters/CounterUI.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game::inline Counters {

// In a run it is the way to the tickets kit. Above that, and above the tickets offer, it leads nowhere.
class TicketsCounterUI final : public CounterUI {
 public:
  explicit TicketsCounterUI(IAmountUpdatable& tickets) : CounterUI(CurrencyType::Tickets, tickets) {}

  bool IsRefillable() const override {
    return !AreTicketsOffered() && (_gameContextService->IsInGameplay() || CounterUI::IsRefillable());
  }

 protected:
  void OnTapped() override {
    if (AreTicketsOffered()) return;
    if (!_gameContextService->IsInGameplay()) return CounterUI::OnTapped();
    Run(_shopService->ShowTicketsKit(), "The tickets kit");
  }

 private:
  bool AreTicketsOffered() const {
    return std::ranges::any_of(_windowRegistry->OpenedWindows(), [](const OpenedWindow& opened) {
      return opened.ViewName == ViewName::ShopOfferPopUp || opened.ViewName == ViewName::ShopTicketsKitPopUp;
    });
  }

  Inject<IShopService> _shopService;
  Inject<IWindowRegistry> _windowRegistry;
};

}  // namespace Game::inline Counters
