#include <gmock/gmock.h>

#include "Engine/App/App.hpp"
#include "Engine/Data/Enum.hpp"
#include "Features/Cards/Choice/CardChoicePanelView.hpp"
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"
#include "Features/Experience/IExpViewController.hpp"
#include "Features/GrabMachine/GrabMachineService.hpp"
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/LevelCamera/CameraFollowService.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/Passengers/Choice/PassengerComparePopUp.hpp"
#include "Features/Passengers/Choice/SocialPassengerChoicePanelView.hpp"
#include "Features/Passengers/Collection/IPassengerCollectionService.hpp"
#include "Features/Passengers/Effects/LuckService.hpp"
#include "Features/PlayerCharacteristic/Modifiers.hpp"
#include "Features/PlayerTower/IPlayerOnTowerService.hpp"
#include "Features/PlayerTower/ITowerViewService.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Features/Rewards/InLevelCurrencyService.hpp"
#include "Features/Stops/Abandoned/AbandonedChestsBalanceConfig.hpp"
#include "Features/Stops/AdBreak/AdBreakBalanceConfig.hpp"
#include "Features/Stops/FlipCoin/FlipCoinBalanceConfig.hpp"
#include "Features/Stops/FortuneWheel/FortuneWheelStopComponent.hpp"
#include "Features/Stops/GrabMachine/GrabMachineGameView.hpp"
#include "Features/Stops/NewsStand/NewsStandGameView.hpp"
#include "Features/Stops/Passengers/PassengerUnlockLevelsData.hpp"
#include "Features/Stops/SlotMachine/SlotMachineBalanceConfig.hpp"
#include "Features/Stops/SlotMachine/SlotMachineView.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Features/Stops/StopPrizes.hpp"
#include "Features/Stops/Views/StopPrompt.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "Scripts/GeneralServices/Ads/RewardButton.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/BlocksModel.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"
#include "Tests/Features/BoosterButton/BoosterTables.hpp"
#include "Tests/Play/BossSteps.hpp"
#include "Tests/Play/Crew.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

using Gains = std::map<std::string, int64_t>;
using testing::IsEmpty;

std::shared_ptr<IModifier> ProfitBonus() { return std::make_shared<AddValueModifier>(50.0f); }

struct StopsTest : testing::Test {
  StopsTest() {
    player.Tap(Localization::MainUI::PLAY);
    player.Wait(0.5f);
    Prepare();
  }
  // At each start: films end at once, and what stops pay is known.
  void Prepare() {
    InGame<LocalBackend>()->Config().RewardedAds = RewardedAds::instant;
    Edit<FlipCoinBalanceConfig>().reward = {{{"SoftCurrency", "200"}}};
    Edit<AdBreakBalanceConfig>().Reward = {{{"SoftCurrency", "50"}}};
    Edit<GrabMachineBalanceConfig>().singleParams = {.StartTokensGrant = 2, .RewardAdPlaysLimit = 1};
    Edit<NewsStandBalanceConfig>().rewards = {
        {{{{"SoftCurrency", "300"}}}, 60, 1}, {{{{"Gears", "100"}}}, 30, 1}, {{{{"Gem", "30"}}}, 10, 1}};
    Edit<SlotMachineBalanceConfig>().rewards = {
        {{{{"SoftCurrency", "200"}}}, 1, 3}, {{{{"Gears", "25"}}}, 1, 3}, {{{{"Tickets", "1"}}}, 1, 3}};
    auto& segments = Edit<FortuneWheelBalanceConfig>().rewards;
    segments.at(0).Reward = {{{"SoftCurrency", "100"}}}, segments.at(4).Reward = {{{"Gem", "3"}}};
    BuffValues(*Container::Game(), AllTowerBuffType::heal).at(3) = {30};
  }
  static BattleModel& Saved() { return InGame<IBattleProgress>()->Model(); }
  static int Stage() { return InGame<ILevelProgressService>()->CurrentStageIndex(); }
  static int Paid() { return int(Saved().PaidStops.size()); }
  template <class Table>
  static Table& Edit() {
    return EditTable<Table>(*Container::Game());
  }
  template <class View>
  static View& ViewOf(ViewName name) {
    return *InGame<IViewService>()->GetView<View>(name);
  }
  // With a wagon of three seats, and past the news of its passengers.
  void Seat(std::initializer_list<PassengerType> kinds) {
    for (PassengerType kind : kinds) InGame<IPassengerCollectionService>()->Unlock(kind);
    SeatInNewWagon(kinds);
  }
  void FillTrain() {
    while (!InGame<ITowerPersistentDataService>()->IsMaxBlocksCount())
      Seat({PassengerType::barman, PassengerType::ninja, PassengerType::thor});
  }
  // Without the drive.
  void ArriveAt(StageKey key, std::optional<StopManner> manner) {
    player.AtStops = manner;
    DriveToStop(key, 0);
    _before = Holdings();
  }
  void PlayUntil(const std::string& what, const std::function<bool()>& isThere) {
    for (int i = 0; i < 60 && !isThere(); ++i) {
      const double end = player.World().Clock().UnscaledTime() + 1;
      player.WaitFor(what, [&] { return isThere() || player.World().Clock().UnscaledTime() >= end; });
    }
    ASSERT_TRUE(isThere()) << what;
  }
  void PlayToTheEnd(StopManner manner = StopManner::Plays) {
    player.AtStops = manner;
    const int stage = Stage();
    PlayUntil("the next stage", [&] { return Stage() > stage; });
  }
  void PlayUntilPaid() {
    player.AtStops = StopManner::WatchesAds;
    PlayUntil("the payment", [&] { return Paid() > 0 || !Gained().empty(); });
    EXPECT_EQ(Paid(), 1) << "saved without its note: " << testing::PrintToString(Gained());
  }
  Gains Gained() {
    Gains gains;
    for (const auto& [what, count] : Holdings())
      if (count != _before[what]) gains[what] = count - _before[what];
    return gains;
  }
  void RememberHoldings() { _before = Holdings(); }
  using Cells = std::initializer_list<std::pair<const char*, const char*>>;
  static RewardData Win(Cells cells) {
    RewardData prize;
    for (auto& [name, text] : cells) RewardCellParser::TryParse(name, text, prize);
    return InGame<StopPrizes>()->Settle(prize);
  }
  void Continue() {
    player.AtStops.reset();
    player.Kill();
    player.WaitFor("the question", [&] { return player.Sees(Localization::Common::CONFIRM); });
    Prepare();
    player.Tap(Localization::Common::CONFIRM);
  }
  // Writes the checkpoint of the first stop of that type in a shipped route, and goes on from there.
  int ContinueAt(int level, StageType type) {
    BattleModel& battle = Saved();
    battle.LevelShowNumber = level;
    battle.PaidStops.clear();
    battle.SavedRoute.clear();
    for (const auto& stage : InGame<LevelSequenceService>()->GetStages(level))
      battle.SavedRoute.push_back(stage->StageType());
    battle.SavedRoute.push_back(StageType::final);
    const int index = int(std::ranges::find(battle.SavedRoute, type) - battle.SavedRoute.begin());
    battle.SavedCurrentStageIndex = battle.SavedTrueStageIndex = index;
    InGame<IBattleProgress>()->SaveData();
    Continue();
    RememberHoldings();
    return index;
  }

