/*
 * Pays the current level's reward in parts and keeps a note of each paid part in the battle
 * progress. Every payment goes through GiveOut, which compares the notes with the allowed number,
 * grants the bundle and only then adds the note and saves.
 */
#include "Features/Rewards/LevelRewardService.hpp"

#include "Features/Reactor/ReactorAbTest.hpp"
#include "Features/Rewards/LevelRewardConfig.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"

namespace Game::inline Rewards {

RewardData LevelRewardService::CurrentReward() const {
  int level = _generalProgressService->LevelShowNumber();
  const LevelRewardData* row = _configs->Get<LevelRewardConfig>().GetReward(level);
  // A level without a row yields an empty bundle, which GiveOut turns down.
  return row ? RewardCellParser::Parse(row->RewardConfig) : RewardData{};
}

bool LevelRewardService::GiveOutBossGems(int boss) {
  int64_t gems = _passengerUpgradeBalanceService->GetBossReward();
  // The boss's number is the allowance: boss 2 is paid while there are fewer than two Boss notes.
  return gems >= 1 &&
         GiveOut(LevelRewardPart::Boss, {.CurrencyRewards = {{CurrencyType::Gem, int(gems)}}}, boss);
}

void LevelRewardService::GiveOutFinalRewards() {
  RewardData reward = CurrentReward();
  bool hasReactor = ReactorAbTest::IsReactorEnabled(*_abTestService);
  // Coins and gems are paid as parts of their own and would be paid twice if they stayed here.
  std::erase_if(reward.CurrencyRewards, [&](const CurrencyReward& currency) {
    return currency.CurrencyType == CurrencyType::SoftCurrency ||
           currency.CurrencyType == CurrencyType::Gem ||
           (currency.CurrencyType == CurrencyType::ReactorTokens && !hasReactor);
  });
  GiveOut(LevelRewardPart::Rest, reward);
}

bool LevelRewardService::IsVictoryPaid() const {
  const auto& received = _battleProgress->Model().ReceivedLevelRewards;
  // Either part is enough, as one may be empty and leave no note.
  return Contains(received, LevelRewardPart::Coins) || Contains(received, LevelRewardPart::Rest);
}

bool LevelRewardService::GiveOutCurrency(LevelRewardPart part, CurrencyType type) {
  RewardData reward = CurrentReward();
  auto found = std::ranges::find(reward.CurrencyRewards, type, &CurrencyReward::CurrencyType);
  return found != reward.CurrencyRewards.end() && GiveOut(part, {.CurrencyRewards = {*found}});
}

// The note and the money are saved in the same frame, so one is never on the disk without the other.
bool LevelRewardService::GiveOut(LevelRewardPart part, const RewardData& reward, int times) {
  auto& received = _battleProgress->Model().ReceivedLevelRewards;
  if (reward.IsEmpty() || std::ranges::count(received, part) >= times) return false;
  try {
    _globalRewardsService->ApplyReward(reward, RewardFlightData::None());
  } catch (const std::exception&) {
    Log::Rewards::Error("The level's reward can't be paid", std::current_exception());
    // No note is left, so a later call can try this part again.
    return false;
  }
  received.push_back(part);
  _battleProgress->SaveData();
  return true;
}

}  // namespace Game::inline Rewards
