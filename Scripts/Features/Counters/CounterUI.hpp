#pragma once

#include "Engine/UI/UIPicture.hpp"
#include "Engine/UI/UIText.hpp"
#include "Scripts/Features/CurrencyRefill/ICurrencyRefillService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Currency/IAmountUpdatable.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/Modules/ViewSystem/WindowCounters.hpp"

namespace Game::inline Counters {

class ICounterClickService {
 public:
  virtual ~ICounterClickService() = default;
  virtual bool CanHandle(CurrencyType type) = 0;
  virtual void Handle(CurrencyType type) = 0;
};

class CounterClickService final : public ICounterClickService {
 public:
  bool CanHandle(CurrencyType type) override {
    return _refill->CanRefill(CurrencyRefillRequest::FromCounter(type));
  }
  void Handle(CurrencyType type) override { _refill->TryRefill(CurrencyRefillRequest::FromCounter(type)); }

 private:
  Inject<ICurrencyRefillService> _refill;
};

// One currency in the top bar: what the player has, without what still flies towards it. It stands on the
// kit's counter.
class CounterUI : public Component {
 public:
  CounterUI(CurrencyType type, IAmountUpdatable& currency) : _type(type), _currency(currency) {}

  // Where icons land.
  SceneObject& FlightTarget() const { return *_icon; }
  void Pump();
  // Whether a tap would lead anywhere now.
  virtual bool IsRefillable() const;
  void SetViewMode(CounterViewMode mode);

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;
  virtual std::string FormatAmount(int64_t amount) const;
  virtual void OnTapped();

  Inject<IGameContextService> _gameContextService;

 private:
  // Never a debt, though what still flies may be spent already.
  int64_t VisibleAmount() const {
    return std::max<int64_t>(_currency.Amount() - _currency.PendingVisualAmount(), 0);
  }
  void AnimateAmount();
  void UpdateAmount(int64_t amount);

  const CurrencyType _type;
  IAmountUpdatable& _currency;  // a service of the whole program
  Ref<UIText> _text;
  Ref<SceneObject> _icon, _plus;
  int64_t _displayedAmount = 0;
  Connections _connections;
  Inject<ICounterClickService> _counterClickService;
  Inject<IAudioService> _audioService;
};

}  // namespace Game::inline Counters