  Player player;

 private:
  OrderedMap<std::string, int64_t> _before;
};

// ---- saves

TEST_F(StopsTest, APrizeAndItsNoteAreSavedTogether) {
  Seat({PassengerType::leprechaun});  // with him every toss and search succeeds
  Seat({});
  InGame<IPassengerCollectionService>()->Unlock(PassengerType::barman);
  using enum StageKey;
  for (StageKey key : {passenger_barman, block_on_road_unlocked, social_passengers, death_point, ticket,
                       flip_coin, abandoned_place, slot_machine, news_stand, grab_machine, fortune_wheel}) {
    SCOPED_TRACE(EnumName(key));
    Saved().DeathBlockIds = {7, 999};
    InGame<TicketsCurrencyService>()->SetAmount(0);  // a reel may have paid one, which the claw would take
    ArriveAt(key, {});
    PlayUntilPaid();
    if (key == death_point) EXPECT_THAT(Saved().DeathBlockIds, IsEmpty());
    if (Stage() == 1) PlayToTheEnd(StopManner::Skips);
  }
  EXPECT_THAT(player.Errors(), IsEmpty());
}

// Pressed, the program ended so many seconds later, and gone on: the ticket isn't lost.
TEST_F(StopsTest, WhatATicketHasBoughtOutlastsTheProgram) {
  auto train = [this] {
    Gains gains = Gained();
    return fmt::format("{} blocks, {} cards", gains["blocks"],
                       gains["guns"] + gains["grades"] + gains["buffs"]);
  };
  auto offer = [] {
    std::string all;
    for (UIText* text : ViewOf<CardChoicePanelView>(ViewName::CardChoicePanel)
                            .cards->FindAllBelow<UIText>(Search::WithInactive))
      all += text->Text() + "|";
    return all;
  };
  auto payments = [this] {
    PlayToTheEnd();  // without another film
    return fmt::format("{} spins", Paid());
  };
  auto literally = [](std::string good) { return [good] { return good; }; };
  auto reachLevel = [this] {
    InGame<IExpViewController>()->AddProgressForKill(1000);
    player.WaitFor("the level's cards", [&] { return player.Sees("Level 2 reached"); });
  };
  auto openChest = [] { InGame<ICardsRuntimeShowFlow>()->Show(CardChoicePoint::chest); };
  auto waitForOffer = [&] {
    player.Wait(3);
    return offer();
  };
  auto waitForLevel = [&] {
    player.WaitFor("the same level", [&] { return player.Sees("Level 2 reached"); });
    return offer();
  };
  struct {
    int level;
    StageType type;
    std::string_view button;
    std::function<std::string()> bought, found;  // before the end, and afterwards
    std::function<void()> open = [] {};
  } cases[] = {
      {5, StageType::ticketStop, Localization::Cards::REROLL, offer, offer},
      {5, StageType::ticketStop, Localization::Cards::TAKE_ALL, literally("0 blocks, 3 cards"), train},
      {5, StageType::block, Localization::Cards::REROLL, offer, offer},
      {5, StageType::block, "", literally("1 blocks, 0 cards"), train},
      // The last raider fills the bar when the next stage has begun, be it a depot or the boss.
      {5, StageType::block, Localization::Cards::REROLL, offer, waitForLevel,
       [&] {
         const int depot = Stage();
         InGame<ILevelContext>()->CurrentLevelStages[size_t(depot)]->overridenMovingDistance = 20;
         InGame<ILevelProgressService>()->ChangeStageIndex(depot - 1);
         InGame<ILevelStagesController>()->ForcePassToStage(depot);
         reachLevel();
       }},
      {4, StageType::boss, Localization::Cards::REROLL, offer, waitForLevel, reachLevel},
      {4, StageType::boss, Localization::Cards::REROLL, offer,
       [&] {
         openChest();
         return waitForOffer();
       },
       openChest},
      {8, StageType::adaptiveStopPoint, Localization::Cards::REROLL, offer, waitForOffer,
       [this] {
         player.AtStops = StopManner::Plays;
         PlayUntil("what was found", [&] { return player.Sees(Localization::Cards::CHEST); });
       }},
      {10, StageType::blockOnRoad, Localization::Stops::PICKUP, literally("1 blocks, 0 cards"), train},
      {3, StageType::fortuneWheel, Localization::BoostLoot::ROLL, literally("2 spins"), payments,
       [this] {
         player.AtStops = StopManner::Plays;
         PlayUntil("the first prize", [] { return Paid() == 1; });
         player.AtStops.reset();
       }},
      {7, StageType::grabMachine, "", literally("3 tokens"),
       [this] {
         player.WaitFor("the machine", [&] { return player.Sees(Localization::Stops::GRAB); });
         return fmt::format("{} tokens", InGame<GrabMachineTokensCurrencyService>()->Amount());
       },
       [this] {
         player.Tap(Localization::MainUI::PLAY);
         for (int token = 0; token < 2; ++token) {
           player.Tap(Localization::Stops::GRAB);
           player.Wait(6);
         }
       }},
      {4, StageType::boss, Localization::Revive::REVIVE, literally("100 %"),
       [] { return fmt::format("{} %", TrainBody().HealthComponent().HealthPercent()); },
       [this] {
         player.Wait(1);
         HitTrainDeadly();
       }},
  };
  for (BlockWeaponType gun : {BlockWeaponType::MachineGun, BlockWeaponType::Rocket}) {
    if (gun == BlockWeaponType::Rocket)
      InGame<ICardsService>()->ApplyCard(CardDataFactory::CreateCard(CardType::Block, 4, 0));
    InGame<ICardsService>()->ApplyCard(CardDataFactory::CreateCard(CardType::BlockWeapon, int(gun), 0));
  }
  Seat({PassengerType::leprechaun, PassengerType::ninja});  // with the first one every search succeeds
  InGame<IPassengerCollectionService>()->Unlock(PassengerType::barman);
  std::map<ProgressType, std::string> start;
  for (IPersistent* record : player.Services().All<IPersistent>())
    start[record->ProgressType()] = record->Write();
  for (auto& [level, type, name, bought, found, open] : cases)
    for (float later : {0.0f, 1.0f, 3.0f}) {
      SCOPED_TRACE(fmt::format("{} at {}, after {} s", name, EnumName(type), later));
      player.TakesCards = false;
      for (IPersistent* record : player.Services().All<IPersistent>()) {
        record->Read(start[record->ProgressType()]);
        record->SaveData();
      }
      ContinueAt(level, type);
      open();
      auto find = [&] {
        for (const Tappable& button : FindTappable())
          if (button.object->Find<RewardButton>() && button.text.starts_with(player.Text(name)))
            return button.object;
        return Ref<SceneObject>();
      };
      player.WaitFor("the button", [&] { return bool(find()); });
      player.Wait(0.6f);
      InGame<TicketsCurrencyService>()->SetAmount(1);
      find()->Get<RewardButton>().Click();
      while (InGame<TicketsCurrencyService>()->Amount() > 0) player.Wait(0.001f);
      player.Wait(later);
      const std::string good = bought();
      Continue();
      player.Wait(1);
      const std::string now = found();
      EXPECT_FALSE(now.empty());
      EXPECT_THAT(good, testing::EndsWith(now));  // in the frame of a reroll the old cards are there, too
      EXPECT_EQ(InGame<TicketsCurrencyService>()->Amount(), 0);
    }
}

