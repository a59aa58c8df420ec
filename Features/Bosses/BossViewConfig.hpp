#pragma once

#include "Engine/Data/DataClass.hpp"
#include "Engine/Data/JsonMath.hpp"
#include "Features/Weapons/Bullets/BulletType.hpp"
#include "Scripts/GeneralServices/Audio/SoundType.hpp"

namespace Game::inline Bosses {

enum class BossClass {
  SpaceInsectBoss,
  SpiderBoss,
  ZombieFarmBoss,
  CircusBoss,
  ZombieBeachBoss,
  LaboratoryBoss,
  MilitaryBoss
};
enum class BossAttackRangeType { Melee = 0, Distant = 1 };
enum class AttackFlowMode { None = 0, Random = 1, Loop = 2 };

// Places are pixels of the drawing at rest, y up.
struct BossWeakPointConfig {
  std::string Part;
  Vec2 At;
  float Size = 110;
  std::string HoleOn;  // the part that shows the hole
  Vec2 HoleAt;
};
BOOST_DESCRIBE_STRUCT(BossWeakPointConfig, (), (Part, At, Size, HoleOn, HoleAt))

// One attack of a flow boss.
struct AttackSettings {
  BossAttackRangeType RangeType = BossAttackRangeType::Melee;
  int AttackIndex = 0;         // its state is "attack" and this number
  float DelayAfterAttack = 2;  // seconds: from the start of a blow's clip, from the end of a volley's
  enum SoundType SoundType = SoundType::None;

  // ---- volleys
  int BlockTargetRange = 3;  // so many blocks from the top are aimed at
  int MaxBulletsCount = 1;   // clips in a row
  int ShootsInAnimation = 3;
  float MoveBulletTargetSpeed = 5;  // units a second
};
BOOST_DESCRIBE_STRUCT(AttackSettings, (),
                      (RangeType, AttackIndex, DelayAfterAttack, SoundType, BlockTargetRange, MaxBulletsCount,
                       ShootsInAnimation, MoveBulletTargetSpeed))

struct BossAttackSoundDescription {
  enum SoundType SoundType = SoundType::None;
  float Delay = 0;  // seconds
};
BOOST_DESCRIBE_STRUCT(BossAttackSoundDescription, (), (SoundType, Delay))

// One boss, a row of Assets/Bosses.json. Places are pixels of the drawing at rest, y up.
struct BossViewConfig {
  std::string Drawing;  // also the row's name in Locations.json, and his group of pictures
  BossClass Class{};
  std::string Animations;
  std::string Disguise;  // a drawing under which he comes; his clips know it as "disguise"
  float Scale = 0.9f;
  Vec2 BodyAt{0, 260}, BodySize{300, 440};  // what is hit
  std::string FrontFrom;                    // this part and all later ones are drawn in front of the train
  std::vector<std::string> HitParts;        // they shake at a hit
  std::vector<BossWeakPointConfig> WeakPoints;  // in the order in which they open
  float BlowHeight = 240;                       // where his blow lands on the train
  std::string SmokePart;                        // it smokes when he is badly hurt
  float DistanceToPlayer = 5;                   // units, where he halts
  float SpawnDistanceBeforePlayer = 5;          // units, where a boss who slows down is slowest
  SoundType DeathSound = SoundType::MobBaseExplosion;
  SoundType IntroSound = SoundType::None;  // as he sets out; a MilitaryBoss has his own

  // ---- of walking bosses
  bool BehindRaiders = false;  // with his parts that lie behind the train
  bool BeforeGuns = false;     // with the others
  float Speed = 2.5f;          // units a second
  float SlowestSpeed = 0;      // if he slows down as he comes near
  bool StopsDead = false;      // his legs are still once he has arrived
  float ArrivalSeconds = 0;    // from there until he is ready
  std::vector<BossAttackSoundDescription> ArrivalSounds;
  BossAttackSoundDescription AttackSound;

  // ---- of those who shoot from the part "muzzle"
  enum BulletType BulletType = BulletType::MilitaryBossBullet;
  std::string ChargeEffect;                                   // at the muzzle, by a clip's "ChargeGun"
  std::string GunArm;                                         // follows the aim marker
  std::vector<BossAttackSoundDescription> AttackSoundConfig;  // of a MilitaryBoss, by attack

  // ---- of flow bosses
  enum AttackFlowMode AttackFlowMode = AttackFlowMode::None;
  std::vector<AttackSettings> AttackFlows;
  std::vector<std::vector<int>> AttackFlowsByActiveAimIndex;  // for each weak point: places in AttackFlows
};
BOOST_DESCRIBE_STRUCT(BossViewConfig, (),
                      (Drawing, Class, Animations, Disguise, Scale, BodyAt, BodySize, FrontFrom, HitParts,
                       WeakPoints, BlowHeight, SmokePart, DistanceToPlayer, SpawnDistanceBeforePlayer,
                       DeathSound, IntroSound, BehindRaiders, BeforeGuns, Speed, SlowestSpeed, StopsDead,
                       ArrivalSeconds, ArrivalSounds, AttackSound, BulletType, ChargeEffect, GunArm,
                       AttackSoundConfig, AttackFlowMode, AttackFlows, AttackFlowsByActiveAimIndex))

struct BossViewConfigList {
  std::vector<BossViewConfig> Bosses;

  const BossViewConfig& Get(std::string_view name) const;  // throws for one that isn't there
  static BossViewConfigList Load();
};
BOOST_DESCRIBE_STRUCT(BossViewConfigList, (), (Bosses))

}  // namespace Game::inline Bosses
