/*
 * Builds a boss out of one row of the view config: his figure, body, weak points, animator and
 * attacks. The constructor makes the figure and the boss component, and Build hangs the rest on
 * them in a fixed order. Weak points and a disguise add to the list of sprites, so SplitSprites
 * comes after them. AddAnimator looks up the chest that AddBody made, and the blow and the gun
 * hook onto the animator, so they come last.
 */
#include "Features/Bosses/BossTemplate.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/World/World.hpp"
#include "Features/Bosses/FlowBoss.hpp"
#include "Features/Bosses/MilitaryBoss.hpp"
#include "Features/Bosses/WalkingBoss.hpp"
#include "Features/Enemies/EnemyBuffEffectArea.hpp"
#include "Features/Enemies/Factory/EliteShield.hpp"
#include "Features/Enemies/Templates/EnemyTemplates.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Infrastructure/Sorting/SortingGroupComponent.hpp"

namespace Game::inline Bosses {
namespace {

using Order = OrderInLayerConstants;

constexpr Bounds BlowArea{{-4.6f, 0}, {-1, 3}};  // units from his feet: reaches into a train of any height
constexpr float HitShake = 0.1f, HitShakeSeconds = 0.5f;
constexpr float RingSize = 1.15f;
constexpr float HealthBarGap = 0.25f;  // units above the highest of his parts
constexpr int HealthBarOrder = -9300;  // before the raiders, behind him

// Plays the effect of a clip's event at a place of the boss, or at his feet.
class BossClipEffects final : public Component {
 public:
  // The callbacks keep references to this component and to the chest, so both must live as long as
  // the animator.
  void Connect(Animator& animator, SceneObject& chest) {
    animator.On("Stomp", [this] {
      _effectsService->PlayAt(EffectName::BossStomp, Object().Position(), Order::BossFront + 90);
    });
    animator.On("Burst", [this, &chest] {
      Random& dice = World::Current().LooksDice();
      // Each burst lands at a random place around the chest, up to 1.1 units to the side, from 1
      // below to 1.2 above.
      Vec2 aside{dice.Number(-1.1f, 1.1f), dice.Number(-1.0f, 1.2f)};
      _effectsService->PlayAt(EffectName::DestroyBlock, chest.Position().XY() + aside,
                              Order::EnemyDiedEffect);
    });
    animator.On("Explode", [this, &chest] {
      _effectsService->PlayAt(EffectName::BossExplosion, chest.Position(), Order::EnemyDiedEffect);
    });
  }

 private:
  Inject<IEffectsService> _effectsService;
};

// Puts a new object between a part and its parent, for code to move while clips move the part.
SceneObject& Wrap(SceneObject& part, const char* name, Vec2 pivot) {
  SceneObject& around = part.Parent()->AddChild(name);
  // With the wrapper placed at the pivot first, its own turns and scale act about that point.
  around.SetPosition(pivot);
  part.SetParent(&around);
  return around;
}

class BossBuilder {
 public:
  BossBuilder(SceneObject& root, const BossViewConfig& row, int layer)
      : _root(root),
        _row(row),
        _layer(layer),
        _content(root.AddChild("content")),
        _figure(AddScaledFigure()),
        _boss(AddBoss()) {}

  void Build() {
    _root.Add<BossStopComponent>();
    std::vector<SpriteRenderer*> sprites = _figure.FindAllBelow<SpriteRenderer>(Search::WithInactive);
    // Runs while the list holds only the figure's own sprites. The holes and the disguise join
    // later, so they neither raise the health bar nor get into the view's list of flashed sprites.
    AddBody(sprites);
    for (const BossWeakPointConfig& point : _row.WeakPoints) AddWeakPart(point, sprites);
    if (!_row.Disguise.empty()) AddDisguise(sprites);
    SplitSprites(sprites);
    AddAnimator();
    AddBlow();
    // Only these two classes get a gun; for a walking boss _boss.gun stays unset.
    if (_row.Class == BossClass::LaboratoryBoss || _row.Class == BossClass::MilitaryBoss) AddGun();
  }

