#pragma once
#include "Features/Infrastructure/DamageNumbers/DrawnNumber.hpp"
#include "Features/Infrastructure/HealthView/HealthBarView.hpp"
#include "Scripts/Extensions/NumbersConverter.hpp"

namespace Game::inline Infrastructure {

// Writes the health of a bar as a number.
class HealthCounter final : public Component {
 public:
  // ---- set by the template
  Ref<HealthBarView> healthBarView;
  Ref<DrawnNumber> healthText;

 protected:
  void Created() override {
    _changes = healthBarView->OnHealthChanged.Connect(
        [this](float health) { healthText->SetText(NumbersConverter::Convert(health), false); });
  }

 private:
  Connection _changes;
};

}  // namespace Game::inline Infrastructure
