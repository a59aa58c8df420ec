/*
 * Links each currency kind in the wallet to its field through a table of member pointers, so that
 * reading and writing share one lookup. GetAmount and SetAmount both ask FindAmount and apply the
 * pointer it returns to the model. A new wallet field needs a row in the table, or its currency
 * reads as 0.
 */
#include "Scripts/Modules/Progress/CurrencyModel.hpp"

#include "Engine/Data/Enum.hpp"

namespace Game::inline Progress {
namespace {

using Amount = int64_t CurrencyModel::*;

const OrderedMap<CurrencyType, Amount> amounts = {
    {CurrencyType::SoftCurrency, &CurrencyModel::CoinsLevel},
    {CurrencyType::Gem, &CurrencyModel::Gems},
    {CurrencyType::Gears, &CurrencyModel::Gears},
    {CurrencyType::Blueprints, &CurrencyModel::Blueprints},
    {CurrencyType::Oiler, &CurrencyModel::Oiler},
    {CurrencyType::GrabMachineTokens, &CurrencyModel::GrabMachineTokens},
    {CurrencyType::PassengerTokens, &CurrencyModel::PassengerTokens},
    {CurrencyType::ReactorTokens, &CurrencyModel::ReactorTokens},
    {CurrencyType::Tickets, &CurrencyModel::Tickets},
};

// The null member pointer stands for a kind without a row, so a caller has to test the result
// before applying it to the model.
Amount FindAmount(CurrencyType type) {
  if (const Amount* amount = amounts.Find(type)) return *amount;
  Log::Progress::Error("No type: " + EnumName(type));
  return nullptr;
}

}  // namespace

int64_t ICurrencyProgress::GetAmount(CurrencyType type) const {
  Amount amount = FindAmount(type);
  return amount ? Model().*amount : 0;
}

void ICurrencyProgress::SetAmount(CurrencyType type, int64_t value) {
  if (Amount amount = FindAmount(type)) Model().*amount = value;
  SaveData();
}

}  // namespace Game::inline Progress
