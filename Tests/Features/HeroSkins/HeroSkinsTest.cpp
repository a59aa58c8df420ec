/*
 * Checks the collection of hero skins: unlocking, the marks on new ones, the damage bonus, what
 * may be worn and the random looks. The fixture puts known numbers into the table first. Restart
 * then shows which marks and which look have been saved.
 */
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Features/PlayerTower/TrainTest.hpp"

namespace Game {
namespace {

struct HeroSkinsTest : TrainTest {
  HeroSkinsTest() {
    auto& table = EditTable<HeroSkinsConfig>(*container);
    table.NpcFullSkinChance = 0.1f;
    // One skin differs from the rest, so the sum tells which ones were counted.
    for (HeroSkinItemConfig& skin : table.Items) skin.DamageBonusPercent = skin.Id == "full_boss_2" ? 4 : 2;
  }
  IHeroSkinService& Skins() { return Get<IHeroSkinService>(); }
};

TEST_F(HeroSkinsTest, OwnedSkinsAreNewUntilSeenAndHelpTheTrain) {
  int changes = 0;
  Connection count = Skins().OnCollectionChanged.Connect([&] { ++changes; });
  // The repeated id and the empty one change nothing, so four calls make two changes.
  for (auto* id : {"head_rank_3", "head_rank_3", "", "full_boss_2"}) Skins().Unlock(id);
  EXPECT_EQ(changes, 2);
  // The bonus comes from owning the skins; none of them is worn here.
  EXPECT_EQ(Skins().OwnedDamageBonusPercent(), 2 + 4);
  EXPECT_EQ(Skins().GetItems(HeroSkinCategory::Head).at(0)->Id, "head_rank_3");
  EXPECT_EQ(Skins().GetItems(HeroSkinCategory::Head).at(1)->Id, "head_starter");

  // Nothing in Body is new, and after Head the single skin has been seen already, so three calls
  // make one more change.
  Skins().MarkCategorySeen(HeroSkinCategory::Body);
  Skins().MarkCategorySeen(HeroSkinCategory::Head);
  Skins().MarkSeen("head_rank_3");
  EXPECT_EQ(changes, 3);
  EXPECT_TRUE(Skins().HasAnyNew());
  Restart();
  EXPECT_FALSE(Skins().HasNew(HeroSkinCategory::Head));
  EXPECT_TRUE(Skins().IsNew("full_boss_2"));
}

TEST_F(HeroSkinsTest, OnlyOwnedSkinsAreWornAndAFullOneHidesTheRest) {
  for (auto* id : {"body_starter", "head_starter", "full_rank_5"}) Skins().Unlock(id);
  // Each case starts from the look the case before left. Parts that are not owned are dropped one
  // by one, so without full_boss_2 the body and head are still worn. The last case ends in the
  // same look as the third and is not announced.
  struct {
    HeroLook wanted, worn;
    bool isChange;
  } cases[] = {
      {{"", "body_rank_2", ""}, {"", "", ""}, false},
      {{"full_boss_2", "body_starter", "head_starter"}, {"", "body_starter", "head_starter"}, true},
      {{"full_rank_5", "body_starter", "head_starter"}, {"full_rank_5", "", ""}, true},
      {{"full_rank_5", "", "head_starter"}, {"full_rank_5", "", ""}, false},
  };
  for (auto& [wanted, worn, isChange] : cases) {
    bool changed = false;
    Connection watch = Skins().OnLookChanged.Connect([&] { changed = true; });
    Skins().EquipLook(wanted);
    EXPECT_EQ(Skins().GetEquippedLook(), worn);
    EXPECT_EQ(changed, isChange);
  }
  Restart();
  EXPECT_EQ(Skins().GetEquippedLook(), (HeroLook{"full_rank_5", "", ""}));
}

TEST_F(HeroSkinsTest, RandomLooksAreSometimesFullSkins) {
  int full = 0;
  for (int i = 0; i < 2000; ++i) {
    HeroLook look = Skins().RollRandomNpcLook();
    full += !look.FullSkinId.empty();
    // A look has either a full skin or both a body and a head.
    EXPECT_NE(look.FullSkinId.empty(), look.BodyId.empty() || look.HeadId.empty());
  }
  // A chance of 0.1 in 2000 rolls gives 200. The 40 is about three standard deviations, so a miss
  // is rare but possible.
  EXPECT_NEAR(full, 200, 40);
}

}  // namespace
}  // namespace Game
