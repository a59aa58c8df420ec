/*
 * Hands out guns and parts on top of the weapon service. New gun records go straight into the
 * saved progress, while parts pass through IPlayerWeaponService, which files them under their gun.
 * The roll service is asked only when the caller names no rarity.
 */
#pragma once
#include "Features/PlayerWeapon/IPlayerWeaponGiveOutService.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponService.hpp"
#include "Features/PlayerWeapon/PlayerWeaponDataFactory.hpp"
#include "Features/PlayerWeapon/PlayerWeaponPartRarityRollService.hpp"

namespace Game::inline PlayerWeapon {

class PlayerWeaponGiveOutService final : public IPlayerWeaponGiveOutService {
 public:
  void GiveWeapon(PlayerWeaponType type) override;
  std::optional<std::string> GiveWeaponPart(PlayerWeaponType type, PlayerWeaponPartType part,
                                            int rarity) override;
  std::optional<std::string> GiveRandomWeaponPart(PlayerWeaponType type, int rarity) override;
  std::optional<std::string> GiveRandomWeaponPart(PlayerWeaponType type) override;
  void GiveAllParts() override;

 private:
  // A reference, not a copy: row pointers taken from it are good only while the config keeps this
  // table.
  const std::vector<PlayerWeaponPartBalanceConfig>& Parts() const {
    return _configService->Get<PlayerWeaponBalanceConfig>().Parts;
  }

  Inject<IPlayerStuffProgress> _progress;
  Inject<IPlayerWeaponService> _weaponService;
  Inject<PlayerWeaponDataFactory> _dataFactory;
  Inject<PlayerWeaponPartRarityRollService> _rarityRollService;
  Inject<IConfigService> _configService;
};

}  // namespace Game::inline PlayerWeapon