TEST_F(StopsTest, AContinuedRunPassesAStopThatHasPaid) {
  using enum StageType;
  for (auto [level, type] : {std::pair(1, block), {3, fortuneWheel}, {4, deathPoint}}) {
    SCOPED_TRACE(EnumName(type));
    Saved().DeathBlockIds = {7};
    player.TakesCards = false;
    const int stop = ContinueAt(level, type);
    player.TakesCards = true;
    PlayUntilPaid();
    RememberHoldings();

    Continue();
    if (type == fortuneWheel) {
      player.WaitFor("the second spin", [&] { return player.Sees(Localization::Common::FREE); });
      player.Tap(Localization::Common::SKIP);
    }
    player.WaitFor("the next stage", [&] { return Stage() == stop + 1; });
    EXPECT_THAT(Gained(), IsEmpty());
    if (type == deathPoint) {
      Continue();
      EXPECT_EQ(Stage(), stop + 1);
    }
  }
  EXPECT_THAT(player.Errors(), IsEmpty());
}

TEST_F(StopsTest, ABossBehindADeathPointKeepsHisWounds) {
  auto bossHealth = [&]() -> HealthComponent& {
    player.WaitFor("the boss", [] {
      auto* stage = RunningStage<BossStageController>();
      return stage && stage->Boss();
    });
    return RunningStage<BossStageController>()->Boss()->HealthComponent();
  };
  ContinueAt(4, StageType::boss);
  const float wounded = Saved().LastBossSavedHp = bossHealth().FullHealth() / 2;
  ASSERT_LT(Saved().SavedCurrentStageIndex, Stage());
  InGame<IBattleProgress>()->SaveData();
  Continue();
  EXPECT_FLOAT_EQ(bossHealth().Health(), wounded);
}

TEST_F(StopsTest, AnAmbushIsFoughtAgainAtTheSamePlaceAndWonOnce) {
  Seat({PassengerType::barman, PassengerType::ninja});
  const int stop = ContinueAt(8, StageType::adaptiveStopPoint);
  for (ChestRarityWeight& chest : Edit<AbandonedChestsBalanceConfig>().rarities) chest.chance = 0;
  player.AtStops = StopManner::Plays;
  PlayUntil("the ambush", [] { return Saved().AbandonedFightInProgress; });
  const int place = Saved().AbandonedPlaceIndex;
  InGame<IPassengerService>()->DestroyPassenger(
      InGame<ITowerPersistentDataService>()->GetFirstPassengerByType(PassengerType::ninja));

  Continue();
  InGame<IEnemyRuntimeRegistry> enemies;
  player.WaitFor("enemies", [&] { return !enemies->AliveEnemies().empty(); });
  EXPECT_EQ(Saved().AbandonedPlaceIndex, place);

  HitTrainDeadly();
  player.WaitFor("the revive", [&] { return player.Sees(Localization::Revive::REVIVE); });
  const size_t waiting = enemies->AliveEnemies().size();
  player.Wait(3);
  EXPECT_LE(enemies->AliveEnemies().size(), waiting);  // nobody comes meanwhile
  player.Tap(Localization::Revive::REVIVE);
  PlayUntil("the end of the fight", [&] {
    for (const auto& enemy : std::vector(enemies->AliveEnemies()))
      if (enemy) enemy->ForceKill();
    return Paid() > 0;
  });
  EXPECT_FALSE(Saved().AbandonedFightInProgress);
  EXPECT_EQ(Stage(), stop);

  Continue();
  player.WaitFor("the next stage", [&] { return Stage() == stop + 1; });
  EXPECT_THAT(player.Errors(), IsEmpty());
}

TEST_F(StopsTest, ATrainThatFallsInAnAmbushHasLostItsRun) {
  Seat({PassengerType::barman, PassengerType::ninja});
  ContinueAt(8, StageType::adaptiveStopPoint);
  for (ChestRarityWeight& chest : Edit<AbandonedChestsBalanceConfig>().rarities) chest.chance = 0;
  player.AtStops = StopManner::Plays;
  InGame<IEnemyRuntimeRegistry> enemies;
  PlayUntil("the ambush", [&] { return !enemies->AliveEnemies().empty(); });
  HitTrainDeadly();
  player.WaitFor("the revive", [&] { return player.Sees(Localization::Revive::REVIVE); });
  player.Tap(Localization::Revive::NO_THANKS);
  player.WaitFor("the result", [&] { return player.Sees(Localization::LevelResult::DEFEAT); });
  player.Tap(Localization::Common::CONFIRM);
  WaitForLobby(player);
  EXPECT_FALSE(Saved().AbandonedFightInProgress);
  EXPECT_THAT(player.Errors(), IsEmpty());
}

// ---- what is shown is paid

TEST_F(StopsTest, TheCoinPaysWhenItShowsTheCalledSide) {
  InGame<InLevelCurrencyService>()->CoinsProfitPercent.AddModifier(ProfitBonus());
  std::set<bool> seen;
  for (int round = 0; round < 8; ++round) {
    ArriveAt(StageKey::flip_coin, {});
    player.Tap(Localization::MainUI::PLAY);
    player.Tap(round % 2 ? Localization::Stops::TAILS : Localization::Stops::HEADS);
    player.WaitFor("the result", [&] {
      return player.Sees(Localization::Stops::SUCCESS) || player.Sees(Localization::Stops::FAIL);
    });
    auto& coin = ViewOf<BaseWindow>(ViewName::FlipCoinChoiceContent)
                     .Object()
                     .FindChild("sheet/coin")
                     ->Get<UIPicture>();
    const bool isWon = coin.Shown()->name == (round % 2 ? "game-coin-tails" : "game-coin-heads");
    EXPECT_EQ(player.Sees(Localization::Stops::SUCCESS), isWon);
    if (isWon) player.WaitFor("the prize", [&] { return player.Sees("200"); });
    PlayToTheEnd();
    EXPECT_EQ(Gained(), isWon ? (Gains{{"SoftCurrency", 200}}) : Gains());
    seen.insert(isWon);
  }
  EXPECT_EQ(seen.size(), 2u);
}

