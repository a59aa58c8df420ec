#include <gmock/gmock.h>

#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/DailyRewards/DailyRewardsConfig.hpp"
#include "Features/DailyRewards/IDailyRewardsService.hpp"
#include "Features/Energy/EnergyConfig.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/Pages/Inventory/InventoryPanelController.hpp"
#include "Features/Passengers/Collection/PassengersPageController.hpp"
#include "Features/Reactor/ReactorPanelController.hpp"
#include "Features/Shop/ShopOffersService.hpp"
#include "Features/Shop/Views/ShopPageView.hpp"
#include "Scripts/Features/Conversion/ConversionPopUp.hpp"
#include "Scripts/Features/CurrencyRefill/ICurrencyRefillService.hpp"
#include "Scripts/Features/Shop/IShopTabBadgeService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Tutorial/TutorialPanel.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/DeveloperSteps.hpp"
#include "Tests/Play/Shop/ShopSteps.hpp"

namespace Game {
namespace {

using testing::IsEmpty;

// Changes the save at the first start, before the lobby looks at it.
struct Preparation final : IInitializable {
  void Initialize() override {
    if (auto prepare = std::exchange(Pending(), {})) prepare(services);
  }
  static std::function<void(Container&)>& Pending() {
    static std::function<void(Container&)> pending;
    return pending;
  }
  Container& services = *Container::Current();
};

struct FixedShop final : IInitializable {
  void Initialize() override {
    FixShop(EditShop(services));
    FixExchange(services);
    EditTable<EnergyConfig>(services).EnergyForStart = 5;
  }
  Container& services = *Container::Current();
};

// No purchase can be written to it.
struct DiskWithoutStore final : FileSteps {
  DiskWithoutStore() { FileSteps::Replace(this); }
  ~DiskWithoutStore() override { FileSteps::Replace(nullptr); }
  void Rename(const std::filesystem::path& from, const std::filesystem::path& to) override {
    if (to == TestStore::File()) throw std::runtime_error("the disk is full");
    FileSteps::Rename(from, to);
  }
};

struct ShopPlayTest : testing::Test {
  ~ShopPlayTest() override { EXPECT_THAT(player->Errors(), IsEmpty()); }

  void Begin(int level, Player::Kind kind, std::function<void(Container&)> prepare = {}) {
    Preparation::Pending() = [=](Container& services) {
      services.Get<IGeneralProgressService>().SetLevelShowNumber(level);
      services.Get<LocalBackend>().Config().RewardedAds = RewardedAds::instant;
      if (prepare) prepare(services);
    };
    player.emplace(
        [](Container& services) {
          services.Bind<FixedShop, IInitializable>();
          services.Bind<Preparation, IInitializable>();
        },
        500, "", kind);
    player->WaitFor("the game", [] { return Container::Game() && Service<IGameUIHolder>().PreLevelPanel; });
  }
  void BeginInLobby(int level, std::function<void(Container&)> prepare = {}) {
    Begin(level, Player::Kind::Returning, prepare);
    WaitForStart();
  }
  void BeginTicketsOffer(OfferCascadePhase phase, const std::string& node) {
    Saved().cascades.push_back({.offer = ShopOfferType::TicketsOffer,
                                .phase = phase,
                                .nodeId = node,
                                .phaseEndUtcTicks = ShopModel::ForEver});
  }
  void WaitForStart() {
    player->WaitFor("START", [] { return Lobby().StartButton->OnClicked.HasListeners(); });
  }
  void WaitToSee(std::string_view text) {
    player->WaitFor("'" + std::string(text) + "'", [&] { return player->Sees(text); });
    player->Wait(0.4f);
  }
  void Escape() {
    player->Wait(0.4f);
    player->Press(Key::Back);
    player->Wait(0.3f);
  }
  void Collect() {
    TapObject(*player, "/ShopRewardPanel/tap");
    player->Wait(0.2f);
  }
  void ExpectCountersToEqualTheWallet() {
    player->Wait(2);
    EXPECT_EQ(HiddenAmounts(), 0);
  }
  void TapFingertip() {
    auto& overlay = *Service<IViewService>().GetView<TutorialPanel>(ViewName::OverlayTutorialPanel);
    player->WaitFor("the hand", [&] { return overlay.Fingertip().has_value(); });
    player->Wait(0.4f);
    player->TapAt(overlay.Fingertip().value());
  }
  // Scrolls a card of the page into sight. Gives all that is written on it.
  std::string TapBuyOn(const std::string& card) {
    SceneObject* found = nullptr;
    for (UIRect* rect : Page().Object().FindAllBelow<UIRect>())
      if (rect->Object().Name == card) found = &rect->Object();
    Page().scroll->ScrollIntoSight(found->Get<UIRect>());
    std::string written = " ";
    for (UIText* text : found->FindAllBelow<UIText>()) written += text->Text() + " ";
    player->Wait(0.05f);
    player->TapAt(found->FindBelow<BaseButton>()->ButtonRect().AreaInWindow().Center());
    return written;
  }

