#include "Features/Enemies/Factory/EliteShield.hpp"

#include "Engine/Animation/Animator.hpp"
#include "Engine/World/Waits.hpp"
#include "Features/Enemies/AimOnEnemyView.hpp"
#include "Features/Enemies/Looks/WarriorVariant.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Damage/InvulnerabilityHandler.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline Enemies {
namespace {

constexpr float ProtectionSeconds = 60, OpensAfter = 1;
constexpr float MarkHeight = 0.55f;  // above the shield's middle

Template ShieldTemplate(int layer, Vec2 size) {
  return {"shield", [layer, size](SceneObject& root) {
            root.SetLayer(layer);
            root.Tag = "Enemy";
            Collider& collider = root.Add<Collider>();
            collider.SetShape(Shape::Box({}, size));
            collider.SetTrigger(true);
            AddHealthCompanions(root, &collider);
            auto& view = root.Add<HealthableView>();
            view.healthBar = AddHealthBar(root, size.y / 2 + 0.15f, {.filling = Color::Hex(0xFFC64A)});
            view.healthBar->SetSortingOrder(OrderInLayerConstants::HealthBars);
            auto& shield = root.Add<AimHealthable>();
            shield._aimView = AddAimMarker(root, 1.2f);
            SceneObject& mark = root.AddChild("mark");
            mark.Add<SpriteRenderer>("fx-boss-aim", OrderInLayerConstants::AimOnEnemy);
            mark.SetLocalPosition(Vec2{0, MarkHeight});
            mark.SetLocalScale(0.6f);
            mark.SetActive(false);
            shield._mark = mark;
          }};
}

}  // namespace

void EliteShield::TryGive(MovableEnemy& enemy) {
  SceneObject* part = enemy.WarriorVariant->animator->Object().FindChild("torso/shield");
  if (part && part->Find<SpriteRenderer>()) enemy.Object().Add<EliteShield>().Build(enemy, *part);
}

void EliteShield::Build(MovableEnemy& enemy, SceneObject& part) {
  _owner = enemy;
  Bounds drawn = part.Get<SpriteRenderer>().WorldBounds();
  int layer = enemy.DamageColliderComponent().DamageableTransform().Layer();
  _shield = Instantiate<AimHealthable>(
      ShieldTemplate(layer, drawn.Size()),
      {.Parent = &enemy.Object(), .Position = enemy.Object().ToLocal(drawn.Center())});
  _shield->_objectsToDisable = {part};
  _shield->SetFullHealth(enemy.HealthComponent().FullHealth());
  _shield->HealthView()->Construct(*_shield, std::make_shared<LegacyMaterialHandler>());
  _shield->Initialize();
  _shield->Object().SetActive(false);
  enemy.AimHealthable = _shield;
  InvulnerabilityHandler& protection = enemy.DamageComponent().Invulnerability();
  protection.ResetInvulnerability();  // or that of his first moment ends this one
  protection.StartInvulnerability(ProtectionSeconds);
  _death = _shield->OnDied.Connect(this, &EliteShield::OnBroken);
  Run(Open(), "The shield of an elite");
}

Task<> EliteShield::Open() {
  co_await Seconds(OpensAfter);
  if (!_owner || !_owner->IsAlive() || !_shield) co_return;
  _shield->Object().SetActive(true);
  _shield->Show();
}

void EliteShield::OnBroken() {
  _audioService->PlaySound(SoundType::MobEliteShieldDestroyed);
  if (_owner && _owner->IsAlive()) _owner->DamageComponent().Invulnerability().ResetInvulnerability();
}

}  // namespace Game::inline Enemies
