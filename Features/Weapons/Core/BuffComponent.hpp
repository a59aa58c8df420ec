#pragma once
#include "Features/Weapons/Core/WeaponBuffVisualType.hpp"
#include "Scripts/Game.hpp"

namespace Game {
inline namespace Infrastructure {
class Healthable;
}
inline namespace Buffs {
struct BuffData;
}

inline namespace Weapons {

class Weapon;

// A buff as it works on one weapon. It belongs to that weapon's WeaponBuffs, and its Injects are found there.
class BuffComponent {
 public:
  virtual ~BuffComponent() = default;
  virtual void Initialize(const std::shared_ptr<BuffData>& data, Weapon& weapon) = 0;
  virtual void Update() {}  // each frame
};

// Changes the weapon once.
class DefaultBuffComponent : public BuffComponent {
 public:
  virtual void ApplyBuff() = 0;
};

// Changes, once, how the weapon fires.
class WeaponChangeMechanismBuff : public DefaultBuffComponent {};

// Does something to everybody that the weapon hits.
class WeaponToEnemyBuff : public BuffComponent {
 public:
  virtual WeaponBuffVisualType VisualType() const { return WeaponBuffVisualType::None; }
  virtual bool CanApplyToShield() const { return true; }
  virtual void ApplyBuff(Healthable& enemy) = 0;
  virtual void Refresh() {}
};

}  // namespace Weapons
}  // namespace Game
