/*
 * Builds a piece of loot and lets it pay out at most once. Contact with the PlayerTower layer runs
 * one callback, AutoCollect the other, and each way drops the other's callback before it runs its
 * own.
 */
#include "Features/EnemyLoot/EnemyLootView.hpp"

#include "Engine/Graphics/Material.hpp"
#include "Engine/Physics/Physics.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"

namespace Game::inline EnemyLoot {
namespace {

constexpr float PieceSize = 0.5f, ShineSize = 1.5f;  // units
constexpr Color Shine = Color::Hex(0xFFB93A).WithAlpha(0.32f);

void Fit(SpriteRenderer& sprite, float size) {
  Vec2 natural = sprite.Size();
  float largest = std::max(natural.x, natural.y);
  if (largest > 0) sprite.Object().SetLocalScale(size / largest);
}

}  // namespace

EnemyLootView& AddLoot(SceneObject& parent, std::string_view picture, int order) {
  SceneObject& root = parent.AddChild("loot");
  EnemyLootView& loot = root.Add<EnemyLootView>();
  loot._sortingGroup = root.Add<SortingGroup>(order);
  Collider& collider = root.Add<Collider>();
  collider.SetShape(Shape::Box({}, {PieceSize, PieceSize}));
  collider.SetTrigger(true);
  loot._collider = collider;

  SceneObject& shine = root.AddChild("shine");
  SpriteRenderer& rays = shine.Add<SpriteRenderer>("fx-prize-light", 0);
  rays.SetMaterial(Material::Glow());
  rays.SetColor(Shine);
  Fit(rays, ShineSize);
  loot._shineTarget = shine;
  Fit(root.AddChild("piece").Add<SpriteRenderer>(picture, 1), PieceSize);
  return loot;
}

void EnemyLootView::Initialize(std::function<void()> onCollect, std::function<void()> onAutoCollect) {
  _onCollect = std::move(onCollect);
  _onAutoCollect = std::move(onAutoCollect);
}

void EnemyLootView::Started() { TweenSpin(*_shineTarget, -360, 1).Ease(Ease::Linear).Forever(); }

void EnemyLootView::PhysicsStep() {
  // The switched-off collider marks a collected piece, which would otherwise start its collection
  // again in each step while it shrinks.
  if (!_collider->IsEnabled()) return;
  World::Current().Physics().Overlap(*_collider, GameLayers({"PlayerTower"}), _contact);
  if (_contact.empty()) return;
  _contact.clear();
  _collider->SetEnabled(false);
  _onAutoCollect = nullptr;
  if (auto collect = std::exchange(_onCollect, nullptr)) collect();
  TweenScale(Object(), 0, 0.15f).Ease(Ease::OutSine).OnDone([this] { Object().Destroy(); });
}

void EnemyLootView::AutoCollect() {
  _onCollect = nullptr;
  // Taken out before it is called, so a second call finds nothing to pay.
  auto collect = std::exchange(_onAutoCollect, nullptr);
  if (!collect) return;
  _collider->SetEnabled(false);
  collect();
}

}  // namespace Game::inline EnemyLoot
