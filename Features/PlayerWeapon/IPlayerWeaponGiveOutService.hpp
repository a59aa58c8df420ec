#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/PlayerWeaponType.hpp"

namespace Game::inline PlayerWeapon {

// Gives the player guns and parts. Parts come with their gun if he has none. Results are ids; without a
// fitting part there is none.
class IPlayerWeaponGiveOutService {
 public:
  virtual ~IPlayerWeaponGiveOutService() = default;

  virtual void GiveWeapon(PlayerWeaponType type) = 0;
  virtual std::optional<std::string> GiveWeaponPart(PlayerWeaponType type, PlayerWeaponPartType part,
                                                    int rarity) = 0;
  virtual std::optional<std::string> GiveRandomWeaponPart(PlayerWeaponType type, int rarity) = 0;
  virtual std::optional<std::string> GiveRandomWeaponPart(PlayerWeaponType type) = 0;  // of a drawn rarity
  virtual void GiveAllParts() = 0;
};

}  // namespace Game::inline PlayerWeapon
