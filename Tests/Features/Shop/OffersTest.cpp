/*
 * Follows the timed offers of the shop through their lives: when they start, how long they stay,
 * how they take turns and what a purchase ends. Pass moves the clock and lets the world run,
 * OnOffer tells which product is offered now, and Buy carries a purchase through to its end.
 * Restarts in between show that the state comes from the save and not from memory.
 */
#include <set>

#include "Features/Shop/IShopOffersService.hpp"
#include "Features/Shop/ShopBillingService.hpp"
#include "Scripts/Features/Shop/IOfferCascadeService.hpp"
#include "Tests/Features/Shop/ShopTest.hpp"

namespace Game {
namespace {

struct OffersTest : ShopTest {
  OffersTest() {
    editTables = [this] { FixShop(Table<ShopConfig>()); };
    StartAnew();
  }

  IShopOffersService& Offers() { return Get<IShopOffersService>(); }
  // The calendar alone changes no offer; the run after it gives the services time to notice.
  // Pass(0) is therefore not empty: it lets them react to a new level or purchase. The tolerance
  // of 3 seconds in the tests covers this run.
  void Pass(int64_t minutes) {
    MoveClock(minutes * Minute);
    world.Run(2.1f);
  }
  std::string OnOffer(ShopOfferType type) {
    return Offers().IsActive(type) ? Offers().GetProduct(type)->InternalId : "";
  }
  void Buy(std::string_view id) {
    Engine::Run(Get<IShopBillingService>().Purchase(Product(id), {}), "a purchase");
  }
};

TEST_F(OffersTest, TheSkinIsOnOfferForADayAndComesBackUntilItIsBought) {
  constexpr auto Skin = ShopOfferType::SkinOffer;
  auto isUnavailable = [&] { return Offers().IsOfferSkinUnavailable("head_passenger_gorgon"); };
  // The fixture leaves level 10, and the world hasn't run since that was set. The level is lowered
  // before the first tick can see it.
  Get<IGeneralProgressService>().SetLevelShowNumber(6);
  Pass(0);
  EXPECT_TRUE(isUnavailable());
  EXPECT_FALSE(Offers().IsOfferSkinUnavailable("full_rank_5"));
  for (int i = 0; i < 100; ++i)
    EXPECT_NE(Get<IHeroSkinService>().RollRandomNpcLook().HeadId, "head_passenger_gorgon");
  Get<IGeneralProgressService>().SetLevelShowNumber(7);
  Pass(0);
  Restart();
  EXPECT_FALSE(isUnavailable());

  Pass(-5000);
  EXPECT_NEAR(double(Offers().GetTimeLeft(Skin)), Day, 3) << "never longer than its own length";
  // The jump back left a full day of 1440 minutes, so this lands 4000 minutes into the wait. The
  // 320 after it make 4320, by which the offer is back.
  Pass(1440 + 4000);
  EXPECT_EQ(OnOffer(Skin), "");
  Pass(320);  // the wait counts from the end of the offer
  EXPECT_NEAR(double(Offers().GetTimeLeft(Skin)), Day, 3);

  Buy("skin_offer_gorgon");
  EXPECT_TRUE(Get<IHeroSkinService>().IsOwned("head_passenger_gorgon"));
  Pass(100'000);
  EXPECT_EQ(Saved().cascades.at(0).phase, OfferCascadePhase::Finished);
}

TEST_F(OffersTest, TheTicketOffersFollowTheSkipPackAndTakeTurns) {
  constexpr auto Tickets = ShopOfferType::TicketsOffer;
  Pass(600);
  EXPECT_EQ(OnOffer(Tickets), "");
  Buy("no_ads");
  EXPECT_EQ(OnOffer(ShopOfferType::NoAds), "");
  EXPECT_TRUE(Offers().IsVisibleInShop(ShopOfferType::NoAds));
  EXPECT_EQ(Offers().NoAdsTimeLeft(), std::nullopt);
  // Lets the purchase be noticed, from which the hour counts: nothing is on offer after 59
  // minutes, a ticket offer is after 60.
  Pass(0);
  Pass(59);
  EXPECT_EQ(OnOffer(Tickets), "");
  Pass(1);
  std::string first = OnOffer(Tickets);
  Pass(720 + 1440);
  std::string second = OnOffer(Tickets);
  EXPECT_THAT((std::vector{first, second}),
              testing::UnorderedElementsAre("tickets_offer_small", "tickets_offer_large"));

  Buy(second);
  EXPECT_EQ(OnOffer(Tickets), "");
  EXPECT_FALSE(Get<IOfferCascadeService>().IsActive(Tickets));
  // Of the two ticket offers one is bought now, so the turn can only fall to the other.
  Get<IOfferCascadeService>().ActivateNow(Tickets);
  EXPECT_EQ(OnOffer(Tickets), first);
}

// What is bought decides later runs.
TEST_F(OffersTest, NoTicketOfferDependsOnDiceForLooks) {
  std::set<std::string> offers;
  for (uint64_t looks = 1; looks <= 8; ++looks) {
    // Each turn begins at the same moment with a fresh save, so only the seed for looks differs.
    // One result in the set means that it had no say in the offer.
    world.Clock().SetCalendar(740'000 * RichDateTime::TicksPerDay);
    world.LooksDice().Seed(looks);
    StartAnew();
    Buy("no_ads");
    Pass(0);
    Pass(60);
    offers.insert(OnOffer(ShopOfferType::TicketsOffer));
  }
  EXPECT_EQ(offers.size(), 1u);
  EXPECT_FALSE(offers.contains(""));
}

TEST_F(OffersTest, ACascadeWhoseNodeIsGoneStartsAgain) {
  Saved().cascades = {
      {.offer = ShopOfferType::SkinOffer, .phase = OfferCascadePhase::Active, .nodeId = "gone"}};
  Pass(0);
  EXPECT_EQ(OnOffer(ShopOfferType::SkinOffer), "skin_offer_gorgon");
}

TEST_F(OffersTest, TheFirstVisitStartsTheGemOfferAndItsPurchaseTheCooldown) {
  constexpr auto Gem = ShopOfferType::GemOffer;
  // Even a stored cooldown without an end doesn't hold back the first visit. The restart after it
  // shows that the 90 minutes were saved.
  Saved().gemOffer.cooldownUntilUtcTicks = ShopModel::ForEver;
  Offers().NotifyShopOpened();
  Restart();
  EXPECT_NEAR(double(Offers().GetTimeLeft(Gem)), 90 * Minute, 1);
  Buy("gem_offer");
  Offers().NotifyShopOpened();
  EXPECT_EQ(OnOffer(Gem), "");
  EXPECT_EQ(Saved().gemOffer.cooldownUntilUtcTicks, Get<RichDateTime>().UtcNow() + MinutesToTicks(1440));
}

TEST_F(OffersTest, AnAdFreedomWithAnEndExpiresThoughAListenerOfTheTickThrows) {
  // Counts on the fourth row being no_ads. The start that follows applies the edit, and it must
  // come before the listeners are added, since it replaces the services.
  editTables = [&] { Table<ShopConfig>().Offers[3].EffectHours = 24; };
  StartAnew();
  Offers().OnTick.Always([] { throw std::runtime_error("a broken timer"); });
  Buy("no_ads");
  Pass(0);
  int changes = 0;
  // Counts only reports made when the freedom is already over, so a listener that redraws then
  // sees the new state.
  Offers().OnChanged.Always([&] { changes += !Offers().IsNoAdsInEffect(); });
  Pass(24 * 60);
  EXPECT_EQ(Saved().noAdsUntilUtcTicks, 0);
  EXPECT_EQ(OnOffer(ShopOfferType::NoAds), "no_ads");
  EXPECT_GT(changes, 0);
}

}  // namespace

}  // namespace Game
