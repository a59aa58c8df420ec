#pragma once
#include "Engine/Data/JsonMath.hpp"
#include "Features/Enemies/EnemyBalanceType.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Audio/SoundType.hpp"
#include "Scripts/GeneralServices/Effects/EffectName.hpp"

namespace Game::inline Enemies {

// How a kind comes to the train and strikes.
enum class EnemyBehaviour {
  Walker,         // walks up to it and strikes as long as it can reach it
  SwingsByEvent,  // runs against it and back again, and hurts with each blow
  SwingsByFrame,  // the same, but it hurts as long as it is there
};

// A kind of raiders: what they look like, how they move and what they sound like. The rows stand in
// Assets/Enemies.json. Lengths are units, times are seconds.
struct EnemyConfig {
  EnemyBalanceType EnemyType{};
  std::vector<std::string> Skins;     // drawings of the same parts; each raider wears one of them
  std::string Animations = "raider";  // how they move
  std::string OwnClips;               // a set whose clips take the place of those with the same names
  enum EnemyBehaviour EnemyBehaviour = EnemyBehaviour::Walker;
  bool IsFlying = false;     // always comes through the air
  bool IsCollidable = true;  // bumps into others of his road and into the train

  // ---- the body
  Vec2 BodySize{0.55f, 1.05f};   // what is hit, and what stands on the road
  float BodyCenter = 0;          // how far its middle lies from the feet's
  float HealthBarHeight = 1.6f;  // above the road
  float HealthBarWidth = 0.6f;
  float Reach = 0.4f;             // of the weapon, from the front of the body
  float StartMass = 10;           // below 10 walkers jerk
  bool ClimbPossibility = true;   // others are carried over him
  bool IsTotalStoppable = false;  // his first hit roots him to the spot

  float DmgScalePower = 0.6f;  // how hard hits shake the body
  float StartOffsetOutsideScreen = 0.5f;
  float TimeToDestroyAfterDeath = 2;
  int FlyHeadProbability = 20;  // deaths are numbered from 0 to this; the animation picks from them
  bool AnimatorSpeedDontRandomize = false;
  bool IsShadowNeed = true;
  EffectName DeathEffect = EffectName::ZombieDiedParticle;

  SoundType SpawnSound = SoundType::None;
  SoundType AliveSound = SoundType::None;  // as long as he lives
  SoundType MeleeImpactSound = SoundType::MobAttackMelee;
  SoundType FirstImpactSound = SoundType::None;  // of those who swing
};
BOOST_DESCRIBE_STRUCT(EnemyConfig, (),
                      (EnemyType, Skins, Animations, OwnClips, EnemyBehaviour, IsFlying, IsCollidable,
                       BodySize, BodyCenter, HealthBarHeight, HealthBarWidth, Reach, StartMass,
                       ClimbPossibility, IsTotalStoppable, DmgScalePower, StartOffsetOutsideScreen,
                       TimeToDestroyAfterDeath, FlyHeadProbability, AnimatorSpeedDontRandomize, IsShadowNeed,
                       DeathEffect, SpawnSound, AliveSound, MeleeImpactSound, FirstImpactSound))

// All kinds.
struct EnemyConfigList {
  std::vector<EnemyConfig> Enemies;

  const EnemyConfig* GetConfig(EnemyBalanceType type) const;  // nothing for a kind that isn't there
  static EnemyConfigList Load();
};
BOOST_DESCRIBE_STRUCT(EnemyConfigList, (), (Enemies))

}  // namespace Game::inline Enemies
