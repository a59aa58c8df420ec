#pragma once

namespace Game::inline Buffs {

enum class PoisonSource { HeroPoison = 0, PoisonAtStart = 1, PlasmaRain = 2 };

// What one source of poison does to an enemy.
struct PoisonContext {
  PoisonSource Source{};
  float TickInterval = 0;       // seconds
  float TickDamagePercent = 0;  // of the enemy's full health
};

}  // namespace Game::inline Buffs
