/*
 * Runs attacks that consist of several shots. VolleyAbility::InvokeAbility holds the common
 * course: it asks the derived class to Aim, plays the wind-up, and then calls the returned Shot
 * once per index with pauses between. An empty Shot calls the use off before anything is seen or
 * heard. Hammers and shurikens outlast the call that threw them, so their callbacks share
 * ownership of Lightning or Shurikens and don't refer to the ability. Initialize has to run first,
 * as it sets the attack style and records the resting hand.
 */
#include "Features/Passengers/Abilities/VolleyAbilities.hpp"

#include <numeric>
#include "Features/Infrastructure/Attacks/ImpactEffects.hpp"
#include "Features/Passengers/Abilities/ShurikenAttackObject.hpp"
#include "Features/Passengers/Abilities/ThrownAttacks.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Modules/Levels/IEffectsHolderProvider.hpp"

namespace Game::inline Passengers {
namespace {

using AttackStyle = BlockPassengerAnimator::AttackStyle;

constexpr float SingleMolotovVectorX = 0.5f, MinMolotovVectorX = 0.3f, MaxMolotovVectorX = 1.2f,
                MolotovVectorY = 0.5f;

// Offsets are units ahead of the train.
constexpr float SingleThorXOffset = 4.5f, MinThorXOffset = 3, MaxThorXOffset = 6;
constexpr float SmallestThorHole = 0.7f, LargestThorHole = 1.1f;
constexpr float MinGeyserXOffset = 2.4f, MaxGeyserXOffset = 6;

constexpr float MeteorSpawnXOffset = 3;
constexpr float MeteorSkyHeight =
    10;  // the upper edge of a phone's picture: meteors land alike in every window
constexpr float MinMeteorXOffset = -2, MaxMeteorXOffset = 2,
                MeteorXOffsetRandomness = 0.5f;  // from that point
constexpr float MeteorIntervalRandomness = 0.35f;
constexpr Vec2 MeteorThrowVector{0.1f, -1};

constexpr int SmallShurikenCount = 2;

// The shots of a volley lie evenly from `first` to `last`.
float Spread(int index, int count, float single, float first, float last) {
  // A single shot has its own value, which also avoids dividing by zero. Three bottles from 0.3 to
  // 1.2 get 0.3, 0.75 and 1.2.
  return count < 2 ? single : Lerp(first, last, Clamp01(float(index) / float(count - 1)));
}

}  // namespace

// ---- VolleyAbility

void VolleyAbility::Initialize(BlockPassengerView& passengerView, std::shared_ptr<PassengerConfigData> data) {
  BaseFightStageAbility::Initialize(passengerView, std::move(data));
  passengerView.PassengerAnimator->SetAttackStyle(_definition.style, _definition.windUp);
  // Recorded once, in the figure's own space, so the point stays valid while the figure travels
  // with the train.
  _restingHand = passengerView.Object().ToLocal(passengerView.weaponAttachPoint->Position().XY());
  _restingHandAngle = passengerView.weaponAttachPoint->Angle();
}

Task<> VolleyAbility::InvokeAbility(CancelToken flow) {
  // Count and interval are read once, so an upgrade in the middle of a volley takes effect with
  // the next use.
  const int count = Data().CurrentAbilityCount();
  const float interval = Data().CurrentAbilityInterval();
  // Aiming comes before the wind-up, so targets are chosen by where things stand now and not when
  // the shots leave.
  const Shot shot = Aim(count, HitValue());
  if (!shot) co_return;

  PassengerView()->PassengerAnimator->PlayAttack();
  if (_definition.windUpSound != SoundType::None)
    _audioService->PlaySound(_definition.windUpSound, 0, false, MixerType::Skills);
  // Completed turns a cancelled wait into false instead of ending the coroutine here, so the
  // definition can decide whether the first shot still leaves.
  const bool isBattle = co_await Seconds(_definition.windUp).With(flow).Completed();
  if (!isBattle && !_definition.firesAfterStop) co_return;

  for (int i = 0; i < count; ++i) {
    // There is no pause before the first shot, so three shots have two. With an interval of zero
    // all leave at once.
    if (i > 0 && interval > 0) co_await Seconds(NextInterval(interval)).With(flow);
    shot(i);
    if (_definition.style == AttackStyle::Throw) PassengerView()->EmptyHand();
  }
}

Vec2 VolleyAbility::TrainPosition() const { return _towerHolder->Tower->Object().Position().XY(); }

// ---- MolotovAbility

MolotovAbility::MolotovAbility()
    : VolleyAbility({.style = AttackStyle::Throw, .windUp = 0.08f, .firesAfterStop = true}) {}

VolleyAbility::Shot MolotovAbility::Aim(int count, float hitValue) {
  // Count and power are captured by value because the shots run after Aim has returned. The hand
  // is read at each shot, so later bottles leave from where it is by then.
  return [this, count, hitValue](int index) {
    const float forward = Spread(index, count, SingleMolotovVectorX, MinMolotovVectorX, MaxMolotovVectorX);
    _attackPoolService->Throw(AttackType::Molotov, {.Position = HandPosition(),
                                                    .Angle = HandAngle(),
                                                    .Power = hitValue,
                                                    .Direction = {forward, MolotovVectorY}});
  };
}

// ---- ThorAbility

struct ThorAbility::Lightning {
  float shotPower = 0;  // of the latest use
  Inject<IAttackPoolService> pool;
  Inject<IAudioService> audio;
  Inject<IEffectsService> effects;
  Inject<IEffectsHolderProvider> effectsHolder;
  Inject<IShakeCameraService> shakes;

