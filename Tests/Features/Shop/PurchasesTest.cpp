/*
 * Follows a purchase from the store's file through the wallet and the save to its confirmation,
 * and checks that what was paid is granted exactly once. The store keeps a purchase until it is
 * confirmed and hands it over again at the next start; the save remembers granted transactions, so
 * a repeat adds nothing. The tests break this path by kills, a full disk, throwing listeners and
 * bad files. The last ones cover price texts, payment in gems and the check of the tables.
 */
#include "Features/Shop/ShopBillingService.hpp"
#include "Tests/Features/Shop/ShopTest.hpp"

namespace Game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

struct PurchasesTest : ShopTest {
  // What the purchase answers at once.
  bool Purchase(std::string_view id, CancelToken token = {}) {
    // Doesn't wait: a purchase that is still under way counts as false, though it may yet be
    // granted later.
    Task<bool> purchase = Get<IShopBillingService>().Purchase(Product(id), token);
    return purchase.IsOver() && purchase.Core()->value.value_or(false);
  }
  std::vector<MVPurchasedProduct> HeldByStore() {
    std::vector<MVPurchasedProduct> held;
    Get<Mirvex>().GetNonConfirmedProducts([&](auto purchases, auto) { held = purchases; });
    return held;
  }
  // Compares whole balances, so a test that uses it may not earn these currencies in another way.
  // With 0 the wallets must be empty.
  void ExpectStarterPacks(int count) {
    for (CurrencyType goods : {CurrencyType::Gem, CurrencyType::SoftCurrency, CurrencyType::Tickets})
      EXPECT_EQ(Wallet(goods).Amount(), Product("starter_pack").AmountOf(goods) * count) << EnumName(goods);
    EXPECT_EQ(Saved().starterPackPurchased, count > 0);
  }
};

TEST_F(PurchasesTest, WhatTheStoreTookIsGrantedOnceWhereverTheProgramIsKilled) {
  // Writing the store's file, the save and the store's file again takes 13 steps; the start after it 9.
  int granted = 0;
  for (int first = 0; first <= 13; ++first)
    for (int second : {0, 3, 4, 5, 8}) {
      SCOPED_TRACE(FillText("killed after {0} steps, and the next start after {1}", first, second));
      StartAnew();
      disk.stepsLeft = first;
      Purchase("starter_pack");
      // Asked before the kill, because later starts may write the store's file too and raise the
      // count.
      bool isPaid = disk.storeWrites > 0;
      Kill();
      // Starts without the scene, so that loading uses none of the steps. The limit then applies
      // to opening the scene, where the purchase left over is handed in.
      Restart(false);
      disk.stepsLeft = second;
      OpenScene();
      Kill();

      Restart();
      ExpectStarterPacks(isPaid);
      EXPECT_THAT(HeldByStore(), IsEmpty());
      EXPECT_EQ(Wallet(CurrencyType::Gem).PendingVisualAmount(), 0);
      granted += isPaid;
    }
  // With 0, 1 or 2 steps the store's file isn't in place yet and nothing is paid. The 11 limits
  // from 3 to 13 pay, each with 5 second kills: 55.
  EXPECT_EQ(granted, 11 * 5);
}

TEST_F(PurchasesTest, APurchaseStaysWithTheStoreWhileTheSaveCantBeWritten) {
  disk.isFullForSaves = true;
  EXPECT_TRUE(Purchase("starter_pack"));
  ExpectStarterPacks(1);
  EXPECT_EQ(HeldByStore().size(), 1u);
  // The pack was granted in memory only and goes with the kill. It comes back because the store,
  // without a written save, still holds the purchase.
  Kill();
  disk.isFullForSaves = false;
  Restart();
  ExpectStarterPacks(1);
  EXPECT_THAT(HeldByStore(), IsEmpty());
}

TEST_F(PurchasesTest, ListenersThatThrowTakeNothingAndGiveNothingTwice) {
  // In this mode the store goes on holding the purchase, so the restart at the end offers it once
  // more and a second grant would show. The listeners are added after the restart because it
  // replaces what they listen to.
  storeMode = StoreMode::unconfirmed;
  Restart();
  auto fail = [] { throw std::runtime_error("a broken screen"); };
  Wallet(CurrencyType::Gem).OnAmountUpdated.Always(fail);
  Get<IShopService>().OnChanged.Always(fail);
  Get<IShopService>().OnPurchased.Always([&](auto&) { fail(); });
  EXPECT_TRUE(Purchase("starter_pack"));
  Kill();
  Restart();
  ExpectStarterPacks(1);
  EXPECT_THAT(Errors(), testing::Contains(HasSubstr("a broken screen")));
}

