#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Ads {

// Where an ad is asked for.
struct MirvexAdKeys {
  static constexpr std::string_view BLOCKS_REROLL = "ad_rewarded_blocks_reroll";
  static constexpr std::string_view CARDS_REROLL = "ad_rewarded_cards_reroll";
  static constexpr std::string_view LEVEL_REVIVE = "ad_rewarded_level_revive";
  static constexpr std::string_view PREMIUM_BLOCK = "ad_rewarded_premium_block";
  static constexpr std::string_view TAKE_ALL_BUTTON = "ad_rewarded_take_all_button";
};

// Rewards for watching an ad. Who holds tickets pays with one of them instead.
class IAdsService {
 public:
  virtual ~IAdsService() = default;

  Event<> OnRewardStarted, OnRewardEnded;  // around the wait for an ad

  // True when the reward is earned. `onLoading` is called if there is something to wait for. While one request
  // runs, another one fails at once.
  virtual Task<bool> TryShowReward(std::string place, std::function<void()> onLoading = {}) = 0;
  // The screen that asked is gone: its request fails.
  virtual void StopRewardLoading() = 0;
};

}  // namespace Game::inline Ads
