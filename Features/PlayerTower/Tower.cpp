/*
 * Joins the current weapons of all blocks in list order into a new vector, so changing the result
 * leaves the blocks' own lists alone.
 */
#include "Features/PlayerTower/Tower.hpp"

#include "Features/PlayerTower/Blocks/Block.hpp"
#include "Features/Weapons/Core/Weapon.hpp"

namespace Game::inline PlayerTower {

std::vector<Ref<Weapon>> Tower::AllWeapons() const {
  std::vector<Ref<Weapon>> all;
  for (const Ref<Block>& block : Blocks->List)
    all.insert(all.end(), block->CurrentWeapons.begin(), block->CurrentWeapons.end());
  return all;
}

}  // namespace Game::inline PlayerTower
