/*
 * Fills the ability configs, turns them into texts for the player and keeps them in one list per
 * passenger kind.
 */
#include "Features/Passengers/Abilities/PassengerAbilityConfig.hpp"

#include "Engine/Data/TextFormat.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"

namespace Game::inline Passengers {

void PassengerAbilityConfig::Construct(enum PassengerType passengerType, PassengerAbilityType abilityType,
                                       std::vector<float> baseValues, std::string desc) {
  PassengerType = passengerType;
  AbilityType = abilityType;
  // By position: the strength is 0, the cooldown 1. A shorter list reads as 0 there.
  values = std::move(baseValues);
  description = std::move(desc);
}

// The marks are coloured first, and GetDescription then fills the number into the result.
std::string PassengerAbilityConfig::upgradeColorDescription() const {
  return ColorMarked(description, GainColor);
}

std::string AttackAbilityConfig::PowerString() const { return FormatNumber(Power(), "0"); }

std::string AttackAbilityConfig::GetDescription() const {
  return FillText(upgradeColorDescription(), PowerString());
}

std::string TemporaryEffectAbilityConfig::SecondsString() const { return FormatNumber(EffectSeconds(), "0"); }

std::string TemporaryEffectAbilityConfig::GetDescription() const {
  return FillText(upgradeColorDescription(), SecondsString());
}

// Hands out a copy; a kind without entries gets an empty list, which HasAbilities takes as no
// choice.
PassengerAbilityConfigService::Configs PassengerAbilityConfigService::GetConfigs(PassengerType type) const {
  const Configs* configs = _passengerAbilityConfigs.Find(type);
  return configs ? *configs : Configs();
}

// The config must know its kind by now, as that is the key it is filed under.
void PassengerAbilityConfigService::Add(std::shared_ptr<const PassengerAbilityConfig> config) {
  _passengerAbilityConfigs[config->PassengerType].push_back(std::move(config));
}

}  // namespace Game::inline Passengers