TEST_F(StopsTest, TheReelsPayWhatStandsInTheirWindowsAlsoWhenSkipped) {
  InGame<InLevelCurrencyService>()->CoinsProfitPercent.AddModifier(ProfitBonus());
  const std::map<std::string, std::pair<std::string, int>> worth{
      {"icons/coin", {"SoftCurrency", 200}}, {"icons/gear", {"Gears", 25}}, {"icons/ticket", {"Tickets", 1}}};
  for (int round = 0; round < 10; ++round) {
    ArriveAt(StageKey::slot_machine, {});
    player.Tap(Localization::MainUI::PLAY);
    player.Wait(0.5f);
    if (round > 1) player.Tap(Localization::Common::SKIP);
    player.WaitFor("the result", [&] { return player.Sees(Localization::Common::TAP_TO_CLAIM); });
    Gains shown;
    for (const auto& reel : ViewOf<SlotMachineView>(ViewName::SlotMachineContent).slots)
      for (UIPicture* cell : reel->Object().FindAllBelow<UIPicture>())
        if (cell->Rect().AreaInWindow().Contains(reel->Object().Get<UIRect>().AreaInWindow().Center()))
          shown[worth.at(cell->Shown()->name).first] += worth.at(cell->Shown()->name).second;
    EXPECT_EQ(player.Sees(Localization::Stops::JACKPOT_TITLE), shown.size() == 1);
    if (shown.size() == 1) shown.begin()->second *= 3;
    for (const auto& [what, amount] : shown) EXPECT_TRUE(player.Sees(std::to_string(amount))) << what;
    EXPECT_THAT(Gained(), IsEmpty());
    PlayToTheEnd();
    EXPECT_EQ(Gained(), shown);
  }
}

TEST_F(StopsTest, TheScratchCardPaysItsFullBar) {
  const Gains prizes[] = {{{"SoftCurrency", 300}}, {{"Gears", 100}}, {{"Gem", 30}}};
  for (int round = 0; round < 5; ++round) {
    ArriveAt(StageKey::news_stand, StopManner::Plays);
    auto& bars = ViewOf<NewsStandGameView>(ViewName::NewsStandGamePanel).progressBars;
    auto isFull = [](auto& bar) { return bar->IsCompleted(); };
    player.WaitFor("the card", [&] { return player.Sees(Localization::Stops::SMALL_WIN); });
    player.WaitFor("a full bar", [&] { return std::ranges::any_of(bars, isFull); });
    const Gains& prize = prizes[std::ranges::find_if(bars, isFull) - bars.begin()];
    player.WaitFor("the prize", [&] { return player.Sees(std::to_string(prize.begin()->second)); });
    EXPECT_EQ(std::ranges::count_if(bars, isFull), 1);
    PlayToTheEnd();
    EXPECT_EQ(Gained(), prize);
  }
}

TEST_F(StopsTest, TheClawPaysWhatFellIntoItsChuteAndAnAdBuysOneMoreGrab) {
  InGame<InLevelCurrencyService>()->CoinsProfitPercent.AddModifier(ProfitBonus());
  InGame<IGrabMachineService> machine;
  Gains caught;
  int grabs = 0;
  Connections watching;
  watching += machine->GrabCycleStarted.Connect([&] { ++grabs; });
  watching += machine->RewardCaptured.Connect([&](const RewardData& prize) {
    for (const CurrencyReward& part : prize.CurrencyRewards)
      if (part.CurrencyType != CurrencyType::HP) caught[EnumName(part.CurrencyType)] += part.Count;
    for (const CardPtr& card : prize.CardsRewards)
      ++caught[card->cardType() == CardType::Block ? "blocks" : "guns"];
  });
  for (int round = 0; round < 6; ++round) {
    if (round == 4) FillTrain();
    caught.clear(), grabs = 0;
    ArriveAt(StageKey::grab_machine, {});
    PlayToTheEnd(round % 2 ? StopManner::WatchesAds : StopManner::Plays);
    EXPECT_EQ(grabs, 2 + round % 2);
    Gains gains = Gained();
    if (auto grades = gains.extract("grades")) gains["guns"] += grades.mapped();
    EXPECT_THAT(caught, testing::Not(IsEmpty()));
    EXPECT_EQ(gains, caught);
  }
  EXPECT_THAT(player.Errors(), IsEmpty());
}

TEST_F(StopsTest, TheRedButtonOfTheClawsCabinetGrabs) {
  ArriveAt(StageKey::grab_machine, {});
  player.Tap(Localization::MainUI::PLAY);
  player.WaitFor("the claw", [&] { return player.Sees(Localization::Stops::GRAB); });
  player.Wait(1);
  player.TapAt({136, 190});
  EXPECT_TRUE(InGame<IGrabMachineService>()->IsBusy());
}

TEST_F(StopsTest, TheClawIsHeardOnAllItsWays) {
  InGame<IGrabMachineService> machine;
  std::vector<bool> heard;
  Connection watching = machine->ClawMovementCompleted.Connect([&] {
    heard.push_back(std::ranges::any_of(player.Services().Get<SfxPlayer>().Playing(), [](auto* sound) {
      return sound->Key == "ClawMachineClawMovement" && sound->IsPlaying() && sound->Volume > 0;
    }));
  });
  ArriveAt(StageKey::grab_machine, {});
  PlayToTheEnd();
  EXPECT_THAT(heard, testing::ElementsAre(true, true, true, true));  // down and up, twice
}

// Until the train is full, and on from there.
TEST_F(StopsTest, TheWheelPaysTheSegmentUnderItsPointer) {
  Seat({});
  std::set<std::string> won;
  for (int round = 0; round < 14; ++round) {
    if (round == 10) FillTrain();
    ArriveAt(StageKey::fortune_wheel, {});
    auto& wheel = dynamic_cast<FortuneWheelStopComponent&>(
        *InGame<ILevelContext>()->CurrentLevelStages[1]->stageStopObject);
    for (int spin = 0; spin < (round < 4 ? 2 : 1); ++spin) {
      player.AtStops.reset();
      player.WaitFor("the wheel", [&] { return !player.Sees(Localization::Common::REWARD); });
      RememberHoldings();
      HealthComponent& health = TrainBody().HealthComponent();
      health.SetHealth(health.FullHealth() / 2);
      player.AtStops = StopManner::WatchesAds;
      PlayUntil("the prize", [&] { return player.Sees(Localization::Common::REWARD); });
      const SpriteRenderer* top = &wheel.SectorIcon(0);
      for (int i = 1; i < 6; ++i)
        if (wheel.SectorIcon(i).Object().Position().y > top->Object().Position().y)
          top = &wheel.SectorIcon(i);
      EXPECT_NEAR(std::remainder(top->Object().Angle(), 360.0f), 0, 0.1f);
      const std::string icon = top->Picture()->name;
      SCOPED_TRACE(icon);
      won.insert(icon);
      PlayUntil("the payment", [&] { return Paid() > spin; });

      Gains gains = Gained();
      if (icon == "icons/coin") {
        EXPECT_EQ(gains, (Gains{{"SoftCurrency", 100}}));
      } else if (icon == "icons/gem") {
        EXPECT_EQ(gains, (Gains{{"Gem", 3}}));
      } else if (icon == "icons/buff-type-train") {
        EXPECT_EQ(gains, (Gains{{"blocks", 1}}));
      } else if (icon == "icons/buff-type-special") {
        EXPECT_THAT(gains, testing::ElementsAre(testing::Pair(testing::AnyOf("barman", "ninja", "thor"), 1)));
      } else if (icon == "icons/buff-type-guns") {
        EXPECT_EQ(gains["guns"] + gains["grades"], 1);
      } else {
        EXPECT_NEAR(Saved().TowerSavedHp / health.FullHealth(), 0.8f, 0.01f);
      }
    }
  }
  EXPECT_EQ(won.size(), 6u);
  EXPECT_THAT(player.Errors(), IsEmpty());
}

