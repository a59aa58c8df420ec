#pragma once
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/Progress/PlayerStuffModel.hpp"

namespace Game::inline PlayerWeapon {

// Draws the rarity of a part by the player's level. What came too seldom so far becomes likelier; that is
// saved.
class PlayerWeaponPartRarityRollService final {
 public:
  static constexpr int FallbackRarity = 0;  // when the table is unusable

  int RollRarity();

 private:
  Inject<IConfigService> _configService;
  Inject<IGeneralProgressService> _generalProgressService;
  Inject<IPlayerStuffProgress> _progress;
};

}  // namespace Game::inline PlayerWeapon