  void Strike(ThorHammerAttackObjectTween& hammer) const {
    audio->PlaySound(SoundType::ThorHammerFall);
    // Without an effect there is no damage and no hole, but the shake and the release below still
    // happen, so the hammer gets back to its pool.
    if (EffectPlayer* effect = effects->GetEffect(EffectName::ThorLightning)) {
      effect->Object().SetPosition(hammer.Object().Position().XY());
      ThorLightningBlow& blow = ThorLightningBlow::On(*effect);
      blow.Init(std::make_shared<DamageData>(shotPower, DamageType::AOE));
      effect->Play();
      for (const Ref<SceneObject>& point : blow.GroundHitPoints) LeaveHole(point->Position().XY());
    }
    shakes->GrenadeBoomShake();
    // Comes last, since the hammer's position is needed above and a released hammer may be handed
    // out again.
    pool->Release(AttackType::ThorHammer, hammer);
  }

  void LeaveHole(Vec2 place) const {
    EffectPlayer* hole = PlayEffectUnder(effects, EffectName::ThorElectroExplosionHole,
                                         effectsHolder->GetRoadEffectsRoot(), place);
    if (hole)
      hole->Object().SetLocalScale(World::Current().LooksDice().Number(SmallestThorHole, LargestThorHole));
  }
};

ThorAbility::ThorAbility()
    : VolleyAbility({.style = AttackStyle::Throw, .windUp = 0.06f, .firesAfterStop = true}),
      _lightning(std::make_shared<Lightning>()) {}

VolleyAbility::Shot ThorAbility::Aim(int count, float hitValue) {
  // Lightning is shared by all hammers of this ability, so one that is still in the air strikes
  // with the newest power.
  _lightning->shotPower = hitValue;
  return [this, count](int index) {
    auto& hammer = _attackPoolService->Get<ThorHammerAttackObjectTween>(AttackType::ThorHammer);
    // Captures the shared Lightning and not `this`, so a hammer can land after the ability is
    // gone.
    hammer.OnHit = [lightning = _lightning](ThorHammerAttackObjectTween& landed) {
      lightning->Strike(landed);
    };
    // Throw plans its path from the object's position, so this has to be set first. The angle is
    // reset because a pooled hammer still has the turn of its last flight.
    hammer.Object().SetPosition(HandPosition());
    hammer.Object().SetAngle(0);
    // Four hammers land 3, 4, 5 and 6 units ahead.
    hammer.Throw(Spread(index, count, SingleThorXOffset, MinThorXOffset, MaxThorXOffset));
  };
}

// ---- BigMeteorAbility

BigMeteorAbility::BigMeteorAbility() : VolleyAbility({.style = AttackStyle::Cast, .windUp = 0.5f}) {}

VolleyAbility::Shot BigMeteorAbility::Aim(int count, float hitValue) {
  // The order is drawn once per use and kept in the shot. The places are spread evenly, yet they
  // are struck in random order and none is taken twice.
  return [this, count, hitValue, order = GetMeteorThrowOrder(count)](int index) {
    ThrowBooster(hitValue, GetMeteorXOffset(order[size_t(index)], count));
  };
}

float BigMeteorAbility::GetMeteorXOffset(int index, int count) {
  const float jitter = GetRandom(-MeteorXOffsetRandomness, MeteorXOffsetRandomness);
  // Clamped after the jitter, so the outermost meteors can't leave the range: of three, the last
  // with a jitter of 0.3 would be at 2.3 and is put at 2.
  return std::clamp(Spread(index, count, 0, MinMeteorXOffset, MaxMeteorXOffset) + jitter, MinMeteorXOffset,
                    MaxMeteorXOffset);
}

std::vector<int> BigMeteorAbility::GetMeteorThrowOrder(int count) {
  // A negative count is raised to zero, as it would otherwise turn into a huge size.
  std::vector<int> order(size_t(std::max(count, 0)));
  std::iota(order.begin(), order.end(), 0);
  World::Current().Dice().Shuffle(order);
  return order;
}

float BigMeteorAbility::GetMeteorInterval(float interval) {
  // The pause varies by 35 percent either way: 0.4 seconds become 0.26 to 0.54.
  return interval * GetRandom(1 - MeteorIntervalRandomness, 1 + MeteorIntervalRandomness);
}

void BigMeteorAbility::ThrowBooster(float power, float xOffset) {
  _audioService->PlaySound(SoundType::WizardAttackMeteor);
  // With offsets from -2 to 2 the meteors start 1 to 5 units ahead of the train, and at least two
  // units above the picture's upper edge.
  const Vec2 spawnPoint{TrainPosition().x + MeteorSpawnXOffset + xOffset,
                        MeteorSkyHeight + float(GetRandom(2, 3))};
  _attackPoolService->Throw(AttackType::Meteor,
                            {.Position = spawnPoint, .Power = power, .Direction = MeteorThrowVector});
}

// ---- NinjaAbility

struct NinjaAbility::Shurikens : std::enable_shared_from_this<Shurikens> {
  // What all shurikens of one use carry.
  struct Use {
    float bigDamage, smallDamage;
    CancelToken flow;
  };