// With one place left for a wagon, two seats and one mount.
TEST_F(StopsTest, APrizeIsFittedToTheTrainAsAWhole) {
  auto countOf = [](const CardData& card) {
    if (auto* passenger = dynamic_cast<const PassengerCardData*>(&card)) return passenger->Count;
    auto* countable = dynamic_cast<const ICountableRewardCard*>(&card);
    return countable ? countable->Count : 1;
  };
  const std::string skin = InGame<IHeroSkinService>()->GetItems(HeroSkinCategory::Head).back()->Id;
  InGame<IHeroSkinService>()->Unlock(skin);
  Seat({PassengerType::ninja});
  SeatInNewWagon({PassengerType::ninja, PassengerType::ninja, PassengerType::ninja});
  SeatInNewWagon({PassengerType::ninja, PassengerType::ninja, PassengerType::ninja});
  ASSERT_EQ(InGame<ITowerPersistentDataService>()->PassengerSlotsCount(), 2);

  // No std::pair, whose lists would end before it.
  const struct {
    Cells cells;
    int count;
  } prizes[] = {
      {{{"barman_PassengerCard", "1"}, {"thor_PassengerCard", "2"}}, 2},
      {{{"MachineGun_WeaponCard", "0"}, {"PlasmaGun_WeaponCard", "0"}, {"MachineGun_WeaponCard", "0"}}, 2},
      {{{"RandomBlock", "1"}, {"RandomBlock", "1"}}, 1},
      {{{"RandomBlock", "2"}}, 0},
      {{{"ghost_BoosterCard", "0"}, {"Skin", skin.c_str()}}, 0},
  };
  for (auto& [cells, count] : prizes) {
    SCOPED_TRACE(cells.begin()->first);
    const RewardData prize = Win(cells);
    int shown = int(prize.SkinIds.size());
    for (const CardPtr& card : prize.CardsRewards) shown += countOf(*card);
    EXPECT_EQ(shown, count);
    RememberHoldings();
    InGame<IGlobalRewardsService>()->ApplyReward(prize);
    int64_t gained = 0;
    for (auto& [what, amount] : Gained()) gained += amount;
    EXPECT_EQ(gained, count);
  }
  EXPECT_THAT(player.Errors(), IsEmpty());
}

TEST_F(StopsTest, APrizeThatHoldsSomethingTwiceShowsWhatItGives) {
  SwitchReactorOff(player.Services());
  const std::string skin = InGame<IHeroSkinService>()->GetItems(HeroSkinCategory::Head).back()->Id;
  const RewardData prize = Win({{"RandomEvoluteWeapon", "2"},
                                {"ghost_BoosterCard", "0"},
                                {"ghost_BoosterCard", "0"},
                                {"Skin", skin.c_str()},
                                {"Skin", skin.c_str()}});
  EXPECT_EQ(prize.CardsRewards.size(), 2u);
  EXPECT_EQ(prize.SkinIds.size(), 1u);
  RememberHoldings();
  InGame<IGlobalRewardsService>()->ApplyReward(prize);
  EXPECT_EQ(Gained(), (Gains{{"guns", 1}, {"grades", 1}}));
}

// ---- passengers and full trains

TEST_F(StopsTest, ASwapIsSavedInOneFrameAndDecliningItLeavesAllAsTheyWere) {
  Seat({PassengerType::barman, PassengerType::ninja, PassengerType::thor});
  InGame<IPassengerCollectionService>()->Unlock(PassengerType::diver);
  InGame<ITowerPersistentDataService> train;
  for (bool swaps : {false, true}) {
    ArriveAt(StageKey::passenger_diver, {});
    player.Tap(Localization::Stops::PICKUP);
    player.Wait(0.6f);
    if (swaps) {
      std::vector<Tappable> buttons = FindTappable();
      player.TapAt(std::ranges::find(buttons, "seat", [](auto& one) { return one.object->Name; })->place);
      player.Wait(0.6f);
      ViewOf<PassengerComparePopUp>(ViewName::PassengerComparePopUp).replaceButton->Click();
    } else {
      player.Tap(Localization::Common::SKIP);
    }
    player.WaitFor("the next stage", [&] {
      EXPECT_EQ(train->PassengersCount(), 3);
      EXPECT_EQ(Paid(), int(train->GetAllPassengerByType(PassengerType::diver).size()));
      return Stage() == 2;
    });
    EXPECT_EQ(Paid(), int(swaps));
    // Who was declined stands at the station again.
    const StopComponent& stop = *InGame<ILevelContext>()->CurrentLevelStages[1]->stageStopObject;
    EXPECT_EQ(stop.Character->Object().IsActiveInScene(), !swaps);
  }
  EXPECT_THAT(player.Errors(), IsEmpty());
}

TEST_F(StopsTest, AGroupFillsTheFreeSeats) {
  Seat({PassengerType::barman});
  ArriveAt(StageKey::social_passengers, {});
  PlayToTheEnd();
  EXPECT_EQ(Gained(), (Gains{{"shooter", 2}}));
}

TEST_F(StopsTest, OfMoreFreeSeatsThoseAreLitThatWillBeTaken) {
  for (int wagon = 0; wagon < 2; ++wagon) Seat({});
  ArriveAt(StageKey::social_passengers, {});
  player.Tap(Localization::Stops::PICKUP);
  player.WaitFor("the cards", [&] { return player.Sees(Localization::Stops::STATION); });
  player.Wait(1);
  InGame<ITowerPersistentDataService> train;
  const SceneObject& frames =
      *ViewOf<SocialPassengerChoicePanelView>(ViewName::SocialPassengerChoicePanel).framesRoot;
  std::vector<SlotAddress> lit, taken;
  for (const auto& seat : train->GetUnusedSlotsOfType(BlockSlotType::Passenger)) {
    const SlotAddress address = train->GetExistingSlotAddress(*seat);
    const SceneObject& view = InGame<ITowerViewService>()->GetSlot(address)->Object();
    for (size_t i = 0; i < frames.ChildCount(); ++i)
      if (frames.Child(i).Get<UIRect>().AreaInWindow().Contains(
              Camera::Main()->WorldToWindow(view.Position().XY())))
        lit.push_back(address);
  }
  PlayToTheEnd();
  for (const SlotAddress& seat : lit)
    if (train->Blocks()[size_t(seat.blockDataIndex)]->blockSlots[size_t(seat.slotIndex)]->isUsing)
      taken.push_back(seat);
  EXPECT_EQ(Gained(), (Gains{{"shooter", int64_t(lit.size())}}));
  EXPECT_EQ(taken, lit);
}

