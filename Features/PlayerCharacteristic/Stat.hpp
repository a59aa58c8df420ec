#pragma once
#include <map>
#include <memory>

#include "Features/PlayerCharacteristic/Modifiers.hpp"
#include "Scripts/Infrastructure/NotifiedProperty.hpp"

namespace Game::inline PlayerCharacteristic {

// A number that bonuses change: a base value, its modifiers and a floor.
//
//   Stat attack(10);
//   attack.AddModifier<PercentModifier>(20);             // 12
//   auto rage = attack.AddModifier<ValueMultiplier>(2);  // 24
//   attack.RemoveModifier(*rage);                        // 12
//
// First all flat modifiers apply, then multipliers, percents and replacements, each in the order in which
// they were added; the floor comes last. Each change publishes the value, also when it stayed the same.
class Stat {
 public:
  explicit Stat(float value = 0, float minValue = 0);
  Stat(Stat&&) = default;
  Stat& operator=(Stat&&) = default;  // forgets the listeners, too

  float Value() const { return _property.Value(); }
  const NotifiedProperty<float>& Property() const { return _property; }

  void AddModifier(std::shared_ptr<IModifier> modifier);
  template <class Modifier, class... Args>
  std::shared_ptr<Modifier> AddModifier(Args... args) {
    auto modifier = std::make_shared<Modifier>(args...);
    AddModifier(std::shared_ptr<IModifier>(modifier));
    return modifier;
  }
  // This very object, not one like it.
  void RemoveModifier(const IModifier& modifier);
  void ClearModifiers();

  // Modifiers of this class and of those derived from it: all, or the first of each type.
  template <class Modifier>
  void RemoveAllModifiersByType() {
    RemoveModifiers(Is<Modifier>, false);
  }
  template <class Modifier>
  void RemoveSingleModifierByType() {
    RemoveModifiers(Is<Modifier>, true);
  }

  // Counts from the next recalculation on.
  void ReplaceMinValue(float value) { _minValue = value; }

  // What the value would be on another base.
  float ValueFrom(float base) const;
  // What the value would be with this modifier. Listeners see the values on the way there and back.
  float RecalculateWithCustomModifier(std::shared_ptr<IModifier> modifier);

 private:
  using Modifiers = std::vector<std::shared_ptr<IModifier>>;

  template <class Modifier>
  static bool Is(const std::shared_ptr<IModifier>& modifier) {
    return dynamic_cast<const Modifier*>(modifier.get()) != nullptr;
  }
  void RemoveModifiers(bool (*matches)(const std::shared_ptr<IModifier>&), bool onlyFirst);
  std::shared_ptr<IModifier> FindDisplaced(const IModifier& by) const;
  float Calculate() const { return ValueFrom(_baseValue); }
  void Publish() { _property.SetValue(Calculate()); }

  std::map<ModifierType, Modifiers> _modifiers;
  NotifiedProperty<float> _property;
  float _baseValue;
  float _minValue;
};

}  // namespace Game::inline PlayerCharacteristic
