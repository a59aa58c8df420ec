/*
 * Plays an effect and a sound each time the animator raises "AttackEvent". The handler is hooked
 * on once at start, and each strike asks for the attack area afresh.
 */
#include "Features/Enemies/Attack/StrikeSparks.hpp"

#include "Engine/Animation/Animator.hpp"
#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline Enemies {

namespace {
constexpr float InsideReach = 0.3f;  // units: on the cowcatcher, not behind it
}  // namespace

void StrikeSparks::Started() {
  Object().Get<Animator>().On("AttackEvent", [this] { Strike(); });
}

void StrikeSparks::Strike() const {
  Bounds area = attack->attackAreaComponent->GetArea();
  Random& dice = World::Current().LooksDice();
  // An area 2 units high gets its sparks 0.8 to 1.8 above its lower edge.
  float height = area.Size().y * dice.Number(0.4f, 0.9f);
  _effectsService->PlayAt(EffectName::TrainStruck, {area.min.x + InsideReach, area.min.y + height},
                          OrderInLayerConstants::TowerEffect);
  if (sound != SoundType::None) _audioService->PlaySound(sound);
}

}  // namespace Game::inline Enemies