TEST_F(StopsTest, OnlyANewcomerIsOfferedAsNew) {
  Seat({});
  for (bool isNew : {true, false}) {
    ArriveAt(StageKey::passenger_barman, {});
    player.WaitFor("the offer", [&] { return player.Sees(Localization::Stops::PICKUP); });
    player.Wait(0.5f);
    EXPECT_EQ(player.Sees(Localization::Common::NEW_MARK), isNew);
  }
}

TEST_F(StopsTest, ALoneBlockMeetsThePassengerButGetsNoOffer) {
  ArriveAt(StageKey::passenger_barman, {});
  PlayToTheEnd();
  EXPECT_THAT(Gained(), IsEmpty());
  EXPECT_TRUE(InGame<IPassengerCollectionService>()->IsUnlocked(PassengerType::barman));
}

// He would board and be gone.
TEST_F(StopsTest, WithNobodyToCopyTheMysteriousPassengerIsNotOffered) {
  Seat({});
  ArriveAt(StageKey::passenger_mysterious, {});
  PlayToTheEnd();
  EXPECT_EQ(Paid(), 0);
}

TEST_F(StopsTest, WhereNobodySitsNobodyIsAskedToGetOff) {
  BlockCachedConfig seatless = *InGame<IBlockConfigService>()->GetBlockConfigByID(3);
  seatless.BlockDataConfig.SlotType = {BlockSlotType::Weapon};
  InGame<TowerBuilderService>()->CreateNewBlock(*InGame<ITowerHolder>()->Tower, seatless, false);
  InGame<IPassengerCollectionService>()->Unlock(PassengerType::barman);
  for (StageKey key : {StageKey::passenger_barman, StageKey::social_passengers}) {
    player.Wait(2.5f);  // until the last notice is gone
    ArriveAt(key, {});
    player.WaitFor("the notice", [&] { return player.Sees(Localization::Stops::TRAIN_IS_FULL); });
    player.WaitFor("the next stage", [&] { return Stage() == 2; });
  }
  EXPECT_THAT(player.Errors(), IsEmpty());
}

TEST_F(StopsTest, AFullTrainIsOfferedNoBlock) {
  FillTrain();
  Saved().DeathBlockIds = {7};
  player.TakesCards = false;
  for (StageKey key : {StageKey::block, StageKey::death_point, StageKey::block_on_road_unlocked}) {
    player.Wait(2.5f);  // until the last notice is gone
    ArriveAt(key, key == StageKey::death_point ? std::optional(StopManner::Plays) : std::nullopt);
    player.WaitFor("the notice", [&] { return player.Sees(Localization::Stops::TRAIN_IS_FULL); });
    player.WaitFor("the next stage", [&] { return Stage() == 2; });
    EXPECT_EQ(Paid(), 0);
  }

  InGame<IPassengerService>()->DestroyPassenger(
      InGame<ITowerPersistentDataService>()->GetFirstPassengerByType(PassengerType::ninja));
  ArriveAt(StageKey::block_on_road_unlocked, {});
  player.WaitFor("the offer", [&] { return player.Sees(Localization::Stops::PICKUP); });
  EXPECT_FALSE(player.Sees(Localization::Stops::BLOCK));
  PlayToTheEnd(StopManner::WatchesAds);
  EXPECT_THAT(Gained(), testing::ElementsAre(testing::Pair(testing::Ne("blocks"), 1)));
  EXPECT_THAT(player.Errors(), IsEmpty());
}

// Nothing of the interface lies over the hero, and all of it comes back.
TEST_F(StopsTest, TheHeroOfTheLongestTrainIsSeenAboveTheQuestions) {
  Seat({PassengerType::barman});
  while (!InGame<ITowerPersistentDataService>()->IsMaxBlocksCount()) SeatInNewWagon({});
  auto pictureOfHero = [&] {
    const Vec2 hero = InGame<IPlayerOnTowerService>()->CurrentMainPlayerOnTower->Object().Position().XY();
    const Vec2 low = Camera::Main()->WorldToWindow(hero + Vec2{-0.4f, 0}),
               high = Camera::Main()->WorldToWindow(hero + Vec2{0.4f, 1});
    const Image picture = player.TakePicture();
    std::vector<uint32_t> pixels;
    for (int y = picture.height - int(high.y); y < picture.height - int(low.y); ++y)
      for (int x = int(low.x); x < int(high.x); ++x) pixels.push_back(picture.At(x, y));
    return pixels;
  };
  for (auto [key, go, isLeft] : {std::tuple(StageKey::social_passengers, Localization::Stops::PICKUP, false),
                                 {StageKey::abandoned_place, Localization::Stops::EXPLORE, false},
                                 {StageKey::abandoned_place, Localization::Stops::EXPLORE, true}}) {
    SCOPED_TRACE(EnumName(key));
    ArriveAt(key, {});
    player.Tap(go);
    player.Wait(1);
    EXPECT_FALSE(player.Sees(Localization::Stats::EXP));
    const std::vector<uint32_t> seen = pictureOfHero();
    for (const OpenedWindow& opened : InGame<IWindowRegistry>()->OpenedWindows())
      opened.Window->Object().SetLocalScale(0);
    EXPECT_TRUE(seen == pictureOfHero());
    for (const OpenedWindow& opened : InGame<IWindowRegistry>()->OpenedWindows())
      opened.Window->Object().SetLocalScale(1);
    if (isLeft) {
      GiveUp(player);
      player.Tap(Localization::Common::CONFIRM);
      player.Tap(Localization::MainUI::PLAY);
    } else {
      player.Tap(Localization::Common::SKIP);
    }
    player.WaitFor("the bar of experience", [&] { return player.Sees(Localization::Stats::EXP); });
  }
}

// ---- ways out

constexpr StageKey AskingStops[] = {StageKey::death_point,       StageKey::passenger_ninja,
                                    StageKey::social_passengers, StageKey::block_on_road_unlocked,
                                    StageKey::flip_coin,         StageKey::slot_machine,
                                    StageKey::news_stand,        StageKey::fortune_wheel,
                                    StageKey::abandoned_place,   StageKey::grab_machine};

TEST_F(StopsTest, EscapeAnswersNoQuestion) {
  Seat({PassengerType::ninja});
  for (StageKey key : AskingStops) {
    SCOPED_TRACE(EnumName(key));
    ArriveAt(key, {});
    for (int press = 0; press < 2; ++press)
      player.Wait(0.4f), player.Press(Key::Back);  // the pause, and back
    player.Wait(0.8f);
    EXPECT_TRUE(player.Sees(Localization::Common::SKIP));
    EXPECT_EQ(Stage(), 1);
  }
}

