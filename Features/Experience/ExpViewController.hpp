/*
 * The link between the experience service and the bar on the game panel. It holds no amounts
 * itself, just the running fill, the state of the run and a flag against overlapping offers. What
 * it gets through InGame is looked up at use and can be null.
 */
#pragma once
#include "Engine/Tween/Tween.hpp"
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Experience/IExpViewController.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Levels/IPlayerDeathPendingService.hpp"

namespace Game {
inline namespace LevelHud {
// Declared only, so that users of this header don't depend on the bar's own.
class ExpBarView;
}

inline namespace Experience {

class ExpViewController final : public IExpViewController {
 public:
  ExpViewController();

  void AddProgressForKill(float amount) override;
  SceneObject* GetFlightTarget() override;
  void ResetProgress() override;

  void Initialize() override;
  // Does nothing unless the bar is full, which right after Load means that a card is due.
  Wait OfferDueCards() override { return TryShowCards(); }
  // A fill that ends after this finds the run cancelled and offers nothing.
  void Unsubscribe() override { _run.Cancel(); }

 private:
  ExpBarView* Bar() const;
  bool IsIncomeBlocked() const;
  void ShowProgress();
  void ShowLevel();
  Task<> TryShowCards();
  Task<> ShowCards();

  InGame<IGameUIHolder> _gameUIHolder;
  InGame<ICardsRuntimeShowFlow> _cardsRuntimeShowFlow;
  InGame<IPlayerDeathPendingService> _playerDeathPendingService;
  Inject<IExpService> _expService;
  Inject<IAudioService> _audioService;
  Inject<ILocalizationService> _localizationService;
  Inject<TimeScaleService> _timeScaleService;

  Tween _filling;
  CancelSource _run;  // cancelled outside a run
  bool _isShowingProcess = false;
};

}  // namespace Experience
}  // namespace Game
