/*
 * Plays whole runs through a simulated player to show that one run leaves nothing behind for the
 * next and that a fight depends on its seed and the taps alone. One group of tests repeats runs
 * and compares what is left in the lobby: objects, waiting tasks, looping sounds, living raiders.
 * Another writes a fight down as text and compares the texts of runs that should be the same. The
 * last two open and close the pause, first in a fixed order and then by dice, and ask the time
 * scale whether the game stands still. A run has to be ended and the lobby reached before the next
 * begins, which is what the helpers between the tests are for.
 */
#include <gmock/gmock.h>

#include "Engine/App/App.hpp"
#include "Engine/UI/Seen.hpp"
#include "Features/Battle/BaseEnemyStageController.hpp"
#include "Features/BlockSelection/IBlockConfigService.hpp"
#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Experience/IEnemyDropCurrency.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Features/Weapons/Core/Weapon.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "Scripts/GeneralServices/Audio/SfxPlayer.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/Crew.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

void PlayRound(Player& player) {
  player.Tap(Localization::MainUI::PLAY);
  player.Services().Get<IEnergyService>().Add(5, true);
  player.Wait(1);
  GiveUp(player);
}

TEST(RoundsTest, TwentyRoundsLeaveNothingBehind) {
  Player player;
  auto lobbyObjects = [&] {
    // The extra second lets things that are still closing when the lobby appears go before they
    // are counted.
    WaitForLobby(player);
    player.Wait(1);
    return player.World().Scenes().ObjectCount();
  };
  // Two rounds come before the first count, so that objects made once and then kept are in both
  // numbers. The 18 rounds after it must add none.
  for (int round = 0; round < 2; ++round) PlayRound(player);
  int objects = lobbyObjects();
  for (int round = 2; round < 20; ++round) PlayRound(player);
  EXPECT_EQ(lobbyObjects(), objects);
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

// Counts the object itself and all below it, but a stop gives 0 together with its whole subtree.
// An object with two children, one of them a stop, counts as 2 however much the stop holds.
int CountObjects(const SceneObject& object) {
  if (object.Find<StopComponent>()) return 0;  // routes differ in their stations
  int count = 1;
  for (size_t i = 0; i < object.ChildCount(); ++i) count += CountObjects(object.Child(i));
  return count;
}

// Without the windows, because a hidden one keeps what it showed, and without the effects and the pointing
// hand that wait to be used again.
int CountObjects(const Scenes& scenes) {
  // The names are compared at the roots alone, so an object of the same name deeper in a scene
  // still counts.
  int count = 0;
  for (auto& scene : scenes.All())
    for (auto& root : scene->Roots())
      if (root->Name != "Interface" && root->Name != "EffectsParent" && root->Name != "AimPointer")
        count += CountObjects(*root);
  return count;
}

// Past the gate, if the run was won, and past its result.
void GoToLobby(Player& player) {
  // Ends without an error if PLAY has not appeared after 15 waits of two seconds. CONFIRM is
  // looked for after each wait, because a result may come up at any of them.
  for (int i = 0; i < 15 && !player.Sees(Localization::MainUI::PLAY); ++i) {
    player.Wait(2);
    if (player.Sees(Localization::Common::CONFIRM)) player.Tap(Localization::Common::CONFIRM);
  }
}

// Keeps one player for all the runs of a test, so that whatever a run forgets piles up. PlayRun
// starts a run and brings about its end without waiting for the lobby; CountLeft then goes there
// and measures.
class ManyRunsTest : public testing::Test {
 protected:
  // Won, lost, left or revived in turn.
  void PlayRun(int number) {
    GoToLobby(_player);
    _player.Services().Get<IEnergyService>().Add(5, true);
    _player.Tap(Localization::MainUI::PLAY);
    // Runs 0, 1 and 2 wait 5, 7 and 9 seconds, then it starts over. Together with the four endings
    // below, that gives twelve different runs before one repeats.
    _player.Wait(float(5 + number % 3 * 2));  // within the first battle
    auto& stages = *InGame<ILevelStagesController>();
    switch (number % 4) {
      case 0:
        return stages.ForcePassToStage(InGame<ILevelProgressService>()->LastStageIndex());
      case 1:
        return TrainBody().ForceKill();
      case 2:
        // A deadly hit in the first battle leads straight to the defeat, so the run jumps ahead
        // before the hit that should offer a revival. The second hit, five seconds after it, is
        // meant to end the run.
        stages.ForcePassToStage(2);
        HitTrainDeadly();
        _player.Tap(Localization::Revive::REVIVE);
        _player.Wait(5);
        return HitTrainDeadly();
      default:
        GiveUp(_player);
    }
  }

  // Objects, waiting tasks and sounds without an end.
  std::vector<int> CountLeft() {
    GoToLobby(_player);
    _player.Wait(2);
    // A sound that loops does not end by itself, so one left over from a run would still be
    // playing here. Other sounds may be fading out by chance and are not counted.
    auto loops = std::ranges::count_if(_player.Services().Get<SfxPlayer>().Playing(), &SoundController::Loop);
    return {CountObjects(_player.World().Scenes()), int(_player.World().Waits().Count()), int(loops)};
  }

  Player _player;
};

TEST_F(ManyRunsTest, FiftyLeaveNothing) {
  _player.Services().Get<LocalBackend>().Config().RewardedAds = RewardedAds::instant;
  GoToLobby(_player);
  for (auto& [type, raider] : EditTable<EnemyBalanceConfig>(_player.Services()).DataByType)
    raider.AttackPower = 0;  // no train falls before its time
  std::vector<std::vector<int>> left;
  for (int run = 0; run < 50; ++run) {
    PlayRun(run);
    left.push_back(CountLeft());
  }
  // Runs 0 to 3 show the four endings once, and what they create for later use may still raise the
  // numbers. The remaining 46 entries must all equal the one after run 4, so even a single object
  // too many fails.
  left.erase(left.begin(), left.begin() + 4);  // each kind of run has come once
  EXPECT_THAT(left, testing::Each(left.front()));
  EXPECT_THAT(_player.Errors(), testing::IsEmpty());
}

// Guns change and runs end while everything flies.
TEST(RoundsTest, BulletsMayOutliveTheirGunsAndTheirLevel) {
  Player player;
  for (int round = 0; round < 6; ++round) {
    player.Tap(Localization::MainUI::PLAY);
    player.Services().Get<IEnergyService>().Add(5, true);
    player.Wait(4);
    auto& train = *InGame<ITowerPersistentDataService>();
    // The blocks come before the guns, since a gun is attached only while the train has a slot for
    // it.
    for (int wagon : {3, 6, 10})
      InGame<TowerBuilderService>()->CreateNewBlock(
          *InGame<ITowerHolder>()->Tower, *InGame<IBlockConfigService>()->GetBlockConfigByID(wagon), false);
    auto& guns = *InGame<IBlockWeaponService>();
    // The slots are asked for again before each gun, because the one just attached may have taken
    // the last.
    for (BlockWeaponType type : guns.UnselectedWeaponTypes())
      if (train.HasWeaponSlots()) guns.CreateNewBlockWeaponAndAttach(type);
    // From the first round to the sixth this wait grows from 1 to 1.65 seconds and the next from
    // 0.5 to 0.85, so that upgrade and end meet the bullets at a different point of their flight
    // each time.
    player.Wait(1 + 0.13f * float(round));
    for (BlockWeaponType type : train.GetCurrentBlockWeaponTypes()) guns.UpgradeWeapon(type);
    player.Wait(0.5f + 0.07f * float(round));
    GiveUp(player);
    WaitForLobby(player);
    EXPECT_TRUE(player.Services().Get<IEnemyRuntimeRegistry>().AliveEnemies().empty());
  }
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

// How a fight goes, to the last bit.
std::string PlayFight(Player& player) {
  player.Tap(Localization::MainUI::PLAY);
  std::string course;
  // Twelve steps of 1.5 seconds, with the tap moving from x = 110 to x = 242. All are played even
  // where nothing is written down, so the taps are the same in every fight.
  for (int i = 0; i < 12; ++i) {
    player.Wait(1.5f);
    player.TapAt({float(110 + 12 * i), 300});  // at raiders, or at the empty road
    // The cast gives null when the current stage is not a battle, and that step then adds no line.
    auto* battle =
        dynamic_cast<BaseEnemyStageController*>(InGame<ILevelStagesController>()->CurrentStageController());
    // The depot behind the first battle offers by what the save remembers.
    if (!battle || InGame<ILevelProgressService>()->CurrentStageIndex() > 0) continue;
    // fmt writes a floating-point number in the shortest form that reads back as the same value,
    // so the texts agree only if the numbers do to the last bit.
    course += fmt::format("{} killed, {} left:", battle->KilledCount(),
                          TrainBody().HealthComponent().Health().Value());
    for (const Ref<Healthable>& raider : battle->GetAllEnemiesList())
      course += fmt::format(" {}", raider->Object().Position().x);
    course += "\n";
  }
  return course;
}

std::string PlayFight(uint64_t seed) {
  Player player({}, seed);
  return PlayFight(player);
}

// Earlier runs leave nothing that a later one feels, except in the save: the very first one finds none.
TEST(RoundsTest, ALaterRunGoesLikeTheFirst) {
  Player player;
  std::string first;
  for (int round = 0; round < 12; ++round) {
    WaitForLobby(player);
    player.Services().Get<IEnergyService>().Add(5, true);
    // Both dice start over in each round. Otherwise they would go on from wherever the round
    // before had left them, and the fights would differ for that reason alone.
    player.World().Dice().Seed(3);
    player.World().LooksDice().Seed(4);
    std::string course = PlayFight(player);
    // Rounds 0 and 1 both set the model and so are compared with themselves. From round 2 on, each
    // fight is held against that of round 1, the first that found a save.
    if (round <= 1) first = course;
    ASSERT_EQ(course, first) << round;
    GiveUp(player);
    player.WaitFor("the result", [&] { return player.Sees(Localization::Common::CONFIRM); });
    player.Tap(Localization::Common::CONFIRM);
  }
}

TEST(RoundsTest, TheSameSeedAndTapsGiveTheSameFight) {
  std::string course = PlayFight(3);
  EXPECT_EQ(PlayFight(3), course);
  // Another seed must change the text, and at least one kill must be in it. Without these two
  // checks, a fight that is never written down would pass as equal.
  EXPECT_NE(PlayFight(4), course);
  EXPECT_THAT(course, testing::ContainsRegex("[1-9][0-9]* killed"));
}

// Experience counts when it has flown to its bar, a prize waits for its wheel, shots start in the crew's
// hands, and taps hit what a shaken camera sees.
TEST(RoundsTest, WhatOnlyLooksDifferentDecidesNothing) {
  // The seed of the game stays 3 and only the dice for looks get another one, so any difference
  // between two texts comes from them.
  auto play = [](uint64_t looks) {
    Player player({}, 3);
    player.World().LooksDice().Seed(looks);
    player.Tap(Localization::MainUI::PLAY);
    player.Wait(0.5f);
    std::string course = "experience in frames";
    // Drops go one at a time, and the frame in which the progress rises is written down. A flight
    // that took longer for other looks would show up as another frame number.
    for (int drop = 0; drop < 4; ++drop) {
      const float before = player.Services().Get<IExpService>().progress();
      player.Services().Get<IEnemyDropCurrency>().AddDropExpProgress({}, 0.1f);
      player.WaitFor("it", [&] { return player.Services().Get<IExpService>().progress() > before; });
      course += fmt::format(" {}", player.World().Clock().Frame());
    }
    SeatInNewWagon({PassengerType::shooter, PassengerType::shooter, PassengerType::thor});
    player.AtStops = StopManner::Plays;
    DriveToStop(StageKey::fortune_wheel, 0);
    player.WaitFor("the prize", [&] { return player.Sees(Localization::Common::REWARD); });
    course += fmt::format("\nwon in frame {}", player.World().Clock().Frame());
    // Sixteen seconds in steps of 0.2: where the camera stands, how high the guns are held and
    // what health the raiders have left.
    for (int i = 0; i < 80; ++i) {
      player.Wait(0.2f);
      course += fmt::format("\nseen from {}, guns at", Camera::Main()->WindowToWorld({}).x);
      for (auto* one : InGame<ITowerHolder>()->Tower->Object().FindAllBelow<ShooterPassengerView>())
        course += fmt::format(" {}", one->weapon->Object().Position().y);
      course += ", raiders with";
      for (const Ref<Healthable>& raider : InGame<IEnemyRuntimeRegistry>()->AliveEnemies())
        course += fmt::format(" {}", raider->HealthComponent().Health().Value());
    }
    return course;
  };
  const std::string course = play(1);
  for (uint64_t looks : {20, 300, 4000, 50'000}) EXPECT_EQ(play(looks), course);
}

TEST(RoundsTest, EscapeAsksOnceAndThenGoesOn) {
  Player player;
  auto& time = player.Services().Get<TimeScaleService>();
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  for (int i = 0; i < 3; ++i) {
    player.Press(Key::Back);
    player.Wait(0.5f);
    // The first and third press open the pause and the second closes it. The loop therefore ends
    // with the pause open, which the tap on LEAVE needs.
    EXPECT_EQ(player.Sees(Localization::Pause::RESUME), i % 2 == 0);
    EXPECT_EQ(time.IsGamePaused(), i % 2 == 0);
  }
  player.Tap(Localization::Pause::LEAVE);
  player.Tap(Localization::Common::CONFIRM);
  EXPECT_FALSE(time.IsGamePaused());
}

// Whatever is done in whatever order: who can tap the road or the next start finds time running.
TEST(RoundsTest, TimeNeverStandsStillForNothing) {
  Player player;
  WaitForLobby(player);
  player.Services().Get<IEnergyService>().Add(2000, true);
  auto& time = player.Services().Get<TimeScaleService>();
  auto& app = player.Services().Get<App>();
  int runs = 0;
  // An empty text would fit the start of any button's text, so in that case only the object named
  // "road" counts. The calls with an empty key ask in this way whether the road can be tapped.
  auto canTap = [&](std::string_view key) {
    const std::string text = player.Text(key);
    return std::ranges::any_of(FindTappable(), [&](const Tappable& button) {
      return button.text.starts_with(text) && (!text.empty() || button.object->Name == "road");
    });
  };
  // Does nothing if the button is not there, so the deeds can follow each other in any order.
  auto tap = [&](std::string_view key) {
    if (canTap(key)) player.Tap(key);
  };
  // Back stands here three times to be drawn more often than the others. The order matters too:
  // the dice pick by index, so moving a deed changes the whole course of the test.
  const std::function<void()> deeds[] = {
      [&] { player.Press(Key::Back); },
      [&] { player.Press(Key::Back); },
      [&] { player.Press(Key::Back); },
      [&] { tap(Localization::Pause::RESUME); },
      [&] { tap(Localization::Pause::LEAVE); },
      [&] { tap(Localization::Settings::TITLE); },
      [&] { tap(Localization::Common::CANCEL); },
      [&] { tap(Localization::Common::CONFIRM); },
      [&] { tap(Localization::Revive::NO_THANKS); },
      [&] { player.Wait(2); },
      [&] {
        // Counted before the tap, while PLAY can still be found.
        runs += canTap(Localization::MainUI::PLAY);
        tap(Localization::MainUI::PLAY);
      },
      [&] {
        // Losing the focus must stop time wherever the player is, in the lobby as well as in a
        // run.
        app.OnFocus(false);
        player.Wait(0.5f);
        EXPECT_TRUE(time.IsGamePaused());
        app.OnFocus(true);
      },
      [&] {
        // This deed and the next reach into a running level, so they are held back until the road
        // can be tapped.
        if (canTap("")) InGame<ILevelStagesController>()->ForcePassToStage(2);
      },
      [&] {
        if (canTap("")) HitTrainDeadly();
      },
  };
  // A fixed seed repeats the same 600 deeds, and the trace names the step and the index of the
  // deed at which a check failed.
  Random dice(7);
  for (int i = 0; i < 600; ++i) {
    int deed = dice.Index(std::size(deeds));
    SCOPED_TRACE(std::to_string(i) + ": " + std::to_string(deed));
    deeds[deed]();
    player.Wait(dice.Number(0, 0.6f));
    if (canTap("") || canTap(Localization::MainUI::PLAY)) EXPECT_FALSE(time.IsGamePaused());
    if (player.Sees(Localization::MainUI::PLAY)) EXPECT_FALSE(player.Sees(Localization::Pause::RESUME));
  }
  // Makes sure that the dice really started runs, since the checks above would also hold for a
  // player who never left the lobby.
  EXPECT_GT(runs, 10);
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace Game
