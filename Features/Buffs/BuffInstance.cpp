/*
 * Turns a buff into the name and description that the player reads, and tells which kind of table
 * row stands behind it. The numbers come from the runtime data; some chips reorder, rescale or
 * extend them before they are filled into the localized text.
 */
#include "Features/Buffs/BuffInstance.hpp"

#include "Engine/Data/TextFormat.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"

namespace Game::inline Buffs {
namespace {

// What a description may show: mostly the values as they stand in the table.
std::vector<float> ShownValues(const BuffInstance& buff) {
  const BuffData& data = *buff.RuntimeData;
  switch (buff.Chip() ? buff.Chip()->BlockWeaponBuffType : BlockWeaponBuffType::none) {
    case BlockWeaponBuffType::burningEffect:
      return {data.Value(3)};
    case BlockWeaponBuffType::flameFireGround:
      return {data.Value(3), data.Value(2)};
    case BlockWeaponBuffType::cryoFlameTotalFreeze:
      return {data.Value(2), data.Value(1)};
    case BlockWeaponBuffType::boomerangBurning:
      // The second value is a percent in the table but is shown as a factor: 30 becomes 0.3.
      return {data.Value(0), data.Value(1) / 100, data.Value(2), data.Value(3)};
    default:
      break;
  }
  // A copy, so the insert below leaves the buff's own values alone. For lightning, the values 6,
  // 50, 30 have the size 3, and the text gets 2, 6, 50, 30.
  std::vector<float> values = data.Values;
  // Lightning jumps once for each value behind its reach.
  if (buff.Chip() && buff.Chip()->BlockWeaponBuffType == BlockWeaponBuffType::electrogunChainLightning)
    values.insert(values.begin(), float(values.size()) - 1);
  return values;
}

}  // namespace

const AllTowerBuffBalanceConfig* BuffInstance::AllTower() const {
  return dynamic_cast<const AllTowerBuffBalanceConfig*>(BalanceConfig.get());
}
const BlockWeaponBuffBalanceConfig* BuffInstance::Chip() const {
  return dynamic_cast<const BlockWeaponBuffBalanceConfig*>(BalanceConfig.get());
}

const BasePassengerBuffBalanceConfig* BuffInstance::Passenger() const {
  return dynamic_cast<const BasePassengerBuffBalanceConfig*>(BalanceConfig.get());
}

std::string BuffInstance::GetName(Texts& texts) const {
  return texts.Localize(BalanceConfig->NameLocalizationKey(), BalanceConfig->buffName);
}

std::string BuffInstance::GetDescription(Texts& texts) const {
  std::string text = texts.Localize(BalanceConfig->DescriptionLocalizationKey(), BalanceConfig->description);
  std::vector<TextArgument> values;
  for (float value : ShownValues(*this)) values.push_back(texts.Number(value));
  // The colour marks are set before the numbers go in, so they depend on the text alone. A chip
  // passes no colour.
  return FillText(ColorMarked(text, Chip() ? "" : GainColor), std::span<const TextArgument>(values));
}

}  // namespace Game::inline Buffs
