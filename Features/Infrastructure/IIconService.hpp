#pragma once
#include "Features/HeroSkins/HeroSkinViewEntry.hpp"
#include "Features/Infrastructure/RarityColorConfig.hpp"

namespace Game::inline Infrastructure {

// The pictures of everything that screens show.
class IIconService {
 public:
  virtual ~IIconService() = default;

  // By rarity from 0. An index beyond the list means its nearest end.
  virtual const RarityColorConfig* GetRarityColorConfig(int rarityIndex) const = 0;

  // Nothing for a skin without pictures.
  virtual const HeroSkinViewEntry* GetHeroSkinView(std::string_view id) const = 0;
  virtual const HeroSkinViewEntry* GetHeroSkinDefaultView() const = 0;
};

}  // namespace Game::inline Infrastructure
