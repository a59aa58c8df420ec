/*
 * Holds back a deadly hit on the tower while the player is offered a revive. Enable hangs a
 * request on the tower's damage component, and TryPendDeath answers it and starts ResolveDeath.
 * That coroutine waits for the offer and ends in Revive or KillForGood. _isDeathPending links the
 * steps: it is set before the offer, and Disable clears it to call the rest off.
 */
#include "Features/Stops/Revive/PlayerDeathPendingService.hpp"

#include "Features/Aim/TapAimService.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Damage/InvulnerabilityHandler.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Levels/Locations/LocationConfig.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/PlayerTower/View/TowerEffectsComponent.hpp"
#include "Features/PlayerTower/View/TowerViewComponent.hpp"
#include "Features/Weapons/Runtime/IWeaponsRuntimeController.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"

namespace Game::inline Stops {
namespace {

constexpr float ShieldSeconds = 3;

}  // namespace

void PlayerDeathPendingService::Enable() {
  // Takes the request off the former tower first, so that calling Enable twice leaves only the
  // tower of the new run connected.
  Disable();
  _wasTowerDestroyEffectPlayed = _isTowerDead = false;
  _tower = _towerHolder->Tower;
  if (!_tower) return;
  _tower->TowerHealthable->DamageComponent().DeathPendingRequest = [this] { return TryPendDeath(); };
  _onTowerDied = _tower->TowerHealthable->OnDied.Connect([this] { _isTowerDead = true; });
}

void PlayerDeathPendingService::Disable() {
  _isDeathPending = false;
  _resolving.End();
  _onTowerDied.Disconnect();
  // The request captures this service, so it is removed before the tower is forgotten.
  if (_tower) _tower->TowerHealthable->DamageComponent().DeathPendingRequest = {};
  _tower = nullptr;
}

bool PlayerDeathPendingService::TryPendDeath() {
  // Further deadly hits during the offer are held back too, without opening a second one.
  if (_isDeathPending) return true;
  if (!_reviveService->CanOfferRevive()) return false;
  // Set before the change is announced, so that listeners who ask IsDeathPending already get true.
  _isDeathPending = true;
  OnDeathPendingChanged();
  _resolving = ResolveDeath();
  Run(_resolving, "A deadly hit on the train");
  return true;
}

// The train can't be hurt until the player has decided.
Task<> PlayerDeathPendingService::ResolveDeath() {
  _tower->TowerHealthable->DamageComponent().Invulnerability().StartInvulnerability();
  bool isRevived = co_await OfferRevive();
  // Disable may have run during the wait. Then _tower is null and the run is no longer this
  // coroutine's to decide.
  if (!_isDeathPending || !_tower) co_return;
  // Lifted for both outcomes. After a revive, the shield takes over for ShieldSeconds.
  _tower->TowerHealthable->DamageComponent().Invulnerability().ResetInvulnerability();
  if (isRevived)
    Revive();
  else
    KillForGood();
}

// What goes wrong here counts as a refusal, or the battle would stand still for ever.
Task<bool> PlayerDeathPendingService::OfferRevive() {
  try {
    if (auto aim = InGame<TapAimService>()) aim->ResetAim();
    _levelStagesController->OnPlayerDeathPending();
    co_await PlayTowerDestroyEffect();
    co_return co_await _reviveService->ShowRevivePanel();
  } catch (const std::exception& e) {
    Log::Gameplay::Error("The revive can't be offered: {0}", e.what());
    co_return false;
  }
}

Task<> PlayerDeathPendingService::PlayTowerDestroyEffect() {
  _tower->TowerHealthable->HealthView()->HealthBarViewState(false);
  co_await _tower->View->TowerEffectsComponent->PlayTowerDestroyEffect();
  // Reached only once the effect has played to its end; an exception on the way leaves the flag
  // false.
  _wasTowerDestroyEffectPlayed = true;
}

void PlayerDeathPendingService::Revive() {
  _analyticsService->LevelStageFailed(InGame<ILevelContext>()->Location->DisplayName,
                                      InGame<ILevelProgressService>()->CurrentStageIndex());
  // The tower is whole again before the checkpoint is saved, and the pending flag falls before
  // listeners hear of it. The stages go on last, when the shield is already active.
  RestoreTower();
  _reviveService->SaveReviveCheckpoint();
  _isDeathPending = false;
  OnDeathPendingChanged();
  _reviveShieldService->Activate(ShieldSeconds);
  _levelStagesController->OnPlayerRevived();
}

void PlayerDeathPendingService::RestoreTower() {
  TowerEffectsComponent& effects = *_tower->View->TowerEffectsComponent;
  effects.RestoreTowerSortingLayer();
  effects.RestoreBlocks();
  effects.PlayReviveEffect();
  InGame<IWeaponsRuntimeController>()->ResetWeaponsAnimationPose();
  _wasTowerDestroyEffectPlayed = false;
  TowerHealthable& health = *_tower->TowerHealthable;
  health.HealthComponent().SetHealth(health.HealthComponent().FullHealth());
  health.HealthView()->HealthBarViewState(true);
  health.HealthView()->ShowHealthBar();
  health.HealthView()->HealEffect();
}

// The state comes first: a listener to the death may end this run at once.
void PlayerDeathPendingService::KillForGood() {
  _isDeathPending = false;
  _isTowerDead = true;
  // A Ref of its own, because a listener may call Disable, which sets _tower to null between these
  // calls.
  Ref<TowerHealthable> health = _tower->TowerHealthable;
  health->HealthComponent().SetHealth(0);
  health->ForceKill();
  OnDeathConfirmed();
}

}  // namespace Game::inline Stops