// Before, during and after each game's own movement, until its result stands there.
TEST_F(StopsTest, EscapePausesAGameWhichThenGoesOn) {
  Seat({PassengerType::leprechaun});
  for (auto [key, game] : {std::pair(StageKey::social_passengers, ViewName::SocialPassengerChoicePanel),
                           {StageKey::flip_coin, ViewName::FlipCoinChoiceContent},
                           {StageKey::slot_machine, ViewName::SlotMachineContent},
                           {StageKey::news_stand, ViewName::NewsStandGamePanel},
                           {StageKey::grab_machine, ViewName::GrabMachineGame}})
    for (float seconds : {0.0f, 0.4f, 1.5f, 3.0f}) {
      if (key == StageKey::flip_coin && seconds > 2) continue;  // the coin lies
      SCOPED_TRACE(fmt::format("{} after {} s", EnumName(key), seconds));
      if (key == StageKey::social_passengers) Seat({});
      ArriveAt(key, StopManner::Plays);
      auto isOpen = [game] {
        return std::ranges::count(InGame<IWindowRegistry>()->OpenedWindows(), game, &OpenedWindow::ViewName);
      };
      player.WaitFor("the game", isOpen);
      player.Wait(seconds);
      player.AtStops.reset();
      if (!isOpen()) continue;
      player.Press(Key::Back);
      player.Wait(3);
      EXPECT_TRUE(player.Sees(Localization::Pause::RESUME));
      EXPECT_EQ(Stage(), 1);
      player.Press(Key::Back);
      player.Wait(0.4f);
      EXPECT_FALSE(InGame<TimeScaleService>()->IsGamePaused());
      PlayToTheEnd();
      EXPECT_FALSE(Gained().empty());
    }
  EXPECT_THAT(player.Errors(), IsEmpty());
}

// It never lets go of a prize that stands there.
TEST_F(StopsTest, EscapePressesTheButtonBelowAResult) {
  std::set<std::string_view> seen;
  for (int round = 0; round < 8; ++round) {
    const bool isCoin = round > 0;
    ArriveAt(isCoin ? StageKey::flip_coin : StageKey::slot_machine, {});
    player.Tap(Localization::MainUI::PLAY);
    if (isCoin) player.Tap(Localization::Stops::HEADS);
    std::string_view way;
    player.WaitFor("the button", [&] {
      for (std::string_view key : {Localization::Common::TAP_TO_CLAIM, Localization::MainUI::TAP_TO_CONTINUE})
        if (player.Sees(key)) way = key;
      return !way.empty();
    });
    player.Press(Key::Back);
    player.Wait(0.4f);
    EXPECT_FALSE(player.Sees(Localization::Pause::RESUME));
    player.WaitFor("the next stage", [] { return Stage() == 2; });
    EXPECT_EQ(Gained().empty(), way == Localization::MainUI::TAP_TO_CONTINUE);
    seen.insert(way);
  }
  EXPECT_EQ(seen.size(), 2u);
}

TEST_F(StopsTest, ThePauseLiesOverTheQuestionWhoGetsOff) {
  Seat({PassengerType::barman, PassengerType::thor, PassengerType::ninja});
  ArriveAt(StageKey::passenger_ninja, {});
  player.Tap(Localization::Stops::PICKUP);
  player.WaitFor("the question", [&] { return player.Sees(Localization::Stops::NO_SPACE); });
  player.Press(Key::Back);
  player.Tap(Localization::Pause::RESUME);
  player.Tap(Localization::Common::SKIP);
  PlayToTheEnd(StopManner::Skips);
  EXPECT_THAT(Gained(), IsEmpty());
}

// The next window often has a button where the last one had its own.
TEST_F(StopsTest, ADoubleTapAnswersOneQuestionAndPaysOnce) {
  Seat({PassengerType::leprechaun});
  auto tapTwice = [&](std::string_view key) {
    const std::string text = player.Text(key);
    std::vector<Tappable> buttons;
    auto button = [&] {
      return std::ranges::find_if(buttons, [&](auto& one) { return one.text.starts_with(text); });
    };
    player.WaitFor(text, [&] { return buttons = FindTappable(), button() != buttons.end(); });
    for (int tap = 0; tap < 2; ++tap) player.TapAt(button()->place), player.Wait(0.08f);
    player.Wait(0.6f);
  };
  ArriveAt(StageKey::grab_machine, {});
  tapTwice(Localization::MainUI::PLAY);
  EXPECT_FALSE(InGame<IGrabMachineService>()->IsBusy());
  tapTwice(Localization::Stops::GRAB);
  EXPECT_EQ(InGame<GrabMachineTokensCurrencyService>()->Amount(), 1);

  ArriveAt(StageKey::social_passengers, {});
  tapTwice(Localization::Stops::PICKUP);
  EXPECT_TRUE(player.Sees(Localization::Common::SKIP));

  ArriveAt(StageKey::flip_coin, {});
  tapTwice(Localization::MainUI::PLAY);
  EXPECT_TRUE(player.Sees(Localization::Stops::HEADS) && player.Sees(Localization::Stops::TAILS));
  tapTwice(Localization::Stops::HEADS);
  tapTwice(Localization::Common::TAP_TO_CLAIM);
  EXPECT_EQ(Gained(), (Gains{{"SoftCurrency", 200}}));
  EXPECT_THAT(player.Errors(), IsEmpty());
}

// The next try, which costs one, comes up where the button for the last grab was.
TEST_F(StopsTest, HammeringOnTheClawMachineSpendsNoTicket) {
  auto& purse = *InGame<TicketsCurrencyService>();
  purse.SetAmount(5);
  ArriveAt(StageKey::grab_machine, {});
  player.Tap(Localization::MainUI::PLAY);
  player.WaitFor("the machine", [&] { return player.Sees(Localization::Stops::GRAB); });
  const auto& view = ViewOf<GrabMachineGameView>(ViewName::GrabMachineGame);
  const Vec2 place = view.creditButton->ButtonRect().AreaInWindow().Center();
  while (!view.creditButton->Object().IsActive()) player.TapAt(place);
  for (int tap = 0; tap < 10; ++tap) player.TapAt(place);
  EXPECT_EQ(purse.Amount(), 5);
  player.Wait(0.5f);
  player.TapAt(place);
  EXPECT_EQ(purse.Amount(), 4);
}

