/*
 * Plays the game with balance tables changed to values that are odd but possible. For each case
 * the test notes the row in a static pointer, then starts a Player whose container also gets a
 * TableEditor; this applies the row's edit during initialization, and the row's play function then
 * uses the changed feature. A case passes if its own expectations hold and the player has recorded
 * no errors.
 */
#include <gmock/gmock.h>

#include "Features/Buffs/BuffBalanceConfigList.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Features/HeroSkins/HeroSkinsConfig.hpp"
#include "Features/HeroSkins/SkinRewardResultController.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Shop/IShopOffersService.hpp"
#include "Features/Shop/IShopService.hpp"
#include "Features/Shop/ShopBillingService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"
#include "Tests/Features/BoosterButton/BoosterTables.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

// What the balance tables may say, though the shipped ones don't.
struct UnusualTable {
  const char* what;
  void (*edit)(Container& services);  // before the game reads it
  void (*play)(Player& player);
};

const UnusualTable Cases[] = {
    {"a misspelt buff before the heal",
     [](Container& services) {
       auto& buffs = EditTable<BuffBalanceConfigList>(services).TowerBuffs;
       // Put in front of the others, so a search that took this nameless row for the heal would
       // find it first.
       buffs.emplace(buffs.begin())->valuesPerLevel = {{90}};  // its name wasn't read
     },
     [](Player& player) {
       player.Tap(Localization::MainUI::PLAY);
       player.Wait(1);
       HealthComponent& health = TrainBody().HealthComponent();
       health.SetHealth(health.FullHealth() * 0.2f);
       InGame<ICardsService>()->ApplyCard(
           CardDataFactory::CreateCard(CardType::AllTowerBuff, int(AllTowerBuffType::heal), 0));
       EXPECT_GT(health.HealthNormalized(), 0.2f);
       // The upper bound shows that the heal used its own value and not the 90 of the row in
       // front.
       EXPECT_LT(health.HealthNormalized(), 0.9f);
     }},
    {"an ad freedom that ticks can't count",
     [](Container& services) {
       for (ShopOfferConfig& offer : EditShop(services).Offers)
         if (offer.Type == ShopOfferType::NoAds) offer.EffectHours = 999'999'999;
     },
     [](Player& player) {
       auto& shop = player.Services().Get<ShopConfigService>();
       dynamic_cast<IShopPurchaseReceiver&>(player.Services().Get<IShopService>())
           .RestorePurchase(*shop.Config().GetByInternalId("no_ads"));
       // The restart checks that the freedom also holds when it is read back from the save.
       player.Kill();
       WaitForLobby(player);
       EXPECT_TRUE(player.Services().Get<IShopOffersService>().IsNoAdsInEffect());
     }},
    {"a skin of a sixth rarity",
     [](Container& services) {
       // Rarities count from 0, so 5 is the sixth. All skins get it, including the one shown
       // below.
       for (HeroSkinItemConfig& skin : EditTable<HeroSkinsConfig>(services).Items) skin.Rarity = 5;
     },
     [](Player& player) {
       Task<> shown = player.Services().Get<SkinRewardResultController>().Show("full_boss_2");
       player.Tap(Localization::Common::CONTINUE);
     }},
};

struct TableEditor final : IInitializable {
  // Static because the container creates the editor itself, so the case can't be handed to a
  // constructor. It must be set before the Player is made.
  static inline const UnusualTable* Edited = nullptr;
  void Initialize() override { Edited->edit(services); }
  // The container that is current while the editor is being created, so the edit reaches the
  // tables of this very game.
  Container& services = *Container::Current();
};

TEST(UnusualTablesTest, AreAllPlayed) {
  for (const UnusualTable& table : Cases) {
    SCOPED_TRACE(table.what);
    TableEditor::Edited = &table;
    Player player([](Container& services) { services.Bind<TableEditor, IInitializable>(); });
    WaitForLobby(player);
    table.play(player);
    EXPECT_THAT(player.Errors(), testing::IsEmpty());
  }
}

}  // namespace
}  // namespace Game
