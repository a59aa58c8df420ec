/*
 * Hands on a share of each hit on a tapped raider to the enemies nearest to it, if the buff for it
 * was picked. The connection made in the constructor leads to OnAimTargetHit, which shows a wave
 * on the raider's marker and then deals the damage. The damage falls at each hit, while ShowWave
 * thins out the shake and the wave by game time.
 */
#include "Features/Buffs/AimNeighbourDamageResolver.hpp"

#include "Engine/World/World.hpp"
#include "Features/Buffs/NearestEnemies.hpp"
#include "Features/Enemies/AimOnEnemy.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Infrastructure/ShockWaveManager.hpp"

namespace Game::inline Buffs {
namespace {

constexpr float SecondsBetweenWaves = 0.35f, SecondsBetweenShakes = 0.15f;
constexpr int WaveSortingOrder = -100;

}  // namespace

AimNeighbourDamageResolver::AimNeighbourDamageResolver() {
  _hits = _tapAimService->OnAimTargetHit.Connect(
      [this](Healthable& target, float damage) { OnAimTargetHit(target, damage); });
}

void AimNeighbourDamageResolver::OnAimTargetHit(Healthable& target, float damage) {
  auto buffs = _pickedBuffs->PairsOf(AllTowerBuffType::aimNeighbourDMG);
  auto* raider = dynamic_cast<MovableEnemy*>(&target);
  // Targets other than a MovableEnemy end here, and so does a raider without neighbours, which
  // gets no wave either.
  if (buffs.empty() || !raider || NearestEnemies(_tapAimService->AllEnemies(), target, 1).empty()) return;
  if (raider->AimOnEnemy && raider->AimOnEnemy->View) ShowWave(raider->AimOnEnemy->View->Object());
  // A pair of 2 and 30 turns a hit of 50 into 15 for each of the two nearest. Several pairs are
  // dealt one after the other, so a close neighbour can be hurt by more than one.
  for (auto [count, percent] : buffs)
    for (const Ref<Healthable>& neighbour : NearestEnemies(_tapAimService->AllEnemies(), target, int(count)))
      if (neighbour)
        neighbour->TakeDamage(std::make_shared<DamageData>(damage * percent / 100, DamageType::DirectHit));
}

void AimNeighbourDamageResolver::ShowWave(SceneObject& marker) {
  const double now = World::Current().Clock().GameTime();
  // The shake has its own, shorter limit, shared by all raiders, so it can come again while the
  // wave is still held back.
  if (now >= _nextShake) {
    _nextShake = now + SecondsBetweenShakes;
    _shakeCameraService->AimShockWave();
  }
  if (_waveMarker == &marker && now < _nextWave) return;
  _waveMarker = marker;
  _nextWave = now + SecondsBetweenWaves;
  Run(PlayWave(marker), "The wave around a tapped raider");
}

// It stays with its raider.
Task<> AimNeighbourDamageResolver::PlayWave(Ref<SceneObject> marker) {
  Ref<EffectPlayer> wave = _effectsService->GetEffect(EffectName::AimBuffShockWave);
  if (!wave) co_return;
  ShockWaveManager::AddTo(*wave, Color::Hex(0x8AF2DD), 4);
  wave->SetOrder(WaveSortingOrder);
  wave->Object().SetPosition(marker->Position());
  wave->Play();
  // The end is copied as the loop starts, so a wave begun later on another raider doesn't lengthen
  // this one. It stops early if the marker goes.
  for (double end = _nextWave; marker && World::Current().Clock().GameTime() < end; co_await NextFrame())
    wave->Object().SetPosition(marker->Position());
}

}  // namespace Game::inline Buffs