 private:
  // For a place in the drawing: it goes through the figure's transform, so the row's scale is
  // already in it.
  Vec2 InWorld(Vec2 pixels) const { return _figure.ToWorld(pixels / ScreenFit::PixelsPerUnit); }
  // For sizes and for places measured from the root, which is not scaled, so the row's scale is
  // applied here. At 100 pixels a unit and a scale of 0.5, 200 pixels would be 1 unit.
  Vec2 InUnits(Vec2 pixels) const { return pixels * (_row.Scale / ScreenFit::PixelsPerUnit); }

  SceneObject& AddScaledFigure() {
    SceneObject& scaled = _content.AddChild("scaled");
    // The scale sits on an object of its own, so _content, which the health view is given, keeps
    // its own scale free.
    scaled.SetLocalScale(_row.Scale);
    return AddFigure(scaled, _row.Drawing, _row.Animations);
  }

  BaseBoss& AddBoss() {
    if (_row.Class == BossClass::MilitaryBoss) return _root.Add<MilitaryBoss>();
    if (_row.Class == BossClass::LaboratoryBoss) {
      auto& boss = _root.Add<LaboratoryBoss>();
      // Each entry gets a component of its own, in the order of the row, even when two have the
      // same range type. Whatever is not Melee becomes a distance attack.
      for (const AttackSettings& settings : _row.AttackFlows) {
        if (settings.RangeType == BossAttackRangeType::Melee)
          boss._attackFlows.push_back(_root.Add<LaboratoryBossMeleeAttackFlow>());
        else
          boss._attackFlows.push_back(_root.Add<DumpBossDistanceAttackFlow>());
        boss._attackFlows.back()->_attackSettings = settings;
      }
      return boss;
    }
    auto& boss = _root.Add<WalkingBoss>();
    if (!_row.SmokePart.empty()) {
      boss.smokeEffect = AddEffect(FindPart(_figure, _row.SmokePart), "boss-smoke", Order::Boss - 1);
      boss.smokeEffect->Object().Move({0, 0.45f});
    }
    // Only a boss with a disguise has the burrow effect.
    if (!_row.Disguise.empty())
      boss._groundMoveEffect = AddEffect(_root, "boss-burrow", Order::BossFront - 1);
    return boss;
  }

  // He has no drawing order as a whole: some of his parts stand behind the train and some before it.
  void AddBody(const std::vector<SpriteRenderer*>& sprites) {
    auto& whole = _content.Add<SortingGroup>(Order::Boss);
    // SortingGroupComponent still gets a group to hold, but while that is off each part is drawn
    // by its own order.
    whole.SetEnabled(false);
    _root.Add<SortingGroupComponent>().SortingGroup = whole;
    // The chest hangs on the root and not on the figure, so clips do not move the body's collider.
    // AddAnimator finds it by this name.
    SceneObject& chest = _root.AddChild("chest");
    chest.SetLocalPosition(InUnits(_row.BodyAt));
    chest.SetLayer(_layer);
    chest.Tag = "Enemy";
    auto& collider = chest.Add<Collider>();
    collider.SetShape(Shape::Box({}, InUnits(_row.BodySize)));
    collider.SetTrigger(true);
    collider.SetEnabled(false);  // until he is ready
    chest.Add<EnemyBuffEffectArea>().BuffEffectArea = Bounds::Around({}, InUnits(_row.BodySize));
    AddHealthCompanions(_root, &collider);

    auto& view = _root.Add<BossDamagedPartHealthableView>();
    view.content = _content;
    view.healthBar = AddBar(sprites);
    view.SetAnimationScaleFromDamageMultiplier(HitShake, HitShakeSeconds);
    for (const std::string& part : _row.HitParts)
      view._bossPartPumpAndFlashRootList.push_back(FindPart(_figure, part));
    view._anotherFlashedSpriteRenderers.assign(sprites.begin(), sprites.end());

    _boss.deadSmokeEffect = AddEffect(_root, "boss-wreck", Order::EnemyEffectsOnRoad + 200);
    _boss.shadow = _root.AddChild("shadow").Add<SpriteRenderer>("fx-shadow", Order::Shadows);
    // The width is fixed; the height is one and a half times that of the picture.
    _boss.shadow->SetSize({3.8f, _boss.shadow->Size().y * 1.5f});
  }

