#include "Features/Rewards/Views/RewardItem.hpp"

namespace Game::inline Rewards {

UIPicture& AddRewardItem(UIParent parent, const RewardItem& item, Vec2 size) {
  UIPicture& tile = AddPrize(parent, item.icon, item.amount, size);
  if (!item.rarityBack.empty()) tile.Show(item.rarityBack);
  if (!item.studs.empty()) AddPicture(tile, item.studs).Left(std::min(20.0f, size.x / 14)).Top(-12);
  if (!item.slots.empty()) {
    UIRect& slots = AddRow(tile, {.spacing = 8}).Bottom(18);
    for (std::string_view slot : item.slots)
      AddPicture(slots, slot).FillAs(PictureFill::KeepAspect).Size({52, 52});
  }
  if (!item.mark.empty()) AddTag(tile, TagColor::Green, item.mark).Right(-8).Top(-16);
  return tile;
}

}  // namespace Game::inline Rewards
