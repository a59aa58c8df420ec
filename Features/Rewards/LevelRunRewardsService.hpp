#pragma once
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"

namespace Game::inline Rewards {

// Counts what the run has earned, for the result panel.
class LevelRunRewardsService final {
 public:
  using AmountList = OrderedMap<CurrencyType, int64_t>;

  LevelRunRewardsService();

  Event<> OnUpdated;

  int64_t Amount(CurrencyType type) const;
  // Everything above 0, in the order in which the result panel shows it.
  AmountList Amounts() const;
  const std::vector<std::string>& WeaponPartIds() const { return _weaponPartIds; }
  const std::vector<std::string>& SkinIds() const { return _skinIds; }

  // Only for what the wallet gets by AddWithoutVisual: its Add is counted by itself. Currencies other than
  // energy and those that can be found on the road are ignored.
  void Add(CurrencyType type, int64_t amount);
  void AddEnergy(int64_t amount) { Add(CurrencyType::Energy, amount); }
  void AddWeaponPart(const std::string& id);
  void AddSkin(const std::string& id);
  void Reset();

 private:
  void AddId(std::vector<std::string>& to, const std::string& id);

  AmountList _amounts;
  std::vector<std::string> _weaponPartIds, _skinIds;
  Connections _connections;
  Inject<ICurrencyWallet> _wallet;
};

}  // namespace Game::inline Rewards
