/*
 * Declares the queue that lets card choices follow each other under one pause. Requests come in
 * through Show or Offer, a single Flow coroutine takes them out, and Clear drops what is left.
 * Offer reports whether a card was taken, while Show gives just a wait.
 */
#pragma once
#include <deque>

#include "Features/BoosterButton/IBoostersPanelController.hpp"
#include "Features/Cards/Choice/ICardChoicePanelController.hpp"
#include "Features/Cards/Choice/IChestPanelController.hpp"
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game::inline Cards {

class CardsRuntimeShowFlow final : public ICardsRuntimeShowFlow {
 public:
  CardsRuntimeShowFlow();

  Wait Show(CardChoicePoint point, int chestRarityIndex, int cardsRarityIndex, Vec3 chestPlace) override;
  Result<bool> Offer(CardsOffer offer) override;
  void Clear() override;

 private:
  // The promise is shared, so the copy that Flow takes from the queue answers the same Result that
  // Offer returned.
  struct CardsRuntimeShowData : CardsOffer {
    std::shared_ptr<Promised<bool>> isTaken = std::make_shared<Promised<bool>>();
  };

  Task<> Flow();
  Task<bool> CardsShowFlow(CardsOffer offer, bool isFirst, CancelToken token);
  bool IsPausePanelOpen() const;
  std::vector<ScriptedCardsOffer> GetExpScriptedOffers() const;

  Inject<IBoostersPanelController> _boostersPanelController;
  Inject<ICardChoicePanelController> _cardChoicePanelController;
  Inject<IChestPanelController> _chestPanelController;
  Inject<IConfigService> _configs;
  Inject<IExpService> _expService;
  Inject<IGeneralProgressService> _generalProgressService;
  InGame<IGameUIHolder> _gameUIHolder;
  Inject<IGameContextService> _gameContextService;
  Inject<IWindowRegistry> _windowRegistry;
  Inject<TimeScaleService> _timeScaleService;
  std::deque<CardsRuntimeShowData> _queue;
  // The first is true while Flow runs and keeps a second one from starting. The second follows
  // OnGameplayChanged and makes Show and Offer refuse requests.
  bool _isProcess = false, _isRunOver = false;
  // Renewed by Clear to cut off the current choice.
  CancelSource _offers;
  Connection _gameplayChanged;
};

}  // namespace Game::inline Cards