  // The current list, not that of one use: shurikens in flight look here when they need another
  // target.
  Targets enemies;
  Inject<IAttackPoolService> pool;
  Inject<IAudioService> audio;

  Healthable* FindNearest(Vec2 from, const Targets& exclude) const {
    Healthable* nearest = nullptr;
    float least = 0;
    for (const Ref<Healthable>& enemy : enemies) {
      if (!ShurikenAttackObject::IsAlive(enemy.Get()) || Contains(exclude, enemy)) continue;
      // Squared distances order enemies just as true ones do, without the root.
      const float distance = (ShurikenAttackObject::GetTargetPosition(*enemy) - from).LengthSquared();
      // The comparison is strict, so of two equally near enemies the earlier in the list wins.
      if (!nearest || distance < least) nearest = enemy.Get(), least = distance;
    }
    return nearest;
  }

  // Adds the nearest enemy that isn't in the list yet.
  Healthable* PickNext(Vec2 from, Targets& picked) const {
    Healthable* next = FindNearest(from, picked);
    if (next) picked.push_back(next);
    return next;
  }

  void ThrowBig(Vec2 from, Healthable* target, const Use& use) {
    ShurikenAttackObject& big = Launch(from, ShurikenSize::Big, use.bigDamage, target, use.flow);
    // Set after Launch, which is still in time: Throw merely marks the shuriken as flying. The
    // empty exclusion list lets a big one turn to any living enemy, even one that another is
    // after.
    big.Retarget = [self = shared_from_this()](Vec2 place) { return self->FindNearest(place, {}); };
    big.OnHit = [self = shared_from_this(), use](ShurikenAttackObject& shuriken, Healthable& enemy) {
      // The hit comes first, so an enemy that it kills is already dead when Split looks for
      // targets.
      self->Hit(shuriken, enemy);
      self->Split(shuriken.Object().Position().XY(), enemy, use);
    };
  }

  // The small ones of one split never share a target.
  void Split(Vec2 from, Healthable& first, const Use& use) {
    // Shared by the small ones and their Retarget functions, so a target picked in mid-flight is
    // barred for the sibling too. It starts with the enemy just hit, which none of them returns
    // to.
    auto visited = std::make_shared<Targets>(Targets{first});
    for (int i = 0; i < SmallShurikenCount; ++i) {
      Healthable* target = PickNext(from, *visited);
      // With too few enemies fewer small ones fly: a single other enemy gets one.
      if (!target) return;
      ShurikenAttackObject& small = Launch(from, ShurikenSize::Small, use.smallDamage, target, use.flow);
      small.Retarget = [self = shared_from_this(), visited](Vec2 place) {
        return self->PickNext(place, *visited);
      };
      // Hits without splitting again, which ends the chain here.
      small.OnHit = [self = shared_from_this()](ShurikenAttackObject& shuriken, Healthable& enemy) {
        self->Hit(shuriken, enemy);
      };
    }
  }

