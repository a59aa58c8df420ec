/*
 * Keeps modifiers in lists by type, in a map whose key order is the order of calculation. Changes
 * to the lists end in Publish, which counts again from the untouched base value, so a removed
 * bonus leaves no trace in the result. Values changed in a modifier or in the floor show only
 * after such a recalculation.
 */
#include "Features/PlayerCharacteristic/Stat.hpp"

#include <typeinfo>

#include "Engine/Data/Enum.hpp"

namespace Game::inline PlayerCharacteristic {

Stat::Stat(float value, float minValue) : _baseValue(value), _minValue(minValue) { Publish(); }

void Stat::AddModifier(std::shared_ptr<IModifier> modifier) {
  Modifiers& list = _modifiers[modifier->ModifierType()];
  // Looked up before the push, or a modifier that is the first of its class would find and
  // displace itself.
  if (auto displaced = FindDisplaced(*modifier)) list.erase(std::ranges::find(list, displaced));
  list.push_back(std::move(modifier));
  Publish();
}

void Stat::RemoveModifier(const IModifier& modifier) {
  auto list = _modifiers.find(modifier.ModifierType());
  if (list == _modifiers.end())
    return Log::Gameplay::Warn("There is no modifier with type {0}", modifier.ModifierType());
  auto found = std::ranges::find(list->second, &modifier, &std::shared_ptr<IModifier>::get);
  if (found != list->second.end()) list->second.erase(found);
  Publish();
}

void Stat::ClearModifiers() {
  _modifiers.clear();
  Publish();
}

void Stat::RemoveModifiers(bool (*matches)(const std::shared_ptr<IModifier>&), bool onlyFirst) {
  for (auto& [type, list] : _modifiers) {
    if (!onlyFirst)
      std::erase_if(list, matches);
    else if (auto found = std::ranges::find_if(list, matches); found != list.end())
      list.erase(found);
  }
  Publish();
}

float Stat::RecalculateWithCustomModifier(std::shared_ptr<IModifier> modifier) {
  // Held here because AddModifier drops it from the list. It returns at the end of its list, not
  // at its former position.
  auto displaced = FindDisplaced(*modifier);
  AddModifier(modifier);
  float value = Calculate();
  RemoveModifier(*modifier);
  if (displaced) AddModifier(displaced);
  return value;
}

// The first of exactly the same class, if that one gives way.
std::shared_ptr<IModifier> Stat::FindDisplaced(const IModifier& by) const {
  auto list = _modifiers.find(by.ModifierType());
  if (list == _modifiers.end()) return nullptr;
  for (auto& modifier : list->second) {
    const IModifier& older = *modifier;
    // The first of the class decides alone, and by its own flag: if it doesn't give way, the
    // search ends and the newcomer stacks, whatever its own needReplace says.
    if (typeid(older) == typeid(by)) return older.NeedReplace() ? modifier : nullptr;
  }
  return nullptr;
}

float Stat::ValueFrom(float base) const {
  float value = base;
  for (auto& [type, list] : _modifiers)
    for (auto& modifier : list) modifier->Modify(value);
  return value >= _minValue ? value : _minValue;  // also what isn't a number becomes the floor
}

}  // namespace Game::inline PlayerCharacteristic
