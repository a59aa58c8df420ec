/*
 * Builds the name and the description of a booster for display. The texts come from the
 * localization keys in the booster's view, and the number from the balance config. A type without
 * a view still gets something readable, so callers needn't check for one first.
 */
#pragma once

#include "Engine/Data/Enum.hpp"
#include "Engine/Data/TextFormat.hpp"
#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/BoosterButton/IBoosterDescriptionService.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline BoosterButton {

class BoosterDescriptionService final : public IBoosterDescriptionService {
 public:
  std::string GetName(BoosterType type) const override {
    const BoosterViewData* view = _iconService->GetBoosterView(type);
    return view ? _localizationService->Localize(view->nameLocalizationKey) : EnumName(type);
  }

  // The cooldown is the one in the config, without the reduction that the panel takes off in
  // battle. When there is no text to put before it, it stands alone, without a leading blank.
  std::string GetDescription(BoosterType type) const override {
    const BoosterViewData* view = _iconService->GetBoosterView(type);
    std::string description = view ? _localizationService->Localize(view->descriptionLocalizationKey) : "";
    std::string cooldown = FillText(
        _localizationService->Localize(Localization::Boosters::COOLDOWN_FORMAT),
        _localizationService->Number(_configs->Get<BoosterBalanceConfig>().GetCooldown(type), "0.#"));
    return description.empty() ? cooldown : description + " " + cooldown;
  }

 private:
  Inject<IIconService> _iconService;
  Inject<ILocalizationService> _localizationService;
  Inject<IConfigService> _configs;
};

}  // namespace Game::inline BoosterButton
