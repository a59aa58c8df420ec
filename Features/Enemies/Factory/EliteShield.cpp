/*
 * Puts a breakable shield before an elite and keeps him invulnerable while it holds. TryGive looks
 * for a drawn shield on the figure, Build makes a weak point of the same size with its own health
 * and starts the protection, Open shows it after a delay, and OnBroken ends the protection. The
 * enemy must already have his look, his final health and his damage components, because Build
 * reads them.
 */
#include "Features/Enemies/Factory/EliteShield.hpp"

#include "Engine/Animation/Animator.hpp"
#include "Engine/Graphics/Material.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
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

// The protection runs from Build, so some 59 of its 60 seconds are left when the shield opens.
constexpr float ProtectionSeconds = 60, OpensAfter = 1;
constexpr float MarkHeight = 0.55f;  // above the shield's middle
constexpr float LightSize = 1.7f;    // of the shield's own
constexpr float PulseSeconds = 0.45f;

// It outshines its bearer and the flames around him, so that everybody sees what has to be broken first.
SceneObject& AddShine(SceneObject& shield, Vec2 size) {
  SceneObject& light = shield.AddChild("light");
  light.Tag = "Unflashable";
  auto& sprite = light.Add<SpriteRenderer>("fx-light.glow", OrderInLayerConstants::AimOnEnemy - 1);
  sprite.SetMaterial(Material::Glow());
  // The sprite's own size is divided out: a shield 2 wide with a glow picture 4 wide gets the
  // scale 2 * 1.7 / 4 = 0.85.
  light.SetLocalScale({size.x * LightSize / sprite.Size().x, size.y * LightSize / sprite.Size().y});
  sprite.SetColor(Color::Hex(0xFFE9A0).WithAlpha(0.9f));
  TweenAlpha(sprite, 0.45f, PulseSeconds).Ease(Ease::InOutSine).Forever(Loop::BackAndForth);
  return light;
}

}  // namespace

AimHealthable& AddWeakPoint(SceneObject& parent, const WeakPointLook& look) {
  // The lambda holds look by reference, which is enough because the template is a local of this
  // call.
  Template made{"weak-point", [&look](SceneObject& root) {
                  root.SetLayer(look.Layer);
                  root.Tag = "Enemy";
                  Collider& collider = root.Add<Collider>();
                  collider.SetShape(Shape::Box({}, look.Size));
                  collider.SetTrigger(true);
                  AddHealthCompanions(root, &collider);
                  auto& view = root.Add<HealthableView>();
                  view.content = look.Shaken;
                  view.healthBar = AddHealthBar(root, look.BarHeight, {.filling = Color::Hex(0xFFC64A)});
                  view.healthBar->SetSortingOrder(OrderInLayerConstants::HealthBars);
                  auto& point = root.Add<AimHealthable>();
                  point._aimView = AddAimMarker(root, look.AimSize);
                  point._mark = root.AddChild("mark");
                  point._mark->Add<SpriteRenderer>(look.Mark, OrderInLayerConstants::AimOnEnemy);
                  point._mark->SetLocalPosition(Vec2{0, look.MarkHeight});
                  point._mark->SetLocalScale(look.MarkSize);
                  point._mark->SetActive(false);
                }};
  // Center is a world point, while the place of a child is given in the parent's space.
  auto& point =
      Instantiate<AimHealthable>(made, {.Parent = &parent, .Position = parent.ToLocal(look.Center)});
  point.Object().SetAngle(0);
  return point;
}

void EliteShield::TryGive(MovableEnemy& enemy) {
  // The path must match the part names of the figure, and the part needs a sprite, since Build
  // takes the size from it.
  SceneObject* part = enemy.WarriorVariant->animator->Object().FindChild("torso/shield");
  if (part && part->Find<SpriteRenderer>()) enemy.Object().Add<EliteShield>().Build(enemy, *part);
}

void EliteShield::Build(MovableEnemy& enemy, SceneObject& part) {
  _owner = enemy;
  Bounds drawn = part.Get<SpriteRenderer>().WorldBounds();
  _shield =
      AddWeakPoint(enemy.Object(), {.Center = drawn.Center(),
                                    .Size = drawn.Size(),
                                    .Layer = enemy.DamageColliderComponent().DamageableTransform().Layer(),
                                    .Shaken = &part,
                                    .BarHeight = drawn.Size().y / 2 + 0.15f,
                                    .MarkHeight = MarkHeight});
  _shield->_objectsToDisable = {part, AddShine(_shield->Object(), drawn.Size())};
  // The shield is as strong as its bearer: for an elite with 150 health, a mark's raise included,
  // another 150 has to be broken first.
  _shield->SetFullHealth(enemy.HealthComponent().FullHealth());
  _shield->HealthView()->Construct(*_shield, std::make_shared<LegacyMaterialHandler>());
  _shield->Initialize();
  // He is protected at once, but the shield can't be hit yet: Open switches it on.
  _shield->Object().SetActive(false);
  enemy.AimHealthable = _shield;
  InvulnerabilityHandler& protection = enemy.DamageComponent().Invulnerability();
  protection.ResetInvulnerability();  // or that of his first moment ends this one
  protection.StartInvulnerability(ProtectionSeconds);
  _death = _shield->OnDied.Connect(this, &EliteShield::OnBroken);
  _ownerDeath = enemy.OnDied.Connect([this] {
    // Cut first, so that the vanishing shield can't count as broken, with its sound, when the
    // bearer dies before it.
    _death.Disconnect();
    _shield->Vanish();
  });
  Run(Open(), "The shield of an elite");
}

Task<> EliteShield::Open() {
  co_await Seconds(OpensAfter);
  // The bearer may have died or gone during the wait, so everything is checked again.
  if (!_owner || !_owner->IsAlive() || !_shield) co_return;
  _shield->Object().SetActive(true);
  _shield->Show();
}

void EliteShield::OnBroken() {
  _audioService->PlaySound(SoundType::MobEliteShieldDestroyed);
  // Ends whatever is left of the minute. A dead bearer is left alone.
  if (_owner && _owner->IsAlive()) _owner->DamageComponent().Invulnerability().ResetInvulnerability();
}

}  // namespace Game::inline Enemies
