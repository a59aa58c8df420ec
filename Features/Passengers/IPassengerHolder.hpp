#pragma once
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Scripts/Modules/Progress/PassengerConfig.hpp"

namespace Game::inline Passengers {

// The catalogue of everybody who can ride on the train.
class IPassengerHolder {
 public:
  using Entry = std::shared_ptr<PassengerConfig>;

  virtual ~IPassengerHolder() = default;

  Event<> OnPassengersReset;

  virtual const Entry& MainHeroConfig() const = 0;
  virtual const std::vector<Entry>& GetAllCommons() const = 0;
  virtual const std::vector<Entry>& GetAllSpecials() const = 0;

  // Nothing for a kind or an id that the catalogue doesn't have.
  virtual Entry GetCommon(PassengerType type) const = 0;
  virtual Entry GetSpecial(PassengerType type) const = 0;
  virtual Entry GetByType(PassengerType type) const = 0;  // the hero and social passengers, too
  virtual Entry GetById(std::string_view id) const = 0;

  // Two or three, each with a new nickname.
  virtual std::vector<Entry> GetSocialPassengers() = 0;
  // Somebody who isn't on the train yet, as long as there is such a one.
  virtual Entry GetRandomSpecial(bool includeExisting) const = 0;

  virtual void UpdatePassengerUpgrade(PassengerType type, const PassengerUpgradeState& state) = 0;
  // Forgets what the run has added to them.
  virtual void ResetPassengers() = 0;
};

}  // namespace Game::inline Passengers
