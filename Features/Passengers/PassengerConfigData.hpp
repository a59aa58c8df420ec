#pragma once
#include <memory>

#include "Features/Passengers/PassengerAbilityValue.hpp"
#include "Features/Passengers/PassengerUpgradeState.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"
#include "Scripts/Modules/Kinds/PlayerWeaponType.hpp"

namespace Game::inline Passengers {

struct PassengerAbilityConfig;

// The numbers and texts of one kind of passenger, and what a run adds to them. Each class below reads
// `values` in its own way; those that a row lacks are 0.
struct PassengerConfigData {
  using Texts = ILocalizationService;
  using State = PassengerUpgradeState;

  enum PassengerType passengerType = PassengerType::none;
  int Rarity = 0;                                               // from 0
  std::shared_ptr<const PassengerAbilityConfig> AbilityConfig;  // empty until one is chosen
  int chestIndex = 0;
  std::vector<float> values;
  std::string description;  // with placeholders, and "<color>" before each number

  virtual ~PassengerConfigData() = default;
  virtual std::shared_ptr<PassengerConfigData> Clone() const = 0;

  void Construct(std::vector<float> baseValues, std::string desc, int rarity,
                 std::string_view damageStatName);

  // How many values a row must have.
  virtual size_t ValuesCount() const { return 1; }
  float ValueAt(size_t index) const { return index < values.size() ? values[index] : 0; }

  // ---- what changes them: the collection for good, cards for the run
  void SetUpgrade(const State& state) { _upgradeState = state; }
  int levelIndex() const { return _upgradeState.LevelIndex; }
  void AddUpgradePercent(float percent) { _bonusPowerPercent += percent; }
  float PowerUpPercent() const { return ValueAt(2); }
  float UpgradePercent(int rarityIndex) const { return PowerUpPercent() * float(rarityIndex + 1); }
  void SetAbilityCooldownPercent(float percent) { _abilityCooldownPercent = percent; }
  // A copy made by the mysterious passenger hits harder.
  void AddMysteriousDamageBonusPercent(float percent) { _mysteriousDamageBonusPercent += percent; }
  float MysteriousDamageBonusPercent() const { return _mysteriousDamageBonusPercent; }
  void ResetData();

  // ---- numbers
  virtual float Power() const;
  float ScaledPower() const { return PowerForUpgradeState(_upgradeState); }  // without the run's cards
  virtual float PowerForUpgradeState(const State& state) const;
  float Cooldown() const;  // seconds; 0 or less: none
  float CooldownForUpgradeState(const State& state) const;
  // How much health a revived train gets, from 1 to 100.
  float ReviveHpPercent() const { return ReviveHpPercentForUpgradeState(_upgradeState); }
  float ReviveHpPercentForUpgradeState(const State& state) const;

  // ---- texts
  virtual std::string GetDisplayName(Texts& texts) const;
  std::string GetDescription(Texts& texts) const { return GetDescription(Power(), texts); }
  virtual std::string GetDescription(float displayPower, Texts& texts) const {
    return Describe(FormatPower(displayPower), texts);
  }
  // The same without the power, which a comparison shows beside it.
  virtual std::string GetUpgradeDescription(Texts& texts) const { return Describe("", texts); }
  virtual std::string GetBuffDescription(int rarity, Texts& texts) const;
  static std::string FormatPower(float power);
  std::string PowerString() const { return FormatPower(Power()); }
  std::string CooldownString(Texts& texts) const;
  virtual std::vector<PassengerUpgradeStatViewData> GetUpgradeStats(const State& current,
                                                                    const State& next) const;
  // Whether a row of the comparison changes between two levels, or an ability card opens.
  bool GainsBetween(const State& current, const State& later) const;

  // ---- what abilities gain from cards
  void SetAbilityValues(std::vector<PassengerAbilityValue> abilityValues);
  const std::vector<PassengerAbilityValue>& AbilityValues() const { return _abilityValues; }
  void SetAbilityLevel(int level) { _abilityLevel = std::max(_abilityLevel, level); }
  int NextAbilityLevel() const;  // -1: there is none
  PassengerAbilityValue CurrentAbilityValue() const;
  int CurrentAbilityCount() const { return std::max(CurrentAbilityValue().count, 1); }
  float CurrentAbilityInterval() const { return std::max(CurrentAbilityValue().interval, 0.0f); }
  float CurrentAbilityDamageFactor() const;
  bool IsAbilityRarityUnlocked(int rarityIndex) const;
  const PassengerAbilityValue* FindAbilityValue(int rarityIndex) const;
  std::vector<int> GetAbilityRaritiesUnlockedAtLevel(int displayLevel) const;
  std::string GetAbilityBuffDescription(int rarityIndex, Texts& texts) const;

 protected:
  virtual std::string Describe(const std::string& power, Texts& texts) const = 0;
  std::string FillDescription(const std::string& first, const std::string& second = "",
                              const std::string& third = "") const;
  // The first row of the comparison: what its power is.
  virtual PassengerUpgradeStatViewData PrimaryStat() const;

  State _upgradeState;
  float _bonusPowerPercent = 0;
  std::string _damageStatName = "DMG";

