#pragma once
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"

namespace Game::inline Rewards {

// Counts what the run has earned, for the result panel.
class LevelRunRewardsService final {
 public:
  LevelRunRewardsService();

  Event<> OnUpdated;

  // Coins, gems, gears, blueprints, and the tokens of passengers and reactor.
  int64_t Amount(CurrencyType type) const;
  // Everything above 0, in the order in which the result panel shows it.
  const OrderedMap<CurrencyType, int64_t>& Amounts() const { return _amounts; }
  const std::vector<std::string>& WeaponPartIds() const { return _weaponPartIds; }
  const std::vector<std::string>& SkinIds() const { return _skinIds; }

  // The wallet's Add is counted by itself, AddWithoutVisual isn't: who calls that calls this too.
  void Add(CurrencyType type, int64_t amount);
  void AddWeaponPart(const std::string& id);
  void AddSkin(const std::string& id);
  void Reset();

 private:
  OrderedMap<CurrencyType, int64_t> _amounts;
  std::vector<std::string> _weaponPartIds, _skinIds;
  Connections _connections;
  Inject<ICurrencyWallet> _wallet;
};

}  // namespace Game::inline Rewards
