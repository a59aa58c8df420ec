/*
 * Declares the owner of the run's buffs, which takes picks and removals, replays the buffs on new
 * weapons and trains, and answers questions about their values through a second interface. Both
 * interfaces work on the same list.
 */
#pragma once
#include "Features/Buffs/BuffFactory.hpp"
#include "Features/Buffs/BuffGrowth.hpp"
#include "Features/Buffs/BuffInteractionService.hpp"
#include "Features/Buffs/IBlockWeaponCardGiveOutService.hpp"
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Passengers/IPassengerBuffService.hpp"
#include "Scripts/Modules/Kinds/IPickedBuffs.hpp"

namespace Game::inline Buffs {

class BuffService final : public IBuffService, public IPickedBuffs {
 public:
  // This is the live list: a pick or removal changes it, so don't apply or remove buffs while
  // looping over it.
  const std::vector<BuffPtr>& GetExistBuffs() const override { return _currentBuffs; }
  void ApplySingleBuff(BuffPtr buff) override;
  void RemoveBuff(const BuffInstance& buff) override;

  void ApplyForNewWeapon(Weapon& weapon) override;
  void RestoreBuffsFromSave() override;
  void ApplyAllTowerNonDamageBuffs() override;
  void DeleteSave() override;

  std::vector<float> ValuesOf(AllTowerBuffType type) const override;
  std::vector<std::pair<float, float>> PairsOf(AllTowerBuffType type) const override;

 private:
  Inject<IBuffsProgress> _buffsProgress;
  Inject<BuffFactory> _buffFactory;
  Inject<BuffInteractionService> _buffInteractionService;
  Inject<BuffGrowth> _growth;
  Inject<IPassengerBuffService> _passengerBuffService;
  Inject<IBlockWeaponEvoService> _blockWeaponEvoService;
  Inject<IBlockWeaponCardGiveOutService> _blockWeaponCardGiveOutService;

  // In the order of picking, duplicates included. A saved record whose buff can't be made has no
  // entry here.
  std::vector<BuffPtr> _currentBuffs;
};

}  // namespace Game::inline Buffs
