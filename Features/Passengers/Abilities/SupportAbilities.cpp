/*
 * Makes passengers help the train by stunning enemies, healing it, or signalling when a guard
 * would act. The gorgon, healer and vampire do their work in the InvokeAbility coroutine, which
 * stops at its waits once `flow` is cancelled. The vampire also listens to enemies' health between
 * ticks and turns the collected losses into healing. The guards run no coroutine here: event
 * handlers flip _isGuarding, and a hit on the train reads it. PrepareView must come before the
 * first glow, because it creates the material that Glow writes to.
 */
#include "Features/Passengers/Abilities/SupportAbilities.hpp"

#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Passengers/Views/BlockPassengerAnimator.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline Passengers {
namespace {

constexpr float ShortestGlowStep = 0.4f, LongestGlowStep = 0.5f;  // seconds of the hold, and of the fade

constexpr float GorgonWindUp = 0.2f, GorgonStep = 0.1f;  // seconds
constexpr float RepairWindUp = 0.2f;
constexpr float VampireTick = 1;

}  // namespace

// ---- PassengerActiveViewHandler

void PassengerActiveViewHandler::PrepareView(Tower& train, BlockPassengerView& passenger) {
  // The figure gets its own copy, so its glow leaves the configured material untouched. Glow keeps
  // reading that one as the measure of full strength.
  _material = _materialsConfig->passengerActiveMaterial->Copy();
  Glow(0);
  KeepFromFlashing(passenger.Object());
  // Inactive sprites are included, so a part that is switched on later already has the glowing
  // material.
  for (SpriteRenderer* sprite : passenger.Object().FindAllBelow<SpriteRenderer>(Search::WithInactive)) {
    train.TowerHealthable->HealthView()->RemoveFlashSprite(*sprite);
    sprite->SetMaterial(_material);
  }
}

void PassengerActiveViewHandler::SingleEffect(BlockPassengerView& passenger) {
  if (IsEffectNow()) return;
  auto seconds = [] { return World::Current().LooksDice().Number(ShortestGlowStep, LongestGlowStep); };
  Glow(1);
  // Hold and fade are drawn separately, so a whole pulse takes between 0.8 and 1 second.
  const float hold = seconds();
  // The tween calls back into this handler, so it is kept in _fading, where the destructor can
  // kill it.
  _fading =
      TweenValue(1, 0, seconds(), [this](float strength) { Glow(strength); }).Delay(hold).Target(passenger);
}

// Scales from the configured numbers and not from the current ones, so repeated calls don't
// compound: a configured 0.8 at strength 0.5 gives 0.4, whatever was set before.
void PassengerActiveViewHandler::Glow(float strength) {
  for (const char* number : {"_OutlineAlpha", "_GradBlend"})
    _material->SetNumber(number, _materialsConfig->passengerActiveMaterial->Number(number) * strength);
}

// ---- GorgonAbility

void GorgonAbility::Initialize(BlockPassengerView& passengerView, std::shared_ptr<PassengerConfigData> data) {
  BaseFightStageAbility::Initialize(passengerView, std::move(data));
  passengerView.PassengerAnimator->SetAttackStyle(BlockPassengerAnimator::AttackStyle::Cast, GorgonWindUp);
}

Task<> GorgonAbility::InvokeAbility(CancelToken flow) {
  PassengerView()->PassengerAnimator->PlayAttack();
  co_await Seconds(GorgonWindUp).With(flow);
  _audioService->PlaySound(SoundType::MedusaAttackRock);
  const auto& data = Data<CooldownAttackWithEffectPassengerConfigData>();
  // Loops over a copy, because UpdateTargets may replace _allEnemies during the waits below.
  for (const Ref<Healthable>& enemy : Targets(_allEnemies)) {
    // Checked at each enemy's turn, since it may have died or gone while the earlier ones were
    // stunned. Skipped enemies cost no wait.
    if (!enemy || !enemy->IsAlive()) continue;
    // The power isn't dealt as damage here. It goes along as the percentage by which damage is
    // amplified.
    _stunWithEffectService->Activate(*enemy, data.EffectDuration(),
                                     {.Sprite = _iconService->GetStoneSprite(),
                                      .IsFlash = true,
                                      .IsCustomSortingOrder = true,
                                      .CrushEffect = EffectName::StoneCrush,
                                      .SmallCrushEffect = EffectName::SmallStoneCrush,
                                      .DamageAmplificationPercent = data.Power()});
    co_await Seconds(GorgonStep).With(flow);
  }
}

// ---- HealAbility

void HealAbility::Initialize(BlockPassengerView& passengerView, std::shared_ptr<PassengerConfigData> data) {
  BaseFightStageAbility::Initialize(passengerView, std::move(data));
  passengerView.PassengerAnimator->SetAttackStyle(BlockPassengerAnimator::AttackStyle::Cast, RepairWindUp);
}

