#pragma once
#include <array>

#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/PlayerWeaponType.hpp"

// How the hand guns look in battle and in the menus. Everybody asks through IIconService.
namespace Game::inline Infrastructure {

// Where one hand gun's pictures stand. All its parts are drawn around the near fist.
struct PlayerWeaponPartOffsets {
  PlayerWeaponType Weapon = PlayerWeaponType::None;
  std::string_view Drawing;  // "gun-NAME", "game-weapon-NAME" and "part-NAME-SLOT" are made of it
  Vec2 Middle;               // of the large drawing's box, in pixels from the fist
  // Layout pixels by which its preview is moved on a card and in the weapon panel.
  Vec2 CardPreviewOffset, WeaponPanelPreviewOffset;
  Vec2 PassengerStopOffset;         // units
  float PassengerStopRotation = 0;  // degrees
  float HandsPreviewScale = 1;
  Vec2 HandsPreviewOffset() const { return Middle * HandsPreviewScale; }
};

struct PlayerWeaponPartsIconConfig {
  // The names of the slots in the drawings, by PlayerWeaponPartType.
  static constexpr std::array<std::string_view, 4> Slots = {"barrel", "magazine", "grip", "sight"};

  // A gun without a row has an empty one.
  static const PlayerWeaponPartOffsets& Find(PlayerWeaponType weapon);
  // Empty where there is none.
  static std::string GetSprite(PlayerWeaponType weapon, PlayerWeaponPartType slot, int rarity,
                               PlayerWeaponPartIconSize size);
  static std::optional<int> GetPartSortingOrder(PlayerWeaponType weapon, PlayerWeaponPartType slot);
};

struct PlayerWeaponRankIconConfig {
  int MinRank, MaxRank;
  std::string_view Sprite, RankFrame, RankWithOutline;

  static const PlayerWeaponRankIconConfig* Find(int rank);
};

struct PlayerWeaponStatsIconConfig {
  PlayerWeaponPartBufType buffType;
  std::string_view icon;

  static std::string_view GetSprite(PlayerWeaponPartBufType type);
};

struct PlayerWeaponStatusBadgeConfig {
  float MinDirtiness, MaxDirtiness;  // 100 is clean
  std::string_view Sprite, CleanIndicator;

  static const PlayerWeaponStatusBadgeConfig* FindRange(float cleanliness);
};

struct PlayerWeaponUIConst {
  static constexpr std::string_view PlayerWeaponPartDefaultColorHex = "FEFFDF";
  static constexpr std::string_view PlayerWeaponPartSlashedColorHex = "CEC7A9";
  static constexpr std::string_view PlayerWeaponPartPopUpDefaultColorHex = "51545A";
  static constexpr std::string_view PlayerWeaponPartPopUpSlashedColorHex = "B59979";
  static constexpr std::string_view PlayerWeaponPartPopUpNotEnoughResourceHex = "#FF5C5C";
  static constexpr std::string_view PlayerWeaponStateNegativeColorHex = "C73333";
  static constexpr std::string_view PlayerWeaponStateNeutralColorHex = "333845";
  static constexpr std::string_view PlayerWeaponStatePositiveColorHex = "5CBC45";
};

}  // namespace Game::inline Infrastructure
