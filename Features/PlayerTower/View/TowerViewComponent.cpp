#include "Features/PlayerTower/View/TowerViewComponent.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/World.hpp"
#include "Features/PlayerTower/View/TowerShadowComponent.hpp"

namespace Game::inline PlayerTower {
namespace {

constexpr float LeanSeconds = 0.3f, SettleSeconds = 1;
constexpr float DustPerUnit = 2, MostDust = 40;  // puffs that the wheels leave on the road

}  // namespace

void TowerViewComponent::CastShadow(const Color& color) { _towerShadowComponent->Initialize(color); }

void TowerViewComponent::Disable() {
  _towerShadowComponent->Disable();
  Wheels->Object().SetActive(false);
  Chassis->Object().SetActive(false);
}

void TowerViewComponent::SortingGroupState(bool state, int order) {
  sortingGroup->SetOrder(order);
  sortingGroup->SetEnabled(state);
}

void TowerViewComponent::SetAnimatorSpeed(float value) {
  Animator->Set("speed", std::abs(value));
  dust->Settings.rate = std::min(std::abs(value) / Clock::FrameLength * DustPerUnit, MostDust);
  if (!dust->IsEmitting()) dust->Play();
  for (const Ref<Wheel>& wheel : wheels)
    wheel->rim->SetLocalAngle(
        std::fmod(wheel->rim->LocalAngle() - value / wheel->radius * RadiansToDegrees, 360.0f));
}

void TowerViewComponent::SetStartState(bool isStart) {
  Animator->Trigger(isStart ? "start" : "stop");
  DoInertion(isStart);
}

void TowerViewComponent::DoInertion(bool isStart) {
  KillTweens(*towerRoot);
  int blocks = _towerPersistentDataService ? _towerPersistentDataService->BlocksCount() : 1;
  if (!isStart || blocks == 0)
    TweenTurn(*towerRoot, 0, SettleSeconds).Ease(Ease::OutBack);
  else
    TweenTurn(*towerRoot, 1 / float(blocks), LeanSeconds).Ease(Ease::InQuad);
}

}  // namespace Game::inline PlayerTower
