#pragma once
#include <set>

#include "Features/Weapons/Core/BuffComponent.hpp"

namespace Game::inline Weapons {

// The buffs on one weapon, at most one of each class.
class WeaponBuffs {
 public:
  WeaponBuffs(Weapon& weapon, Container* services) : _weapon(weapon), _services(services) {}

  // Only grows: bullets choose their look by it.
  std::set<WeaponBuffVisualType> WeaponBuffVisualTypes;

  // Puts a buff of class T in place of the old one, or only takes the old one away.
  template <class T>
  void ResolveBuff(const std::shared_ptr<BuffData>& data, bool isDelete = false) {
    DeleteExistingBuff<T>();
    if (isDelete) return;
    Container::Scope scope(_services);
    Install(std::make_unique<T>(), data);
  }
  // The same with a buff that brings its own numbers.
  template <class T, class... Args>
  void ReplaceBuff(Args&&... args) {
    DeleteExistingBuff<T>();
    Container::Scope scope(_services);
    Install(std::make_unique<T>(std::forward<Args>(args)...), nullptr);
  }
  template <class T>
  T* GetBuff() const {
    for (auto& buff : _buffComponents)
      if (T* found = dynamic_cast<T*>(buff.get())) return found;
    return nullptr;
  }
  template <class T>
  void DeleteExistingBuff() {
    std::erase_if(_buffComponents,
                  [found = GetBuff<T>()](auto& buff) { return found && buff.get() == found; });
  }

  void ApplyBuffToEnemy(Healthable* enemy);
  void RefreshBuffs();
  void Update();

 private:
  void Install(std::unique_ptr<BuffComponent> buff, const std::shared_ptr<BuffData>& data);

  Weapon& _weapon;
  Container* _services;
  std::vector<std::unique_ptr<BuffComponent>> _buffComponents;
};

}  // namespace Game::inline Weapons
