/*
 * Defines the saved record of the hero's guns, skins, applied look and part rarity rolls. Owned
 * things lie in collections, while the applied gun and look are stored beside them, and nothing in
 * the model checks that what is applied is also owned. Callers change the fields through
 * ProgressBase and then save.
 */
#pragma once
#include "Scripts/Modules/Kinds/HeroLook.hpp"
#include "Scripts/Modules/Kinds/PlayerWeaponType.hpp"
#include "Scripts/Modules/Progress/ProgressBase.hpp"

namespace Game::inline Progress {

struct PlayerWeaponData {
  // The enum keyword lets the member carry the name of its own type, which it hides inside the
  // struct.
  enum PlayerWeaponType PlayerWeaponType = PlayerWeaponType::None;
  int Rank = 0;
  float Dirtiness = 0;
  bool IsNew = false;
  std::vector<std::string> AppliedPartIDs;
  std::vector<std::string> NotAppliedPartIDs;
  // Keyed by the kind of part and not by a part ID, so a level isn't tied to an entry of the two
  // lists above.
  OrderedMap<PlayerWeaponPartType, int> SlotLevels;
};
BOOST_DESCRIBE_STRUCT(PlayerWeaponData, (),
                      (PlayerWeaponType, Rank, Dirtiness, IsNew, AppliedPartIDs, NotAppliedPartIDs,
                       SlotLevels))

struct HeroSkinOwnedData {
  bool IsNew = false;
};
BOOST_DESCRIBE_STRUCT(HeroSkinOwnedData, (), (IsNew))

struct PlayerWeaponPartRarityRollData {
  int WeightsLevel = -1;  // none yet
  OrderedMap<int, int> RarityCounts;
};
BOOST_DESCRIBE_STRUCT(PlayerWeaponPartRarityRollData, (), (WeightsLevel, RarityCounts))

// The hero's guns and looks.
struct PlayerStuffModel {
  static constexpr auto Type = ProgressType::PlayerStuff;

  // Finding a gun takes a search by PlayerWeaponType, and the vector itself doesn't stop two
  // entries from having the same one.
  std::vector<PlayerWeaponData> playerWeapons;
  PlayerWeaponType appliedWeapon = PlayerWeaponType::None;
  OrderedMap<std::string, HeroSkinOwnedData> heroSkins;  // by the skin's id
  HeroLook appliedHeroLook;
  PlayerWeaponPartRarityRollData partRarityRollData;
};
BOOST_DESCRIBE_STRUCT(PlayerStuffModel, (),
                      (playerWeapons, appliedWeapon, heroSkins, appliedHeroLook, partRarityRollData))

extern template class ProgressBase<PlayerStuffModel>;
using IPlayerStuffProgress = ProgressBase<PlayerStuffModel>;

}  // namespace Game::inline Progress
