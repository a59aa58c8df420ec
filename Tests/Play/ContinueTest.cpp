/*
 * Ends the program at chosen moments of a run and checks what the next start makes of the saved
 * progress: a question whether to go on, a run that goes on unasked, or a plain lobby. The same
 * Player drives the sessions before and after Kill, so the services of a game are looked up anew
 * instead of being kept. What has to survive is read before Kill and compared after it. Other
 * tests take a gun out of the tables between two starts, or count gears and gems, so that a level
 * played again isn't paid twice.
 */
#include <gmock/gmock.h>

#include "Features/Cards/GiveOut/CardsRerollService.hpp"
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Levels/Carousel/LevelScrollPanelController.hpp"
#include "Features/Levels/Carousel/LevelScrollPanelView.hpp"
#include "Features/Levels/FinalCurtainUI.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Rewards/LevelRewardConfig.hpp"
#include "Features/Stops/Revive/IReviveService.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Features/Weapons/Balance/WeaponParamConfig.hpp"
#include "Features/Weapons/Core/Weapon.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {
namespace {

int64_t AmountOf(CurrencyType type) { return InGame<ICurrencyWallet>()->TryGet(type)->Amount(); }

// Takes the gears from the reward config instead of naming a number, so the tests hold when the
// table changes. The level must have a reward with gears in it, as both results are dereferenced.
int64_t GearsFor(int level) {
  const auto& reward = *InGame<IConfigService>()->Get<LevelRewardConfig>().GetReward(level);
  return *RewardCellParser::Parse(reward.RewardConfig).GroupCurrency().Find(CurrencyType::Gears);
}

// The program is closed in the third battle of a run, with a damaged train, some cards and a reroll.
class ContinueTest : public testing::Test {
 protected:
  ContinueTest() {
    _player.Tap(Localization::MainUI::PLAY);
    _player.Wait(1);
    InGame<ILevelProgressService>()->ChangeStageIndex(2);
    // Read before the first card is applied, as the measure of a new train.
    _fresh = Read();
    InGame<IExpService>()->LevelUp();
    auto take = [](CardType type, auto which, int rarity) {
      InGame<ICardsService>()->ApplyCard(CardDataFactory::CreateCard(type, int(which), rarity));
    };
    // The order counts. The machine gun fills the free slot, the wagon brings another one, the
    // second machine gun card finds its gun mounted and raises it, and the plasma gun goes into
    // the new slot. Without the wagon before it, that last gun would have no place.
    take(CardType::BlockWeapon, BlockWeaponType::MachineGun, 0);
    take(CardType::Block, 4, 0);
    take(CardType::BlockWeapon, BlockWeaponType::MachineGun, 1);
    take(CardType::BlockWeapon, BlockWeaponType::PlasmaGun, 0);
    take(CardType::AllTowerBuff, AllTowerBuffType::maxHp, 2);
    take(CardType::AllTowerBuff, AllTowerBuffType::blockWeaponDmg, 2);
    InGame<CardsRerollService>()->TryUse();
    InGame<ICardsService>()->SaveState();
    // The damage is done before the checkpoint is saved, as the next start is expected to bring
    // back these 150.
    Health().SetHealth(150);
    _player.Services().Get<IReviveService>().SaveReviveCheckpoint();
    // Has to come before Kill, since the train it reads belongs to the session that ends there.
    _closed = Read();
    _player.Kill();
  }
  HealthComponent& Health() { return InGame<ITowerHolder>()->Tower->TowerHealthable->HealthComponent(); }
  // Full health, and the power of each gun.
  std::vector<float> Read() {
    // Health comes first and then the guns in the order of the tower. Two readings are compared
    // place by place, so the order has to stay the same.
    std::vector<float> numbers{Health().FullHealth()};
    for (const Ref<Weapon>& weapon : InGame<ITowerHolder>()->Tower->AllWeapons())
      numbers.push_back(weapon->Stats.AttackPower.Value());
    return numbers;
  }