  ShurikenAttackObject& Launch(Vec2 from, ShurikenSize size, float damage, Healthable* target,
                               const CancelToken& flow) const {
    auto& shuriken = pool->Get<ShurikenAttackObject>(AttackType::Shuriken);
    shuriken.Object().SetPosition(from);
    shuriken.Object().SetAngle(0);
    shuriken.Init(size, damage, target, flow);
    shuriken.Throw();
    audio->PlaySound(SoundType::NinjaShurikenFly, 0, false, MixerType::Skills);
    return shuriken;
  }

  void Hit(const ShurikenAttackObject& shuriken, Healthable& enemy) const {
    // Made for each hit, because the data carries the place where this shuriken struck.
    auto hit = std::make_shared<DamageData>(shuriken.Damage(), DamageType::DirectHit);
    hit->DamagePosition = shuriken.Object().Position();
    enemy.TakeDamage(hit);
    audio->PlaySound(SoundType::NinjaShurikenHit);
  }
};

NinjaAbility::NinjaAbility()
    : VolleyAbility({.style = AttackStyle::Throw, .windUp = 0.06f, .windUpSound = SoundType::NinjaThrow}),
      _shurikens(std::make_shared<Shurikens>()) {}

void NinjaAbility::UpdateTargets(const Targets& enemies) { _shurikens->enemies = enemies; }

void NinjaAbility::CleanUp() {
  VolleyAbility::CleanUp();
  // The list is emptied but the object stays, as shurikens in flight share it. They find no new
  // target from now on.
  _shurikens->enemies.clear();
}

VolleyAbility::Shot NinjaAbility::Aim(int count, float hitValue) {
  Targets burstTargets;
  // Picks a different enemy for each shot while there are any; further rounds add nothing.
  for (int i = 0; i < count; ++i) _shurikens->PickNext(HandPosition(), burstTargets);
  if (burstTargets.empty()) return {};
  const float small = hitValue * Data<NinjaPassengerConfigData>().SmallShurikenDamagePercent() / 100;
  // The small damage is taken from the unrounded value: 24.6 at 30 percent gives 25 for the big
  // one and 7 for the small ones. The copy in each callback keeps later uses from changing
  // shurikens that already fly.
  const Shurikens::Use use{float(RoundToInt(hitValue)), float(RoundToInt(small)), Flow()};
  return [this, burstTargets, use](int index) {
    // More shots than targets start over: five shots at two enemies go 0, 1, 0, 1, 0.
    _shurikens->ThrowBig(HandPosition(), burstTargets[size_t(index) % burstTargets.size()].Get(), use);
  };
}

// ---- GeyserAbility

GeyserAbility::GeyserAbility()
    : VolleyAbility({.style = AttackStyle::Cast, .windUp = 0.4f, .windUpSound = SoundType::DiverCast}),
      _stunMechanism(std::make_shared<StunMechanism>(&*_effectsService)) {}

VolleyAbility::Shot GeyserAbility::Aim(int, float hitValue) {
  // Enemies are merely a condition for casting. The place is random and doesn't depend on where
  // they stand.
  if (!_hasEnemies) return {};
  return [this, hitValue](int) { RaiseGeyser(hitValue); };
}

void GeyserAbility::RaiseGeyser(float damagePerSecond) {
  const Vec2 place = TrainPosition() + Vec2{GetRandom(MinGeyserXOffset, MaxGeyserXOffset), 0};
  EffectPlayer* effect = _effectsService->GetEffect(EffectName::DiverGeyser);
  // Leaves before the callbacks exist, so without an effect there is neither sound nor stun.
  if (!effect) return;
  effect->Object().SetPosition(place);
  const float duration = Data<GeyserPassengerConfigData>().Duration();
  // Both callbacks hold copies of what they need and not `this`, so the geyser can finish without
  // the ability.
  auto erupt = [audio = _audioService, shakes = _shakeCameraService] {
    audio->PlaySound(SoundType::DiverGeyser, 0, false, MixerType::Skills);
    shakes->GrenadeBoomShake();
  };
  // Each stun lasts the full configured duration, counted from when that enemy is caught.
  auto stun = [stuns = _stunMechanism, duration](Healthable& enemy) { stuns->ApplyStun(enemy, duration); };
  GeyserBlow::On(*effect).Play(damagePerSecond, duration, erupt, stun);
}

}  // namespace Game::inline Passengers
