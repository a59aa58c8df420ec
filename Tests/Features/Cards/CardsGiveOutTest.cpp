/*
 * Plays runs without a battle and checks which cards are offered. StartRun brings the services
 * back to the beginning, GetAdaptiveCardsList makes an offer, and Take carries out a card, which
 * changes the train, evolution levels, used chips or picked buffs that the next offer is built
 * from. HasEffect states independently of the give-out service when a card is of use. Much of this
 * is random, so the tests repeat many runs or draws and look at what turned up in them.
 */
#include <gmock/gmock.h>

#include "Features/BoosterButton/BoostersInstaller.hpp"
#include "Features/Buffs/AllTowerBuffGiveOutService.hpp"
#include "Features/Buffs/BlockWeaponCardGiveOutService.hpp"
#include "Features/Buffs/BlockWeaponEvoService.hpp"
#include "Features/Cards/GiveOut/CardsGiveOutService.hpp"
#include "Features/Cards/TakeAllService.hpp"
#include "Features/Experience/ExpService.hpp"
#include "Features/Infrastructure/IconService.hpp"
#include "Features/Levels/GameplayHolderService.hpp"
#include "Features/Levels/Progress/LevelProgressService.hpp"
#include "Features/Stops/Stage/StageData.hpp"
#include "Features/Stops/StageKinds.hpp"
#include "Features/Weapons/Block/BlockWeaponService.hpp"
#include "Tests/Features/BoosterButton/BoosterTables.hpp"
#include "Tests/Features/PlayerTower/TrainTest.hpp"

namespace Game {
namespace {

// Only collects the buffs and applies none to a train. Bound under both interfaces as one object,
// it reports through IPickedBuffs what was applied through IBuffService.
struct PickedBuffs final : IBuffService, IPickedBuffs {
  const std::vector<BuffPtr>& GetExistBuffs() const override { return buffs; }
  void ApplySingleBuff(BuffPtr buff) override { buffs.push_back(buff); }
  void RemoveBuff(const BuffInstance&) override {}
  void ApplyForNewWeapon(Weapon&) override {}
  void RestoreBuffsFromSave() override {}
  void ApplyAllTowerNonDamageBuffs() override {}
  void DeleteSave() override {}
  // Gives one value per picked buff of the type, in the order of picking, and an empty list if
  // there is none. The list may hold only buffs for the whole tower, as AllTower() is dereferenced
  // for each.
  std::vector<float> ValuesOf(AllTowerBuffType type) const override {
    std::vector<float> values;
    for (const BuffPtr& buff : buffs)
      if (buff->AllTower()->allTowerBuffType == type) values.push_back(buff->RuntimeData->Value());
    return values;
  }
  std::vector<std::pair<float, float>> PairsOf(AllTowerBuffType) const override { return {}; }
  std::vector<BuffPtr> buffs;
};

struct CardsGiveOutTest : TrainTest {
  CardsGiveOutTest() { Bind(); }

  void Bind() {
    container->Bind<IconService, IIconService>();
    container->Bind<BuffFactory>();
    container->Bind<PickedBuffs, IBuffService, IPickedBuffs>();
    container->Bind<AllTowerBuffGiveOutService, IAllTowerBuffGiveOutService>();
    container->Bind<BlockWeaponCardGiveOutService, IBlockWeaponCardGiveOutService>();
    container->Bind<BlockWeaponEvoService, IBlockWeaponEvoService>();
    container->Bind<BlockWeaponService, IBlockWeaponService>();
    container->Bind<ExpService, IExpService>();
    container->Bind<CardsRerollService>();
    container->Bind<CardsRerollHandler>();
    BoostersInstaller::Install(*container);
    container->Bind<GameplayHolderService, ILevelContext>();
    container->Bind<LevelProgressService, ILevelProgressService>();
    container->Bind<CardsGiveOutService>();
    // Makes this container the one that code outside the fixture finds as the game's, so it comes
    // after all bindings.
    Container::SetGame(container.get());
  }
  // Runs before the base class is destroyed, so the global pointer is reset while the container
  // still exists.
  ~CardsGiveOutTest() override { Container::SetGame(nullptr); }

