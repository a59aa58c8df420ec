#pragma once
#include "Features/Infrastructure/Damage/Healthable.hpp"

namespace Game::inline Buffs {

Vec2 PlaceToHit(const Healthable& enemy);

// The living ones next to `center`, without itself.
std::vector<Ref<Healthable>> NearestEnemies(const std::vector<Ref<Healthable>>& all, const Healthable& center,
                                            int count);

}  // namespace Game::inline Buffs