  static KestrowPreLevelPanel& Lobby() { return *Service<IGameUIHolder>().PreLevelPanel; }
  static ShopPageView& Page() { return *Service<IViewService>().GetView<ShopPageView>(ViewName::ShopPage); }
  static ShopModel& Saved() { return Service<IShopProgress>().Model(); }
  static void Give(CurrencyType type, int amount) { Service<ICurrencyWallet>().TryGet(type)->Add(amount); }

  std::optional<Player> player;
};

TEST_F(ShopPlayTest, EveryProductGivesExactlyWhatItsCardShows) {
  BeginInLobby(7, [](Container& services) {
    int64_t now = services.Get<RichDateTime>().UtcNow(), later = now + MinutesToTicks(60);
    ShopModel& saved = services.Get<IShopProgress>().Model();
    saved.cascades = {{.offer = ShopOfferType::TicketsOffer,
                       .phase = OfferCascadePhase::Waiting,
                       .nodeId = "small",
                       .phaseStartUtcTicks = now,
                       .phaseEndUtcTicks = later}};
  });
  ShopConfig& table = EditShop(player->Services());
  std::ranges::find(table.Products, "gems_220", &ShopProductConfig::InternalId)->OldPrice = 7.99f;
  int64_t later = Service<RichDateTime>().UtcNow() + MinutesToTicks(60);
  Saved().starterPackPurchased = false;
  Saved().starterPackEndUtcTicks = Saved().gemOffer.activeUntilUtcTicks =
      Saved().energyOffer.activeUntilUtcTicks = later;
  Service<IShopService>().Open(ShopSection::Offers);
  player->Wait(2.2f);

  auto hasDot = [] { return Lobby().toolbarGroup->GetItem(PageId::Store)->HasNotification(); };
  Page().scroll->ScrollIntoSight(Page().dailyPack->Object().Get<UIRect>());
  EXPECT_TRUE(hasDot()) << "until the energy for an ad has been in sight too";

  for (const ShopProductConfig& product : table.Products) {
    SCOPED_TRACE(product.InternalId);
    std::optional<ShopOfferType> offer = table.TryGetOfferType(product);
    if (offer == ShopOfferType::TicketsOffer) Service<IOfferCascadeService>().ActivateNow(*offer);
    std::map<CurrencyType, int64_t> expected;
    for (auto type :
         {CurrencyType::Gem, CurrencyType::SoftCurrency, CurrencyType::Energy, CurrencyType::Tickets})
      expected[type] = Balance(type) + product.AmountOf(type);

    std::string card = TapBuyOn(offer ? EnumName(*offer) : product.InternalId);
    for (const ShopRewardEntry& goods : product.Rewards)
      EXPECT_THAT(card, testing::ContainsRegex(FillText("[ +]{0} ", goods.Amount)));
    for (auto [label, text] : {std::pair(ShopLabelType::MostPopular, Localization::Shop::MOST_POPULAR),
                               {ShopLabelType::BestDeal, Localization::Shop::BEST_DEAL}})
      EXPECT_EQ(card.find(player->Text(text)) != std::string::npos, product.Label == label) << card;
    if (product.PriceType == ShopPriceType::Money) {
      EXPECT_THAT(card, testing::HasSubstr(FillText("$ {0:0.00}", product.Price)));
      if (product.OldPrice > 0)
        EXPECT_THAT(card, testing::HasSubstr(FillText("$ {0:0.00}", product.OldPrice)));
      player->Tap(Localization::TestStore::BUY);
    } else {
      expected[CurrencyType::Gem] -= product.GemsPrice();
    }
    Collect();
    for (auto [type, amount] : expected) EXPECT_EQ(Balance(type), amount) << EnumName(type);
  }
  EXPECT_TRUE(Service<IHeroSkinService>().IsOwned("head_passenger_gorgon"));
  EXPECT_FALSE(hasDot());
  Page().scroll->ScrollTo(0);
  WaitToSee(Localization::Shop::OWNED);
  EXPECT_TRUE(player->Sees(Localization::Shop::SKIP_PACK));
  ExpectCountersToEqualTheWallet();
}

TEST_F(ShopPlayTest, CancelEscapeAndDoubleClicksCostNothingAndGiveNothingTwice) {
  BeginInLobby(4);
  Give(CurrencyType::Gem, 25);
  TapObject(*player, "counter Gem");
  player->Wait(0.5f);
  TapBuyOn("gems_40");
  player->Tap(Localization::Common::CANCEL);
  player->Wait(0.3f);
  TapBuyOn("gems_40");
  Escape();
  {
    DiskWithoutStore disk;
    TapBuyOn("gems_40");
    player->Tap(Localization::TestStore::BUY);
    WaitToSee(Localization::TestStore::CANT_WRITE);
    Escape();
  }
  Task<bool> restored = Service<IShopService>().RestorePurchases();
  player->Wait(0.5f);
  EXPECT_EQ(restored.Core()->value, false);
  TapBuyOn("energy_30");
  WaitToSee(Localization::Shop::INSUFFICIENT_GEMS);
  TapBuyOn("tickets_5");
  TapBuyOn("tickets_5");
  EXPECT_EQ(Balance(CurrencyType::Gem), 15);

  // Killed with the reward panel open.
  player->Kill();
  WaitForLobby(*player);
  EXPECT_EQ(Balance(CurrencyType::Gem), 15);
  EXPECT_EQ(Balance(CurrencyType::Tickets), 5);
  EXPECT_EQ(HiddenAmounts(), 0);
}

TEST_F(ShopPlayTest, ADoubleClickDoesntCloseTheRewardUnread) {
  BeginInLobby(4);
  Give(CurrencyType::Gem, 3);
  Service<ICurrencyRefillService>().TryRefillShortage(CurrencyType::Gears, 10);
  TapObject(*player, "/convert");
  for (int clicks = 0; clicks < 3; ++clicks) player->TapAt({135, 100});
  player->Wait(0.3f);
  EXPECT_TRUE(player->Sees(Localization::Common::TAP_TO_COLLECT));
  Collect();
  EXPECT_TRUE(player->NoLongerSees(Localization::Common::TAP_TO_COLLECT));
}

TEST_F(ShopPlayTest, APriceInGemsIsRedWhileTheyDontSuffice) {
  BeginInLobby(4);
  Engine::Run(Service<IShopService>().ShowTicketsKit(), "the kit");
  auto expectRed = [&](int gems, const std::vector<std::string>& red) {
    Service<ICurrencyWallet>().TryGet(CurrencyType::Gem)->SetAmount(gems);
    player->Wait(1.1f);
    std::vector<std::string> found;
    auto& kit = *Service<IViewService>().GetView<BaseWindow>(ViewName::ShopTicketsKitPopUp);
    for (UIText* text : kit.Object().FindAllBelow<UIText>())
      if (text->Tint != Paint::White) found.push_back(text->Text());
    EXPECT_EQ(found, red) << "with " << gems << " gems";
  };
  expectRed(20, {"36", "80"});
  expectRed(36, {"80"});
}

TEST_F(ShopPlayTest, TheSheetOutlastsTheTimeOutAndItsGoodsComeWithoutAPanel) {
  BeginInLobby(4);
  Service<IShopService>().Open(ShopSection::Gems);
  player->Wait(0.5f);
  TapBuyOn("gems_40");
  player->Wait(31);
  EXPECT_FALSE(Service<ShopRewardPresenter>().IsBusy());
  player->Tap(Localization::TestStore::BUY);
  player->Wait(0.5f);
  EXPECT_EQ(Balance(CurrencyType::Gem), 40);
  EXPECT_EQ(HiddenAmounts(), 0);
  EXPECT_TRUE(FindTappableNamed("gems_40"));
  EXPECT_EQ(player->World().Clock().TimeScale(), 1);
}

TEST_F(ShopPlayTest, ACustomerMeetsDailyRewardOfferAndLessonBeforeSTART) {
  Begin(6, Player::Kind::Customer, [](Container& services) {
    EditTable<DailyRewardsConfig>(services).Days.at(0) = {1, {{{"SoftCurrency", "300"}, {"Gem", "10"}}}};
  });
  auto hasDot = [] { return Lobby().Object().FindChild("battle page/daily rewards/dot")->IsActive(); };
  WaitToSee(Localization::Common::CLAIM);
  EXPECT_TRUE(hasDot());
  player->Tap(Localization::Common::CLAIM);
  EXPECT_FALSE(FindTappableNamed("counter "));
  player->Press(Key::Back);
  player->WaitFor("the reward", [] { return FindTappableNamed("GeneralRewardWindow/button").has_value(); });
  player->Tap(Localization::Common::CLAIM);
  EXPECT_EQ(Balance(CurrencyType::SoftCurrency), 300);
  EXPECT_FALSE(hasDot());
  const int64_t gems = Balance(CurrencyType::Gem);

  // Whoever taps on while the coins fly stays where the offer opens.
  player->Wait(0.6f);
  for (const SceneObject* button : {&Lobby().toolbarGroup->GetButton(PageId::TowerUpgrade)->Object(),
                                    Lobby().Object().FindChild("battle page/settings")}) {
    EXPECT_FALSE(Service<ICurrencyFlightService>().UntilAtRest().IsOver());
    player->TapAt(button->Get<UIRect>().AreaInWindow().Center());
    player->Wait(0.1f);
    EXPECT_FALSE(player->Sees(Localization::Settings::TITLE));
  }
  WaitToSee(Localization::Shop::STARTER_PACK);
  EXPECT_EQ(Lobby().CurrentPageId(), PageId::Battle);
  EXPECT_TRUE(Service<ICurrencyFlightService>().UntilAtRest().IsOver()) << "it came while coins flew";
  MoveClock(Day);
  player->WaitFor("the end of the offer", [&] { return !player->Sees(Localization::Shop::STARTER_PACK); });

  TapFingertip();
  TapFingertip();
  Collect();
  WaitForStart();
  EXPECT_EQ(Balance(CurrencyType::Gem), gems + 10);
  player->Tap("2/2");
  Collect();
  EXPECT_EQ(Balance(CurrencyType::Gem), gems + 20);
  ExpectCountersToEqualTheWallet();

  Page().scroll->ScrollIntoSight(Page().energyAdProduct->Object().Get<UIRect>());
  player->Tap("3/3");
  Collect();
  ExpectCountersToEqualTheWallet();
}

TEST_F(ShopPlayTest, ALessonDimsNoCoinsOfTheDailyReward) {
  Begin(4, Player::Kind::Customer,
        [](Container& services) { services.Get<IToolbarService>().UnlockSilently({PageId::Store}); });
  player->Tap(Localization::Common::CLAIM);
  player->WaitFor("the reward", [] { return FindTappableNamed("GeneralRewardWindow/button").has_value(); });
  player->Tap(Localization::Common::CLAIM);
  auto& overlay = *Service<IViewService>().GetView<TutorialPanel>(ViewName::OverlayTutorialPanel);
  player->WaitFor("the lesson", [&] { return overlay.IsShown(); });
  EXPECT_FALSE(Service<ICurrencyFlightService>().UntilAtRest().IsOver());
  auto& shade = overlay.Object().FindChild("shade")->Get<UIPicture>();
  while (!Service<ICurrencyFlightService>().UntilAtRest().IsOver()) {
    ASSERT_TRUE(overlay.IsShown() && shade.Tint.a == 0 && !overlay.Fingertip());
    player->Wait(0.02f);
  }
  TapFingertip();
  EXPECT_GT(shade.Tint.a, 0);
}

TEST_F(ShopPlayTest, ADailyRewardThatTheClockTakesBackIsOfferedNoLonger) {
  Begin(5, Player::Kind::Customer, [](Container& services) {
    services.Get<ICommonProgress>().Model().DailyRewardsData.lastClaimUtcDayTicks =
        services.Get<RichDateTime>().UtcToday() - Day * Clock::TicksPerSecond;
  });
  WaitToSee(Localization::Common::CLAIM);
  MoveClock(-Day);
  player->Tap(Localization::Common::CLAIM);
  player->Wait(0.3f);
  EXPECT_TRUE(player->NoLongerSees(Localization::Common::CLAIM));
  EXPECT_TRUE(player->Sees(Localization::DailyRewards::TITLE));
}

TEST_F(ShopPlayTest, WhoHasTodaysRewardIsToldToComeBackTomorrow) {
  BeginInLobby(4);
  player->Tap(Localization::DailyRewards::BUTTON);
  player->Wait(0.4f);
  TapObject(*player, "/day 3/");
  WaitToSee(Localization::DailyRewards::ALL_COLLECTED);
  EXPECT_EQ(Balance(CurrencyType::SoftCurrency), 0);
}

TEST_F(ShopPlayTest, AClosedLessonLeavesSTARTAlive) {
  Begin(4, Player::Kind::Customer);
  WaitToSee(Localization::DailyRewards::TITLE);
  Escape();
  player->Wait(4);
  TapObject(*player, "close lesson");
  player->Tap(Localization::MainUI::PLAY);
  player->WaitFor("the run", [] { return Service<IGameContextService>().IsInGameplay(); });
}

TEST_F(ShopPlayTest, EachCounterAndShortageLeadsToItsPlaceInFront) {
  BeginInLobby(4, [](Container& services) { services.Get<IShopProgress>().Model().gemOffer = {}; });
  auto& refill = Service<ICurrencyRefillService>();
  Give(CurrencyType::Gem, 3);
  ASSERT_TRUE(refill.TryRefillShortage(CurrencyType::Gears, 10));
  TapObject(*player, "/convert");
  Collect();
  EXPECT_EQ(Balance(CurrencyType::Gears), 12);

  // The exchange itself lacks gems: first the offer, then the page.
  for (const char* place : {"ShopOfferPopUp/content/offer/close", "daily pack"}) {
    refill.TryRefillShortage(CurrencyType::Oiler, 1);
    TapObject(*player, "/convert");
    player->WaitFor(place, [&] { return FindTappableNamed(place).has_value(); });
    Escape();
  }

  for (auto [counter, card] :
       {std::pair{"Tickets", "tickets_5"}, {"Energy", "energy_10"}, {"Gem", "gems_40"}}) {
    Engine::Run(Service<IShopService>().ShowEnergyKit(), "the kit");
    TapObject(*player, std::string("counter ") + counter);
    player->Wait(0.4f);
    EXPECT_THAT(FindTappableNamed(card).value_or(Tappable{}).path, testing::HasSubstr("ShopPage")) << counter;
  }
  ExpectCountersToEqualTheWallet();
}

TEST_F(ShopPlayTest, TheExchangeCountsUpAndDownAndAsFarAsTheGemsReach) {
  BeginInLobby(4, [](Container& services) { services.Get<IShopProgress>().Model().gemOffer = {}; });
  Give(CurrencyType::Gem, 20);
  auto& window = *Service<IViewService>().GetView<ConversionPopUp>(ViewName::ConversionPopUp);
  using Buttons = std::vector<Ref<BaseButton> ConversionPopUp::*>;
  auto gearsAfter = [&](const Buttons& taps) {
    const int64_t before = Balance(CurrencyType::Gears);
    player->Wait(1);
    EXPECT_TRUE(Service<ICurrencyRefillService>().TryRefillShortage(CurrencyType::Gears, before + 1));
    player->Wait(1);
    for (auto button : taps) {
      player->TapAt((window.*button)->ButtonRect().AreaInWindow().Center());
      player->Wait(0.2f);
    }
    Collect();
    return Balance(CurrencyType::Gears) - before;
  };
  using Window = ConversionPopUp;
  EXPECT_EQ(gearsAfter({&Window::increaseButton, &Window::increaseButton, &Window::decreaseButton,
                        &Window::convertButton}),
            12);
  const int64_t gems = Balance(CurrencyType::Gem);
  EXPECT_EQ(gearsAfter({&Window::maxButton, &Window::convertButton}), 4 * gems);
  EXPECT_EQ(Balance(CurrencyType::Gem), 0);
}

TEST_F(ShopPlayTest, TheReactorAndItsCardMakeWayForTheShop) {
  BeginInLobby(4);
  auto& reactor = Service<ReactorPanelController>();
  reactor.Show();
  player->WaitFor("the reactor", [&] { return reactor.IsShown(); });
  Service<IViewService>().GetView<BaseWindow>(ViewName::ReactorAbilityCardPopup)->Show();
  TapObject(*player, "counter Gem");
  player->WaitFor("the gems", [] { return FindTappableNamed("gems_40").has_value(); });
  EXPECT_FALSE(reactor.IsShown());
}

TEST_F(ShopPlayTest, TheWindowsOfHeroAndPassengersMakeWayForTheShop) {
  BeginInLobby(4);
  Saved().gemOffer.cooldownUntilUtcTicks = ShopModel::ForEver;
  auto tap = [&](const Component& button) {
    player->Wait(0.4f);
    player->TapAt(button.Object().Get<UIRect>().AreaInWindow().Center());
  };
  auto expectTheShop = [&] {
    player->WaitFor("the gems", [] { return FindTappableNamed("gems_40").has_value(); });
    player->Wait(0.4f);
    EXPECT_TRUE(FindTappableNamed("counter Tickets"));
  };
  auto& hero = Service<InventoryPanelController>();
  auto openGun = [&] {
    Service<IToolbarService>().GoTo(PageId::Inventory);
    tap(*hero.View()->weaponItems[0]);
  };

  // A part lacks gears, and the exchange lacks gems.
  openGun();
  tap(*hero.GetWeaponPartSlot(PlayerWeaponPartType::Part1));
  tap(*hero.EnhanceButton());
  TapObject(*player, "/convert");
  expectTheShop();

  openGun();
  hero.ShowRecyclePopUp();
  TapObject(*player, "counter Oiler");
  TapObject(*player, "counter Gem");
  expectTheShop();

  auto& crew = Service<IPassengerCollectionService>();
  crew.Unlock(PassengerType::barman);
  crew.AddCards(PassengerType::barman, 10);
  Give(CurrencyType::SoftCurrency, 1000);
  Service<IToolbarService>().GoTo(PageId::Passengers);
  player->Wait(3);  // the tab's unlock
  tap(Service<PassengersPageController>().TryGetFirstUpgradeablePassenger().value().button);
  Service<ICurrencyWallet>().TryGet(CurrencyType::SoftCurrency)->Reset();
  tap(*Service<PassengersPageController>().UpgradeButton());
  WaitToSee(Localization::Shop::MORE_COINS);
  TapObject(*player, "counter Gem");
  EXPECT_FALSE(Service<PassengersPageController>().IsInfoPopUpShown());
  expectTheShop();
}

TEST_F(ShopPlayTest, AnOfferThatBeganYearsAheadLastsNoLongerForIt) {
  BeginInLobby(4);
  auto& offers = Service<IShopOffersService>();
  MoveClock(2000 * Day);
  Saved().gemOffer = {};
  offers.HandleGemsShortage();
  Escape();
  MoveClock(-2000 * Day);
  Engine::Run(offers.TryAutoShow(), "the offers");
  EXPECT_NEAR(double(offers.GetTimeLeft(ShopOfferType::GemOffer)), 90 * Minute, 2);
}

TEST_F(ShopPlayTest, TheSandboxEndsWhatTheShopHasOpenWithItsPause) {
  Begin(4, Player::Kind::Developer);
  auto buyGems = [&] {
    Service<IShopService>().Open(ShopSection::Gems);
    player->Wait(0.5f);
    TapBuyOn("gems_40");
  };
  Task<bool> ad;
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"an ad",
       [&] {
         Service<LocalBackend>().Config().RewardedAds = RewardedAds::screen;
         ad = Service<IAdsService>().TryShowReward("test");
         WaitToSee(Localization::Common::REWARD);
       }},
      {"the store's sheet", buyGems},
      {"the reward panel", [&] { buyGems(), player->Tap(Localization::TestStore::BUY); }},
      {"the tickets kit", [] { Engine::Run(Service<IShopService>().ShowTicketsKit(), "the kit"); }},
      {"a daily claim",
       [&] {
         Service<ICommonProgress>().Model().DailyRewardsData = {};
         Engine::Run(Service<IDailyRewardsService>().ShowPanel(), "the panel");
         player->Tap(Localization::Common::CLAIM);
       }},
  };
  for (auto& [what, open] : cases) {
    SCOPED_TRACE(what);
    WaitForStart();
    open();
    EnterSandbox(*player);
    player->Wait(0.5f);
    ASSERT_EQ(player->World().Clock().TimeScale(), 1);
    player->Tap("Exit");
    player->Tap("Sure?");
    player->WaitFor("the lobby", [&] {
      return player->Sees(Localization::MainUI::PLAY) || player->Sees(Localization::Common::CLAIM);
    });
    EXPECT_FALSE(Service<ShopRewardPresenter>().IsBusy());
    EXPECT_EQ(HiddenAmounts(), 0);
  }
  EXPECT_EQ(Balance(CurrencyType::Gem), 40);
}

