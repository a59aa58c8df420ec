#pragma once
#include <deque>

#include "Features/Cards/Choice/ICardChoicePanelController.hpp"
#include "Features/Cards/Choice/IChestPanelController.hpp"
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game::inline Cards {

class CardsRuntimeShowFlow final : public ICardsRuntimeShowFlow {
 public:
  Wait Show(CardChoicePoint point, int chestRarityIndex, int cardsRarityIndex, Vec3 chestPlace) override;
  void Clear() override { _queue.clear(); }

 private:
  struct CardsRuntimeShowData {
    CardChoicePoint point;
    int chestRarityIndex, cardsRarityIndex;
    Vec3 chestPlace;
  };

  Task<> Flow();
  Task<> CardsShowFlow(CardsRuntimeShowData request);
  std::vector<ScriptedCardsOffer> GetExpScriptedOffers() const;

  Inject<ICardChoicePanelController> _cardChoicePanelController;
  InjectIfBound<IChestPanelController> _chestPanelController;
  Inject<IConfigService> _configs;
  Inject<IExpService> _expService;
  Inject<IGeneralProgressService> _generalProgressService;
  Inject<TimeScaleService> _timeScaleService;
  std::deque<CardsRuntimeShowData> _queue;
  bool _isProcess = false;
};

}  // namespace Game::inline Cards
