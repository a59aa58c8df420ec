/*
 * Answers the shop's windows and the Store page with one tap a call, and keeps a list of what was
 * bought and claimed. The taps come from a table that pairs a window with the buttons to look for,
 * in order of preference, among those now in view. The notes don't depend on the taps: Follow
 * compares saved progress with that of the look before and listens to the services' events. Both
 * ways end in Note, and AddTo copies the two lists into the report.
 */
#include "Tests/Pilot/Customer.hpp"

#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/Shop/IShopService.hpp"
#include "Features/Shop/ShopConfig.hpp"
#include "Scripts/Features/CoinsForAds/ICoinsForAdsService.hpp"
#include "Scripts/Features/DailyPack/IDailyPackService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/Progress/ShopModel.hpp"

namespace Game {
namespace {

// Buttons go by a part of their path.
struct WindowHabit {
  std::string_view window;
  // An empty part finds no button, so a row leaves a choice out by "".
  std::string_view always, spender;  // what he presses if it is there
  std::string_view otherwise = "/close";
};
constexpr WindowHabit WindowHabits[] = {
    {"/TestStoreSheet/", "", "button-confirm", "button-neutral"},
    {"/ShopRewardPanel/", "", "", "/tap"},
    {"/ShopOfferPopUp/", "", "StarterPack/spot/buy"},
    {"/ShopEnergyKitPopUp/", "", "/watch"},
    {"/ShopTicketsKitPopUp/", "", ""},
    {"/ConversionPopUp/", "", ""},
    {"/MoreCoinsPopup/", "", ""},
    {"/DailyRewardsPanel/", "button-primary", ""},
};

const Tappable* ButtonWith(const std::vector<Tappable>& buttons, std::string_view part) {
  auto found = std::ranges::find_if(
      buttons, [&](auto& button) { return button.path.find(part) != std::string::npos; });
  // The search alone would find an empty part in the path of the first button, so the part is
  // checked as well.
  return !part.empty() && found != buttons.end() ? &*found : nullptr;
}

}  // namespace

// The first row whose window is in view decides. In "/TestStoreSheet/" a spender presses
// "button-confirm" and anybody else "button-neutral". If none of a row's buttons is there, nothing
// is tapped but the answer is still true, since the window is in front.
bool Customer::ActInWindow(const std::vector<Tappable>& buttons) {
  for (const WindowHabit& habit : WindowHabits) {
    if (!ButtonWith(buttons, habit.window)) continue;
    const Tappable* button = ButtonWith(buttons, habit.always);
    if (!button && _isSpender) button = ButtonWith(buttons, habit.spender);
    if (!button) button = ButtonWith(buttons, habit.otherwise);
    if (button) _game.TapAt(button->place);
    return true;
  }
  return false;
}

bool Customer::ActInLobby(const std::vector<Tappable>& buttons) {
  KestrowPreLevelPanel& lobby = *InGame<IGameUIHolder>()->PreLevelPanel;
  if (lobby.CurrentPageId() != PageId::Store) return false;
  const Tappable* wanted = ButtonWith(buttons, "daily pack/action/free");
  if (!wanted && _isSpender) wanted = ButtonWith(buttons, "action/watch");
  // With nothing to take, the tap goes to the middle of the Battle tab and so leaves the page.
  _game.TapAt(wanted ? wanted->place
                     : lobby.toolbarGroup->GetButtonTransform(PageId::Battle)->AreaInWindow().Center());
  return true;
}

void Customer::Follow() {
  if (!Container::Game()) return;
  Container& services = _game.Services();
  int64_t lastClaim = services.Get<ICommonProgress>().Model().DailyRewardsData.lastClaimUtcDayTicks;
  int energyAds = services.Get<IShopProgress>().Model().energyAdWatchesUsed;
  // The exchange stands first so that the value is stored even before he listens. The first look
  // then sets the starting point, and a claim from an earlier save isn't noted.
  if (std::exchange(_lastDailyClaim, lastClaim) != lastClaim && _isListening) Note(_claims, "daily reward");
  // A rise counts and a fall doesn't: from 0 to 1 is noted, from 2 back to 0 is not.
  if (std::exchange(_energyAds, energyAds) < energyAds && _isListening) Note(_claims, "energy for an ad");
  // Gives the old value, so the first look goes on to connect and later ones leave here.
  // Connecting again would note each purchase twice.
  if (std::exchange(_isListening, true)) return;

  _connections += services.Get<IShopService>().OnPurchased.Connect(
      [this](const ShopProductConfig& product) { Note(_purchases, product.InternalId); });
  _connections +=
      services.Get<IDailyPackService>().OnChanged.Connect([this] { Note(_claims, "daily pack"); });
  _connections +=
      services.Get<ICoinsForAdsService>().OnChanged.Connect([this] { Note(_claims, "coins for an ad"); });
}

void Customer::Note(std::vector<std::string>& list, const std::string& what) {
  list.push_back(
      FillText("level {0}: {1}", _game.Services().Get<IGeneralProgressService>().LevelShowNumber(), what));
}

void Customer::AddTo(PilotReport& report) const {
  report.purchases = _purchases;
  report.claims = _claims;
}

}  // namespace Game