TEST_F(ShopPlayTest, APurchaseMayComeThroughOnTheWayToTheSandbox) {
  Begin(4, Player::Kind::Developer);
  WaitForStart();
  auto& presenter = player->Services().Get<ShopRewardPresenter>();
  auto buy = [&]() -> Task<> {
    while (Container::Game()) co_await NextFrame();
    co_await presenter.ShowCurrencyRewards({{CurrencyType::Gem, 40}});
  };
  const Task<> purchase = buy();
  EnterSandbox(*player);
  EXPECT_TRUE(purchase.IsOver());
}

TEST_F(ShopPlayTest, TheSandboxEndsTheLessonWithItsDim) {
  Begin(4, Player::Kind::Customer);
  player->RestartAsDeveloper();
  WaitToSee(Localization::DailyRewards::TITLE);
  Escape();
  TapFingertip();
  player->Wait(1);
  EnterSandbox(*player);
  player->Tap("Exit");
  player->Tap("Sure?");
  player->WaitFor("the gem offer", [] { return FindTappableNamed("offer/close").has_value(); });
  Escape();
  TapFingertip();
  TapFingertip();
  Collect();
}

TEST_F(ShopPlayTest, OffersThatAreStillDueDontFollowIntoTheSandbox) {
  Begin(7, Player::Kind::Developer);
  WaitForStart();
  Saved().starterPackPurchased = false;
  Saved().gemOffer.activeUntilUtcTicks = ShopModel::ForEver;
  Engine::Run(Service<IShopOffersService>().TryAutoShow(), "the offers");
  WaitToSee(Localization::Shop::STARTER_PACK);
  EnterSandbox(*player);
  player->Wait(0.5f);
}

