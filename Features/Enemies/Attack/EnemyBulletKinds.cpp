/*
 * Turns a table of bullet kinds into templates that pools can build from. Each row yields three:
 * the bullet, its effect on the train and its effect on the road. FindEnemyBullet makes them all
 * at its first call and then looks them up by name. The builders keep references to the rows,
 * which works because the table lives as long as the program.
 */
#include "Features/Enemies/Attack/EnemyBulletKinds.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Features/Enemies/Attack/EnemyBullet.hpp"

namespace Game::inline Enemies {
namespace {

// The box lies behind the bullet's point, so that a shot is seen to reach the wagon before it touches the
// train's wider box for hits. It is taller than a step of the fastest shot, which would jump the road's edge.
constexpr Bounds BulletBox{{0.5f, 0}, {0.9f, 0.4f}};
constexpr float StuckSeconds = 3, StuckInRoadSeconds = 1.2f, EffectSeconds = 1;

struct EnemyBulletRow {
  const char* name;
  const char* drawing;               // flying left
  const char *hitsTrain, *hitsRoad;  // effects
  bool sticks = false;               // as the drawing's part "stuck"
  // Above 0, the bullet becomes one that hurts through a blow of this radius.
  float blowRadius = 0;
  const char* spins = nullptr;  // a part that tumbles
};

constexpr EnemyBulletRow EnemyBulletRows[] = {
    {"arrow", "fx-foe-arrow", "train-struck", "dust", true},
    {"spear", "fx-foe-spear", "train-struck", "dust", true},
    {"bullet", "fx-foe-bullet", "train-struck", "road-hit"},
    {"shot", "fx-foe-shot", "train-struck", "road-hit"},
    {"bomb", "fx-foe-bomb", "foe-bomb", "foe-bomb", false, 0.8f, "tin"},
    {"cannonball", "fx-foe-cannonball", "heavy-shot-hit", "road-hit", false, 0, "ball"},
};

const Template EnemyShotBlowTemplate{"EnemyShotBlow", [](SceneObject& root) { root.Add<EnemyShotBlow>(); }};

// Turns a part of a bullet while it flies.
class Tumble final : public Component {
  // Nine degrees a frame make a whole turn in 40 frames; the remainder keeps the angle from
  // growing without end.
  void EveryFrame() override { Object().SetLocalAngle(std::fmod(Object().LocalAngle() + 9, 360.0f)); }
};

void BuildBullet(SceneObject& root, const EnemyBulletRow& row) {
  root.SetLayer("bullet");
  root.Add<SortingGroup>();
  // The bullet sets its own angle along its way, so physics must not turn it.
  root.Add<Body>().SetFrozen(Body::FreezeRotation);
  SceneObject& figure = AddFigure(root, row.drawing);
  // The drawing flies left but the bullet flies along its up axis. A shot to the left has the
  // angle 90, and 90 - 90 shows the drawing as it was made.
  figure.SetLocalAngle(-90);
  if (row.spins) PartOf(figure, row.spins).Add<Tumble>();

  EnemyBullet* bullet = nullptr;
  if (row.blowRadius > 0) {
    auto& bomb = root.Add<EnemyBlowBullet>();
    bomb._enemyBlow = &EnemyShotBlowTemplate;
    bomb._blowRadius = row.blowRadius;
    bullet = &bomb;
  } else {
    bullet = &root.Add<EnemyBullet>();
  }
  bullet->attackAreaComponent = root.Add<AttackAreaComponent>();
  // The area doesn't turn with the bullet, so a box to its right is behind the point just for
  // shots that fly left.
  bullet->attackAreaComponent->area = BulletBox;
  // The part that takes a skin's picture: the tumbling one, where there is one.
  bullet->_bulletSprite = PartOf(figure, row.spins ? row.spins : "bullet").Get<SpriteRenderer>();
  // A stuck shaft needs both: the angle at which it came in and a body to move with.
  bullet->_isEffectHasBulletRotation = bullet->_isEffectHasParent = row.sticks;
}

// The shaft quivers, stays and fades.
void AddStuckShaft(SceneObject& root, const EnemyBulletRow& row, ReturnToPoolComponent& life) {
  SceneObject& shaft = root.AddChild("stuck");
  auto& sprite = shaft.Add<SpriteRenderer>(std::string(row.drawing) + ".stuck");
  life.OnStarted.Always([&shaft, &sprite, seconds = life._timeToDestroy] {
    // A pooled shaft may come back in the middle of its last showing. Completing the quiver brings
    // it to rest, so that the next one starts from there; the fade is dropped and undone instead.
    CompleteTweens(shaft);
    KillTweens(sprite);
    sprite.SetAlpha(1);
    TweenPunchAngle(shaft, {.by = {9, 0}, .seconds = 0.4f, .vibrato = 20});
    // The fade ends just as the effect is released: for 3 seconds on the train it starts at 2.75,
    // for 1.2 on the road at 0.95.
    TweenAlpha(sprite, 0, 0.25f).Delay(seconds - 0.25f);
  });
}

void BuildHitEffect(SceneObject& root, const EnemyBulletRow& row, const char* effect, float stuckSeconds) {
  root.Add<SortingGroup>();
  ParticleSystem& particles = AddEffect(root, effect, 1);
  auto& life = root.Add<ReturnToPoolComponent>();
  // Has to be set before AddStuckShaft, whose listener copies the value.
  life._timeToDestroy = row.sticks ? stuckSeconds : EffectSeconds;
  life.OnStarted.Always([&particles] { particles.Play(); });
  if (row.sticks) AddStuckShaft(root, row, life);

  auto& sprites = root.Add<EffectSpriteSetter>();
  auto& parent = root.Add<EffectParentSetter>();
  // The effect's top system takes the main picture, those nested in it the additive one, and all
  // of them can follow a body.
  for (ParticleSystem* system : root.FindAllBelow<ParticleSystem>(Search::WithInactive)) {
    (system == &particles ? sprites._mainEffectParticles : sprites._additiveEffectParticles)
        .push_back(system);
    parent._effectParticles.push_back(system);
  }
}

class EnemyBulletKind final : public IEnemyBulletHolder {
 public:
  explicit EnemyBulletKind(const EnemyBulletRow& row)
      : _bullet{row.name, [&row](SceneObject& root) { BuildBullet(root, row); }},
        _onHero{_bullet.Name + "OnTrain",
                [&row](SceneObject& root) { BuildHitEffect(root, row, row.hitsTrain, StuckSeconds); }},
        _onRoad{_bullet.Name + "OnRoad",
                [&row](SceneObject& root) { BuildHitEffect(root, row, row.hitsRoad, StuckInRoadSeconds); }} {}

  const Template& BulletTemplate() const override { return _bullet; }
  const Template* OnHeroHitEffect() const override { return &_onHero; }
  const Template* OnRoadHitEffect() const override { return &_onRoad; }

 private:
  // The order matters: members are built as declared, and the effects take their names from the
  // bullet's, such as "arrowOnTrain" and "arrowOnRoad".
  Template _bullet, _onHero, _onRoad;
};

}  // namespace

const IEnemyBulletHolder& FindEnemyBullet(std::string_view name) {
  // Built once and not changed afterwards, so the references handed out stay valid.
  static const std::vector<EnemyBulletKind> kinds(std::begin(EnemyBulletRows), std::end(EnemyBulletRows));
  for (const EnemyBulletKind& kind : kinds)
    if (kind.BulletTemplate().Name == name) return kind;
  throw std::runtime_error(fmt::format("There is no enemy bullet called '{}'", name));
}

}  // namespace Game::inline Enemies
