#pragma once
#include "Engine/UI/UIText.hpp"
#include "Scripts/GeneralServices/Currency/IAmountUpdatable.hpp"

namespace Game::inline Counters {

// One currency in the top bar: what the player has, without what still flies towards it. It stands on the
// kit's counter.
class CounterUI : public Component {
 public:
  explicit CounterUI(IAmountUpdatable& currency) : _currency(currency) {}

  // Where icons land.
  SceneObject& FlightTarget() const { return *_icon; }
  void Pump();

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;
  virtual std::string FormatAmount(int64_t amount) const;

 private:
  int64_t VisibleAmount() const { return _currency.Amount() - _currency.PendingVisualAmount(); }
  void AnimateAmount();
  void UpdateAmount(int64_t amount);

  IAmountUpdatable& _currency;  // a service of the whole program
  Ref<UIText> _text;
  Ref<SceneObject> _icon;
  int64_t _displayedAmount = 0;
  Connections _connections;
};

}  // namespace Game::inline Counters
