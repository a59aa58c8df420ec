#include "Features/Rewards/LevelRunRewardsService.hpp"

namespace Game::inline Rewards {
namespace {

constexpr CurrencyType Counted[] = {CurrencyType::SoftCurrency,    CurrencyType::Gem,
                                    CurrencyType::Gears,           CurrencyType::Blueprints,
                                    CurrencyType::PassengerTokens, CurrencyType::ReactorTokens};

}  // namespace

LevelRunRewardsService::LevelRunRewardsService() {
  for (CurrencyType type : Counted) {
    _amounts[type] = 0;
    _connections +=
        _wallet->TryGet(type)->OnAfterAdd.Connect([this, type](int64_t amount) { Add(type, amount); });
  }
  _amounts[CurrencyType::Energy] = 0;  // not in the wallet: only AddEnergy counts it
}

int64_t LevelRunRewardsService::Amount(CurrencyType type) const {
  const int64_t* amount = _amounts.Find(type);
  return amount ? *amount : 0;
}

LevelRunRewardsService::AmountList LevelRunRewardsService::Amounts() const {
  AmountList earned;
  for (auto& [type, amount] : _amounts)
    if (amount > 0) earned[type] = amount;
  return earned;
}

void LevelRunRewardsService::Add(CurrencyType type, int64_t amount) {
  int64_t* sum = _amounts.Find(type);
  if (!sum || amount < 1) return;
  *sum += amount;
  OnUpdated();
}

void LevelRunRewardsService::AddWeaponPart(const std::string& id) { AddId(_weaponPartIds, id); }
void LevelRunRewardsService::AddSkin(const std::string& id) { AddId(_skinIds, id); }

void LevelRunRewardsService::AddId(std::vector<std::string>& to, const std::string& id) {
  if (id.empty()) return;
  to.push_back(id);
  OnUpdated();
}

void LevelRunRewardsService::Reset() {
  for (auto& [type, amount] : _amounts) amount = 0;
  _weaponPartIds.clear();
  _skinIds.clear();
  OnUpdated();
}

}  // namespace Game::inline Rewards
