/*
 * Sets what a watched ad pays and how many count in a day; zeros offer nothing.
 */
#pragma once

#include "Scripts/Game.hpp"

namespace Game::inline CoinsForAds {

struct CoinsForAdsConfig {
  int CoinsPerWatch = 0;
  int WatchesPerDay = 0;
};
BOOST_DESCRIBE_STRUCT(CoinsForAdsConfig, (), (CoinsPerWatch, WatchesPerDay))

}  // namespace Game::inline CoinsForAds