 private:
  float _mysteriousDamageBonusPercent = 0;
  float _abilityCooldownPercent = 0;
  std::vector<PassengerAbilityValue> _abilityValues;  // by rarity
  int _abilityLevel = -1;                             // the highest card of this run
};

template <class Self, class Base = PassengerConfigData>
struct CloneablePassengerConfigData : Base {
  std::shared_ptr<PassengerConfigData> Clone() const override {
    return std::make_shared<Self>(static_cast<const Self&>(*this));
  }
};

// power, cooldown, step of cards
struct SingleValuePassengerConfigData : CloneablePassengerConfigData<SingleValuePassengerConfigData> {
 protected:
  std::string Describe(const std::string& power, Texts&) const override { return FillDescription(power); }
};

// The power is a percentage, so levels add to it.
struct MysteriousPassengerConfigData final
    : CloneablePassengerConfigData<MysteriousPassengerConfigData, SingleValuePassengerConfigData> {
  float PowerForUpgradeState(const State& state) const override { return ValueAt(0) + state.StatPercent; }

 protected:
  PassengerUpgradeStatViewData PrimaryStat() const override;
};

// heal percent, cooldown, step of cards
struct RepairmanPassengerConfigData final : CloneablePassengerConfigData<RepairmanPassengerConfigData> {
  size_t ValuesCount() const override { return 3; }
  float Power() const override { return ScaledPower() + _bonusPowerPercent; }
  std::string GetBuffDescription(int rarity, Texts& texts) const override;

 protected:
  std::string Describe(const std::string& power, Texts& texts) const override {
    return FillDescription(power, CooldownString(texts));
  }
  PassengerUpgradeStatViewData PrimaryStat() const override;
};

// health percent after a revival
struct AngelPassengerConfigData final : CloneablePassengerConfigData<AngelPassengerConfigData> {
  std::string GetDescription(float, Texts&) const override {
    return FillDescription(FormatPower(ReviveHpPercent()));
  }
  std::vector<PassengerUpgradeStatViewData> GetUpgradeStats(const State& current,
                                                            const State& next) const override;

 protected:
  std::string Describe(const std::string& power, Texts&) const override { return FillDescription(power); }
};

// power, cooldown, step of cards
struct CooldownAttackPassengerConfigData : CloneablePassengerConfigData<CooldownAttackPassengerConfigData> {
  size_t ValuesCount() const override { return 3; }

 protected:
  std::string Describe(const std::string& power, Texts& texts) const override {
    return FillDescription(power, CooldownString(texts));
  }
};

// ... and the damage of small shurikens in percent
struct NinjaPassengerConfigData final
    : CloneablePassengerConfigData<NinjaPassengerConfigData, CooldownAttackPassengerConfigData> {
  size_t ValuesCount() const override { return 4; }
  float SmallShurikenDamagePercent() const { return ValueAt(3); }

 protected:
  std::string Describe(const std::string& power, Texts& texts) const override;
};

// effect percent, cooldown, step of cards, duration
struct CooldownAttackWithEffectPassengerConfigData final
    : CloneablePassengerConfigData<CooldownAttackWithEffectPassengerConfigData> {
  size_t ValuesCount() const override { return 4; }
  float EffectDuration() const { return ValueAt(3); }
  float PowerForUpgradeState(const State& state) const override { return ValueAt(0) + state.StatPercent; }

 protected:
  std::string Describe(const std::string& power, Texts& texts) const override;
  PassengerUpgradeStatViewData PrimaryStat() const override;
};

// power, cooldown, step of cards, duration
struct GeyserPassengerConfigData final : CloneablePassengerConfigData<GeyserPassengerConfigData> {
  size_t ValuesCount() const override { return 4; }
  float Duration() const { return ValueAt(3); }

 protected:
  std::string Describe(const std::string& power, Texts& texts) const override;
};

// two unused, then what he takes and what he gives
struct DevilPassengerConfigData final : CloneablePassengerConfigData<DevilPassengerConfigData> {
  size_t ValuesCount() const override { return 4; }
  float ReducePower() const { return ValueAt(2); }
  float AddPower() const { return ValueAt(3); }
  std::string GetUpgradeDescription(Texts&) const override { return description; }

 protected:
  std::string Describe(const std::string& power, Texts& texts) const override;
};

// power, nothing, health below which he helps
struct DefenderPassengerConfigData final : CloneablePassengerConfigData<DefenderPassengerConfigData> {
  size_t ValuesCount() const override { return 3; }
  float HpThreshold() const { return ValueAt(2); }

 protected:
  std::string Describe(const std::string& power, Texts& texts) const override;
};

// A passenger with a gun, or the hero. Values: damage, nothing, step of cards
struct ShooterPassengerConfigData : CloneablePassengerConfigData<ShooterPassengerConfigData> {
  enum PlayerWeaponType PlayerWeaponType = PlayerWeaponType::None;
  std::vector<std::string> WeaponPartIDs;  // none: the gun's default parts

 protected:
  std::string Describe(const std::string& power, Texts&) const override { return FillDescription(power); }
};

// Another player's hero, so to say.
struct SocialPassengerConfigData final
    : CloneablePassengerConfigData<SocialPassengerConfigData, ShooterPassengerConfigData> {
  std::string nickName;
  std::string GetDisplayName(Texts&) const override { return nickName; }
};

// Shooters are drawn like the hero, in a skin of their own.
inline bool UsesHeroSkinLook(const PassengerConfigData* data) {
  return dynamic_cast<const ShooterPassengerConfigData*>(data) &&
         data->passengerType != PassengerType::mainHero;
}

}  // namespace Game::inline Passengers
