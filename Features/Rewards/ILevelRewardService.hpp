#pragma once

namespace Game::inline Rewards {

// Pays what the table promises for the level that is being played. A run gets each part once, also when it
// was interrupted in between and continued.
class ILevelRewardService {
 public:
  virtual ~ILevelRewardService() = default;

  // False when there was nothing to pay.
  virtual bool GiveOutBossGems(int boss) = 0;  // when he has fallen: 1 is the first of the route
  virtual bool GiveOutGems() = 0;              // when the last stage but one is won
  virtual bool GiveOutCoins() = 0;             // when the level is won
  virtual void GiveOutFinalRewards() = 0;      // the same, all but coins and gems

  // The victory is paid. Such a run ends in no other way, or it could be paid again.
  virtual bool IsVictoryPaid() const = 0;
};

}  // namespace Game::inline Rewards
