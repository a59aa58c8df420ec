#pragma once
#include "Features/Buffs/BuffInstance.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"

namespace Game::inline Passengers {

// The cards of a run that strengthen special passengers. They work on the catalogue's data of a kind, so on
// everybody of that kind, whenever he boards.
class IPassengerBuffService {
 public:
  virtual ~IPassengerBuffService() = default;

  // ---- offers: kinds on board, in the order of the train, as the items of cards
  virtual std::vector<int> GetAvailableBuffablePassengers(int rarityIndex) const = 0;  // each rarity once
  // Those whose next ability level has this rarity, if the collection has opened it.
  virtual std::vector<int> GetAvailableAbilityPassengers(int rarityIndex) const = 0;
  // Rarities by kind, of the buffs that the run owns.
  virtual OrderedMap<int, std::vector<int>> CapturePicked() const = 0;

  // ---- the buffs of cards. Nothing for a kind that the catalogue lacks.
  virtual BuffPtr GetBuff(PassengerType type, int rarityIndex) const = 0;
  virtual BuffPtr GetAbilityBuff(PassengerType type, int rarityIndex) const = 0;

  // Once for each buff that the run gets, by a pick or from its save. Buffs for others do nothing.
  virtual void ApplyBuff(const BuffInstance& buff) = 0;
  // The catalogue is as the collection has it again.
  virtual void Reset() = 0;
};

}  // namespace Game::inline Passengers
