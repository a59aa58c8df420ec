#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"

namespace Game::inline Passengers {

// An ability that a passenger could choose. Its values are its strength and its cooldown.
struct PassengerAbilityConfig {
  enum PassengerType PassengerType = PassengerType::none;
  PassengerAbilityType AbilityType = PassengerAbilityType::thorHammer;
  std::string description;  // with "<color>" before each number
  std::vector<float> values;

  virtual ~PassengerAbilityConfig() = default;

  void Construct(enum PassengerType passengerType, PassengerAbilityType abilityType,
                 std::vector<float> baseValues, std::string desc);
  float Cooldown() const { return ValueAt(1); }
  std::string upgradeColorDescription() const;
  virtual std::string GetDescription() const { return description; }

 protected:
  float ValueAt(size_t index) const { return index < values.size() ? values[index] : 0; }
};

struct AttackAbilityConfig final : PassengerAbilityConfig {
  float Power() const { return ValueAt(0); }
  std::string PowerString() const;
  std::string GetDescription() const override;
};

struct TemporaryEffectAbilityConfig final : PassengerAbilityConfig {
  float EffectSeconds() const { return ValueAt(0); }
  std::string SecondsString() const;
  std::string GetDescription() const override;
};

// The abilities that a kind can choose from.
class IPassengerAbilityConfigService {
 public:
  using Configs = std::vector<std::shared_ptr<const PassengerAbilityConfig>>;

  virtual ~IPassengerAbilityConfigService() = default;

  virtual Configs GetConfigs(PassengerType type) const = 0;
  bool HasAbilities(PassengerType type) const { return !GetConfigs(type).empty(); }
};

// No kind of the game has a choice: each has its one ability.
class PassengerAbilityConfigService final : public IPassengerAbilityConfigService {
 public:
  Configs GetConfigs(PassengerType type) const override;
  void Add(std::shared_ptr<const PassengerAbilityConfig> config);

 private:
  OrderedMap<PassengerType, Configs> _passengerAbilityConfigs;
};

}  // namespace Game::inline Passengers