  HealthBarView& AddBar(const std::vector<SpriteRenderer*>& sprites) {
    // Measured from his feet, never below 0. A highest part at y = 7 with the feet at 2.5 gives
    // 4.5, and the bar goes to 4.75.
    float top = 0;
    for (const SpriteRenderer* sprite : sprites)
      top = std::max(top, sprite->WorldBounds().max.y - _root.Position().y);
    HealthBarView& bar = AddHealthBar(_root, top + HealthBarGap, {.width = 2, .height = 0.2f});
    bar.SetSortingOrder(HealthBarOrder);
    if (auto* military = dynamic_cast<MilitaryBoss*>(&_boss)) {
      // The point hangs on the head and so moves with it. It starts exactly where the bar is, so
      // following it begins without a jump.
      SceneObject& point = FindPart(_figure, "head").AddChild("health-bar-point");
      point.SetPosition(bar.Object().Position());
      military->_healthBarFollowPoint = point;
    }
    return bar;
  }

  void AddWeakPart(const BossWeakPointConfig& config, std::vector<SpriteRenderer*>& sprites) {
    SceneObject& part = FindPart(_figure, config.Part);
    Vec2 center = InWorld(config.At), size = InUnits({config.Size, config.Size});
    SceneObject& shaken = Wrap(part, "shaken", center);
    // This wraps the wrapper: pulse holds shaken, which holds the part. The pulse, the shake and
    // the clips thus each move an object of their own and do not overwrite one another.
    auto& pulse = Wrap(shaken, "pulse", center).Add<WeakPointPulse>();
    AimHealthable& point = AddWeakPoint(part, {.Center = center,
                                               .Size = size,
                                               .Layer = _layer,
                                               .Shaken = &shaken,
                                               .BarHeight = 0.9f,
                                               .Mark = "fx-boss-aim.ring",
                                               .MarkSize = RingSize,
                                               .AimSize = 1});
    pulse.point = point;
    point._destroyEffectName = EffectName::DestroyBlock;

    SceneObject& carrier = FindPart(_figure, config.HoleOn);
    SceneObject& hole = carrier.AddChild("hole");
    hole.SetPosition(InWorld(config.HoleAt));
    hole.SetActive(false);
    // With the order of its carrier the hole falls on the same side of the train as the carrier
    // when SplitSprites divides the list.
    sprites.push_back(&hole.Add<SpriteRenderer>("fx-boss-hole.hole", carrier.Get<SpriteRenderer>().Order()));
    // When the point is destroyed the part gives way to the hole, which is inactive until then.
    point._objectsToDisable = {part};
    point._objectsToEnable = {hole};
    point._specialDestroyParticles = {AddEffect(hole, "boss-hole", Order::BossAims - 1)};
    _boss.damageAims.push_back(point);
  }

  void AddDisguise(std::vector<SpriteRenderer*>& sprites) {
    SceneObject& disguise = AddFigure(_figure, _row.Disguise);
    disguise.Name = "disguise";
    disguise.SetActive(false);
    // Added to each order of the disguise. With 30 sprites so far, its order 0 becomes 30, above a
    // figure whose parts count from 0. The holes are in that number already.
    int above = int(sprites.size());
    for (SpriteRenderer* sprite : disguise.FindAllBelow<SpriteRenderer>(Search::WithInactive)) {
      sprite->SetOrder(above + sprite->Order());
      sprites.push_back(sprite);
    }
  }

  void SplitSprites(std::vector<SpriteRenderer*>& sprites) {
    // Stable, so sprites of equal order stay as they were listed.
    std::ranges::stable_sort(sprites, {}, &SpriteRenderer::Order);
    auto first = FindPart(_figure, _row.FrontFrom).FindAllBelow<SpriteRenderer>(Search::WithInactive);
    // The lowest order found under the FrontFrom part is the border. If its sprites have 12 and
    // 14, everything below 12 goes behind the train and everything from 12 on before it. At least
    // one sprite must be found there, as the minimum of an empty range is undefined.
    int front = std::ranges::min(first, {}, &SpriteRenderer::Order)->Order();
    for (SpriteRenderer* sprite : sprites)
      (sprite->Order() < front ? _boss._backSprites : _boss._frontSprites).push_back(sprite);
  }

