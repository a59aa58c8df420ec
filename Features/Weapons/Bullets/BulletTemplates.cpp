#include "Features/Weapons/Bullets/BulletTemplates.hpp"

#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Graphics/Trail.hpp"
#include "Features/Weapons/Bullets/RigidbodyBullet.hpp"

namespace Game::inline Weapons {
namespace {

struct BulletLook {
  const char* picture;
  EffectName hitsEnemy, hitsGround;
  float length = 0.5f;  // units: as far as it flies in one step, or it would pass through thin targets
  float thickness = 0.14f;
  float speed = 30, lifeTime = 1.2f;
  Color trail{1, 0.9f, 0.6f, 0.8f};
  float trailWidth = 0.11f;
};

template <class T>
Template Bullet(const char* name, const BulletLook& look) {
  return {name, [look](SceneObject& root) {
            root.SetLayer("bullet");
            Collider& collider = root.Add<Collider>();
            collider.SetShape(Shape::Box({-look.length / 2, 0}, {look.length, look.thickness}));
            collider.SetTrigger(true);
            Body& body = root.Add<Body>();
            body.SetGravityScale(0);
            body.SetFrozen(Body::FreezeRotation);
            root.Add<SortingGroup>();
            root.Add<SpriteRenderer>(look.picture, 1);
            Trail& trail = root.Add<Trail>(0);
            trail.Seconds = 0.065f;
            trail.Width = {{0, look.trailWidth}, {1, 0}};
            trail.Colors = {{0, look.trail}, {1, look.trail.WithAlpha(0)}};
            T& bullet = root.Add<T>();
            bullet.onHitEnemyEffect = look.hitsEnemy;
            bullet.onHitGroundEffect = look.hitsGround;
            bullet.speed = look.speed;
            bullet.lifeTime = look.lifeTime;
          }};
}

}  // namespace

const std::vector<BulletData>& BulletTemplates() {
  static const std::vector<BulletData> templates{
      {BulletType::PlayerBullet, 16,
       Bullet<HeroBullet>("PlayerBullet", {.picture = "fx-shell.bullet",
                                           .hitsEnemy = EffectName::BulletHitEnemyDefault,
                                           .hitsGround = EffectName::RoadBulletHole,
                                           .trail = {0.54f, 0.95f, 0.87f, 0.85f}})},
      {BulletType::PlayerRicochetBullet, 4,
       Bullet<RicochetBullet>("PlayerRicochetBullet", {.picture = "fx-ricochet.spin",
                                                       .hitsEnemy = EffectName::BulletHitEnemyDefault,
                                                       .hitsGround = EffectName::RoadBulletHole,
                                                       .length = 0.9f})},
      {BulletType::DefaultMachinegunBullet, 40,
       Bullet<DefaultBullet>("DefaultMachinegunBullet", {.picture = "fx-bullet.bullet",
                                                         .hitsEnemy = EffectName::BulletHitEnemyDefault,
                                                         .hitsGround = EffectName::RoadBulletHole})},
      {BulletType::DefaultPlasmaBullet, 12,
       Bullet<DefaultBullet>("DefaultPlasmaBullet", {.picture = "fx-plasma.bullet",
                                                     .hitsEnemy = EffectName::PlasmaEnemyHit,
                                                     .hitsGround = EffectName::PlasmaRoadHit,
                                                     .thickness = 0.24f,
                                                     .trail = {0.8f, 0.65f, 0.84f, 0.7f},
                                                     .trailWidth = 0.2f})},
  };
  return templates;
}

}  // namespace Game::inline Weapons
