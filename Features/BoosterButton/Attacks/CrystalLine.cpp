/*
 * Sends rows of ice crystals forward from the train, with a front that hits and freezes the
 * enemies it reaches. Build makes the parts once; each Run measures the room ahead, sets the width
 * and starts the drawings, the sounds and the timed course. PhysicsStep moves the front by itself
 * and damages what stands behind it, until the course sets _width to zero. Drawings and damage
 * aren't linked, but keep pace because both use FrontSpeed. Released clears the state for the next
 * Run.
 */
#include "Features/BoosterButton/Attacks/CrystalLine.hpp"

#include <cmath>

#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Features/Buffs/Statuses/EffectPlaces.hpp"
#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline BoosterButton {

namespace {

constexpr CrystalsBoosterParams FallbackCrystals{.Damage = 50, .FreezeDuration = 5};  // without ticks
constexpr float LeastSpan = 0.1f, MinHorizontalSize = 4.5f, MaxHorizontalSize = 8.95f,
                CrystalHeight = 2;  // units
constexpr float FrontSpeed = 17;    // units a second

// Seconds.
constexpr float CrystalHitTime = 1.9f, CrystalLifeTime = 4;
constexpr float CrystalGrowTime = 0.16f, CrystalSinkTime = 0.3f;
constexpr float SpawnSoundInterval = 0.1f, FlowSoundPlaybackDuration = 1, CracklesFadeOutDuration = 1;

constexpr float BigCrystalSize = 1.45f, SmallCrystalSize = 1.15f;
constexpr int CrystalDrawings = 3;

// Some widths would leave a gap at the end of the row.
float EffectWidth(float width) {
  // 6.2 becomes 6.6, 8 becomes 8.75 and 5 stays. Only the drawings and spawn sounds use this; the
  // damage keeps the true width.
  if (width > 5.95f && width < 6.6f) return 6.6f;
  return width > 7.95f && width < 8.75f ? 8.75f : width;
}

}  // namespace

// ---- a row

int CrystalLineRoadEffect::BigCount(float width) { return int(std::ceil(width / 2)); }

void CrystalLineRoadEffect::Build(int row) {
  // Run puts the line at the train's height, so rows are placed relative to the middle road.
  Object().SetLocalPosition({0, RoadRows[size_t(row)].height - MiddleRoadHeight});
  Object().Add<SortingGroup>(RoadRows[size_t(row)].order);
  auto add = [&](std::vector<Ref<SceneObject>>& crystals, const char* size, int count) {
    for (int i = 0; i < count; ++i)
      crystals.emplace_back(Object().AddChild(size))
          ->Add<SpriteRenderer>(fmt::format("booster-crystals.{}-{}", size, (row + i) % CrystalDrawings + 1));
  };
  // Made for the widest line, 5 big and 9 small ones; Grow switches off those that a shorter one
  // doesn't need. The front row has no big ones.
  if (row > 0) add(_bigCrystals, "big", BigCount(MaxHorizontalSize));
  add(_smallCrystals, "small", int(std::ceil(MaxHorizontalSize)));
}

void CrystalLineRoadEffect::PlayCrystalEffect(float width) {
  Grow(_bigCrystals, BigCount(width), width, BigCrystalSize);
  Grow(_smallCrystals, int(std::ceil(width)), width, SmallCrystalSize);
}

void CrystalLineRoadEffect::Grow(const std::vector<Ref<SceneObject>>& crystals, int count, float width,
                                 float size) const {
  Random& dice = World::Current().LooksDice();
  for (int i = 0; i < int(crystals.size()); ++i) {
    SceneObject& crystal = *crystals[size_t(i)];
    crystal.SetActive(i < count);
    if (i >= count) continue;
    // Each crystal has its own stretch and stands somewhere within it: with width 6 and 3
    // crystals, the second lands between 2.3 and 3.7.
    float x = (float(i) + dice.Number(0.15f, 0.85f)) * width / float(count),
          grown = size * dice.Number(0.8f, 1.15f);
    float start = x / FrontSpeed;
    crystal.SetLocalPosition({x, 0});
    // The last run left it flattened, so it has to start from nothing again.
    crystal.SetLocalScale(0);
    // Growing and shrinking run from left to right with the front. Sinking does too, timed back
    // from the end: a crystal at the far end starts at 3.7 seconds and is gone at 4, just when the
    // line is released.
    Sequence(crystal)
        .Insert(start, TweenScale(crystal, grown, CrystalGrowTime).Ease(Ease::OutBack, 3))
        .Insert(CrystalHitTime + start,
                TweenScale(crystal, grown * 0.7f, CrystalGrowTime).Ease(Ease::InBack, 5))
        .Insert(CrystalLifeTime - CrystalSinkTime - (width - x) / FrontSpeed,
                TweenScale(crystal, {grown / 2, 0}, CrystalSinkTime).Ease(Ease::InBack));
  }
}

// ---- the line

void CrystalLine::Build() {
  for (int row = 0; row < int(RoadRows.size()); ++row)
    _crystalLineRoadEffects.emplace_back(Object().AddChild("row").Add<CrystalLineRoadEffect>())->Build(row);
  _frostWind = AddEffect(Object(), "frost-wind", OrderInLayerConstants::FrontRoadEffect);
  _frostWind->Object().SetLocalPosition({-CowcatcherTip / 2, 0});
  _frostBurst = AddEffect(Object(), "frost-burst", OrderInLayerConstants::FrontRoadEffect);
}