TEST_F(ShopPlayTest, WhoLacksEnergyGetsTheKitAndAfterARunTheOffer) {
  BeginInLobby(4, [](Container& services) {
    ShopModel& saved = services.Get<IShopProgress>().Model();
    saved.energyOffer = saved.gemOffer = {};
  });
  Service<IEnergyService>().TrySpend(int(Balance(CurrencyType::Energy)));
  player->Tap(Localization::MainUI::PLAY);
  TapObject(*player, "energy_10");  // without gems
  TapObject(*player, "ShopOfferPopUp/content/offer/close");
  player->Tap(Localization::MainUI::PLAY);
  player->Tap("3/3");
  Collect();
  player->Tap(Localization::MainUI::PLAY);
  player->WaitFor("the run", [] { return Service<IGameContextService>().IsInGameplay(); });
  Saved().energyOffer = {};
  player->Wait(0.5f);
  GiveUp(*player);
  WaitToSee(Localization::Shop::ENERGY_PACK);
  Escape();
  WaitToSee(Localization::Shop::GEMS_PACK);  // which the shortage began
  Escape();
  WaitForStart();
  TapObject(*player, "hub EnergyOffer");
  WaitToSee(Localization::Shop::ENERGY_PACK);
}

TEST_F(ShopPlayTest, GoodsLieOnGreyGroundOnlyInARun) {
  BeginInLobby(4);
  BeginTicketsOffer(OfferCascadePhase::Active, "large");
  auto show = [] {
    Engine::Run(Service<IShopOffersService>().ShowOffer(ShopOfferType::TicketsOffer), "the offer");
  };
  auto picturesOfOffer = [&] {
    WaitToSee(Localization::Shop::TICKETS_PACK);
    std::vector<std::string> names;
    auto& popUp = *Service<IViewService>().GetView<BaseWindow>(ViewName::ShopOfferPopUp);
    for (UIPicture* picture : popUp.Object().FindAllBelow<UIPicture>())
      names.push_back(picture->Shown() ? picture->Shown()->name : "");
    Escape();
    return names;
  };
  show();
  const std::vector<std::string> inLobby = picturesOfOffer();
  player->Tap(Localization::MainUI::PLAY);
  player->Wait(2);
  show();
  EXPECT_NE(picturesOfOffer(), inLobby);
  GiveUp(*player);
  EXPECT_EQ(picturesOfOffer(), inLobby);  // it comes by itself
}

