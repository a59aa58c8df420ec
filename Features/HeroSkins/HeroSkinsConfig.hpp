#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline HeroSkins {

// Which part of a look a skin fills.
enum class HeroSkinCategory {
  Body = 0,
  Head = 1,
  Full = 2,
};

struct HeroSkinItemConfig {
  std::string Id;
  HeroSkinCategory Category = HeroSkinCategory::Body;
  int Rarity = 0;  // from 0
  // What the train gains for good as soon as the player owns the skin.
  float DamageBonusPercent = 0;
  float HealthBonusPercent = 0;
};
BOOST_DESCRIBE_STRUCT(HeroSkinItemConfig, (), (Id, Category, Rarity, DamageBonusPercent, HealthBonusPercent))

struct HeroSkinsConfig {
  std::vector<HeroSkinItemConfig> Items;
  float NpcFullSkinChance = 0.1f;  // that a random look is one full skin, from 0 to 1
};
BOOST_DESCRIBE_STRUCT(HeroSkinsConfig, (), (Items, NpcFullSkinChance))

}  // namespace Game::inline HeroSkins
