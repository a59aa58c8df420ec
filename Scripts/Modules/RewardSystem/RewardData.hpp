#pragma once
#include <memory>

#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"

namespace Game::inline RewardSystem {

struct CardData;

struct CurrencyReward {
  enum CurrencyType CurrencyType = CurrencyType::None;
  int Count = 0;
  int Rarity = -1;  // of weapon parts only, from 0; -1: each part draws its own
};

// Cards for the collection, not for the run.
struct PassengerCardReward {
  enum PassengerType PassengerType = PassengerType::Random;
  int Count = 1;
};

// Everything that is granted at once, and shown together:
//
//   _rewards->ApplyReward({.CurrencyRewards = {{CurrencyType::Gem, 5}}}, RewardFlightData::None());
struct RewardData {
  std::vector<CurrencyReward> CurrencyRewards;
  std::vector<std::shared_ptr<CardData>> CardsRewards;  // of the run
  std::vector<PassengerCardReward> PassengerCardRewards;
  std::vector<std::string> SkinIds;

  bool IsEmpty() const {
    return CurrencyRewards.empty() && CardsRewards.empty() && PassengerCardRewards.empty() && SkinIds.empty();
  }
  RewardData& operator+=(const RewardData& more);
  // Takes out a currency of the same amount, and a passenger or a card of the same type, for each of the
  // other's. Skins stay. Throws if one is missing, and nothing changes then.
  RewardData& operator-=(const RewardData& less);
  // For the log: a line for each part but skins.
  std::string ToString() const;
  // One sum for each currency, as windows show them, in the order in which they first appear.
  OrderedMap<CurrencyType, int> GroupCurrency() const;
  // Merges the entries of each currency into one, in the same order. Sums of 0 go, and weapon parts lose
  // their rarity.
  RewardData& GroupCurrencyData();
  // The same for one currency, whose entry moves to the end.
  RewardData& GroupCurrencyData(CurrencyType type);
};

}  // namespace Game::inline RewardSystem
