#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Ads {

// Where an ad is asked for.
struct MirvexAdKeys {
  static constexpr const char* BLOCKS_REROLL = "ad_rewarded_blocks_reroll";
  static constexpr const char* BLOCK_ON_ROAD = "ad_rewarded_block_on_road";
  static constexpr const char* REACTOR_SUMMON = "ad_rewarded_reactor_summon";
  static constexpr const char* CARDS_REROLL = "ad_rewarded_cards_reroll";
  static constexpr const char* GRAB_MACHINE_CREDIT = "ad_rewarded_grab_machine_credit";
  static constexpr const char* FORTUNE_WHEEL_REROLL = "ad_rewarded_fortune_wheel_reroll";
  static constexpr const char* GET_MORE_COINS = "ad_rewarded_get_more_coins";
  static constexpr const char* GET_MORE_ENERGY = "ad_rewarded_get_more_energy";
  static constexpr const char* GET_MORE_GEMS = "ad_rewarded_get_more_gems";
  static constexpr const char* LEVEL_REVIVE = "ad_rewarded_level_revive";
  static constexpr const char* PASSENGER_SUMMON = "ad_rewarded_passenger_summon";
  static constexpr const char* PREMIUM_BLOCK = "ad_rewarded_premium_block";
  static constexpr const char* PROFILE_RENAME = "ad_rewarded_profile_rename";
  static constexpr const char* TAKE_ALL_BUTTON = "ad_rewarded_take_all_button";
  static constexpr const char* AFTER_LEVEL = "ad_interstitial_after_level";
  static constexpr const char* AD_BREAK_STOP = "ad_interstitial_ad_break_stop";
};

// Rewards for watching an ad. Who holds tickets pays with one of them instead. Screens use a RewardButton.
class IAdsService {
 public:
  virtual ~IAdsService() = default;

  Event<> OnRewardStarted, OnRewardEnded;  // around the wait for an ad
  Event<> OnInterstitialShown;

  // True when the reward is earned. `onLoading` is called if there is something to wait for. The wait for an
  // ad ends when nobody wants it any more; one that plays already still pays. While one request runs, another
  // one fails at once.
  virtual Task<bool> TryShowReward(std::string place, std::function<void()> onLoading = {},
                                   std::function<bool()> isWanted = {}) = 0;
  // The screen that asked is gone: its request fails.
  virtual void StopRewardLoading() = 0;

  virtual bool IsInterstitialAvailable(const std::string& place) = 0;
  // An ad that nobody asked for. Calls back when it is closed, or at once when there is none to show.
  virtual bool TryShowInterstitial(const std::string& place, std::function<void()> onClosed = {}) = 0;
};

}  // namespace Game::inline Ads
