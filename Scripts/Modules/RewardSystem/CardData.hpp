#pragma once
#include <memory>

#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"
#include "Scripts/Modules/Kinds/AllTowerBuffType.hpp"
#include "Scripts/Modules/Kinds/BlockWeaponType.hpp"
#include "Scripts/Modules/Kinds/BoosterType.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"
#include "Scripts/Modules/RewardSystem/CardType.hpp"

namespace Game {
inline namespace Buffs {
struct BuffInstance;
}

inline namespace RewardSystem {

// One card of the run: offered to be chosen, or granted with a reward.
struct CardData {
  int inTypeIndex = -1;  // which one of its type, see each card; -1 is still open
  int rarityIndex = -1;  // from 0, common, to 4, mythic; -1 is still open

  virtual ~CardData() = default;
  virtual CardType cardType() const = 0;
};
using CardPtr = std::shared_ptr<CardData>;
using CardList = std::vector<CardPtr>;

// A card that works so many times at once.
struct ICountableRewardCard {
  int Count = 1;

  virtual ~ICountableRewardCard() = default;
};

// ---- wagons, by their id in the catalogue

struct BlockCardData : CardData, ICountableRewardCard {
  CardType cardType() const override { return CardType::Block; }
};
struct PremiumBlockCardData final : CardData {
  CardType cardType() const override { return CardType::PremiumBlock; }
};

// ---- guns: a new one at rarity 0, else the mounted one at that level

struct BlockWeaponCardData : CardData, ICountableRewardCard {
  CardType cardType() const override { return CardType::BlockWeapon; }
  BlockWeaponType blockWeaponType() const { return BlockWeaponType(inTypeIndex); }
};

// ---- cards that are given something random, once, before they are shown or applied

struct RandomBlockCardData;
class IRandomBlockBuilder {
 public:
  virtual ~IRandomBlockBuilder() = default;
  virtual bool TryBuild(RandomBlockCardData& card) = 0;
};
struct RandomBlockCardData final : BlockCardData {
  bool IsShuffled = false;

  bool TryShuffle(IRandomBlockBuilder& builder) { return IsShuffled = IsShuffled || builder.TryBuild(*this); }
};

struct RandomEvoluteWeaponCardData;
class IRandomEvoluteWeaponBuilder {
 public:
  virtual ~IRandomEvoluteWeaponBuilder() = default;
  virtual bool TryBuild(RandomEvoluteWeaponCardData& card) = 0;
};
struct RandomEvoluteWeaponCardData final : BlockWeaponCardData {
  bool IsShuffled = false;

  bool TryShuffle(IRandomEvoluteWeaponBuilder& builder) {
    return IsShuffled = IsShuffled || builder.TryBuild(*this);
  }
};

// ---- buffs; the rarity is their level

struct BuffCardData : CardData {
  std::shared_ptr<const BuffInstance> buffInstance;  // from when the card is shown, or else applied
};
struct AllTowerBuffCardData final : BuffCardData {
  CardType cardType() const override { return CardType::AllTowerBuff; }
  AllTowerBuffType buffType() const { return AllTowerBuffType(inTypeIndex); }
};
struct BlockWeaponBuffCardData final : BuffCardData {
  int buffIndex = -1;  // of the chip, among those of its gun

  CardType cardType() const override { return CardType::BlockWeaponBuff; }
  BlockWeaponType blockWeaponType() const { return BlockWeaponType(inTypeIndex); }
};
struct PassengerBuffCardData final : BuffCardData {
  CardType cardType() const override { return CardType::PassengerBuff; }
  PassengerType passengerType() const { return PassengerType(inTypeIndex); }
};
struct PassengerAbilityBuffCardData final : BuffCardData {
  CardType cardType() const override { return CardType::PassengerAbilityBuff; }
  PassengerType passengerType() const { return PassengerType(inTypeIndex); }
};

// ---- others

struct CurrencyCardData final : CardData {
  int Count = 0;

  CardType cardType() const override { return CardType::Currency; }
  enum CurrencyType CurrencyType() const { return Game::CurrencyType(inTypeIndex); }
};
struct PassengerCardData final : CardData {
  int Count = 1;

  CardType cardType() const override { return CardType::Passenger; }
  PassengerType passengerType() const { return PassengerType(inTypeIndex); }
};
struct BoosterCardData final : CardData {
  CardType cardType() const override { return CardType::Booster; }
  BoosterType boosterType() const { return BoosterType(inTypeIndex); }
};

struct CardDataFactory {
  // Throws for passengers, who are made where they are offered, and for what is no type.
  static CardPtr CreateCard(CardType cardType, int inTypeIndex, int rarity);
};

}  // namespace RewardSystem
}  // namespace Game
