/*
 * Declares the builder that turns looks and balance rows into shared catalogue entries. Each
 * public call makes new entries, so callers who need the same objects must keep the result.
 */
#pragma once
#include "Features/Passengers/Balance/PassengerBalanceConfig.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/Passengers/SocialPassengerNames.hpp"
#include "Features/Passengers/Views/PassengerViewConfig.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/PassengerConfig.hpp"

namespace Game::inline Passengers {

// Joins looks, numbers and texts to the entries of the catalogue.
class PassengerConfigFactory {
 public:
  using Entry = std::shared_ptr<PassengerConfig>;

  Entry CreateMainPlayer() const;
  std::vector<Entry> CreateCommons() const;
  std::vector<Entry> CreateSpecials() const;  // leaves out those without numbers
  // Not const, unlike the others; it draws a random nickname for each entry.
  std::vector<Entry> CreateSocials();

 private:
  const PassengerBalanceConfig& Balance() const { return _configService->Get<PassengerBalanceConfig>(); }
  // Takes the look by reference and stores its address, so never pass a temporary.
  Entry Create(std::string_view source, const PassengerViewConfig& look) const;
  std::shared_ptr<PassengerConfigData> CreatePassengerData(const PassengerViewConfig& look) const;

  Inject<IConfigService> _configService;
  Inject<ILocalizationService> _localizationService;
  Inject<SocialPassengerNames> _names;
};

}  // namespace Game::inline Passengers
