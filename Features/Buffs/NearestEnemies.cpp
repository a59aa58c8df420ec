/*
 * Picks the living enemies closest to a given one, measured between the transforms of their damage
 * colliders.
 */
#include "Features/Buffs/NearestEnemies.hpp"

#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"

namespace Game::inline Buffs {

Vec2 PlaceToHit(const Healthable& enemy) {
  return enemy.DamageColliderComponent().DamageableTransform().Position().XY();
}

std::vector<Ref<Healthable>> NearestEnemies(const std::vector<Ref<Healthable>>& all, const Healthable& center,
                                            int count) {
  std::vector<Ref<Healthable>> others;
  for (const Ref<Healthable>& enemy : all)
    if (enemy && enemy != &center && enemy->IsAlive()) others.push_back(enemy);
  const Vec2 place = PlaceToHit(center);
  // Stable, so enemies equally far away keep their order from `all`.
  std::ranges::stable_sort(
      others, {}, [&](const Ref<Healthable>& enemy) { return (PlaceToHit(*enemy) - place).Length(); });
  // A count of 5 with 3 others gives 3, and a negative count gives none.
  others.resize(std::min(others.size(), size_t(std::max(count, 0))));
  return others;
}

}  // namespace Game::inline Buffs
