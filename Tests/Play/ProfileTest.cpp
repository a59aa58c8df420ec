/*
 * Tests two pop-ups of the lobby: the profile, where the player's name is changed, and the request
 * for a rating, which comes before a newly won tab. The profile tests start in the lobby with the
 * pop-up open, type a name and then confirm or leave. The rating tests start as a newcomer whose
 * progress is set to the second level by a bound service. Restarts and power cuts in between show
 * what has been saved.
 */
#include "Engine/Input/Clipboard.hpp"
#include "Features/DailyRewards/DailyRewardsConfig.hpp"
#include "Scripts/Features/Panels/RateUs/RateUsPopUp.hpp"
#include "Scripts/Features/Profile/PlayerProfileController.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Tests/Play/LobbySteps.hpp"

namespace Game {
namespace {

struct ProfileTest : InLobbyTest {
  ProfileTest() {
    player.Wait(0.3f);
    Tap(*Lobby().ProfileButton);
  }

  // Looked up at each call, so no reference to a view of the former game is kept over a restart.
  PlayerProfilePopUp& Profile() {
    return *Get<IViewService>().GetView<PlayerProfilePopUp>(ViewName::PlayerProfilePopUp);
  }
  ProfileChangeNamePanel& Dialog() { return *Profile().ProfileChangeNamePanel; }
  std::string Name() { return Get<IPlayerService>().DisplayName(); }
  // Opens the dialog and types, but leaves it open: the test itself confirms with Enter or the
  // button, or escapes.
  void Rename(const std::string& typed) {
    Tap(*Profile().NameAreaButton, 0.4f);
    player.Type(typed);
    player.Wait(0.4f);
  }
};

TEST_F(ProfileTest, TheFirstNewNameIsFreeAndABadOneChangesNothing) {
  const std::string first = Name();
  // The given name ends in a number from 1000 to 9999.
  EXPECT_THAT(first, testing::MatchesRegex("Player[1-9][0-9]{3}"));
  Tap(*Profile().CopyIdButton);
  EXPECT_EQ(Clipboard::Text(), Get<IDeviceIdService>().GetId());

  // The Enter key and the button must refuse a short name alike.
  for (bool isEntered : {true, false}) {
    Rename("Ma");
    isEntered ? player.Press(Key::Enter) : Tap(*Dialog().ConfirmButtonFree);
    player.Wait(0.3f);
    EXPECT_TRUE(Dialog().IsShown() && player.Sees(Localization::Settings::MIN_SYMBOLS_WARNING));
    Tap(*Dialog().ConfirmButtonFree);  // now the former name is meant
    EXPECT_FALSE(Dialog().IsShown());
  }
  Rename("Nobody");
  // Escape closes the dialog alone; the profile below stays, and the typed name is dropped.
  Escape();
  EXPECT_TRUE(Profile().IsShown() && !Dialog().IsShown());
  EXPECT_EQ(Name(), first);

  Rename("Captain Mara von Übersee");
  EXPECT_TRUE(player.Sees(Localization::Settings::SYMBOL_NOT_SUPPORTED_WARNING));
  Tap(*Dialog().ConfirmButtonFree);
  // Both spaces and letters such as Ü are dropped, which leaves "CaptainMaravonbersee" with 20
  // characters, and the first 16 of them are the name.
  EXPECT_TRUE(player.Sees("CaptainMaravonbe"));
  Restart();
  EXPECT_EQ(Name(), "CaptainMaravonbe");
}

TEST_F(ProfileTest, ALaterNameCostsAnAdOrItsTicket) {
  // The spaces around it must not be kept. Otherwise "Zed42" below would be a new name and would
  // take the ticket.
  Get<IPlayerService>().SetDisplayName("  Zed42  ");
  BaseCurrencyService& tickets = Wallet(CurrencyType::Tickets);
  tickets.SetAmount(1);
  Rename("Zed42");
  Tap(*Dialog().ConfirmButtonReward);
  EXPECT_FALSE(Dialog().IsShown());
  EXPECT_EQ(tickets.Amount(), 1);
  // This name does differ, so the single ticket is spent and the count goes from 1 to 0.
  Rename("Ada");
  player.Press(Key::Enter);
  player.Wait(0.5f);
  EXPECT_EQ(Name(), "Ada");
  EXPECT_EQ(tickets.Amount(), 0);
}

// He has won the first level, and has seen nothing of the lobby yet.
struct AtSecondLevel final : IInitializable {
  // Runs at every start, also after a power cut. The table is edited each time, but progress that
  // already stands at level 2 is left alone, or the tab would be unlocked anew and the second test
  // would prove nothing.
  void Initialize() override {
    EditTable<DailyRewardsConfig>(services).UnlockLevel = 3;
    if (progress->LevelShowNumber() == 2) return;
    progress->SetLevelShowNumber(2);
    toolbar->Unlock({PageId::Inventory});
  }
  Inject<IGeneralProgressService> progress;
  Inject<IToolbarService> toolbar;
  Container& services = *Container::Current();
};

struct RatingTest : testing::Test {
  RatingTest() {
    player.WaitFor("the rating", [&] { return player.Sees(Localization::RateUs::TITLE); });
  }
  static KestrowPreLevelPanel& Lobby() { return *InGame<IGameUIHolder>()->PreLevelPanel; }

