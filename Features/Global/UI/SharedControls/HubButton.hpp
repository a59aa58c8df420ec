#pragma once

#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

// The small plates at the sides of the lobby's battle page.
namespace Game::inline SharedControls {

inline constexpr Vec2 HubIconSize{124, 124};

// With a tag across its lower edge, which is TextOn the button that is made of it.
inline UIPicture& AddHubPlate(UIParent parent, std::string_view ground, std::string_view icon, TagColor color,
                              std::string_view text) {
  UIPicture& plate = AddPicture(parent, ground).Size({160, 156});
  if (!icon.empty()) AddPicture(plate, icon).Size(HubIconSize).Top(2);
  AddTag(plate, color, text, 30)
      .Width(184)
      .Top(128)
      .Object()
      .FindBelow<UIText>(Search::WithInactive)
      ->Rect()
      .SetWish({.least = {0, -1}});
  return plate;
}

// Rows count from 0, from the top.
inline void PlaceHubPlate(UIRect& plate, bool isLeft, int row) {
  plate.Top(320 + 212 * float(row));
  isLeft ? plate.Left(52) : plate.Right(52);
}

}  // namespace Game::inline SharedControls
