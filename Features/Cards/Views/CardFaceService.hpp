#pragma once
#include "Features/BlockSelection/IBlockConfigService.hpp"
#include "Features/BoosterButton/IBoosterDescriptionService.hpp"
#include "Features/Cards/Views/CardFace.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/Weapons/Balance/BlockWeaponConfigService.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game::inline Cards {

// What the cards of the run look like on this train.
class CardFaceService final {
 public:
  // Of a card that ICardsService has prepared. Nothing for one that can't be shown.
  std::optional<CardFace> GetFace(const CardData& card) const;
  // Without a text, the name in the blocks' table.
  std::string GetBlockName(BlockType type) const;

 private:
  std::optional<CardFace> FaceOf(const BlockCachedConfig* block) const;
  CardFace FaceOf(const BlockWeaponCardData& weapon) const;
  std::optional<CardFace> FaceOf(const BuffCardData& buff) const;
  CardFace FaceOf(BoosterType booster) const;
  std::string Attack(BlockWeaponType type, int level) const;
  std::string AttackRate(BlockWeaponType type, int level) const;

  Inject<IBlockConfigService> _blocks;
  Inject<IBlockWeaponService> _weapons;
  Inject<BlockWeaponConfigService> _weaponParams;
  Inject<ITowerPersistentDataService> _train;
  Inject<IConfigService> _configs;
  Inject<IIconService> _icons;
  Inject<IBoosterDescriptionService> _boosterTexts;
  Inject<ILocalizationService> _texts;
};

}  // namespace Game::inline Cards
