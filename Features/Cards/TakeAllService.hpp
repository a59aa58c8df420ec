#pragma once
#include "Features/Cards/CardChoicePoint.hpp"
#include "Features/Cards/TakeAllConfig.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game::inline Cards {

// Decides where all cards of an offer can be had for watching an ad.
class TakeAllService final {
 public:
  // `ignoreExpCooldown`: it was there before a reroll, and stays.
  bool IsAvailable(CardChoicePoint point, const CardList& cards, bool ignoreExpCooldown) const;
  // Once for each choice that has it.
  void MarkShown(CardChoicePoint point);
  void Reset() { _nextExpLevel = -1; }

 private:
  bool HasSlotsFor(const CardList& cards) const;
  int ExpLevel() const { return _experience->LevelIndex() + 1; }

  Inject<IConfigService> _configs;
  Inject<ITowerPersistentDataService> _train;
  Inject<IExpService> _experience;
  Inject<IGeneralProgressService> _progress;
  int _nextExpLevel = -1;  // -1: the first one of the table
};

}  // namespace Game::inline Cards
