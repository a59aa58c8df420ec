/*
 * Poisons living raiders, with one PoisonStatusComponent on each that gathers all sources. The
 * first poison adds it, and later ones are passed to it.
 */
#include "Features/Buffs/Statuses/PoisonService.hpp"

#include "Features/Buffs/Statuses/PoisonStatusComponent.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"

namespace Game::inline Buffs {

void PoisonService::Activate(Healthable& enemy, const PoisonContext& context) {
  auto* raider = dynamic_cast<MovableEnemy*>(&enemy);
  if (!raider || !raider->IsAlive()) return;
  if (auto* status = raider->Object().Find<PoisonStatusComponent>())
    status->AddOrReplace(context);
  else
    raider->Object().Add<PoisonStatusComponent>().Initialize(*raider, context);
}

}  // namespace Game::inline Buffs