void CrystalLine::Run(const SceneObject& train, const CrystalsBoosterParams& params) {
  _audioService->TryStopSound(SoundType::AbilityIceImpaleAttackFlowLoop);
  _audioService->TryStopSound(SoundType::AbilityIceImpaleAttackCrackles);
  float left = train.Position().x + CowcatcherTip;
  float span = _cameraService->MaxWorldXPos() - ScreenSideOffset - left;
  if (span < LeastSpan) return TryToRelease();

  _params = params.IsValid() ? params : FallbackCrystals;
  _damageDataMain = MakeHit(BoosterType::crystals, _params.Damage, DamageType::AOE);
  // A span of 1 is widened to 4.5, beyond the screen's edge; 12 is cut to 8.95.
  _width = std::clamp(span, MinHorizontalSize, MaxHorizontalSize);
  _front = 0;
  Object().SetPosition({left, train.Position().y});
  _shakeCameraService->GrenadeBoomShake();
  for (const Ref<CrystalLineRoadEffect>& row : _crystalLineRoadEffects)
    row->PlayCrystalEffect(EffectWidth(_width));
  _frostWind->Play();
  PlayCourse(EffectWidth(_width));
}

void CrystalLine::PlayCourse(float effectWidth) {
  _isSounding = true;
  PlaySkillSound(SoundType::AbilityIceImpaleAttackSpawn);
  PlaySkillSound(SoundType::AbilityIceImpaleAttackFlowLoop);
  PlaySkillSound(SoundType::AbilityIceImpaleAttackCrackles);
  Sequence course(*this);
  // One sound for each big crystal of a row: 5 crystals give one at once and four more from 0.1 to
  // 0.4 seconds.
  for (int cycle = 1; cycle < CrystalLineRoadEffect::BigCount(effectWidth); ++cycle)
    course.CallAt(SpawnSoundInterval * float(cycle),
                  [this] { PlaySkillSound(SoundType::AbilityIceImpaleAttackSpawn); });
  course
      .CallAt(FlowSoundPlaybackDuration,
              [this] { _audioService->TrySoftStopSound(SoundType::AbilityIceImpaleAttackFlowLoop); })
      .CallAt(CrystalHitTime,
              [this] {
                _frostBurst->Object().SetLocalPosition({_width / 2, 0});
                _frostBurst->Play();
                // Ends the damage, though the crystals stand on until CrystalLifeTime. The burst's
                // place needs the width, so it is set first.
                _width = 0;
                PlaySkillSound(SoundType::AbilityIceImpaleExplosion);
              })
      .CallAt(CrystalLifeTime, [this] { TryToRelease(); });
}

void CrystalLine::PhysicsStep() {
  if (_width <= 0) return;
  // The front stops at _width but the whole stretch behind it keeps hitting, so enemies who walk
  // in later are caught too.
  _front = std::min(_front + FrontSpeed * World::Current().Clock().StepSeconds(), _width);
  float left = Object().Position().x;
  ForEachEnemyIn(OverTheRoads(left, left + _front, CrystalHeight),
                 [this](Healthable& enemy) { DamageEnemy(enemy); });
  // Living enemies who leave keep their timer, so they don't take the main hit again when they
  // return.
  std::erase_if(_tickTimers, [](const TickTimer& timer) { return !timer.enemy || !timer.enemy->IsAlive(); });
}

void CrystalLine::DamageEnemy(Healthable& enemy) {
  auto timer = std::ranges::find(_tickTimers, Ref(enemy), &TickTimer::enemy);
  if (timer == _tickTimers.end()) {
    // Kept even without ticks, for it marks that the main hit was dealt.
    _tickTimers.push_back({enemy, _params.TickInterval});
    PlayEffect(EffectName::CrystalFrozenHit, GetEffectArea(enemy).Center(),
               OrderInLayerConstants::FrontRoadEffect);
    enemy.TakeDamage(_damageDataMain);
    _vibrationService->VibratePreset(HapticPreset::RigidImpact);
    if (enemy.IsAlive())
      _stunWithEffectService->Activate(enemy, _params.FreezeDuration, StunEffectData::Ice());
    return;
  }
  if (_params.TickInterval <= 0 || (timer->left -= World::Current().Clock().StepSeconds()) > 0) return;
  // Added, not set, so an overshoot carries over: -0.01 with an interval of 0.5 gives 0.49.
  timer->left += _params.TickInterval;
  if (HasShieldWithTimer(enemy)) return;
  // A share of full health, without the booster's bonuses: 2 percent of 400 is 8.
  DamagePtr tick =
      MakeHit(enemy.HealthComponent().FullHealth() * _params.TickDamagePercent / 100, DamageType::AOE);
  tick->DamagePosition = enemy.DamageColliderComponent().GetRandomDamagePoint();
  enemy.TakeDamage(tick);
}

// He would only pass his ticks on to it.
bool CrystalLine::HasShieldWithTimer(const Healthable& enemy) const {
  auto* bearer = dynamic_cast<const BaseEnemy*>(&enemy);
  return bearer && bearer->AimHealthable && bearer->AimHealthable->IsAutoTarget() &&
         std::ranges::any_of(_tickTimers,
                             [&](auto& timer) { return timer.enemy == bearer->AimHealthable.Get(); });
}

void CrystalLine::Released() {
  _width = 0;
  _tickTimers.clear();
  // Sounds stop by type, so a line that hasn't started its own must not stop another's.
  if (!std::exchange(_isSounding, false)) return;
  _audioService->TrySoftStopSound(SoundType::AbilityIceImpaleAttackFlowLoop);
  _audioService->TryFadeOutSound(SoundType::AbilityIceImpaleAttackCrackles, CracklesFadeOutDuration);
}

const Template CrystalLineTemplate{"CrystalLine", [](SceneObject& root) { root.Add<CrystalLine>().Build(); }};

}  // namespace Game::inline BoosterButton