  Player _player;
  std::vector<float> _fresh, _closed;
};

TEST_F(ContinueTest, YesGivesTheSameTrainStageAndHealth) {
  _player.Tap(Localization::Common::CONFIRM);
  _player.Wait(0.2f);
  EXPECT_EQ(InGame<ILevelProgressService>()->CurrentStageIndex(), 2);
  EXPECT_EQ(Health().Health().Value(), 150);
  // Two numbers more than for a new train, one for each gun mounted. The second machine gun card
  // has raised its gun and added none.
  EXPECT_EQ(_closed.size(), _fresh.size() + 2);
  EXPECT_EQ(InGame<ITowerPersistentDataService>()->BlocksCount(), 2);
  EXPECT_EQ(InGame<IExpService>()->LevelIndex(), 1);
  EXPECT_EQ(InGame<CardsRerollService>()->Used(), 1);
  EXPECT_THAT(Read(), testing::Pointwise(testing::FloatEq(), _closed));
  EXPECT_THAT(_player.Errors(), testing::IsEmpty());
}

TEST_F(ContinueTest, TheLobbyStandsBehindTheQuestionAndStartsNothing) {
  _player.WaitFor("the question", [&] { return _player.Sees(Localization::Common::CONFIRM); });
  KestrowPreLevelPanel& lobby = *InGame<IGameUIHolder>()->PreLevelPanel;
  // Clicked from the code and so past the question that covers it. The lobby itself has to refuse
  // to start a run.
  lobby.StartButton->Click();
  _player.Wait(1);
  EXPECT_TRUE(lobby.IsShown());
  EXPECT_TRUE(lobby.StartButton->IsShown());
  _player.Tap(Localization::Common::CONFIRM);
  _player.Wait(1);
  EXPECT_FALSE(lobby.IsShown());
}

TEST_F(ContinueTest, WhatIsPressedBeforeTheQuestionOpensNothing) {
  auto& input = _player.Services().Get<Input>();
  int frame = 0, presses = 0;
  // The condition also does the pressing, as it is run again and again until the question is
  // there. The game's container may be missing early in the start, so it is checked before the
  // lobby is asked for.
  _player.WaitFor("the question", [&] {
    const Ref<KestrowPreLevelPanel> lobby =
        Container::Game() ? InGame<IGameUIHolder>()->PreLevelPanel : Ref<KestrowPreLevelPanel>();
    if (lobby && lobby->IsShown()) {
      const Vec2 profile = lobby->ProfileButton->ButtonRect().AreaInWindow().Center();
      // Odd passes press and even ones let go: down on 1, up on 2, down on 3. The count below is
      // thus of passes, and more than 10 of them hold at least five whole presses.
      ++frame % 2 == 0 ? input.PointerUp(profile) : input.PointerDown(profile);
      ++presses;
    }
    return _player.Sees(Localization::Common::CONFIRM);
  });
  EXPECT_GT(presses, 10);
  _player.Tap(Localization::Common::CONFIRM);
  _player.Wait(1);
  // Looked at a second after the answer, so a window that had only waited behind the question
  // would be found too.
  for (const OpenedWindow& opened : _player.Services().Get<IWindowRegistry>().OpenedWindows())
    EXPECT_NE(opened.ViewName, ViewName::PlayerProfilePopUp);
}

TEST_F(ContinueTest, NoGivesAFreshRun) {
  _player.Tap(Localization::Common::CANCEL);
  _player.Tap(Localization::MainUI::PLAY);
  _player.Wait(0.2f);
  EXPECT_EQ(InGame<ILevelProgressService>()->CurrentStageIndex(), 0);
  EXPECT_EQ(Health().HealthPercent(), 100);
  // Compared exactly with the train as it was before any card, so nothing of the old run may be
  // left in it.
  EXPECT_EQ(Read(), _fresh);
  // Closed in the first battle this time, where there is nothing to continue. The lobby must come
  // without the question.
  _player.Kill();
  _player.WaitFor("the lobby", [&] { return _player.Sees(Localization::MainUI::PLAY); });
  EXPECT_TRUE(_player.NoLongerSees(Localization::Common::CANCEL));
}

// The station, which the train had left, is there again.
TEST_F(ContinueTest, NoBuildsThePlaceAnewBehindTheCurtain) {
  _player.Tap(Localization::Common::CANCEL);
  // Reads as empty once the old place is gone, which is how the wait below notices the change.
  const Ref<LevelData> place = InGame<ILevelContext>()->CurrentLevel;
  const UIGroup& curtain = InGame<IGameUIHolder>()->FinalCurtain->Object().Get<UIGroup>();
  float darkness = 0;
  _player.WaitFor("another place", [&] {
    // Updated only while the old place stands, so what remains is the darkness just before it
    // went. At 0.97 the change was hidden; at 0.9 it could have been seen.
    if (place) darkness = curtain.Alpha;
    return !place;
  });
  EXPECT_GT(darkness, 0.95f);
}

// Takes the machine gun out of the weapon table when the services start, if the flag is set. The
// flag is static because the container makes the object, and the test has to reach it between two
// starts.
struct LostGun final : IInitializable {
  static inline bool isLost = false;
  void Initialize() override {
    if (!isLost) return;
    auto& rows = const_cast<WeaponParamConfig&>(configs->Get<WeaponParamConfig>()).Data;
    std::erase_if(rows, [](auto& row) { return row.BlockWeaponType == BlockWeaponType::MachineGun; });
  }
  Inject<IConfigService> configs;
};

TEST(LostGunTest, ARunGoesOnWithoutAGunThatTheTableHasLost) {
  // A static value outlives the test, so it is set back here in case the test is run again. The
  // first start needs the gun.
  LostGun::isLost = false;
  Player player([](Container& services) { services.Bind<LostGun, IInitializable>(); });
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  InGame<ICardsService>()->ApplyCard(
      CardDataFactory::CreateCard(CardType::BlockWeapon, int(BlockWeaponType::MachineGun), 0));
  // The run must have got past its beginning, or the next start would have nothing to continue.
  InGame<ILevelStagesController>()->ForcePassToStage(2);
  player.Wait(1);
  // Set before the program ends, because the next start reads it while its services are set up.
  LostGun::isLost = true;
  player.Kill();
  player.Tap(Localization::Common::CONFIRM);
  player.Wait(5);
  EXPECT_EQ(InGame<ILevelProgressService>()->CurrentStageIndex(), 2);
  EXPECT_EQ(InGame<ITowerHolder>()->Tower->AllWeapons().size(), 1u);  // the hero's
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

void GoToStage(Player& player, int stage) {
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  // PLAY leads to stage 0 by itself, so only later stages need the jump.
  if (stage > 0) InGame<ILevelStagesController>()->ForcePassToStage(stage);
  player.Wait(1);
}

void PassTheGate(Player& player) {
  // Waits up to 20 times 2 s, which makes 40 s at most, and stops as soon as the result is seen.
  // If it doesn't come, the check after the loop fails.
  for (int i = 0; i < 20 && !player.Sees(Localization::LevelResult::COMPLETE); ++i) player.Wait(2);
  EXPECT_TRUE(player.Sees(Localization::LevelResult::COMPLETE));
}

void HitDeadly(Player& player) {
  // Far more damage than the train has health, so one hit is enough.
  InGame<ITowerHolder>()->Tower->TowerHealthable->TakeDamage(std::make_shared<DamageData>(1e6f));
  player.Wait(1);
}

// Whenever the program ends, the next start goes on where there is something to go on with, and the run that
// follows is as good as any other.
TEST(KilledTest, ARunIsContinuedExactlyWhereItCanBe) {
  constexpr int Gate = 9;
  struct {
    const char* when;
    std::function<void(Player&)> play;
    int stage;            // 0 when there is nothing to continue
    bool isPaid = false;  // such a run goes on without a question
  } cases[] = {
      {"in the lobby", [](Player& player) { player.Wait(1); }, 0},
      {"in the first battle", [](Player& player) { GoToStage(player, 0); }, 0},
      {"in the second battle", [](Player& player) { GoToStage(player, 2); }, 2},
      {"before an update with another route",  // two of its fights are won
       [](Player& player) {
         using enum StageType;
         GoToStage(player, 2);
         BattleModel& battle = InGame<IBattleProgress>()->Model();
         // Index 3 of this route is a fight with two others before it. The run has to go on after
         // as many fights in the present route, which is at index 4, so the saved index can't be
         // used as it is.
         battle.SavedRoute = {enemy, enemy, block, enemy, boss, final};
         battle.SavedTrueStageIndex = 3;
         InGame<IBattleProgress>()->SaveData();
       },
       4},
      {"while cards are offered",
       [](Player& player) {
         // Otherwise the player would take a card, and no choice would be open when the program
         // ends.
         player.TakesCards = false;
         GoToStage(player, 2);
         InGame<ICardsRuntimeShowFlow>()->Show(CardChoicePoint::expLevelUp);
         player.Wait(1);
       },
       2},
      {"while the revive is offered",
       [](Player& player) {
         GoToStage(player, 2);
         HitDeadly(player);
         player.WaitFor("the question", [&] { return player.Sees(Localization::Revive::REVIVE); });
       },
       2},
      {"beside the result of a lost run",
       [](Player& player) {
         GoToStage(player, 2);
         HitDeadly(player);
         player.Tap(Localization::Revive::NO_THANKS);
         player.WaitFor("the result", [&] { return player.Sees(Localization::LevelResult::DEFEAT); });
       },
       0},
      {"at the gate", [](Player& player) { GoToStage(player, Gate); }, Gate},
      {"while the win is being paid",
       [](Player& player) {
         GoToStage(player, Gate);
         while (AmountOf(CurrencyType::Gears) == 0) player.Wait(0.1f);
         // The gears have come and the result has not, so the program ends between the two.
         EXPECT_FALSE(player.Sees(Localization::LevelResult::COMPLETE));
       },
       Gate, true},
      {"beside the result of a won run",
       [](Player& player) {
         GoToStage(player, Gate);
         PassTheGate(player);
       },
       0},
  };
  for (auto& [when, play, stage, isPaid] : cases) {
    SCOPED_TRACE(when);
    Player player;
    play(player);
    player.Kill();
    // One of the cases has switched this off, and the run that follows needs its cards taken.
    player.TakesCards = true;
    if (!isPaid) {
      player.WaitFor("the lobby", [&] { return player.Sees(Localization::MainUI::PLAY); });
      player.Wait(1);  // the question comes when the loading screen has gone
      // The cancel button belongs to the question, so it is seen for a stage such as 2 and not for
      // 0.
      EXPECT_EQ(player.Sees(Localization::Common::CANCEL), stage > 0);
      player.Tap(stage > 0 ? Localization::Common::CONFIRM : Localization::MainUI::PLAY);
    }
    player.Wait(1);
    EXPECT_EQ(InGame<ILevelProgressService>()->CurrentStageIndex(), stage);

    // Each run is paid, and paid once.
    auto levels = [&] { return player.Services().Get<IGeneralProgressService>().LevelShowNumber() - 1; };
    // Levels are shown from 1, so one less is the number of those won: 0 in a first run, and 1
    // after a win. The level played now is won + 1.
    const int won = levels();
    // Leaves out what earlier levels have paid. As long as none is won the base is 0, whatever the
    // purse holds, so gears that came just before the program ended count towards this win. If
    // they were paid again, the difference would be too large.
    const int64_t before = won > 0 ? AmountOf(CurrencyType::Gears) : 0;
    // The jump to the last stage shortens the run but still leads through the gate, where it is
    // won and paid.
    InGame<ILevelStagesController>()->ForcePassToStage(InGame<ILevelProgressService>()->LastStageIndex());
    PassTheGate(player);
    EXPECT_EQ(levels(), won + 1);
    EXPECT_EQ(AmountOf(CurrencyType::Gears) - before, GearsFor(won + 1));
    EXPECT_THAT(player.Errors(), testing::IsEmpty());
  }
}

// The boss pays gems, and so does the way to the gate.
int64_t WinGems(Player& player) {
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  Task<> jump = InGame<ILevelStagesController>()->ForcePassToBossKill();
  player.WaitFor("the way to the gate", [] { return InGame<ILevelProgressService>()->IsLastStageNow(); });
  // The whole purse, not just what this run has added: a second call also counts the gems of the
  // first.
  return AmountOf(CurrencyType::Gem);
}

// Who gives the run up wins them no second time.
TEST(KilledTest, ALevelPaysItsGemsOnce) {
  Player player;
  const int64_t gems = WinGems(player);
  EXPECT_GT(gems, 0);
  // The gems are paid by now but the level isn't won, so the next run plays the same level.
  player.Kill();
  player.Tap(Localization::Common::CANCEL);
  WinGems(player);
  PassTheGate(player);
  // No more than after the first run, though the boss was beaten and the way to the gate passed a
  // second time.
  EXPECT_EQ(AmountOf(CurrencyType::Gem), gems);
  // The list of rewards received is empty again after the win, so it can't hold back those of the
  // next level.
  EXPECT_THAT(player.Services().Get<IBattleProgress>().Model().ReceivedLevelRewards, testing::IsEmpty());
}

TEST(KilledTest, TheNextLevelOfADeveloperPaysItsOwnGems) {
  Player player;
  const int64_t gems = WinGems(player);
  player.Kill();
  player.Tap(Localization::Common::CANCEL);
  player.WaitFor("the lobby", [&] { return player.Sees(Localization::MainUI::PLAY); });
  player.Wait(1);
  // The first level isn't won here, so the lock has to go before the arrow can lead to the second.
  InGame<LevelScrollPanelController>()->SetLockLevels(false);
  InGame<IGameUIHolder>()->PreLevelPanel->LevelScrollPanelView->rightButton->Click();
  player.Wait(1);
  // More than the first level left in the purse: what was received there must not keep the second
  // level from paying.
  EXPECT_GT(WinGems(player), gems);
  EXPECT_EQ(InGame<ILevelContext>()->LevelShowNumber, 2);
}

}  // namespace
}  // namespace Game
