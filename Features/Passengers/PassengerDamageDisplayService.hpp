/*
 * Offers one damage figure for display, as a number, as text and inside the description. Both text
 * forms go through GetDamage, so an implementation supplies that one method and the figures agree.
 */
#pragma once
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Passengers/Balance/SocialPassengersBalanceConfigService.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/PlayerTower/ITowerViewService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/Progress/PassengerConfig.hpp"

namespace Game::inline Passengers {

// The attack value that cards and bubbles show for a passenger: that of the gun in his hand, or else a
// preview.
class IPassengerDamageDisplayService {
 public:
  virtual ~IPassengerDamageDisplayService() = default;

  // The entry must have its ConfigData set, as the implementation below reads it unchecked.
  virtual float GetDamage(const PassengerConfig& config) const = 0;
  std::string GetDamageString(const PassengerConfig& config) const {
    return PassengerConfigData::FormatPower(GetDamage(config));
  }
  // Passes the displayed damage in place of the data's own Power, so buffs show in the text too.
  // Classes that ignore the power, such as the angel, are unaffected.
  std::string GetDescription(const PassengerConfig& config, ILocalizationService& texts) const {
    return config.ConfigData->GetDescription(GetDamage(config), texts);
  }
};

class PassengerDamageDisplayService final : public IPassengerDamageDisplayService {
 public:
  float GetDamage(const PassengerConfig& config) const override;

 private:
  float GetPreview(const PassengerConfigData& data) const;

  Inject<ITowerViewService> _towerViewService;
  Inject<IBuffService> _buffService;
  Inject<SocialPassengersBalanceConfigService> _socialBalanceService;
  Inject<IGeneralProgressService> _generalProgressService;
};

}  // namespace Game::inline Passengers
