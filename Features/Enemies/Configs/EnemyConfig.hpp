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
  Shooter,        // halts before it and shoots once with each clip
  AimedShooter,   // halts before it and sweeps it with bursts
  Flyer,          // hovers before it and shoots once with each clip
  JetPackFlyer,   // the same, with a take-off
};

// What a shooter fires, and how. Lengths are units, times are seconds, angles are degrees.
struct EnemyShotConfig {
  std::string Bullet;  // a row of EnemyBulletKinds.cpp
  SoundType Sound = SoundType::None;
  float ShotRightOffset = 1.5f;  // from the middle of a block to its wall
  int MaxShotHeight = 7;         // so many of the lowest blocks are aimed at
  bool OnlyTopBlockAttacked = false;
  bool ParabolicTrajectory = false;
  float ShotVelocity = 0;  // of straight shots

  // ---- arcs
  float ParabolicGravityFactor = 1;
  float CurvePowerInDegree = 5;  // above the direct way
  float MinParabolicAngleInDegree = 25, MaxParabolicAngleInDegree = 50;

  // ---- aimed shooters
  float ShootingStartDelay = 1, ShootingStartMaxDistance = 7;
  float AimToTopDuration = 0.5f;
  float AimToTargetSpeed = 4, AimToDefaultSpeed = 5;
  float ShotsDelay = 0.4f, AttackDuration = 1, ReloadDuration = 1;
};
BOOST_DESCRIBE_STRUCT(EnemyShotConfig, (),
                      (Bullet, Sound, ShotRightOffset, MaxShotHeight, OnlyTopBlockAttacked,
                       ParabolicTrajectory, ShotVelocity, ParabolicGravityFactor, CurvePowerInDegree,
                       MinParabolicAngleInDegree, MaxParabolicAngleInDegree, ShootingStartDelay,
                       ShootingStartMaxDistance, AimToTopDuration, AimToTargetSpeed, AimToDefaultSpeed,
                       ShotsDelay, AttackDuration, ReloadDuration))

// Where a flyer hovers, in units.
struct EnemyFlightConfig {
  float PlayerDelay = 4;            // before the train
  float Height = 3.5f;              // above the middle road
  bool IsPlayerTarget = false;      // at the train's own height instead
  float ClusterSize = 2.5f;         // radius of the scatter
  int IterationsForSetFlyVec = 12;  // physics steps between two choices of a point
};
BOOST_DESCRIBE_STRUCT(EnemyFlightConfig, (),
                      (PlayerDelay, Height, IsPlayerTarget, ClusterSize, IterationsForSetFlyVec))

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
  Vec2 BodySize{0.95f, 1.15f};   // what is hit, and what stands on the road
  float BodyCenter = 0;          // how far its middle lies from the feet's
  float HealthBarHeight = 1.6f;  // above the road
  float HealthBarWidth = 0.6f;
  float Reach = 0.6f;               // of the weapon, from the front of the body
  float MaxRandomCenterOffset = 0;  // each raider's reach is shorter by up to this
  float StartMass = 10;             // below 10 walkers jerk
  bool ClimbPossibility = true;     // others are carried over him
  bool IsTotalStoppable = false;    // his first hit roots him to the spot

  float DmgScalePower = 0.6f;  // how hard hits shake the body
  float StartOffsetOutsideScreen = 0.5f;
  float TimeToDestroyAfterDeath = 2;
  int FlyHeadProbability = 20;  // deaths are numbered from 0 to this; the animation picks from them
  bool AnimatorSpeedDontRandomize = false;
  bool LegsDontDependOnVelocity = false;
  bool IsShadowNeed = true;
  bool IsSpawnerForOtherEnemies = false;  // his clips may call for others

  EnemyShotConfig Shot;
  EnemyFlightConfig Flight;
  EffectName DeathEffect = EffectName::ZombieDiedParticle;

  SoundType SpawnSound = SoundType::None;
  SoundType AliveSound = SoundType::None;             // as long as he lives
  SoundType StrikeSound = SoundType::MobAttackMelee;  // with each blow that his clip shows
  SoundType MeleeImpactSound = SoundType::None;       // with each check that hurts: 21 times a second
  SoundType ProjectileHitSound = SoundType::None;
  SoundType FirstImpactSound = SoundType::None;  // of those who swing
};
BOOST_DESCRIBE_STRUCT(EnemyConfig, (),
                      (EnemyType, Skins, Animations, OwnClips, EnemyBehaviour, IsFlying, IsCollidable,
                       BodySize, BodyCenter, HealthBarHeight, HealthBarWidth, Reach, StartMass,
                       ClimbPossibility, IsTotalStoppable, DmgScalePower, StartOffsetOutsideScreen,
                       TimeToDestroyAfterDeath, FlyHeadProbability, AnimatorSpeedDontRandomize, IsShadowNeed,
                       DeathEffect, SpawnSound, AliveSound, StrikeSound, MeleeImpactSound, FirstImpactSound,
                       MaxRandomCenterOffset, LegsDontDependOnVelocity, IsSpawnerForOtherEnemies, Shot,
                       Flight, ProjectileHitSound))

// All kinds.
struct EnemyConfigList {
  std::vector<EnemyConfig> Enemies;

  const EnemyConfig* GetConfig(EnemyBalanceType type) const;  // nothing for a kind that isn't there
  static EnemyConfigList Load();
};
BOOST_DESCRIBE_STRUCT(EnemyConfigList, (), (Enemies))

}  // namespace Game::inline Enemies