Task<> HealAbility::InvokeAbility(CancelToken) {
  PassengerView()->PassengerAnimator->PlayAttack();
  _towerHealthService->HealWithPercent(Data().Power(), true);
  // Nothing is awaited, so this is what makes the method a coroutine.
  co_return;
}

// ---- VampireAbility

void VampireAbility::Initialize(BlockPassengerView& passengerView,
                                std::shared_ptr<PassengerConfigData> data) {
  BaseFightStageAbility::Initialize(passengerView, std::move(data));
  _viewHandler.PrepareView(*_towerHolder->Tower, passengerView);
}

// It watches the health, because a hit reports its damage before armour, and in full if less was left.
void VampireAbility::UpdateTargets(const Targets& enemies) {
  // Drops entries whose enemy no longer exists. An enemy that is merely absent from the new list
  // stays watched.
  std::erase_if(_targets, [](const Victim& victim) { return !victim.enemy; });
  for (const Ref<Healthable>& enemy : enemies) {
    // A second listener on the same enemy would count each of its losses twice.
    if (!enemy || std::ranges::find(_targets, enemy, &Victim::enemy) != _targets.end()) continue;
    const NotifiedProperty<float>& health = enemy->HealthComponent().Health();
    _targets.push_back(
        {enemy, health.OnValueChanged.Connect([this, before = health.Value()](float now) mutable {
           // `before` starts at the present health and follows every change. A fall from 100 to 70
           // adds 30; a rise from 70 to 80 adds nothing, but the next loss is measured from 80.
           _collectedDamage += std::max(std::exchange(before, now) - now, 0.0f);
         })});
  }
}

Task<> VampireAbility::InvokeAbility(CancelToken flow) {
  // Has no exit of its own; the wait on `flow` ends it.
  for (;;) {
    if (_collectedDamage > 0) {
      // Takes the sum and zeroes it in one step, so no loss is paid out twice. With 40 collected
      // and a power of 25 the train gets 10.
      _towerHealthService->HealWithValue(std::exchange(_collectedDamage, 0) * Data().Power() / 100, false);
      _viewHandler.SingleEffect(*PassengerView());
    }
    co_await Seconds(VampireTick).With(flow);
  }
}

void VampireAbility::Reset() {
  BaseFightStageAbility::Reset();
  Forget();
}

void VampireAbility::CleanUp() {
  BaseFightStageAbility::CleanUp();
  Forget();
}

// Drops the listeners together with the sum, so health lost before a reset isn't paid out after
// it.
void VampireAbility::Forget() {
  _targets.clear();
  _collectedDamage = 0;
}

// ---- the guards

Healthable& GuardAbility::Train() const { return *_towerHolder->Tower->TowerHealthable; }

void GuardAbility::Initialize(BlockPassengerView& passengerView, std::shared_ptr<PassengerConfigData> data) {
  PassengerAbility::Initialize(passengerView, std::move(data));
  _viewHandler.PrepareView(*_towerHolder->Tower, passengerView);
  // Stays connected whether guarding or not. The flag is read at the moment of the hit, so a
  // derived guard just has to keep _isGuarding up to date.
  _subscriptions += Train().DamageComponent().OnDamageTaken.Connect([this](const DamagePtr&) {
    if (_isGuarding) _viewHandler.SingleEffect(*PassengerView());
  });
}

void BossDamageIgnoreAbility::Initialize(BlockPassengerView& passengerView,
                                         std::shared_ptr<PassengerConfigData> data) {
  GuardAbility::Initialize(passengerView, std::move(data));
  // Builds both handlers. Stages of another type leave the flag as it is.
  auto atBoss = [this](bool isGuarding) {
    return [this, isGuarding](const StageRuntimeData& stage) {
      if (stage.stageType == StageType::boss) _isGuarding = isGuarding;
    };
  };
  _subscriptions += _levelProgressService->OnStageStarted.Connect(atBoss(true));
  _subscriptions += _levelProgressService->OnStageCompleted.Connect(atBoss(false));
}

void DamageAfterThresholdAbility::Initialize(BlockPassengerView& passengerView,
                                             std::shared_ptr<PassengerConfigData> data) {
  GuardAbility::Initialize(passengerView, std::move(data));
  const HealthComponent& health = Train().HealthComponent();
  auto check = [this, &health](float) {
    // The threshold is a percentage: 30 means guarding below 0.3 of full health, and not at
    // exactly 0.3.
    _isGuarding = health.HealthNormalized() < Data<DefenderPassengerConfigData>().HpThreshold() / 100;
  };
  _subscriptions += health.Health().OnValueChanged.Connect(check);
  // The event reports changes alone, so the state at the start has to be worked out once by hand.
  check(health.Health());
}

}  // namespace Game::inline Passengers
