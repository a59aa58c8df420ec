#pragma once
#include "Features/Infrastructure/Damage/Healthable.hpp"

namespace Game::inline Buffs {

// Stops a raider's walk and his blows, or lets him go. False for what can't move. Only the living get their
// blows back.
bool HoldEnemy(Healthable& enemy, bool hold);
// Whether the stars of a stun are above him.
bool IsStunned(const Healthable& enemy);
// He stands as he is, or goes on from there.
void StopAnimation(Healthable& enemy, bool stop);

}  // namespace Game::inline Buffs
