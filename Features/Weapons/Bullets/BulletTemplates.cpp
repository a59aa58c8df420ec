/*
 * Puts together the list of bullet templates from which BulletsService fills its pools. Most rows
 * describe a bullet by a BulletLook, and Bullet() turns that into a function that assembles the
 * bullet class, picture, trail, collider and body on a root object. A finish function, where a row
 * has one, then sets what only that class knows. Boss bullets go through BossBullet() instead,
 * with a figure in place of picture and trail. The assembling functions outlive the calls that
 * make them, so they hold copies of their settings.
 */
#include "Features/Weapons/Bullets/BulletTemplates.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Graphics/Trail.hpp"
#include "Features/Weapons/Boomerang/BoomerangBullet.hpp"
#include "Features/Weapons/Electrogun/Electrogun.hpp"
#include "Features/Weapons/Rocket/RocketBullet.hpp"
#include "Features/Weapons/Saw/Saw.hpp"

namespace Game::inline Weapons {
namespace {

// Filled with designated initializers, so a row has to name its fields in the order they have
// here. A field that a row leaves out takes its default; the two effects have none and become the
// zero value of EffectName, as hitsEnemy does for BigPlasmaBullet.
struct BulletLook {
  const char* picture;
  EffectName hitsEnemy, hitsGround;
  // Goes together with speed: 0.5 at 30 units a second covers a step of 1/60 s. The ricochet
  // bullet speeds up to 45 after its first hit, which makes 0.75 a step, and its 0.9 still covers
  // that. Raise the length along with the speed.
  float length = 0.5f;  // units: as far as it flies in one step, or it would pass through thin targets
  float thickness = 0.14f;
  // Above 0 it wins, and length and thickness are ignored. The circle is centred on the root,
  // while the box lies behind it.
  float radius = 0;  // a circle instead
  // The speed reaches only classes derived from RigidbodyBullet; for others the value is dropped.
  // The lifetime is set on all of them.
  float speed = 30, lifeTime = 1.2f;
  Color trail{1, 0.9f, 0.6f, 0.8f};
  // The width is that of the wide end, and the trail narrows to 0 from there. At 30 units a
  // second, 0.065 s makes about 2 units of trail, so a slower bullet needs more seconds for the
  // same length.
  float trailWidth = 0.11f, trailSeconds = 0.065f;
  // Scales the picture only. PlayerBoosterBullet is drawn 1.4 times as large, yet keeps the
  // collider of 0.5 by 0.14.
  float size = 1;
  const char* particles = nullptr;  // an effect that it draws behind itself
  float releaseDelay = 0;
};

// Has to stay longer than the trails of the bullets that use it as their releaseDelay; the longest
// of those is 0.16 s, for SmallRocketBullet.
constexpr float SpentSeconds = 0.3f;  // in which smoke and trail fade
constexpr Color PlasmaTrail{0.8f, 0.65f, 0.84f, 0.7f}, SparkTrail{0.54f, 0.95f, 0.87f, 0.8f};

// `finish` sets what only bullets of this class have.
template <class T>
Template Bullet(const char* name, const BulletLook& look, void (*finish)(T& bullet) = nullptr) {
  // The look is captured by value because the caller's BulletLook is a temporary that is gone when
  // the function runs. Its strings are still bare pointers, so they have to be literals or live as
  // long as the template.
  return {name, [look, finish](SceneObject& root) {
            root.SetLayer("bullet");
            root.Add<SortingGroup>();
            // The class is added before the parts it works with. RigidbodyBullet::Created asks for
            // the Body, and HeroBullet::Created for content and the Trail, so Created must not run
            // until this function is through.
            T& bullet = root.Add<T>();
            bullet.onHitEnemyEffect = look.hitsEnemy;
            bullet.onHitGroundEffect = look.hitsGround;
            bullet.lifeTime = look.lifeTime;
            bullet.releaseDelay = look.releaseDelay;

            // The picture sits on a child so that its scale leaves the collider and the trail on
            // the root alone.
            bullet.content = root.AddChild("content");
            // Order 1 draws the picture over the trail, which has 0. The word template is needed
            // because the type of bullet depends on T.
            bullet.content->template Add<SpriteRenderer>(look.picture, 1);
            bullet.content->SetLocalScale(look.size);
            Trail& trail = root.Add<Trail>(0);
            trail.Seconds = look.trailSeconds;
            trail.Width = {{0, look.trailWidth}, {1, 0}};
            // Fades to the same colour at alpha 0, so that the tail doesn't shift in hue.
            // HeroBullet later swaps these colours for those of a buff.
            trail.Colors = {{0, look.trail}, {1, look.trail.WithAlpha(0)}};
            if (look.particles) bullet.flyParticles = AddEffect(root, look.particles, -1);

            // Rockets get no collider here, so length, thickness and radius in their rows would
            // change nothing. The test holds for RocketBullet itself as well as for classes
            // derived from it.
            if constexpr (!std::is_base_of_v<RocketBullet, T>) {
              Collider& collider = root.Add<Collider>();
              // The box is moved back by half its length, so its front edge lies at the root's
              // origin: a length of 0.5 spans x from -0.5 to 0. Position() is then the tip of the
              // bullet, and hit effects appear there.
              collider.SetShape(look.radius > 0
                                    ? Shape::Circle({}, look.radius)
                                    : Shape::Box({-look.length / 2, 0}, {look.length, look.thickness}));
              // As a trigger it pushes nothing away. RigidbodyBullet finds its contacts itself,
              // with an overlap query in each physics step.
              collider.SetTrigger(true);
            }
            // Has to be decided at compile time, as other classes need not have a speed field. The
            // Body is a must for these classes, since their Created fetches it.
            if constexpr (std::is_base_of_v<RigidbodyBullet, T>) {
              Body& body = root.Add<Body>();
              // Without gravity the bullet keeps to a straight line at the speed of its launch
              // impulse.
              body.SetGravityScale(0);
              // The angle is set by code, as in RicochetBullet::TurnTo, and contacts must not spin
              // it.
              body.SetFrozen(Body::FreezeRotation);
              bullet.speed = look.speed;
            }
            // Comes last, so that it may override anything set above and can count on the collider
            // being there, as FinishBoomerang does.
            if (finish) finish(bullet);
          }};
}

// Out and back on opposite sides of the line, by a fifth of the distance.
void FinishBoomerang(BoomerangBullet& boomerang) {
  // Relies on Bullet() having added the collider already; for the boomerang it is the circle of
  // radius 0.4.
  boomerang.attackArea = boomerang.Object().Get<Collider>();
  boomerang.burningBuffParticle = AddEffect(boomerang.Object(), "boomerang-flames", 2);
  BoomerangFlightSettings& flight = boomerang.flightController.Flight;
  // By plain division, 10 units at 10 a second take one second each way, well within the lifeTime
  // of 6 in the boomerang's row.
  flight.maxDistance = 10;                         // from the top of a full train down to the road
  flight.outboundSpeed = flight.returnSpeed = 10;  // from there it is back before the attack time is over
  flight.minimumDistanceByHeight = Curve(4);       // from a low mount it sweeps along the road
  // X is the share of the distance covered. It slows down towards the far end, and returnX starts
  // slowly from there, so the turn has no jerk.
  flight.moveX = {{0, 0}, {1, 1, Ease::OutSine}};
  flight.returnX = {{0, 1}, {1, 0, Ease::InSine}};
  // The side step is a share of the distance too: 0.2 of 10 units is 2 units, and of 4 units 0.8.
  flight.moveY = {{0, 0}, {0.4f, 0.2f, Ease::OutSine}, {1, 0, Ease::InSine}};
  // Mirrors moveY in time as well as in sign, with its peak at 0.6 instead of 0.4. With sine
  // easing both peaks fall at the same place, about 0.59 of the way out, so the two arcs are
  // mirror images. Change one and the other has to follow.
  flight.returnY = {{0, 0}, {0.6f, -0.2f, Ease::OutSine}, {1, 0, Ease::InSine}};
}

// Drawn flying left. Its outline trails behind it, so that it is seen to reach the wagons before it touches
// the train's wider box for hits.
BulletData BossBullet(BulletType type, const char* drawing, EffectName hitsTrain) {
  // Captures by value, as the parameters are gone when the function runs; drawing has to be a
  // literal. The 4 is the number of bullets to make in advance. No ground effect or lifetime is
  // set, so those of the class stay.
  return {type, 4, {EnumName(type), [=](SceneObject& root) {
                      root.SetLayer("bullet");
                      Collider& collider = root.Add<Collider>();
                      // Spans x from -0.7 to -0.4, so the box is 0.4 behind the root's origin.
                      collider.SetShape(Shape::Box({-0.55f, 0}, {0.3f, 0.3f}));
                      collider.SetTrigger(true);
                      Body& body = root.Add<Body>();
                      body.SetGravityScale(0);
                      body.SetFrozen(Body::FreezeRotation);
                      root.Add<SortingGroup>();
                      // Half a turn makes the drawing point along positive x, the direction of
                      // flight, which the box behind the origin also assumes.
                      AddFigure(root, drawing).SetLocalAngle(180);
                      auto& bullet = root.Add<DefaultBullet>();
                      bullet.onHitEnemyEffect = hitsTrain;
                      // A third of the usual 30, so the box of 0.3 is longer than a step of 1/60
                      // s, about 0.17 units.
                      bullet.speed = 10;
                    }}};
}

}  // namespace

// The list is made at the first call and lives until the program ends, so references to it stay
// valid. A BulletType without a row here gets no pool, and BulletsService::Get throws for it. To
// add a bullet, add its enum value and a row.
const std::vector<BulletData>& BulletTemplates() {
  // Each row holds the type, how many bullets to make in advance, and the template. If a type
  // stood here twice, BulletsService would keep the first row and skip the second.
  static const std::vector<BulletData> templates{
      // ---- bosses
      BossBullet(BulletType::MilitaryBossBullet, "fx-boss-nut", EffectName::BossShotHit),
      BossBullet(BulletType::LaboratoryBossBullet, "fx-boss-brew", EffectName::BossBrewSplash),
      BossBullet(BulletType::WashmachinrBossBullet, "fx-foe-cannonball", EffectName::BossShotHit),

      // ---- guns in hands
      {BulletType::PlayerBullet, 16,
       Bullet<HeroBullet>("PlayerBullet", {.picture = "fx-shell.bullet",
                                           .hitsEnemy = EffectName::BulletHitEnemyDefault,
                                           .hitsGround = EffectName::RoadBulletHole,
                                           .trail = {0.54f, 0.95f, 0.87f, 0.85f}})},
      {BulletType::PlayerBoosterBullet, 0,
       Bullet<HeroBullet>("PlayerBoosterBullet", {.picture = "fx-shell.bullet",
                                                  .hitsEnemy = EffectName::BulletHitEnemyDefault,
                                                  .hitsGround = EffectName::RoadBulletHole,
                                                  .trailWidth = 0.2f,
                                                  .size = 1.4f})},
      {BulletType::PlayerRicochetBullet, 4,
       Bullet<RicochetBullet>("PlayerRicochetBullet", {.picture = "fx-ricochet.spin",
                                                       .hitsEnemy = EffectName::BulletHitEnemyDefault,
                                                       .hitsGround = EffectName::RoadBulletHole,
                                                       .length = 0.9f})},

      // ---- guns of the train
      {BulletType::DefaultMachinegunBullet, 40,
       Bullet<DefaultBullet>("DefaultMachinegunBullet", {.picture = "fx-bullet.bullet",
                                                         .hitsEnemy = EffectName::BulletHitEnemyDefault,
                                                         .hitsGround = EffectName::RoadBulletHole})},
      {BulletType::ExplosiveBullet, 8,
       Bullet<BlowBullet>("ExplosiveBullet",
                          {.picture = "fx-shell-explosive.bullet",
                           .hitsEnemy = EffectName::ExplosiveBulletBlow,
                           .hitsGround = EffectName::ExplosiveBulletBlow,
                           .trail = {1, 0.5f, 0.25f, 0.85f},
                           .trailWidth = 0.16f},
                          [](BlowBullet& bullet) { bullet.blowRadius = 0.7f; })},
      {BulletType::DefaultPlasmaBullet, 12,
       Bullet<DefaultBullet>("DefaultPlasmaBullet", {.picture = "fx-plasma.bullet",
                                                     .hitsEnemy = EffectName::PlasmaEnemyHit,
                                                     .hitsGround = EffectName::PlasmaRoadHit,
                                                     .thickness = 0.24f,
                                                     .trail = PlasmaTrail,
                                                     .trailWidth = 0.2f})},
      {BulletType::BigPlasmaBullet, 4,
       Bullet<BulletWithBlowEffect>("BigPlasmaBullet",
                                    {.picture = "fx-plasma-big.bullet",
                                     .hitsGround = EffectName::PlasmaRoadHit,
                                     .thickness = 0.4f,
                                     .speed = 20,
                                     .trail = PlasmaTrail,
                                     .trailWidth = 0.38f},
                                    [](BulletWithBlowEffect& bullet) {
                                      // Has to be set, since the class starts with
                                      // EffectName::None. The row names no hitsEnemy effect;
                                      // SpawnBlow plays this one on enemies and on the ground
                                      // alike.
                                      bullet.blowName = EffectName::BigPlasmaBlow;
                                      // Reaches the Blow through SpawnBlow, which copies it there
                                      // for each hit.
                                      bullet.blowRadius = 1;
                                    })},
      {BulletType::IceSpikeBullet, 8,
       Bullet<DefaultBullet>("IceSpikeBullet", {.picture = "fx-icicle.bullet",
                                                .hitsEnemy = EffectName::CryoEnemyBlow,
                                                .hitsGround = EffectName::CryoGroundHit,
                                                .speed = 15,
                                                .lifeTime = 0.9f,
                                                .trail = {0.87f, 0.95f, 0.96f, 0.7f}})},
      {BulletType::DefaultRocketBullet, 3,
       Bullet<RocketBullet>("DefaultRocketBullet", {.picture = "fx-rocket.bullet",
                                                    .hitsEnemy = EffectName::RocketAirHit,
                                                    .hitsGround = EffectName::RocketGroundHit,
                                                    .lifeTime = 3,
                                                    .particles = "rocket-smoke",
                                                    .releaseDelay = SpentSeconds})},
      {BulletType::SmallRocketBullet, 6,
       Bullet<RocketFragmentBullet>("SmallRocketBullet", {.picture = "fx-rocket-small.bullet",
                                                          .hitsEnemy = EffectName::RocketFragmentAirHit,
                                                          .hitsGround = EffectName::RocketFragmentGroundHit,
                                                          .lifeTime = 3,
                                                          .trailSeconds = 0.16f,
                                                          .releaseDelay = SpentSeconds})},
      {BulletType::DefaultElectrogunBullet, 4,
       Bullet<ElectroGunBlowBullet>("DefaultElectrogunBullet",
                                    {.picture = "fx-spark.bullet",
                                     .hitsEnemy = EffectName::ElectroGunOnEnemyHit,
                                     .hitsGround = EffectName::ElectroGunOnGroundHoleHit,
                                     .radius = 0.18f,
                                     .speed = 14,
                                     .trail = SparkTrail,
                                     .trailSeconds = 0.1f,
                                     .releaseDelay = SpentSeconds},
                                    [](ElectroGunBlowBullet& ball) {
                                      // About four times the ball's own radius of 0.18, so the
                                      // blow reaches well past what the ball touches.
                                      ball.blowRadius = 0.7f;
                                      // A second effect for the ground, besides the one from
                                      // hitsGround. BulletLook has no field for it, as only some
                                      // classes know it.
                                      ball.onHitGroundFrontEffect = EffectName::ElectroGunOnGroundFrontHit;
                                    })},
      {BulletType::ElectrogunPelletBullet, 8,
       Bullet<DefaultBullet>("ElectrogunPelletBullet", {.picture = "fx-spark-small.bullet",
                                                        .hitsEnemy = EffectName::ElectricDamage,
                                                        .hitsGround = EffectName::ElectricDamage,
                                                        .length = 0.3f,
                                                        .speed = 14,
                                                        .lifeTime = 0.9f,
                                                        .trail = SparkTrail,
                                                        .trailWidth = 0.06f})},
      {BulletType::ElectrogunDischargeBullet, 1,
       Bullet<ElectrogunDischargeBullet>("ElectrogunDischargeBullet",
                                         {.picture = "fx-discharge.bullet",
                                          .hitsEnemy = EffectName::ElectroGunDischargeOnEnemyHit,
                                          .hitsGround = EffectName::ElectroGunDischargeOnGroundHoleHit,
                                          .radius = 0.35f,
                                          .speed = 12,
                                          .trail = SparkTrail,
                                          .trailWidth = 0.3f,
                                          .trailSeconds = 0.14f,
                                          .releaseDelay = SpentSeconds},
                                         [](ElectrogunDischargeBullet& bolt) {
                                           // As with the ball above, this is added to the ground
                                           // effect that the look has set.
                                           bolt.onHitGroundFrontEffect =
                                               EffectName::ElectroGunDischargeOnGroundFrontHit;
                                         })},
      {BulletType::SawBullet, 6,
       Bullet<SawBullet>("SawBullet",
                         {.picture = "fx-saw.spin",
                          .hitsEnemy = EffectName::SawBulletOnEnemyHit,
                          .hitsGround = EffectName::SawBulletOnGroundHit,
                          .radius = 0.25f,
                          .speed = 20,
                          .lifeTime = 2.5f,
                          .trail = {1, 0.95f, 0.82f, 0.5f},
                          .trailWidth = 0.34f,
                          .releaseDelay = SpentSeconds},
                         [](SawBullet& blade) {
                           // Only stored in the blade here; the body itself still has the gravity
                           // scale of 0 that Bullet() gave it.
                           blade.defaultGravityScale = 0.6f;
                           // Hangs on the root and not on content, so the size of the picture
                           // would not scale it.
                           blade.groundHitParticle = AddEffect(blade.Object(), "saw-sparks", 2);
                         })},
      {BulletType::BoomerangBullet, 3,
       Bullet<BoomerangBullet>("BoomerangBullet",
                               {.picture = "fx-boomerang.spin",
                                .hitsEnemy = EffectName::BoomerangOnEnemyHit,
                                .radius = 0.4f,
                                .lifeTime = 6,
                                .trail = SparkTrail.WithAlpha(0.5f),
                                .trailWidth = 0.26f,
                                .trailSeconds = 0.16f},
                               FinishBoomerang)},
  };
  return templates;
}

}  // namespace Game::inline Weapons
