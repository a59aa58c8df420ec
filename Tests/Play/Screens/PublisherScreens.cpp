/*
 * Looks at what the publisher's layer shows over the game: offers, notices, the consent question,
 * the account and the debug menu. Most of them are reached by changing the remote document or the
 * local backend's settings and then triggering the window, so each setting must come before its
 * call.
 */
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "MirvexExtensions/Overlay/MirvexUI.hpp"
#include "MirvexExtensions/Rii/RiiPopups.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Tests/Online/Published.hpp"
#include "Tests/Play/Screens/Visit.hpp"

namespace Game {

void VisitPublisher(Visit& visit) {
  visit.WaitForLobby();
  auto& backend = visit.Get<LocalBackend>();
  auto& assets = visit.Get<MirvexAssets>();
  // A reference to the services' own document, so the edits here and further down act on it in
  // place.
  RemoteConfig& document = DocumentOf(visit.player.Services());
  document.runtime.inplay_type = 1;
  document.ads_settings.inplay_id = "poster";
  InGame<IGameUIHolder>()->PreLevelPanel->Show();

  backend.ShowRewardInsteadInterstitial("any", 0, false);
  visit.LookAt("publisher offer", 3);
  MirvexRiiPopup::GetInstance(assets).Hide();

  // The same call as above now takes the other path, in which the offer begins as an icon.
  backend.Config().OfferBeginsAsIcon = true;
  backend.ShowRewardInsteadInterstitial("any", 0, false);
  MirvexRiiNotification::GetInstance(assets).Show(backend.Config().OfferReward, {});
  MirvexInterstitialCirclePopup::GetInstance(assets).ShowPopup("any", {}, 3);
  visit.LookAt("publisher notices");
  // Lets the notices above run out, so that the next look shows the skip notification without
  // them.
  visit.player.Wait(8);
  visit.Get<Mirvex>().Ads().ShowRiiSkipNotification();
  visit.LookAt("publisher skip");

  backend.Config().AsksForConsent = true;
  backend.RevokeGdprConsent();
  visit.LookAt("publisher consent", 2);
  visit.Tap(Localization::Common::OK);

  document.runtime.mirv_auth = 1;
  // Gives the changed document a moment to be noticed before the profile button is used.
  visit.player.Wait(1);
  InGame<IGameUIHolder>()->PreLevelPanel->ProfileButton->Click();
  visit.LookAt("publisher log in");
  visit.Tap(Localization::Publisher::LOG_IN);
  visit.Tap(Localization::Publisher::ACCOUNT);
  visit.LookAt("publisher account");
  visit.Tap(Localization::Publisher::LOG_OUT);

  visit.player.Wait(0.5f);
  visit.player.Press(Key::Back);
  visit.Get<MirvexUI>().ShowDebugMenu();
  visit.LookAt("publisher menu");
}

}  // namespace Game
