#pragma once
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"

namespace Game::inline Panels {

// A row of a window's panel: support, privacy policy, and taking back the consent. Each time the window
// opens, those that lead nowhere are hidden.
class PublisherLinks final : public Component {
 public:
  Ref<BaseButton> SupportButton, PrivacyPolicyButton, GdprButton;

  static PublisherLinks& Add(BaseWindow& window, UIParent panel);

 private:
  void Build();
  void Refresh();

  Inject<Mirvex> _mirvex;
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline Panels
