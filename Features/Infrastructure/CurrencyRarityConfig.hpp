#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"

namespace Game::inline Infrastructure {

// How rare each currency looks, from 0.
struct CurrencyRarityConfig {
  OrderedMap<CurrencyType, int> Rarities;

  int GetRarity(CurrencyType type) const {
    const int* rarity = Rarities.Find(type);
    return rarity ? *rarity : 0;
  }
};
BOOST_DESCRIBE_STRUCT(CurrencyRarityConfig, (), (Rarities))

}  // namespace Game::inline Infrastructure
