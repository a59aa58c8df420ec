#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/BoosterType.hpp"

namespace Game::inline PlayerTower {

enum class TowerMilestoneRewardKind {
  Coins = 0,
  Skin = 1,
  Booster = 2,
};

// What a milestone of the train's leveling gives: coins, a skin of the hero or a booster.
struct TowerMilestoneReward {
  TowerMilestoneRewardKind Kind = TowerMilestoneRewardKind::Coins;
  int64_t Coins = 0;  // of a skin: for players who have it already
  std::string SkinId;
  BoosterType Booster = BoosterType::none;

  static TowerMilestoneReward FromCoins(int64_t coins) { return {.Coins = coins}; }
  static TowerMilestoneReward FromSkin(const std::string& id, int64_t coins) {
    return {.Kind = TowerMilestoneRewardKind::Skin, .Coins = coins, .SkinId = id};
  }
  static TowerMilestoneReward FromBooster(BoosterType booster) {
    return {.Kind = TowerMilestoneRewardKind::Booster, .Booster = booster};
  }
  // The booster if there is one, else the skin, else the coins.
  static TowerMilestoneReward FromConfig(BoosterType booster, const std::string& skinId, int64_t coins) {
    if (booster != BoosterType::none) return FromBooster(booster);
    return skinId.empty() ? FromCoins(coins) : FromSkin(skinId, coins);
  }

  bool IsSkin() const { return Kind == TowerMilestoneRewardKind::Skin; }
  bool IsBooster() const { return Kind == TowerMilestoneRewardKind::Booster; }
  bool HasReward() const { return Coins > 0 || !SkinId.empty() || Booster != BoosterType::none; }

  bool operator==(const TowerMilestoneReward&) const = default;
};

}  // namespace Game::inline PlayerTower