TEST_F(StopsTest, AStopThatIsLeftAtAnyMomentLeavesNothingBehind) {
  Seat({PassengerType::ninja, PassengerType::barman});
  InGame<IWindowRegistry> windows;
  InGame<ILevelStagesController> stages;
  auto visibleParts = [] {
    return InGame<ITowerViewService>()
        ->GetAllPassengerViews()
        .at(1)
        ->Object()
        .FindAllBelow<SpriteRenderer>()
        .size();
  };
  auto openWindows = [&] {  // but for those that show something for a moment
    std::set<std::string> names;
    for (const auto& window : windows->OpenedWindows())
      if (window.ViewName != ViewName::LevelNotificationPanel && window.ViewName != ViewName::LootFlightPanel)
        names.insert(EnumName(window.ViewName));
    return names;
  };
  const auto open = openWindows();
  std::vector<StageKey> keys{StageKey::block, StageKey::ticket};
  std::ranges::copy(AskingStops, std::back_inserter(keys));
  for (StageKey key : keys)
    for (float seconds : {0.0f, 0.25f, 0.9f, 1.6f, 3.2f}) {
      SCOPED_TRACE(EnumName(key) + " after " + std::to_string(seconds));
      Saved().DeathBlockIds = {7};
      player.TakesCards = false;
      ArriveAt(key, StopManner::Plays);
      player.Wait(seconds);
      player.AtStops.reset();
      RememberHoldings();
      stages->ForcePassToStage(Stage() + 1);
      Saved().AbandonedFightInProgress = false;
      player.Wait(0.6f);
      EXPECT_EQ(openWindows(), open);
      EXPECT_FALSE(InGame<TimeScaleService>()->IsGamePaused());
      EXPECT_FALSE(InGame<GrabMachineService>()->Rig()->IsActive());
      EXPECT_EQ(InGame<CameraFollowService>()->CurrentYOffset, 0);
      EXPECT_GT(visibleParts(), 0u);
      EXPECT_THAT(Gained(), IsEmpty());
    }
  EXPECT_THAT(player.Errors(), IsEmpty());
}

TEST_F(StopsTest, WhoGivesUpInASpinIsNotPaid) {
  ArriveAt(StageKey::fortune_wheel, {});
  player.Tap(Localization::BoostLoot::ROLL);
  GiveUp(player);
  player.Wait(6);
  EXPECT_TRUE(player.Sees(Localization::LevelResult::DEFEAT));
  EXPECT_FALSE(player.Sees(Localization::Common::REWARD));
  EXPECT_THAT(Gained(), IsEmpty());
  EXPECT_THAT(player.Errors(), IsEmpty());
}

TEST_F(StopsTest, WhoGivesUpAtTheClawMachineHearsNoMoreOfTheRoad) {
  ArriveAt(StageKey::grab_machine, {});
  player.Tap(Localization::MainUI::PLAY);
  player.WaitFor("the machine", [&] { return player.Sees(Localization::Stops::GRAB); });
  for (bool hasFocus : {false, true}) player.Services().Get<App>().OnFocus(hasFocus);  // the pause comes up
  player.Tap(Localization::Pause::LEAVE);
  player.Tap(Localization::Common::CONFIRM);
  player.WaitFor("the result", [&] { return player.Sees(Localization::LevelResult::DEFEAT); });
  EXPECT_FALSE(player.Services().Get<IAudioService>().IsMusicPlayed());
}

TEST_F(StopsTest, WithoutItsTableOrItsStationAStopLetsTheTrainGoOn) {
  Seat({PassengerType::leprechaun});
  Edit<SlotMachineBalanceConfig>() = {};
  Edit<NewsStandBalanceConfig>() = {};
  Edit<FlipCoinBalanceConfig>() = {};
  Edit<GrabMachineBalanceConfig>() = {};
  Edit<GrabMachinePatternBalanceConfig>() = {};
  Edit<AbandonedChestsBalanceConfig>() = {};
  for (StageKey key : {StageKey::slot_machine, StageKey::news_stand, StageKey::flip_coin,
                       StageKey::abandoned_place, StageKey::grab_machine}) {
    ArriveAt(key, {});
    PlayToTheEnd();
    EXPECT_THAT(Gained(), IsEmpty()) << EnumName(key);
  }
  Edit<FortuneWheelBalanceConfig>().rewards.pop_back();
  ArriveAt(StageKey::fortune_wheel, {});
  PlayToTheEnd();
  EXPECT_EQ(Paid(), 1);
  EXPECT_FALSE(Gained().contains("SoftCurrency"));

  for (bool hasStation : {true, false}) {  // the wheel's, which is active already
    if (!hasStation) InGame<ILevelContext>()->CurrentLevelStages[1]->stageStopObject = nullptr;
    Saved().PaidStops.clear();
    InGame<ILevelProgressService>()->ChangeStageIndex(0);
    InGame<ILevelStagesController>()->ForcePassToStage(1);
    EXPECT_EQ(Stage(), 1);  // not within its own start
    player.WaitFor("the next stage", [&] { return Stage() == 2; });
  }
  using testing::HasSubstr;
  EXPECT_THAT(player.Errors(),
              testing::IsSupersetOf({HasSubstr("[SlotMachine] balance config is missing"),
                                     HasSubstr("[NewsStand]"), HasSubstr("[GrabMachine]"),
                                     HasSubstr("[AbandonedChest]"), HasSubstr("using fallback layout"),
                                     HasSubstr("active already"), HasSubstr("fortuneWheel has no station")}));
}

// ---- the ad break

TEST_F(StopsTest, ALevelHasAtMostTwoAdBreaksAndAsShippedNone) {
  InGame<ICommonProgress>()->Model().IsRateUsShown = true;
  Edit<AdBreakBalanceConfig>().showOnlyAfterStage = 2;
  int breaks = 0;
  Connection counting = InGame<IAdsService>()->OnInterstitialShown.Connect([&] { ++breaks; });
  for (auto [isOn, paid] : {std::pair(false, 0), {true, 50}, {true, 50}, {true, 0}}) {
    InGame<LocalBackend>()->Config().Interstitials = isOn;
    ArriveAt(StageKey::death_point, {});
    PlayToTheEnd(StopManner::Skips);
    player.Wait(paid ? 6 : 3);
    EXPECT_EQ(InGame<TimeScaleService>()->IsGamePaused(), paid > 0);  // the ad is still there
    player.WaitFor("the road", [] { return !InGame<TimeScaleService>()->IsGamePaused(); });
    EXPECT_EQ(Gained()["SoftCurrency"], paid);
  }
  EXPECT_EQ(breaks, 2);
  EXPECT_THAT(player.Errors(), IsEmpty());
}

// The edge that it rises from may move meanwhile.
TEST_F(StopsTest, AStopsQuestionArrivesThoughTheWindowChanges) {
  auto& question = *InGame<IViewService>()->GetView<StopPromptView>(ViewName::FortuneWheel);
  for (auto [before, after] : {std::pair(Vec2{200, 900}, Vec2{270, 600}), {{270, 600}, {200, 900}}}) {
    player.Resize(int(before.x), int(before.y));
    question.Show();
    player.Wait(0.1f);
    player.Resize(int(after.x), int(after.y));
    player.Wait(0.5f);
    const Bounds skip = question.skipButton->ButtonRect().AreaInWindow();
    EXPECT_GT(skip.min.y, 0);
    EXPECT_LT(skip.max.y, after.y / 4);
    question.Hide();
    player.Wait(0.5f);
  }
}

}  // namespace
}  // namespace Game