TEST_F(PurchasesTest, EachSettingOfTheStoreGrantsWhatWasPaid) {
  struct {
    StoreMode mode;
    bool answer;
    int granted;
    size_t held;
  } cases[] = {
      {StoreMode::instant, true, 1, 0},
      {StoreMode::refuse, false, 0, 0},
      {StoreMode::late, false, 1, 0},
      {StoreMode::unconfirmed, true, 1, 1},
  };
  for (auto [mode, answer, granted, held] : cases) {
    SCOPED_TRACE(EnumName(mode));
    storeMode = mode;
    StartAnew();
    CancelSource timeout;
    EXPECT_EQ(Purchase("starter_pack", timeout.Token()), answer);
    if (mode == StoreMode::late) EXPECT_FALSE(Purchase("gems_40")) << "one at a time";
    // Giving up the wait doesn't cancel the payment: the late purchase still arrives during the
    // run and is granted, but without gems pending for a visual, as nobody got a positive answer.
    timeout.Cancel();
    world.Run(40);
    ExpectStarterPacks(granted);
    EXPECT_EQ(Wallet(CurrencyType::Gem).PendingVisualAmount(), answer ? Gems() : 0);
    Restart();
    ExpectStarterPacks(granted);
    EXPECT_EQ(HeldByStore().size(), held);
  }
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(PurchasesTest, OnlyConfirmedTransactionsAreForgotten) {
  // Set on the backend and not in storeMode, so that it holds for this one purchase and the
  // restart goes back to instant.
  Get<LocalBackend>().Config().Store = StoreMode::unconfirmed;
  Purchase("starter_pack");
  Get<LocalBackend>().Config().Store = StoreMode::instant;
  // With the starter pack that makes 56 transactions, of which 50 are remembered. The pack is the
  // oldest but unconfirmed; if it were dropped, the restart would grant it again and double the
  // gems.
  for (int i = 0; i < 55; ++i) Purchase("tickets_offer_small");
  EXPECT_EQ(Saved().grantedTransactions.size(), 50u);
  Restart();
  EXPECT_EQ(Gems(), Product("starter_pack").AmountOf(CurrencyType::Gem));
}

TEST_F(PurchasesTest, ABadPurchaseOrFileCostsNoOtherPurchase) {
  // One product is unknown and one transaction stands there twice. The double is granted once, and
  // the unknown one stays with the store.
  WriteFileSafely(TestStore::File(),
                  ToJson(std::vector<MVPurchasedProduct>{{"gone", "a"}, {"gems_40", "b"}, {"gems_40", "b"}}));
  Restart();
  EXPECT_EQ(Gems(), Product("gems_40").AmountOf(CurrencyType::Gem));
  EXPECT_EQ(HeldByStore().size(), 1u);

  WriteFileSafely(TestStore::File(), "[{");
  Restart();
  EXPECT_TRUE(std::filesystem::exists(WithSuffix(TestStore::File(), ".unreadable")));
  EXPECT_TRUE(Purchase("gems_40"));
  EXPECT_THAT(Errors(), ElementsAre(HasSubstr("not in shop config"), HasSubstr("put aside")));
}

TEST_F(PurchasesTest, ASecondProgramOnTheSameSaveBuysNothing) {
  // Frees the folder, so that the Preferences below are the first to hold it and those of the
  // restart come second.
  Quit();
  Preferences first(folder);
  Restart();
  EXPECT_FALSE(Purchase("gems_40"));
  EXPECT_FALSE(std::filesystem::exists(TestStore::File()));
  // Closes the second program while the first still holds the folder; the local one would
  // otherwise go first.
  Quit();
}

TEST_F(PurchasesTest, RestoringGrantsNoGoods) {
  Task<bool> restored = Get<IShopBillingService>().RestorePurchases({});
  // The value is an optional, and an empty one doesn't equal false. So this also demands that the
  // task has ended.
  EXPECT_EQ(restored.Core()->value, false);
  dynamic_cast<IShopPurchaseReceiver&>(Get<IShopService>()).RestorePurchase(Product("no_ads"));
  Restart();
  EXPECT_EQ(Saved().noAdsUntilUtcTicks, ShopModel::ForEver);
  EXPECT_EQ(Wallet(CurrencyType::Tickets).Amount(), 0);
}

TEST_F(PurchasesTest, AnOldPriceIsInTheStoresCurrency) {
  struct {
    MVProduct product;
    const char *price, *oldPrice;
  } cases[] = {
      {{"gem_offer", 4.99f, "4,99\u00A0€"}, "4,99\u00A0€", "€ 9.99"},
      {{"gem_offer", 800, "¥800"}, "¥800", "¥ 1,602"},
      {{"gem_offer", 3, ""}, "$ 4.99", "$ 9.99"},
  };
  auto& offer = const_cast<ShopProductConfig&>(Product("gem_offer"));
  // The old price is the store's price times 9.99 / 4.99. For 800 yen that is 1601.6, shown as
  // 1,602. Where the store sends no text, both prices come from the table in dollars.
  offer.Price = 4.99f, offer.OldPrice = 9.99f;
  for (auto& [product, price, oldPrice] : cases) {
    Get<LocalBackend>().Store().SetCatalogue([&product] { return std::vector{product}; });
    Get<IShopService>().Initialize();
    EXPECT_EQ(Get<IShopService>().GetPriceText(Product("gem_offer")), price);
    EXPECT_EQ(Get<IShopService>().GetOldPriceText(Product("gem_offer")), oldPrice);
  }
  EXPECT_EQ(Get<IShopService>().GetOldPriceText(Product("gems_40")), "");
}

TEST_F(PurchasesTest, GemsArePaidAndGoodsGivenInTheSameSave) {
  for (int steps = 0; steps <= 5; ++steps) {
    StartAnew();
    // Without gems this must change nothing; a ticket given here would spoil the count below.
    Engine::Run(Get<IShopService>().Buy(Product("tickets_5")), "too dear");
    Wallet(CurrencyType::Gem).Add(int64_t(Product("tickets_5").Price));
    preferences->Flush();
    disk.stepsLeft = steps;
    Engine::Run(Get<IShopService>().Buy(Product("tickets_5")), "a purchase");
    preferences->Flush();
    Kill();
    Restart();
    // Either the old save holds, with the gems and no tickets, or the new one, with tickets and no
    // gems. After the loop the gems must be 0, so five steps were enough to write the new one.
    EXPECT_EQ(Wallet(CurrencyType::Tickets).Amount(),
              Gems() == 0 ? Product("tickets_5").AmountOf(CurrencyType::Tickets) : 0)
        << steps;
  }
  EXPECT_EQ(Gems(), 0);
}

TEST_F(PurchasesTest, TheTablesBadRowsAreDroppedWithALineEach) {
  using Edit = void (*)(ShopConfig&);
  // The edits address rows by position and rely on the order in the shipped table. lostRows is 0
  // where a fault is reported but the row stays; in the last case the edit itself takes the row
  // away.
  struct {
    Edit edit;
    const char* fault;
    size_t lostRows;
  } cases[] = {
      {[](ShopConfig& c) { c.Products[1].InternalId = "gems_40"; }, "is duplicated", 1},
      {[](ShopConfig& c) { c.Products[1].ProductId = "gems_40"; }, "already used", 1},
      {[](ShopConfig& c) { c.Products[1].Price = -1; }, "negative price", 1},
      {[](ShopConfig& c) { c.Products[1].Section = ShopSection::None; }, "unknown section", 1},
      {[](ShopConfig& c) { c.Products[1].Rewards[0].CurrencyType = CurrencyType::HP; }, "can't hold <HP>", 1},
      {[](ShopConfig& c) { c.Products[1].ProductId = ""; }, "has no PRODUCT_ID", 0},
      {[](ShopConfig& c) { c.CascadeNodes[0].InternalId = "x"; }, "unknown product", 1},
      {[](ShopConfig& c) { c.CascadeNodes[0].DurationMinutes = 0; }, "no DURATION_MINUTES", 1},
      {[](ShopConfig& c) { c.CascadeNodes[0].IfBought = "gorgon"; }, "the cascade ends there", 0},
      {[](ShopConfig& c) { c.CascadeNodes[2].InternalId = "tickets_offer_small"; }, "<TicketsOffer> only", 0},
      {[](ShopConfig& c) { c.Offers[0].InternalId = "x"; }, "unknown product", 1},
      {[](ShopConfig& c) { c.Offers.pop_back(); }, "has no START_NODE", 1},
  };
  auto rows = [](const ShopConfig& c) { return c.Products.size() + c.Offers.size() + c.CascadeNodes.size(); };
  ShopConfig shipped = Table<ShopConfig>();
  EXPECT_THAT(CheckShopConfig(shipped), IsEmpty());
  for (auto& [edit, fault, lostRows] : cases) {
    ShopConfig table = shipped;
    edit(table);
    EXPECT_THAT(CheckShopConfig(table), ElementsAre(HasSubstr(fault)));
    EXPECT_EQ(rows(table), rows(shipped) - lostRows) << fault;
    // Only the unknown follower is cleared, which ends the cascade. Where the first node was
    // dropped, index 0 is the next one, which also has "*".
    EXPECT_EQ(table.CascadeNodes[0].IfBought, std::string_view(fault).ends_with("there") ? "" : "*");
  }
}

}  // namespace

}  // namespace Game
