#pragma once

#include <optional>
#include <set>

#include "Features/BoosterButton/IBoosterUnlockService.hpp"
#include "Features/RunBoosters/IRunBoostersService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Tutorial/PassedTutorials.hpp"

namespace Game::inline RunBoosters {

// Decides whether a card of an offer is a booster. It never does while the reactor is on.
class BoosterCardRoller final {
 public:
  static constexpr int CardRarityIndex = 4;
  static constexpr int TutorialOfferStageIndex = 2;

  // Every booster that was ever offered.
  const std::vector<BoosterType>& Offered() const { return _commonProgress->Model().OfferedBoosterCards; }
  // A newcomer is still to get his first booster card, and the next offer is to have it.
  bool IsTutorialPending() const;
  bool IsTutorialOfferDue() const {
    return IsTutorialPending() && _levelProgressService->CurrentStageIndex() >= TutorialOfferStageIndex;
  }

  // Whether a new offer could have its card.
  bool CanOffer(BoosterType type) const;
  // For one card. The booster joins those that are shown in the offer.
  std::optional<BoosterType> TryRoll(std::set<BoosterType>& shownInOffer, bool guaranteed);

 private:
  std::vector<BoosterType> NotInHand() const;

  Inject<IRunBoostersService> _runBoosters;
  Inject<IBoosterUnlockService> _unlockService;
  Inject<IConfigService> _configService;
  Inject<ICommonProgress> _commonProgress;
  Inject<IBattleProgress> _battleProgress;
  Inject<PassedTutorials> _passedTutorials;
  InGame<ILevelProgressService> _levelProgressService;
};

}  // namespace Game::inline RunBoosters
