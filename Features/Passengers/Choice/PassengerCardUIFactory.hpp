#pragma once
#include "Features/Passengers/Abilities/PassengerAbilityConfig.hpp"
#include "Features/Passengers/Choice/PassengerCards.hpp"
#include "Features/Passengers/PassengerDamageDisplayService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"

namespace Game::inline Passengers {

// Makes and fills the cards of the choices. Their parent must have been made with the game's services.
class IPassengerCardUIFactory {
 public:
  virtual ~IPassengerCardUIFactory() = default;

  // Nothing, and an error in the log, for a passenger who isn't social.
  virtual SocialPassengerCard* GetSocialCard(SceneObject& parent, const PassengerConfig& config,
                                             const std::optional<HeroLook>& look) = 0;
  virtual PassengerAbilityCardView& GetAbilityCard(SceneObject& parent,
                                                   const PassengerAbilityConfig& config) = 0;
};

class PassengerCardUIFactory final : public IPassengerCardUIFactory {
 public:
  SocialPassengerCard* GetSocialCard(SceneObject& parent, const PassengerConfig& config,
                                     const std::optional<HeroLook>& look) override;
  PassengerAbilityCardView& GetAbilityCard(SceneObject& parent,
                                           const PassengerAbilityConfig& config) override;
  // The picture of a shooter's gun, and none for the others.
  std::string GetWeaponPreview(const PassengerConfig& config) const;

 private:
  Inject<IIconService> _iconService;
  Inject<IPassengerDamageDisplayService> _damageDisplayService;
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline Passengers
