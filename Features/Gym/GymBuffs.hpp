#pragma once
#include <optional>

#include "Features/Buffs/BuffFactory.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Passengers/IPassengerBuffService.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"

namespace Game::inline Gym {

// Presets hold the numbers.
enum class GymBuffKind { Tower = 0, Weapon = 1, PassengerStat = 2, PassengerAbility = 3 };

// A buff that can be given in the sandbox.
struct GymBuffEntry {
  std::string DisplayName;
  GymBuffKind Kind = GymBuffKind::Tower;
  std::string BuffId;  // of the train's buffs and of chips
  BlockWeaponType WeaponType = BlockWeaponType::None;
  enum PassengerType PassengerType = PassengerType::none;
  std::vector<int> Rarities;
};

// What the sandbox can't do, in words for the toast; nothing when it has done it.
using GymRefusal = std::optional<std::string>;

// The buffs of a sandbox session: those that there are, and those that were given.
class GymBuffs {
 public:
  using Given = std::pair<const GymBuffEntry*, int>;  // with its rarity

  static bool IsSameBuff(const GymBuffEntry& entry, const BuffInstance& buff);

  const std::vector<GymBuffEntry>& GetBuffCatalog();
  GymRefusal TryGiveBuff(const GymBuffEntry& entry, int rarityIndex);  // an entry of the catalogue
  const std::vector<Given>& GivenBuffs() const { return _givenBuffs; }
  const std::vector<BuffPtr>& GetActiveBuffs() const { return _buffService->GetExistBuffs(); }
  bool IsBuffTargetOnTrain(const GymBuffEntry& entry) const;
  void DeleteAll();

 private:
  BuffPtr Create(const GymBuffEntry& entry, int rarityIndex) const;

  Inject<BuffFactory> _buffFactory;
  Inject<IBuffService> _buffService;
  Inject<IPassengerBuffService> _passengerBuffService;
  Inject<ITowerPersistentDataService> _train;
  std::vector<GymBuffEntry> _buffCatalog;
  std::vector<Given> _givenBuffs;
};

}  // namespace Game::inline Gym