  void AddAnimator() {
    auto& animator = _figure.Add<Animator>(_row.Animations);
    _boss.bossAnimator = _root.Add<BossAnimator>();
    _boss.bossAnimator->_animator = animator;
    _boss.bossAnimator->_animations = _row.Animations;
    auto& legs = _root.Add<BossDistanceDeltaChecker>();
    _boss._distanceDeltaChecker = legs;
    animator.On("StartLegsAnimate", [&legs] { legs.StartLegsAnimate(); });
    animator.On("PauseLegsAnimate", [&legs] { legs.PauseLegsAnimate(); });
    _root.Add<BossClipEffects>().Connect(animator, *_root.FindChild("chest"));
  }

  void AddBlow() {
    auto& attacker = _root.Add<BossAttacker>();
    attacker.attackArea = _root.AddChild("attack-area").Add<Collider>();
    // The box is centered 2.8 units to his left and 1.5 up, 3.6 wide and 3 high.
    attacker.attackArea->SetShape(Shape::Box(BlowArea.Center(), BlowArea.Size()));
    attacker.attackArea->SetTrigger(true);
    auto& effect = _root.Add<BossBlowEffectComponent>();
    // The row gives the height in pixels of the drawing; only y is needed.
    effect.height = InUnits({0, _row.BlowHeight}).y;
    attacker.effectComponent = effect;
    Animator& animator = _figure.Get<Animator>();
    animator.On("OpenAttackArea", [&attacker] { attacker.SetAreaOpen(true); });
    animator.On("CloseAttackArea", [&attacker] { attacker.SetAreaOpen(false); });
    _boss.attacker = attacker;
  }

  void AddGun() {
    auto& gun = _root.Add<BossDistanceShotAttackComponent>();
    SceneObject& muzzle = MuzzleOf(_figure);
    gun._bulletType = _row.BulletType;
    gun._bulletPoint = muzzle.AddChild("bullet-point");
    // Bullets fly along the x axis, so 180 degrees sends them left, the side that the blow reaches
    // to, until AimBulletPoint turns the point.
    gun._bulletPoint->SetLocalAngle(180);
    // As a child of the bullet point the flash turns with the aim.
    gun._flash = AddEffect(*gun._bulletPoint, "muzzle", Order::BossAims - 1);
    gun._bulletsTarget = _root.AddChild("bullets-target");
    gun._marker = _root.AddChild("marker").Add<SpriteRenderer>("icons/danger", Order::AimOnEnemy);
    // Starts unseen, so that the first ShowMarker fades it in from 0.
    gun._marker->SetAlpha(0);
    gun._marker->SetEnabled(false);
    if (!_row.GunArm.empty()) {
      SceneObject& arm = FindPart(_figure, _row.GunArm);
      // The gun turns the wrapper about the arm's own origin while clips go on turning the arm
      // inside it. At a wrapper angle of 0 the arm stands as the clip has it.
      gun._arm = Wrap(arm, "aimed", arm.Position().XY());
    }
    _figure.Get<Animator>().On("BossShotEvent", [&gun] { gun.ShootEvent(); });
    if (!_row.ChargeEffect.empty()) {
      // It sits on the muzzle itself, so aiming the bullet point does not turn it.
      ParticleSystem& charge = AddEffect(muzzle, _row.ChargeEffect, Order::BossAims - 1);
      _figure.Get<Animator>().On("ChargeGun", [&charge] { charge.Play(); });
    }
    _boss.gun = gun;
  }

  // Members are made in the order of these declarations: the figure needs _content, and AddBoss
  // looks for the smoke part in the figure. Moving one of them would read a reference that is not
  // set yet.
  SceneObject& _root;
  const BossViewConfig& _row;
  const int _layer;
  SceneObject &_content, &_figure;
  BaseBoss& _boss;
};

}  // namespace

Template BossTemplate(const BossViewConfig& row, int layer) {
  // The builder is gone once Build returns. Callbacks that stay on the animator therefore capture
  // the components and never the builder.
  return {EnumName(row.Class), [&row, layer](SceneObject& root) { BossBuilder(root, row, layer).Build(); }};
}

}  // namespace Game::inline Bosses
