#pragma once
#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceConfig.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline PlayerWeapon {

// One buff of a part, or of several parts together, with a copy of its parameters.
struct PlayerWeaponBuffData {
  PlayerWeaponPartBufType PartBufType = PlayerWeaponPartBufType::None;
  std::vector<float> Values;

  // One that the part lacks is 0.
  float Param(size_t index) const { return index < Values.size() ? Values[index] : 0; }
  float PrimaryValue() const { return Param(0); }  // the one that screens show
  std::string Format(std::string_view format) const { return FillText(format, PrimaryValue()); }
};

using PlayerWeaponPartBufs = OrderedMap<PlayerWeaponPartBufType, std::vector<float>>;
using PlayerWeaponBuffs = OrderedMap<PlayerWeaponPartBufType, PlayerWeaponBuffData>;

class IPlayerWeaponPartBuffService {
 public:
  virtual ~IPlayerWeaponPartBuffService() = default;

  // In the part's order, without None and without buffs that have no parameter.
  virtual PlayerWeaponBuffs GetBuffData(const PlayerWeaponPartBufs& bufs) const = 0;
};

class PlayerWeaponPartBuffService final : public IPlayerWeaponPartBuffService {
 public:
  PlayerWeaponBuffs GetBuffData(const PlayerWeaponPartBufs& bufs) const override {
    PlayerWeaponBuffs buffs;
    for (auto& [type, values] : bufs)
      if (type != PlayerWeaponPartBufType::None && !values.empty())
        buffs[type] = CreateBuffData(type, values);
    return buffs;
  }
  static PlayerWeaponBuffData CreateBuffData(PlayerWeaponPartBufType type, const std::vector<float>& values) {
    return {type, values};
  }
};

}  // namespace Game::inline PlayerWeapon