TEST_F(ShopPlayTest, CountersThatComeForAFlightCoverNoButton) {
  BeginInLobby(4);
  BeginTicketsOffer(OfferCascadePhase::Active, "large");
  player->WaitFor("an offer's button", [] { return FindTappableNamed("hub TicketsOffer").has_value(); });
  const std::vector<Tappable> buttons = FindTappable();
  for (CurrencyType type : {CurrencyType::Gears, CurrencyType::PassengerTokens, CurrencyType::ReactorTokens})
    Service<ICurrencyFlightService>().PlayFromUi(type, Lobby().StartButton->ButtonRect());
  player->Wait(0.5f);
  int seen = 0;
  for (CounterUI* counter : Service<IUIFactory>().UIOverlayRoot().FindAllBelow<CounterUI>()) {
    ++seen;
    const Bounds area = counter->Object().Get<UIRect>().AreaInWindow();
    for (const Tappable& button : buttons)
      if (button.path.find("counter") == std::string::npos)
        EXPECT_FALSE(area.Touches(button.area)) << counter->Object().Name << " lies on " << button.path;
  }
  EXPECT_EQ(seen, 6);
}

TEST_F(ShopPlayTest, CountersThatComeForAFlightCoverNoTitle) {
  BeginInLobby(4);
  for (PageId page : {PageId::TowerUpgrade, PageId::Passengers, PageId::Store, PageId::Inventory}) {
    Service<IToolbarService>().UnlockSilently({page});
    Service<IToolbarService>().GoTo(page);
    player->Wait(0.5f);
    if (page == PageId::Inventory)
      player->TapAt(
          Service<InventoryPanelController>().View()->weaponItems[0]->ButtonRect().AreaInWindow().Center());
    Service<ICurrencyFlightService>().PlayFromUi(CurrencyType::ReactorTokens,
                                                 Lobby().StartButton->ButtonRect());
    player->Wait(0.5f);
    const SceneObject* counter = nullptr;
    for (CounterUI* shown : Service<IUIFactory>().UIOverlayRoot().FindAllBelow<CounterUI>())
      if (shown->Object().Name == "counter ReactorTokens") counter = &shown->Object();
    ASSERT_TRUE(counter);
    for (const VisibleText& text : FindVisibleTexts())
      if (text.path.find("/counter ") == std::string::npos)
        EXPECT_FALSE(counter->Get<UIRect>().AreaInWindow().Touches(text.written))
            << "it lies on " << text.text;
  }
}

