/*
 * Builds and runs a wall of light before the train that answers a hit with a flash and loses no
 * health. AddTowerShield leaves it switched off. Activate fades it in and starts a routine that
 * waits and then calls Deactivate, which fades it out and switches the object off at the end. The
 * wall and the flash have separate tweens, so a hit doesn't disturb the fading of the wall.
 */
#include "Features/PlayerTower/Health/TowerShield.hpp"

#include "Engine/Physics/Collider.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline PlayerTower {
namespace {

constexpr int BlocksForTheTallOne = 4;
constexpr float ShowSeconds = 0.4f, HideSeconds = 0.3f, FlashSeconds = 0.4f;
constexpr float LowestFlash = 0.6f;  // units above the road
constexpr Vec2 Place{2.2f, 0};       // before the cowcatcher, from the middle of the train
constexpr Vec2 Size{0.8f, 9};
constexpr float Enlarged = 2;  // light needs no fine lines, so it is drawn at half its size

}  // namespace

TowerShield& AddTowerShield(SceneObject& train) {
  SceneObject& root = train.AddChild("shield");
  root.SetLocalPosition(Place);
  root.SetLayer("PlayerTower");
  root.Tag = "Player";
  Collider& collider = root.Add<Collider>();
  // The centre lies at half the height, so the box reaches from the root's own level up to 9
  // units.
  collider.SetShape(Shape::Box({0, Size.y / 2}, Size));
  collider.SetTrigger(true);
  AddHealthCompanions(root, &collider);

  auto& shield = root.Add<TowerShield>();
  auto addLight = [&root](const char* name, const char* picture, int order) {
    SceneObject& light = root.AddChild(name);
    light.SetLocalScale(Enlarged);
    return Ref(light.Add<SpriteRenderer>(picture, order));
  };
  shield.shield = addLight("wall", "fx-train-shield.low", OrderInLayerConstants::TowerShield);
  shield.flash = addLight("flash", "fx-train-shield.flash", OrderInLayerConstants::TowerShield + 1);
  root.SetActive(false);
  return shield;
}

void TowerShield::Created() {
  Healthable::Created();
  SetFullHealth(std::numeric_limits<float>::max());
}

void TowerShield::Activate(int blocksCount, float seconds) {
  Object().SetActive(true);
  // An Activate while the shield still stands starts the time anew: the old routine would
  // otherwise end it too early, and a running fade-out would work against the new fade-in.
  StopRoutines();
  KillTweens(*shield);
  // Three blocks get the low wall, four the tall one.
  shield->SetPicture(blocksCount < BlocksForTheTallOne ? "fx-train-shield.low" : "fx-train-shield.tall");
  shield->SetAlpha(0);
  flash->SetAlpha(0);
  TweenAlpha(*shield, 1, ShowSeconds);
  StartRoutine(StayFor(seconds), "the train's shield");
}

Task<> TowerShield::StayFor(float seconds) {
  co_await Seconds(seconds);
  Deactivate();
}

void TowerShield::SetSortingOrder(int order) {
  shield->SetOrder(order);
  // One above the wall, as in AddTowerShield, so that the flash isn't hidden behind it.
  flash->SetOrder(order + 1);
}

void TowerShield::Deactivate() {
  KillTweens(*shield);
  _flashing.Kill();
  flash->SetAlpha(0);
  // The object stays active through the fade, because switching it off at once would cut the light
  // short.
  TweenAlpha(*shield, 0, HideSeconds).OnDone([this] { Object().SetActive(false); });
}

// One flash at a time, where the blow fell.
void TowerShield::TakeDamage(const DamagePtr& hit) {
  // Doesn't call Healthable::TakeDamage, so the hit takes nothing from the shield. Blows during a
  // flash show nothing of their own.
  if (!_flashing.IsOver()) return;
  float height = hit->DamagePosition.y - Object().Position().y;
  // A blow 0.2 above the root flashes at 0.6, one at 3 flashes at 3.
  flash->Object().SetLocalPosition(Vec2{0, std::max(height, LowestFlash)});
  flash->SetAlpha(1);
  _flashing = TweenAlpha(*flash, 0, FlashSeconds);
}

}  // namespace Game::inline PlayerTower
