#include "Features/RunBoosters/BoosterCardRoller.hpp"

#include <algorithm>

#include "Engine/Data/TextFormat.hpp"
#include "Features/BoosterButton/BoosterKinds.hpp"
#include "Features/Cards/CardsRarityBalanceConfig.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"
#include "Scripts/Modules/Tutorial/TutorialIDs.hpp"

namespace Game::inline RunBoosters {

bool BoosterCardRoller::IsTutorialPending() const {
  return !_runBoosters->IsReactorEnabled() && _runBoosters->Slots().empty() &&
         _battleProgress->Model().LevelShowNumber == 1 &&
         !_passedTutorials->IsPassed(TutorialIDs::FirstBattleBooster);
}

std::vector<BoosterType> BoosterCardRoller::NotInHand() const {
  std::vector<BoosterType> boosters = _unlockService->UnlockedBoosters();
  std::erase_if(boosters,
                [this](BoosterType type) { return !BoosterKind::Find(type) || _runBoosters->Has(type); });
  return boosters;
}

bool BoosterCardRoller::CanOffer(BoosterType type) const {
  return !_runBoosters->IsReactorEnabled() && Contains(NotInHand(), type) &&
         int(_runBoosters->Slots().size()) < _configService->Get<CardsRarityBalanceConfig>().maxBoosters;
}

std::optional<BoosterType> BoosterCardRoller::TryRoll(std::set<BoosterType>& shownInOffer, bool guaranteed) {
  if (_runBoosters->IsReactorEnabled()) return std::nullopt;
  const auto& balance = _configService->Get<CardsRarityBalanceConfig>();
  std::vector<BoosterType> pool = NotInHand();
  std::erase_if(pool, [&](BoosterType type) { return shownInOffer.contains(type); });
  int hand = int(_runBoosters->Slots().size());
  bool maySucceed = hand + int(shownInOffer.size()) < balance.maxBoosters && !pool.empty();
  float chance = !maySucceed ? 0 : guaranteed ? 100 : balance.boosterChance;
  float roll = GetRandom(0.0f, 1.0f) * 100;

  std::string names;
  for (BoosterType type : pool) names += (names.empty() ? "" : ", ") + EnumName(type);
  std::string line =
      FillText("STAGE 0 — BOOSTER ROLL{0}: hand {1}/{2}, pool [{3}], chance {4:0.##}, rolled {5:0.##}",
               guaranteed ? " (tutorial)" : "", hand, balance.maxBoosters, names, chance, roll);
  if (!maySucceed || !(guaranteed || roll < chance)) {
    Log::Gameplay::Debug("{0} => no booster", line);
    return std::nullopt;
  }

  auto unseen = std::ranges::find_if(pool, [this](BoosterType type) { return !Contains(Offered(), type); });
  bool isNew = unseen != pool.end();
  BoosterType booster = isNew ? *unseen : World::Current().Dice().Pick(pool);
  shownInOffer.insert(booster);
  Log::Gameplay::Debug("{0} => {1}{2}", line, EnumName(booster), isNew ? " (new in meta)" : "");
  if (isNew) {
    _commonProgress->Model().OfferedBoosterCards.push_back(booster);
    _commonProgress->SaveData();
  }
  return booster;
}

}  // namespace Game::inline RunBoosters