  ITowerPersistentDataService& Train() { return Get<ITowerPersistentDataService>(); }
  CardsGiveOutService& GiveOut() { return Get<CardsGiveOutService>(); }

  // The state of a run is spread over several services, and one left out here would carry cards of
  // the last run into the next. The main wagon is saved again after the clearing, as the train
  // would otherwise have no wagon to begin with.
  void StartRun() {
    Train().ClearProgress();
    Train().SaveBlockData(Train().CreateBlockData(Get<IBlockConfigService>().GetMainBlockConfig(), true));
    Get<IBlockWeaponEvoService>().Reset();
    Get<IBlockWeaponCardGiveOutService>().ResetUsedChips();
    Get<IExpService>().Reset();
    Get<PickedBuffs>().buffs.clear();
    GiveOut().Reset();
  }
  void AddWagon(int id) {
    Train().SaveBlockData(Train().CreateBlockData(*Get<IBlockConfigService>().GetBlockConfigByID(id), false));
  }
  // Does what picking the card would do, as far as later offers depend on it. A gun already on the
  // train rises one evolution level, a new one is attached, a tower buff is collected and a chip
  // is only marked as used. Every kind is reported to OnApply at the end.
  void Take(const CardData& card) {
    if (auto* gun = dynamic_cast<const BlockWeaponCardData*>(&card)) {
      if (Train().HasWeapon(gun->blockWeaponType())) {
        Get<IBlockWeaponEvoService>().UpWeaponEvoLevelIndex(gun->blockWeaponType());
      } else {
        auto data = std::make_shared<BlockWeaponData>();
        data->BlockWeaponType = gun->blockWeaponType();
        Train().AttachNew(data, false);
      }
    } else if (auto* buff = dynamic_cast<const AllTowerBuffCardData*>(&card)) {
      Get<PickedBuffs>().ApplySingleBuff(Get<IAllTowerBuffGiveOutService>().GetBuff(*buff));
    }
    if (auto* chip = dynamic_cast<const BlockWeaponBuffCardData*>(&card))
      Get<IBlockWeaponCardGiveOutService>().MarkChipAsUsed(BlockWeaponType(chip->inTypeIndex),
                                                           chip->buffIndex);
    GiveOut().OnApply(card);
  }
  // Tells whether the card would change anything right now, so it has to be asked before the card
  // is taken.
  bool HasEffect(CardData& card) {
    if (auto* chip = dynamic_cast<BlockWeaponBuffCardData*>(&card))
      return Get<IBlockWeaponCardGiveOutService>().GetChipBuff(*chip) &&
             Train().HasWeapon(BlockWeaponType(chip->inTypeIndex));
    if (auto* gun = dynamic_cast<const BlockWeaponCardData*>(&card)) {
      // A new gun comes only at rarity 0 and needs a free slot.
      if (!Train().HasWeapon(gun->blockWeaponType()))
        return card.rarityIndex == 0 && Train().HasWeaponSlots();
      // Evolution goes step by step: a gun at level index 1 accepts only the card of rarity index
      // 2, and none beyond the maximum.
      int level = Get<IBlockWeaponEvoService>().GetWeaponEvoLevelIndex(gun->blockWeaponType());
      return card.rarityIndex == level + 1 && card.rarityIndex <= IBlockWeaponEvoService::MaxEvoLevelIndex;
    }
    // What remains must be a tower buff that the service lists as available for exactly this
    // rarity.
    auto kinds = Get<IAllTowerBuffGiveOutService>().GetAvailableBuffsByRarity(card.rarityIndex);
    return card.cardType() == CardType::AllTowerBuff && std::ranges::count(kinds, card.inTypeIndex) > 0;
  }
};

// Serves as the identity of a card: type and index, for a chip its number after a dot, then the
// rarity. Index 3, chip 1 and rarity 2 end in "3.1/2", so two chips of one gun stay different.
std::string Write(const CardData& card) {
  auto* chip = dynamic_cast<const BlockWeaponBuffCardData*>(&card);
  return EnumName(card.cardType()) + std::to_string(card.inTypeIndex) +
         (chip ? "." + std::to_string(chip->buffIndex) : "") + "/" + std::to_string(card.rarityIndex);
}

TEST_F(CardsGiveOutTest, EachOfManyRunsOffersOnlyCardsThatHelp) {
  GiveOut().Initialize();
  auto play = [&](int seed) {
    // The seed fixes all dice of the run, so a failure can be repeated from the number in its
    // message.
    world.Dice() = Random(uint64_t(seed));
    std::string run;
    StartRun();
    for (int choice = 0; choice < 10; ++choice) {
      // Wagons 4 and 6 join before the second and fourth choice, so guns can find a slot later in
      // the run too.
      if (choice == 1 || choice == 3) AddWagon(choice + 3);
      Get<IExpService>().LevelUp();
      // The choices numbered 3 and 7 are chests, the others level-ups.
      auto point = choice % 4 == 3 ? CardChoicePoint::chest : CardChoicePoint::expLevelUp;
      Get<IBlockWeaponCardGiveOutService>().ResetShown();
      CardList cards = GiveOut().GetAdaptiveCardsList(point, -1);
      EXPECT_EQ(cards.size(), 3u) << seed;
      std::set<std::string> different;
      for (const CardPtr& card : cards) {
        EXPECT_TRUE(HasEffect(*card)) << seed << ": " << Write(*card);
        different.insert(Write(*card));
        run += Write(*card) + " ";
      }
      EXPECT_EQ(different.size(), cards.size()) << seed << ": " << run;
      auto isNewGun = [](auto& card) {
        return card->cardType() == CardType::BlockWeapon && card->rarityIndex == 0;
      };
      // The first offer of a run consists of new guns alone.
      if (choice == 0) EXPECT_TRUE(std::ranges::all_of(cards, isNewGun)) << seed << ": " << run;
      // The pick moves on with seed and choice: seed 7 takes card 1, then 2, then 0 of three.
      // Different seeds thus lead to different trains.
      Take(*cards[size_t(seed + choice) % cards.size()]);
    }
    return run;
  };
  // Stops after the first seed that fails, instead of repeating the same fault up to a thousand
  // times.
  for (int seed = 0; seed < 1000 && !HasFailure(); ++seed) play(seed);
  // Equal texts for the same seed also show that StartRun leaves nothing of the run before.
  EXPECT_EQ(play(7), play(7));
  EXPECT_NE(play(7), play(8));
}

// The rerolled offer itself comes back, so the one behind it is mixed again.
TEST_F(CardsGiveOutTest, ARerolledFirstOfferWasGivenAlsoWhenTheProgramEnds) {
  // Counts cards that are not guns in the offer after the restart. A service that forgot the first
  // offer would make it again with guns alone, and the count would stay 0. As offers are random,
  // one such card in twenty runs is enough.
  int others = 0;
  for (int run = 0; run < 20; ++run) {
    StartRun();
    AddWagon(4);
    GiveOut().GetAdaptiveCardsList(CardChoicePoint::expLevelUp, -1);
    GiveOut().SaveState();
    Get<IBattleProgress>().Model().SavedCurrentStageIndex = 1;
    // Initialize plays the restart here: state and stage index are saved before it, and the
    // service has to pick up from them.
    GiveOut().Initialize();
    Take(*CardDataFactory::CreateCard(CardType::BlockWeapon, int(BlockWeaponType::Laser), 0));
    for (const CardPtr& card : GiveOut().GetAdaptiveCardsList(CardChoicePoint::expLevelUp, -1))
      others += card->cardType() != CardType::BlockWeapon;
  }
  EXPECT_GT(others, 0);
}

TEST_F(CardsGiveOutTest, AGunThatIsNeverDrawnStillGetsItsEvolutionAndChips) {
  GiveOut().Initialize();
  for (auto gun : {BlockWeaponType::Electrogun, BlockWeaponType::Saw, BlockWeaponType::Boomerang}) {
    std::set<CardType> offered;
    for (int run = 0; run < 20; ++run) {
      StartRun();
      // The gun is taken directly rather than from an offer, so the test does not depend on chance
      // to bring it.
      Take(*CardDataFactory::CreateCard(CardType::BlockWeapon, int(gun), 0));
      for (int choice = 0; choice < 8; ++choice) {
        Get<IExpService>().LevelUp();
        Get<IBlockWeaponCardGiveOutService>().ResetShown();
        // Only the index is compared, so a tower buff with the same number gets into the set as
        // well. That is why the check asks for a superset and not for equality.
        for (const CardPtr& card : GiveOut().GetAdaptiveCardsList(CardChoicePoint::expLevelUp, -1))
          if (card->inTypeIndex == int(gun)) offered.insert(card->cardType());
      }
    }
    EXPECT_THAT(offered, testing::IsSupersetOf({CardType::BlockWeapon, CardType::BlockWeaponBuff}))
        << EnumName(gun);
  }
}

TEST_F(CardsGiveOutTest, ARarityThatHasNothingGivesWhatIsRarestBelowIt) {
  GiveOut().Initialize();
  StartRun();
  Take(*CardDataFactory::CreateCard(CardType::BlockWeapon, int(BlockWeaponType::Laser), 0));
  std::set<int> buffs;
  // Asks for rarity index 9 and must get three different tower buffs of index 4.
  for (const CardPtr& card : GiveOut().GetAdaptiveCardsList(CardChoicePoint::chest, 9)) {
    EXPECT_EQ(card->cardType(), CardType::AllTowerBuff);
    EXPECT_EQ(card->rarityIndex, 4);
    buffs.insert(card->inTypeIndex);
  }
  EXPECT_EQ(buffs.size(), 3u);
}

TEST_F(CardsGiveOutTest, BeforeTheBossEachCardHelpsAgainstHim) {
  using enum AllTowerBuffType;
  GiveOut().Initialize();
  StartRun();
  AddWagon(4);
  for (BlockWeaponType gun : {BlockWeaponType::Laser, BlockWeaponType::CryoFlame})
    Take(*CardDataFactory::CreateCard(CardType::BlockWeapon, int(gun), 0));
  for (AllTowerBuffType picked : {heroPoison, heroFreeze})
    Take(*CardDataFactory::CreateCard(CardType::AllTowerBuff, int(picked), 0));
  // Index 0 is followed by the ticket stage and index 1 by the boss, so the loop below draws once
  // with more raiders to come and once with only the boss ahead.
  auto& stages = Get<ILevelContext>().CurrentLevelStages;
  for (StageKey key : {StageKey::abandoned_enemy, StageKey::ticket, StageKey::boss})
    stages.push_back(std::make_shared<StageData>(StageData{.stageConfig = FindStageConfig(key)}));

  // A sorted set like "offered", as set_intersection needs both ranges in the same order.
  const std::set forRaiders{healAfterKill, healAfterKillWithChance,  maxHpHeartEnemy, defHpDmgAfterBattle,
                            aimExp,        aimNeighbourDMG,          heroPoison,      poisonAtStart,
                            poisonDmg,     poisonNeighbourAfterKill, dmgAfterPoison,  heroFreeze};
  for (int stage : {0, 1}) {
    Get<ILevelProgressService>().ChangeStageIndex(stage);
    std::set<AllTowerBuffType> offered;
    std::set<BlockWeaponBuffType> chips;
    // No card is taken, so all draws start from the same train. The rarity goes round from 0 to 4,
    // with 60 draws for each.
    for (int draw = 0; draw < 300; ++draw) {
      Get<IBlockWeaponCardGiveOutService>().ResetShown();
      CardList cards = GiveOut().GetAdaptiveCardsList(CardChoicePoint::tickets, draw % 5);
      EXPECT_EQ(cards.size(), 3u);
      for (const CardPtr& card : cards) {
        if (card->cardType() == CardType::AllTowerBuff) offered.insert(AllTowerBuffType(card->inTypeIndex));
        if (auto* chip = dynamic_cast<const BlockWeaponBuffCardData*>(card.get()))
          chips.insert(chip->buffInstance->Chip()->BlockWeaponBuffType);
      }
    }
    EXPECT_THAT(offered, testing::IsSupersetOf({dmgToBoss, dmgAfterFreeze}));
    std::vector<AllTowerBuffType> useless;
    std::ranges::set_intersection(offered, forRaiders, std::back_inserter(useless));
    // At stage 0 every buff of the list must have turned up. This shows that 300 draws suffice to
    // find them, and so gives the zero at stage 1 its meaning.
    EXPECT_EQ(useless.size(), stage == 0 ? forRaiders.size() : 0) << testing::PrintToString(useless);
    EXPECT_TRUE(chips.contains(BlockWeaponBuffType::bigLaser));
    // The same counter-check for chips: these two are offered at stage 0 and gone before the boss,
    // while bigLaser stays in both.
    for (auto chip : {BlockWeaponBuffType::laserRicochet, BlockWeaponBuffType::cryoFlameTotalFreeze})
      EXPECT_EQ(chips.contains(chip), stage == 0) << EnumName(chip);
  }
}

TEST_F(CardsGiveOutTest, WagonsComeWithOneForAnAdAndOthersAfterAReroll) {
  GiveOut().Initialize();
  StartRun();
  CardList cards;
  for (int spin = 0; spin < 3; ++spin) {
    // The last offer is passed back in as the one to replace; in the first round it is empty.
    cards = GiveOut().GetCertainCards(CardType::Block, cards, CardChoicePoint::blocks);
    ASSERT_EQ(cards.size(), 3u);
    EXPECT_EQ(cards[0]->cardType(), CardType::Block);
    EXPECT_NE(cards[0]->inTypeIndex, cards[1]->inTypeIndex);
    EXPECT_EQ(cards[2]->cardType(), CardType::PremiumBlock);
    // The card counts rarity from 0 and the wagon's config from 1, so index 0 belongs to a config
    // value of 1.
    for (const CardPtr& card : cards)
      EXPECT_EQ(
          card->rarityIndex + 1,
          int(Get<IBlockConfigService>().GetBlockConfigByID(card->inTypeIndex)->BlockDataConfig.RarityType));
  }
}

TEST_F(CardsGiveOutTest, AllCardsCanBeTakenFromALevelOnAndAtLevelUpsOnlyNowAndThen) {
  using enum CardChoicePoint;
  container->Bind<TakeAllService>();
  // The table is filled before the service is first fetched. Equal minimum and maximum take the
  // chance out of the cooldown.
  EditTable<TakeAllConfig>(*container) = {
      .openLevelShowNumber = 3, .expFirstTimeLevel = 2, .cooldownExpLevelMin = 3, .cooldownExpLevelMax = 3};
  StartRun();
  auto& takeAll = Get<TakeAllService>();
  const CardPtr gun = CardDataFactory::CreateCard(CardType::BlockWeapon, int(BlockWeaponType::Laser), 0),
                buff = CardDataFactory::CreateCard(CardType::AllTowerBuff, int(AllTowerBuffType::def), 0);

  EXPECT_FALSE(takeAll.IsAvailable(chest, {gun, buff}, false));
  Get<IGeneralProgressService>().SetLevelShowNumber(3);
  // Level number 3 opens it for a chest with two cards; a single card or the point of death still
  // rules it out.
  EXPECT_TRUE(takeAll.IsAvailable(chest, {gun, buff}, false));
  EXPECT_FALSE(takeAll.IsAvailable(chest, {gun}, false));
  EXPECT_FALSE(takeAll.IsAvailable(deathPoint, {gun, buff}, false));

  std::vector<int> offeredAt;
  // LevelUp stands in the loop header so that it also runs after "continue". The first offer comes
  // at level 2, and each one shown starts a cooldown of 3, which gives 2, 5 and 8.
  for (int level = 1; level <= 9; ++level, Get<IExpService>().LevelUp()) {
    if (!takeAll.IsAvailable(expLevelUp, {gun, buff}, false)) continue;
    offeredAt.push_back(level);
    takeAll.MarkShown(expLevelUp);
    // The cooldown has just begun, yet a reroll of the same choice must not take the offer away.
    EXPECT_TRUE(takeAll.IsAvailable(expLevelUp, {gun, buff}, true)) << "after a reroll";
  }
  EXPECT_THAT(offeredAt, testing::ElementsAre(2, 5, 8));
}

}  // namespace
}  // namespace Game
