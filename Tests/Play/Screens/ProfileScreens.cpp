/*
 * Looks at the profile, at its window for a name in the free and the paid-by-ad form, and at the
 * rating window. The first name is confirmed, since only then does the same button lead to the
 * second form.
 */
#include "Scripts/Features/Panels/RateUs/RateUsPopUp.hpp"
#include "Scripts/Features/Profile/PlayerProfileController.hpp"
#include "Tests/Play/Screens/Visit.hpp"

namespace Game {

void VisitProfile(Visit& visit) {
  visit.WaitForLobby();
  visit.Get<IPlayerProfileProvider>().Show();
  visit.LookAt("profile");
  auto& profile = *visit.Get<IViewService>().GetView<PlayerProfilePopUp>(ViewName::PlayerProfilePopUp);
  profile.NameAreaButton->Click();
  visit.LookAt("free name");
  visit.player.Type("Mara");
  visit.Tap(Localization::Common::CONFIRM);
  visit.player.Wait(0.3f);
  profile.NameAreaButton->Click();
  visit.player.Wait(0.4f);
  visit.player.Type("M!");
  visit.LookAt("name for an ad", 0.5f);
  profile.HideImmediately();

  auto& rating = *visit.Get<IViewService>().GetView<RateUsPopUp>(ViewName::RateUsPopUp);
  Task<> flow = rating.ShowFlow();
  // Index 3 is the fourth star; the flow is held so that it lives through the look.
  rating.starsButtons[3]->OnClick();
  visit.LookAt("rating", 2.5f);
}

}  // namespace Game
