#pragma once
#include "Features/Weapons/Core/BuffComponent.hpp"

namespace Game::inline PlayerWeapon {

// What parts give to one of their buffs; a value that they lack is 0.
using PlayerWeaponBuffValues = std::vector<float>;

// A buff of the parts of the hero's gun, with its numbers.
template <class Base>
class PlayerWeaponBuff : public Base {
 public:
  explicit PlayerWeaponBuff(PlayerWeaponBuffValues values) : _values(std::move(values)) {}
  void Initialize(const std::shared_ptr<BuffData>&, Weapon& weapon) final { _weapon = &weapon; }

 protected:
  float Value(size_t index) const { return index < _values.size() ? _values[index] : 0; }
  const Weapon& Gun() const { return *_weapon; }

 private:
  PlayerWeaponBuffValues _values;
  const Weapon* _weapon = nullptr;
};

}  // namespace Game::inline PlayerWeapon
