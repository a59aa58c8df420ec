/*
 * Plays out what thrown attacks leave on the road: burning ground, lightning marks and a geyser.
 * Each On returns the component that an effect already carries, or adds one and sets it up, so
 * this setup is done once per pooled effect. The burning ground lives as long as _burningDamage is
 * set: EveryFrame drives that timer, and StopBurning ends it together with the looping sound. The
 * geyser instead runs as a single routine, from the ripples to the release of its effect.
 */
#include "Features/Infrastructure/Attacks/ImpactEffects.hpp"

#include "Engine/Physics/Physics.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"

namespace Game::inline Infrastructure {

namespace {

constexpr float BurningRadius = 2, LightningRadius = 2;  // units
constexpr int StepsBetweenBurnChecks = 2;
constexpr Vec2 LightningMarks[] = {{-0.93f, 0.05f}, {-0.4f, -0.2f}, {0.5f, 0.15f}, {0.97f, -0.1f}};
constexpr float RippleInterval = 0.7f, GeyserTickInterval = 0.5f, GeyserReleaseDelay = 1;  // seconds

}  // namespace

// ---- fire

MolotovBurnParticlesDurationSetter& MolotovBurnParticlesDurationSetter::On(const Component& effect) {
  if (auto* setter = effect.Object().Find<MolotovBurnParticlesDurationSetter>()) return *setter;
  auto& setter = effect.Object().Add<MolotovBurnParticlesDurationSetter>();
  // The durations are noted when the component is added, before any change. Later fittings start
  // from these values, so repeated uses of the effect don't add up. Systems with a rate of 0 are
  // left alone.
  for (ParticleSystem* system : effect.Object().FindAllBelow<ParticleSystem>(Search::WithInactive))
    if (system->Settings.rate > 0) setter._burningParticles.push_back({system, system->Settings.duration});
  return setter;
}

void MolotovBurnParticlesDurationSetter::SetParticlesDuration(float duration) {
  // Zero and negative durations are logged, and the flames keep the duration they had.
  if (duration <= 0) return Log::Gameplay::Error("Molotov Burn Particles Duration value is NOT CORRECT!");
  // Each system keeps its distance from the default: one made for 2 seconds gets 4 - 2.5 + 2 = 3.5
  // when the fire burns for 4.
  for (const Flames& flames : _burningParticles)
    flames.system->Settings.duration = duration - DEFAULT_PARTICLES_DURATION + flames.authoredDuration;
}

MolotovBoosterBlow& MolotovBoosterBlow::On(EffectPlayer& effect) {
  effect.SetOrder(OrderInLayerConstants::FrontRoadEffect);
  if (auto* blow = effect.Object().Find<MolotovBoosterBlow>()) return *blow;
  auto& blow = effect.Object().Add<MolotovBoosterBlow>();
  blow.radius = BurningRadius;
  blow.isPoolable = true;
  return blow;
}

void MolotovBoosterBlow::Init(const DamagePtr&) {
  // Has to be called here, because a routine stopped by the next line never reaches its own
  // StopBurning and the flame sound would stay registered.
  StopBurning();
  StopRoutines();
  StartRoutine(Burn(), "Burning ground");
}

Task<> MolotovBoosterBlow::Burn() {
  _audioService->PlaySound(SoundType::MolotovImpact);
  _aliveMobsLoopAudioController->AddSoundType(SoundType::MolotovFlameAfterImpact);
  _burningDamage = std::make_shared<InvokeActionByFrame>([this] { CheckBurning(); }, StepsBetweenBurnChecks);
  MolotovBurnParticlesDurationSetter::On(*this).SetParticlesDuration(_groundBurningDuration);
  if (EffectPlayer* back = PlayEffectUnder(_effectsService, EffectName::MolotovGrenadeRoadBackEffect,
                                           _effectsHolder->GetRoadEffectsRoot(), Object().Position().XY()))
    MolotovBurnParticlesDurationSetter::On(*back).SetParticlesDuration(_groundBurningDuration);
  co_await Seconds(_groundBurningDuration);
  StopBurning();
}

void MolotovBoosterBlow::EveryFrame() {
  // The action may end the level, and with it the timer.
  if (auto burning = _burningDamage) burning->Update(World::Current().Clock().FrameSeconds());
}

void MolotovBoosterBlow::CheckBurning() const {
  // The action is called again at each check for an enemy that stays in the circle, so it must
  // bear repetition.
  if (!_applyBuffAction) return;
  std::vector<Collider*> found;
  World::Current().Physics().Overlap(Shape::Circle(Object().Position().XY(), radius),
                                     ContactFilterSource::EnemyBase(), found);
  ForEachVictim(found, {.tag = "Enemy"}, _applyBuffAction);
}

void MolotovBoosterBlow::StopBurning() {
  // The timer doubles as the mark that the sound was added. Init, Burn and Disabled may all call
  // this, but the sound is removed only once for each time it was added.
  if (std::exchange(_burningDamage, nullptr))
    _aliveMobsLoopAudioController->RemoveSoundType(SoundType::MolotovFlameAfterImpact);
}

void MolotovBoosterBlow::Disabled() {
  StopBurning();
  // Keeps the next user of the pooled effect from inheriting this buff. The burning duration is
  // not reset and holds its last value.
  _applyBuffAction = nullptr;
}

// ---- lightning

ThorLightningBlow& ThorLightningBlow::On(EffectPlayer& effect) {
  effect.SetOrder(OrderInLayerConstants::FrontRoadEffect);
  if (auto* blow = effect.Object().Find<ThorLightningBlow>()) return *blow;
  auto& blow = effect.Object().Add<ThorLightningBlow>();
  blow.radius = LightningRadius;
  blow.isPoolable = true;
  // Reached only when the component is new; otherwise every reuse would add four more marks. They
  // are children of the effect and move with it.
  for (Vec2 place : LightningMarks)
    blow.GroundHitPoints.emplace_back(effect.Object().AddChild("mark"))->SetLocalPosition(place);
  return blow;
}

// ---- water

GeyserBlow& GeyserBlow::On(EffectPlayer& effect) {
  if (auto* geyser = effect.Object().Find<GeyserBlow>()) return *geyser;
  auto& geyser = effect.Object().Add<GeyserBlow>();
  geyser._effectPlayer = effect;
  geyser._ripples = AddEffect(effect.Object(), "geyser-ripples", OrderInLayerConstants::RoadEffects);
  effect.SetOrder(OrderInLayerConstants::FrontRoadEffect);
  return geyser;
}

void GeyserBlow::Play(float damagePerSecond, float duration, std::function<void()> onErupt,
                      BuffAction onStun) {
  // Ends an eruption that is still running, whose last step would otherwise release the effect in
  // the middle of the new one.
  Cancel();
  // The level returns it at its end. Below one of the level's holders, ripples and fountain would share an
  // order.
  if (_levelContext && _levelContext->CurrentLevel)
    Object().SetParent(&_levelContext->CurrentLevel->Object());
  // Holds the fountain back while the ripples play; Erupt starts it after RippleInterval.
  _effectPlayer->StopEmit();
  StartRoutine(Erupt(damagePerSecond, duration, std::move(onErupt), std::move(onStun)), "A geyser");
}

Task<> GeyserBlow::Erupt(float damagePerSecond, float duration, std::function<void()> onErupt,
                         BuffAction onStun) {
  _ripples->Play();
  co_await Seconds(RippleInterval);
  if (onErupt) onErupt();
  _ripples->StopEmitting();
  _effectPlayer->PlayWithoutRelease();

  // One record serves all ticks: 10 damage per second makes 5 a tick.
  auto hit = std::make_shared<DamageData>(damagePerSecond * GeyserTickInterval, DamageType::AOE);
  // A duration of 1.2 ticks with 1.2, 0.7 and 0.2 seconds left, and the last wait is cut to 0.2.
  // Anything below 0.5, zero included, still gives one tick.
  for (float left = std::max(duration, GeyserTickInterval); left > 0; left -= GeyserTickInterval) {
    // Worked out at each tick, so the circle follows the effect's position and scale: a scale of 2
    // gives a radius of 2.2.
    Shape area = Shape::Circle(Object().Position().XY(), Radius * Object().WorldScale().x);
    World::Current().Physics().Overlap(area, ContactFilterSource::EnemyBase(), _contacts);
    ForEachVictim(_contacts, {.tag = "Enemy", .livingOnly = true}, [&](Healthable& enemy) {
      if (onStun) onStun(enemy);
      enemy.TakeDamage(hit);
    });
    // Dropped after the first tick even if that met nobody, so enemies who walk in later are hurt
    // but not stunned.
    onStun = nullptr;
    co_await Seconds(std::min(GeyserTickInterval, left));
  }
  _effectPlayer->StopEmit();
  // Leaves the last particles time to fade before the effect goes back to its pool.
  co_await Seconds(GeyserReleaseDelay);
  _effectPlayer->Release();
}

}  // namespace Game::inline Infrastructure
