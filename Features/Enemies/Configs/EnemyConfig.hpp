#pragma once
#include "Engine/Scene/Template.hpp"
#include "Features/Enemies/EnemyBalanceType.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Audio/SoundType.hpp"

namespace Game::inline Enemies {

// The drawings that dress one look: one of them is drawn for each raider.
struct EnemySkinConfig {
  std::vector<std::string> EnemySkins;  // "raider-axe-2"
};

// A kind of raiders: what they are made from, and what they sound like.
struct EnemyConfig {
  EnemyBalanceType EnemyType{};
  const Template* EnemyTemplate = nullptr;      // the look
  const Template* BehaviourTemplate = nullptr;  // what moves and strikes
  EnemySkinConfig DefaultSkin;
  bool IsFlying = false;     // always comes through the air
  bool IsCollidable = true;  // bumps into others of his road and into the train
  SoundType SpawnSound = SoundType::None;
  SoundType MeleeImpactSound = SoundType::MobAttackMelee;
};

// All kinds.
class EnemyConfigList final {
 public:
  EnemyConfigList();

  const std::vector<EnemyConfig>& Enemies() const { return _enemies; }
  const EnemyConfig* GetConfig(EnemyBalanceType type) const;  // nothing for a kind that nobody has built

 private:
  std::vector<EnemyConfig> _enemies;
};

}  // namespace Game::inline Enemies
