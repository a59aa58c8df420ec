/*
 * Makes cards under a given parent and fills them from a passenger's or an ability's config. The
 * layout comes from the static Add of each card; here only texts and pictures are put in, with the
 * help of the injected services. What kind of passenger a config describes is found by a
 * dynamic_cast of its data.
 */
#include "Features/Passengers/Choice/PassengerCardUIFactory.hpp"

#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"

namespace Game::inline Passengers {

SocialPassengerCard* PassengerCardUIFactory::GetSocialCard(SceneObject& parent, const PassengerConfig& config,
                                                           const std::optional<HeroLook>& look) {
  // The cast also gives null for a config without data, so that case ends in the same error and
  // null result.
  auto* social = dynamic_cast<const SocialPassengerConfigData*>(config.ConfigData.get());
  if (!social) {
    Log::Gameplay::Error("Passenger is not social");
    return nullptr;
  }
  SocialPassengerCard& card = SocialPassengerCard::Add(parent);
  card.dmgText->SetText(_damageDisplayService->GetDamageString(config));
  card.lookView->Show(config, look);
  card.nicknameText->SetText(social->nickName);
  return &card;
}

PassengerAbilityCardView& PassengerCardUIFactory::GetAbilityCard(SceneObject& parent,
                                                                 const PassengerAbilityConfig& config) {
  PassengerAbilityCardView& card = PassengerAbilityCardView::Add(parent);
  card.descText->SetText(config.GetDescription());
  card.nameText->SetText(_localizationService->Localize(ToLocalizationKey(config.AbilityType)));
  card.preview->Show(_iconService->GetPassengerAbilityIcon(config.PassengerType));
  return card;
}

std::string PassengerCardUIFactory::GetWeaponPreview(const PassengerConfig& config) const {
  auto* shooter = dynamic_cast<const ShooterPassengerConfigData*>(config.ConfigData.get());
  // The cast fails for whoever isn't a shooter, and the empty string then stands for no picture.
  return shooter ? _iconService->GetPlayerWeaponIcon(shooter->PlayerWeaponType) : "";
}

}  // namespace Game::inline Passengers
