/*
 * Applies one modifier to a running value in place, so its effect depends on what earlier ones
 * left there: 10 with Flat 5, then Multiply 2 gives 30, in the other order 25.
 */
#include "Features/PlayerCharacteristic/IModifier.hpp"

#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline PlayerCharacteristic {

void IModifier::Modify(float& value) const {
  switch (_type) {
    case ModifierType::Flat:
      value += _value;
      break;
    case ModifierType::Multiply:
      value *= _value;
      break;
    case ModifierType::Percent:
      value = PlusPercent(value, _value);
      break;
    case ModifierType::Replace:
      value = _value;
      break;
  }
}

}  // namespace Game::inline PlayerCharacteristic