TEST_F(ShopPlayTest, TheTicketsOfferInARunPausesAndLeavesTheSpeedAsItWas) {
  BeginInLobby(4);
  player->Tap(Localization::MainUI::PLAY);
  player->Wait(2);
  BeginTicketsOffer(OfferCascadePhase::Waiting, "small");
  Service<TimeScaleService>().ChangeGameSpeed(0.5f);
  Task<bool> reward = Service<IAdsService>().TryShowReward("test");
  WaitToSee(Localization::Shop::TICKETS_PACK);
  Service<IAdsService>().StopRewardLoading();
  TapObject(*player, "TicketsOffer/spot/buy");
  player->Tap(Localization::TestStore::BUY);
  WaitToSee(Localization::Common::TAP_TO_COLLECT);
  EXPECT_EQ(player->World().Clock().TimeScale(), 0);
  Escape();
  EXPECT_EQ(player->World().Clock().TimeScale(), 0.5f);
  EXPECT_EQ(Balance(CurrencyType::Tickets), 50);
  EXPECT_EQ(Purse(CurrencyType::Tickets).PendingVisualAmount(), 0);

  // The counter above the cards is the way to the kit.
  player->TakesCards = false;
  Service<ICardsRuntimeShowFlow>().Show(CardChoicePoint::expLevelUp);
  TapObject(*player, "counter Tickets");
  WaitToSee(Localization::Shop::MORE_TICKETS);
  player->Wait(0.5f);
  EXPECT_FALSE(FindTappableNamed("counter "));  // it leads here
  EXPECT_EQ(
      std::ranges::count_if(FindVisibleTexts(),
                            [](auto& text) { return text.path.find("/counter ") != std::string::npos; }),
      1);

  // Time stands still, but not what the counter shows.
  Give(CurrencyType::Gem, 10);
  TapObject(*player, "tickets_5");
  Collect();
  player->Wait(1);
  EXPECT_EQ(player->World().Clock().TimeScale(), 0);
  EXPECT_TRUE(player->Sees("55"));
}

