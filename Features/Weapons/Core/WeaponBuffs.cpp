/*
 * Holds a weapon's buffs, runs them each frame and passes those meant for enemies on to whoever is
 * hit. The kind of a buff is found by dynamic_cast, so one list serves them all.
 */
#include "Features/Weapons/Core/WeaponBuffs.hpp"

#include "Features/Enemies/AimHealthable.hpp"

namespace Game::inline Weapons {

void WeaponBuffs::Install(std::unique_ptr<BuffComponent> buff, const std::shared_ptr<BuffData>& data) {
  // Stays valid after the move below, which hands over the pointer and not the object.
  BuffComponent& added = *buff;
  added.Initialize(data, _weapon);
  _buffComponents.push_back(std::move(buff));
  if (auto* once = dynamic_cast<DefaultBuffComponent*>(&added)) once->ApplyBuff();
  if (auto* onHit = dynamic_cast<WeaponToEnemyBuff*>(&added);
      onHit && onHit->VisualType() != WeaponBuffVisualType::None)
    WeaponBuffVisualTypes.insert(onHit->VisualType());
}

void WeaponBuffs::ApplyBuffToEnemy(Healthable* enemy) {
  if (!enemy) return;
  bool isShielded = IsShielded(*enemy);
  Ref<Healthable> target = enemy;
  // The Ref is tested before each buff, since an earlier one may have removed the enemy.
  for (size_t i = 0; i < _buffComponents.size() && target; ++i) {
    auto* buff = dynamic_cast<WeaponToEnemyBuff*>(_buffComponents[i].get());
    if (buff && (!isShielded || buff->CanApplyToShield())) buff->ApplyBuff(*target);
  }
}

void WeaponBuffs::Update() {
  for (size_t i = 0; i < _buffComponents.size(); ++i) _buffComponents[i]->Update();
}

void WeaponBuffs::RefreshBuffs() {
  for (auto& buff : _buffComponents)
    if (auto* onHit = dynamic_cast<WeaponToEnemyBuff*>(buff.get())) onHit->Refresh();
}

}  // namespace Game::inline Weapons