  Player player{[](Container& services) { services.Bind<AtSecondLevel, IInitializable>(); },
                500,
                {},
                Player::Kind::Newcomer};
};

TEST_F(RatingTest, ItComesBeforeTheNewTabAndStartWaitsForBoth) {
  player.Wait(0.5f);
  // Neither the back key nor the button without a chosen star closes the rating.
  player.Press(Key::Back);
  player.Tap(Localization::RateUs::RATE_US);
  auto& rating = *player.Services().Get<IViewService>().GetView<RateUsPopUp>(ViewName::RateUsPopUp);
  EXPECT_TRUE(rating.IsShown());
  // A start button without listeners does nothing when tapped. They are connected once the rating
  // is answered and the tab has appeared.
  EXPECT_FALSE(Lobby().StartButton->OnClicked.HasListeners());

  // The third star. With it chosen, the same button now closes the pop-up.
  player.TapAt(rating.starsButtons[2]->Object().Get<UIRect>().AreaInWindow().Center());
  player.Tap(Localization::RateUs::RATE_US);
  player.WaitFor("the hero's tab",
                 [&] { return Lobby().toolbarGroup->IsButtonAvailable(PageId::Inventory); });
  player.Wait(0.1f);
  EXPECT_TRUE(Lobby().StartButton->OnClicked.HasListeners());
  EXPECT_THAT(player.Errors(), testing::IsEmpty());

  EXPECT_EQ(StorePageConfig::Load().Link(), "");
  // The ampersand must be escaped as %26, or the id would end at "a.b" and the rest would be read
  // as another parameter.
  EXPECT_EQ((StorePageConfig{"store.example", "a.b&c"}.Link()),
            "https://store.example/store/apps/details?id=a.b%26c");
}

// The first cut comes while the rating is open, the second while the tab is marked as new. Having
// been shown is enough for each: the next start goes on with what follows.
TEST_F(RatingTest, NeitherItNorAnUnlockComesAgainAfterAPowerCut) {
  player.Wait(0.2f);
  player.Kill();
  player.WaitFor("the new tab", [&] { return player.Sees(Localization::Common::NEW_MARK); });
  player.Kill();
  WaitForLobby(player);
  player.Wait(0.6f);
  EXPECT_TRUE(Lobby().toolbarGroup->IsButtonAvailable(PageId::Inventory));
  EXPECT_TRUE(Lobby().StartButton->OnClicked.HasListeners());
}

}  // namespace
}  // namespace Game
