#include "Features/Infrastructure/DamageNumbers/DamageNumbersUI.hpp"

#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline Infrastructure {
namespace {

constexpr int PoolSize = 100;
constexpr Vec3 WordAboveNumber{0.1f, 2.35f};  // clear of where the number jumps to
constexpr double CritEffectInterval = 0.5;    // seconds

}  // namespace

void DamageNumbersUI::Created() {
  for (int i = 0; i < PoolSize; ++i) {
    SceneObject& number = Object().AddChild("number");
    number.SetActive(false);
    auto& shown = number.Add<DamageNumberObject>();
    shown.text = number.Add<DrawnNumber>(OrderInLayerConstants::UpperScreenUI);
    _damageNumbersPool.push_back(shown);
  }
  _numbers = _damageNumbersService->OnNumberEffectCalled.Connect(this, &DamageNumbersUI::SpawnDamageNumber);
}

void DamageNumbersUI::SpawnDamageNumber(const DamagePtr& hit) {
  auto free = std::find_if(_damageNumbersPool.begin(), _damageNumbersPool.end(),
                           [](auto& number) { return !number->Object().IsActive(); });
  if (free == _damageNumbersPool.end()) return;
  (*free)->Play(*hit);
  if (hit->IsCritical && hit->CurrentDamageType != DamageType::DamageMult &&
      hit->CurrentDamageType != DamageType::AimBoss)
    PlayCritEffect(hit->DamagePosition);
}

void DamageNumbersUI::PlayCritEffect(Vec3 position) {
  double now = World::Current().Clock().GameTime();
  if (now < _nextCritEffectTime) return;
  _nextCritEffectTime = now + CritEffectInterval;
  _effectsService->PlayAt(EffectName::CritSpeechBalloon, position + WordAboveNumber);
  _shakeCameraService->GrenadeBoomShake();
}

}  // namespace Game::inline Infrastructure
