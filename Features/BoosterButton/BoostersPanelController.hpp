/*
 * Declares the state of one booster slot and the controller that owns the slots. The controller
 * passes on whether a battle is running and hands clicks to the slot. The slot keeps the time and
 * tells its button what to show. Slots are made in Initialize or when a booster is added during
 * the run, and Unsubscribe removes them all.
 */
#pragma once

#include <functional>
#include <list>

#include "Features/BoosterButton/BoostersPanelView.hpp"
#include "Features/BoosterButton/IBoosterActivator.hpp"
#include "Features/BoosterButton/IBoostersPanelController.hpp"
#include "Features/Buffs/ReactorBuffs.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Reactor/IReactorCollectionService.hpp"
#include "Features/RunBoosters/IRunBoostersService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Tutorial/PassedTutorials.hpp"
#include "packages/vibration/VibrationService.hpp"

namespace Game::inline BoosterButton {

// The cycle of one slot: ready, active, cooling down, ready again. It runs in game time and ends with the
// slot.
class BoosterSlotPresenter final : public Living {
 public:
  // The cooldown is asked for each time that it starts, so buffs that were picked meanwhile count.
  BoosterSlotPresenter(BoosterType type, std::function<float()> cooldown, BoosterSlotButton& button,
                       std::string_view icon);

  const BoosterType Type;
  const Ref<BoosterSlotButton> Button;
  Connection Click;

  // Ready means that neither the effect's delay nor a cooldown is running. It doesn't yet mean
  // that the booster may be used, which CanActivate decides.
  bool IsReady() const { return _phase.IsOver(); }
  // Boosters of the attack flow also need a running battle, others just have to be ready.
  bool CanActivate() const;
  void SetBattle(bool inBattle);
  // Ignored when the slot can't be activated. With 0 seconds or less the cooldown starts straight
  // away.
  void Activate(float effectSeconds);

 private:
  void Refresh();
  void StartCooldown();
  void Finish();

  std::function<float()> _cooldown;
  Tween _phase;  // the effect's delay, or the cooldown
  // _isCooldown tells which of its two uses _phase has at the moment, since only a cooldown may be
  // paused.
  bool _isCooldown = false, _inBattle = false;
};

class BoostersPanelController final : public IBoostersPanelController {
 public:
  static constexpr int FirstGameLevelShowNumber = 1;
  static constexpr int FirstGameRevealStageIndex = 5;

  void Initialize() override;
  void Unsubscribe() override;
  void AttackFlowState(bool isRunning) override;
  void Hide() override;
  void Show() override;
  void RevealFirstGameIntro() override;
  BoosterSlotButton* TryGetReadyButton() const override;

  // Just the filled slots, so an index here needn't be the index of a button.
  const std::list<BoosterSlotPresenter>& Slots() const { return _slots; }

 private:
  BoostersPanelView* Panel() const;
  bool IsHiddenOnFirstGameIntro() const;
  float GetCooldown(BoosterType type) const;
  void Bind(BoosterSlotButton& button, BoosterType type);
  void OnAdded(BoosterType type);
  void OnClicked(BoosterSlotPresenter& slot);

  InGame<IGameUIHolder> _gameUIHolder;
  Inject<IReactorCollectionService> _reactorCollection;
  Inject<IBoosterActivator> _activator;
  Inject<IConfigService> _configs;
  Inject<IIconService> _iconService;
  Inject<IBattleProgress> _battleProgress;
  Inject<IVibrationService> _vibrationService;
  Inject<PassedTutorials> _passedTutorials;
  Inject<ReactorAbilityCooldownHolder> _cooldownHolder;
  Inject<IRunBoostersService> _runBoosters;
  Inject<ILocalizationService> _localizationService;
  // A list, because click handlers hold references to its elements, and these must stay valid when
  // another slot is added.
  std::list<BoosterSlotPresenter> _slots;
  Connection _onAdded;
  // _isAttackFlow is kept here too, for slots that are added later and for Show.
  bool _isAttackFlow = false, _introRevealed = false;
};

}  // namespace Game::inline BoosterButton
