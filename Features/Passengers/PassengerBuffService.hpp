/*
 * Declares the service between the run's buffs and the passenger catalogue. It stores no picks or
 * levels itself: picks are read from the buff service, and changes go into the catalogue's data.
 */
#pragma once
#include "Features/Buffs/BuffFactory.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Passengers/Abilities/PassengersAbilityHolder.hpp"
#include "Features/Passengers/IPassengerBuffService.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Scripts/Modules/Kinds/IPickedBuffs.hpp"

namespace Game::inline Passengers {

// Because the catalogue's data outlives a single passenger, Reset is what clears the run's
// changes.
class PassengerBuffService final : public IPassengerBuffService {
 public:
  std::vector<int> GetAvailableBuffablePassengers(int rarityIndex) const override;
  std::vector<int> GetAvailableAbilityPassengers(int rarityIndex) const override;
  OrderedMap<int, std::vector<int>> CapturePicked() const override;
  // Only makes the buff. It has no effect until ApplyBuff gets it.
  BuffPtr GetBuff(PassengerType type, int rarityIndex) const override {
    return _buffFactory->CreatePassengerBuff(type, rarityIndex);
  }
  BuffPtr GetAbilityBuff(PassengerType type, int rarityIndex) const override {
    return _buffFactory->CreatePassengerAbilityBuff(type, rarityIndex);
  }
  void ApplyBuff(const BuffInstance& buff) override;
  void Reset() override { _passengerHolder->ResetPassengers(); }

 private:
  std::vector<int> BuffableOnBoard() const;
  // The kind must be a special one in the catalogue, as the entry is used without a check. The
  // reference is to shared data, so a change reaches everybody of that kind.
  PassengerConfigData& DataOf(PassengerType type) const {
    return *_passengerHolder->GetSpecial(type)->ConfigData;
  }
  void ApplyAbilityBuff(const PassengerAbilityBuffBalanceConfig& buff);
  // Takes no buff, because it works from the sum of all picks.
  void ApplyAbilityCooldownBuff();

  Inject<BuffFactory> _buffFactory;
  Inject<IBuffService> _buffService;
  Inject<IPickedBuffs> _pickedBuffs;
  Inject<IPassengerHolder> _passengerHolder;
  Inject<PassengersAbilityHolder> _abilities;
  // Tells who is on board, for the offers only.
  InGame<ITowerPersistentDataService> _train;
};

}  // namespace Game::inline Passengers
