/*
 * Builds a row of three buttons inside a window and decides at each opening which of them are of
 * use. Add is the way in: it creates the component on a new row, builds the buttons and ties
 * Refresh to the window's OnShowing.
 */
#include "Scripts/Features/Panels/Settings/PublisherLinks.hpp"

#include "Engine/Net/Browser.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"

namespace Game::inline Panels {

PublisherLinks& PublisherLinks::Add(BaseWindow& window, UIParent panel) {
  auto& links = AddRow(panel, {.spacing = 20}).FillX().Object().Add<PublisherLinks>();
  links.Build();
  // The handler keeps a reference to the component, so the row must live as long as the window can
  // open.
  window.OnShowing.Always([&links] { links.Refresh(); });
  return links;
}

void PublisherLinks::Build() {
  auto add = [this](std::string_view key, std::function<void()> action) {
    auto& button =
        AddButton(*this, ButtonKind::Neutral, _localizationService->Localize(key), 36).FillX().Height(124);
    button.OnClicked.Always(std::move(action));
    return Ref(button);
  };
  SupportButton = add(Localization::Common::SUPPORT, [this] { OpenPageOrMail(_mirvex->GetSupportPage()); });
  PrivacyPolicyButton =
      add(Localization::Common::PRIVACY_POLICY, [this] { OpenPageOrMail(_mirvex->GetPrivacyPolicyLink()); });
  GdprButton = add(Localization::Common::GDPR, [this] { _mirvex->revokeGdprConsent(); });
}

void PublisherLinks::Refresh() {
  const bool hasSupport = !_mirvex->GetSupportPage().empty(),
             hasPolicy = !_mirvex->GetPrivacyPolicyLink().empty();
  const bool hasConsent = _mirvex->isGdprApplicable();
  SupportButton->Object().SetActive(hasSupport);
  PrivacyPolicyButton->Object().SetActive(hasPolicy);
  GdprButton->Object().SetActive(hasConsent);
  // Without a single button the row goes too. Refresh hangs on the window and not on the row, so a
  // hidden row can come back at the next opening.
  Object().SetActive(hasSupport || hasPolicy || hasConsent);
}

}  // namespace Game::inline Panels