TEST_F(ShopPlayTest, InterstitialsPushTheOfferWhosePurchaseEndsThem) {
  BeginInLobby(4);
  auto& ads = Service<IAdsService>();
  EXPECT_FALSE(ads.TryShowInterstitial("test"));
  Service<LocalBackend>().Config().Interstitials = true;
  for (int shown = 0; shown < 4; ++shown) {
    player->Wait(0.6f);
    bool isClosed = false;
    ASSERT_TRUE(ads.TryShowInterstitial("test", [&] { isClosed = true; }));
    if (shown > 0) Escape();
    player->WaitFor("the end of the ad", [&] { return isClosed; });
  }
  Engine::Run(Service<IShopOffersService>().TryAutoShow(), "the offers");
  WaitToSee(Localization::Shop::NO_ADS_BUNDLE);
  TapObject(*player, "NoAds/spot/buy");
  player->Tap(Localization::TestStore::BUY);
  Collect();
  MoveClock(1000 * Day);
  EXPECT_FALSE(ads.TryShowInterstitial("test"));
}

// Replaces the four tables before they are read.
struct SpoiledShopTables {
  static inline std::string text;
  SpoiledShopTables() {
    auto& tables = const_cast<MirvexGameConfig&>(mirvex->gameConfig());
    tables.shop_config = tables.daily_rewards_config = text;
    tables.conversion_config = tables.coins_for_ads_config = text;
  }
  Inject<Mirvex> mirvex;
};

TEST(ShopTablesTest, WithoutThemTheFeaturesStayClosedAndSTARTWorks) {
  for (auto [text, lines] : {std::pair<const char*, size_t>{"", 4}, {"{}", 0}, {R"({"Products": [{)", 4}}) {
    SCOPED_TRACE(text);
    SpoiledShopTables::text = text;
    Preparation::Pending() = [](Container& services) {
      services.Get<IGeneralProgressService>().SetLevelShowNumber(9);
    };
    Player player(
        [](Container& services) {
          services.BindEager<SpoiledShopTables>();
          services.Bind<Preparation, IInitializable>();
        },
        500, "", Player::Kind::Customer);
    WaitForLobby(player);
    for (auto type : {CurrencyType::Gem, CurrencyType::SoftCurrency, CurrencyType::Gears})
      EXPECT_FALSE(Service<ICurrencyRefillService>().CanRefill(CurrencyRefillRequest::FromCounter(type)));
    EXPECT_FALSE(FindTappableNamed("daily rewards"));
    player.Tap(Localization::MainUI::PLAY);
    player.WaitFor("the run", [] { return Service<IGameContextService>().IsInGameplay(); });
    EXPECT_THAT(player.Errors(), testing::SizeIs(lines));
  }
}

}  // namespace

}  // namespace Game
