/*
 * Plays the game's lessons step by step and checks that they reach their goals and leave the
 * player free, whatever goes wrong on the way. A Course names the lessons, their number of taps
 * and where they take place; a Student starts a game in which just these are due. Tests bring him
 * to a step with GoToStep, follow the hand or cause a mishap, then clear the screen with
 * LeaveWhatIsLeft and let ExpectFreeToPlay prove that a run can be played. The later tests look at
 * single lessons, and at what happens when cards, pauses, jumps or other modes cut in.
 */
#include <gmock/gmock.h>

#include "Features/Aim/TapAimService.hpp"
#include "Features/Battle/EnemyStageController.hpp"
#include "Features/BoosterButton/IBoostersPanelController.hpp"
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/InvulnerabilityHandler.hpp"
#include "Features/Infrastructure/DamageNumbers/DamageNumberObject.hpp"
#include "Features/Infrastructure/DamageNumbers/EnemiesDamageNumbersService.hpp"
#include "Features/Levels/IEndAttemptService.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/Reactor/ReactorPanelController.hpp"
#include "Features/Tutorial/ITutorialService.hpp"
#include "Scripts/Features/Panels/BadConnection/IBadConnectionProvider.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Infrastructure/Scene/SceneNames.hpp"
#include "Scripts/Modules/Debug/StageSkip.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Progress/ShopModel.hpp"
#include "Scripts/Modules/Tutorial/TutorialHighlightUtility.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Tests/Features/BoosterButton/BoosterTables.hpp"
#include "Tests/Play/BossSteps.hpp"
#include "Tests/Play/DeveloperSteps.hpp"
#include "Tests/Play/LessonSteps.hpp"

namespace Game {
namespace {

using IDs = TutorialIDs;
using testing::IsEmpty;

// A series of lessons that the hand teaches in one go. Courses made inside single tests have 0
// steps, as those tests don't count their taps.
struct Course {
  const char* name;
  std::vector<std::string_view> ids;  // the last one's goal is reached by the last step
  int steps;
  // Stage 0 is a battle too: the code asks whether there is a value, not whether it differs from
  // zero.
  std::optional<int> stage = {};  // of the first level; in the lobby otherwise
};
// Gives the tests their names through PrintToStringParamName. GoogleTest takes no spaces there,
// hence names such as "DailyPack".
void PrintTo(const Course& course, std::ostream* out) { *out << course.name; }

const Course AimCourse{"Aim", {IDs::FirstBattleTap}, 1, 0};
const Course BoosterCourse{"Booster", {IDs::FirstBattleBooster}, 1, 5};
const Course TrainCourse{"Train", {IDs::TowerUpgradeTutor}, 4};
const Course HeroCourse{"Hero", {IDs::InventoryPageTutor}, 6};
const Course PassengerCourse{"Passengers", {IDs::PassengerPageTutor}, 4};
const Course ReactorCourse{
    "Reactor", {IDs::ReactorOpenTutor, IDs::ReactorEquipTutor, IDs::ReactorUpgradeTutor}, 6};
const Course PackCourse{"DailyPack", {Pupil::DailyPack}, 2};
const Course AllCourses[] = {AimCourse,       BoosterCourse, TrainCourse, HeroCourse,
                             PassengerCourse, ReactorCourse, PackCourse};

// The level of the pack's lesson, without the daily reward and the offers that come before it.
void MakeDailyPackDue(Container& services) {
  services.Get<IGeneralProgressService>().SetLevelShowNumber(4);
  // This changes the model alone; Initialize saves it at its end, while the shop is saved right
  // here.
  services.Get<ICommonProgress>().Model().DailyRewardsData.lastClaimUtcDayTicks = ShopModel::ForEver;
  services.Get<IToolbarService>().UnlockSilently({PageId::Store});
  ShopModel& shop = services.Get<IShopProgress>().Model();
  shop.starterPackPurchased = true;
  shop.cascades = {{.offer = ShopOfferType::SkinOffer, .phase = OfferCascadePhase::Finished}};
  services.Get<IShopProgress>().SaveData();
}

// A player to whom only this course is due. What a restart finds is what the game has saved.
struct Student final : IInitializable {
  // The player is already made when this body runs. It waits for the lobby and, for a course of
  // the battle, starts the run and jumps to the stage. Stage 0 needs no jump, as the run begins
  // there.
  explicit Student(const Course& due) : course(due) {
    WaitForLobbyOrLesson();
    if (!course.stage) return;
    player.Tap(Localization::MainUI::PLAY);
    player.WaitFor("the run", [] { return RunningStage<EnemyStageController>(); });
    if (*course.stage > 0) InGame<ILevelStagesController>()->ForcePassToStage(*course.stage);
  }

  // Sets up the save at the first start and leaves it alone at later ones. The container calls it
  // as the bound IInitializable.
  void Initialize() override {
    CommonModel& common = services->Get<ICommonProgress>().Model();
    // Stands before the return below, because a restarted game needs the fixed tables as well.
    FixLessonTables(*services);
    // The flag is kept in the save and so tells a restart from a first start. Without this return
    // a restart would make passed lessons due again and refill the money, and the test of a killed
    // program would prove nothing.
    if (std::exchange(common.HasAutoStartedFirstLevel, true)) return;
    // With all lessons passed, none is due while the train is upgraded and the money is handed
    // out. The course's own lessons are opened last.
    LeaveLessons(*services, {});
    if (course.ids.front() == IDs::ReactorOpenTutor) UpgradeTrainToReactor(*services);
    if (course.ids.front() == Pupil::DailyPack) MakeDailyPackDue(*services);
    // Comes after the upgrades, which leave up to 50'000 coins; here they are set back to 5000.
    AffordLessons(*services);
    LeaveLessons(*services, course.ids);
    services->Get<ICommonProgress>().SaveData();
  }

  void WaitForLobbyOrLesson() {
    // A lesson may cover the lobby as soon as it appears, and then the lobby alone would not count
    // as free.
    player.WaitFor("the lobby", [] { return IsLessonShown() || IsLobbyFree(); });
  }
  // Steps count from 0: GoToStep(2) follows the hand twice and stops with the third hand shown,
  // not yet followed. GoToStep(0) just waits for a hand.
  void GoToStep(int step) {
    for (int done = 0; done < step; ++done) FollowHand(player);
    WaitForHand(player);
    player.Wait(0.2f);
  }

  // Members are built in the order they are declared. The course and the pointer must stay above
  // the player, whose hook below writes the pointer; declared later, it would be set back to null.
  const Course course;
  Container* services = nullptr;
  // The hook stores the container it is given and binds this student into it, so Initialize works
  // on the container of the present start.
  Player player{[this](Container& made) { (services = &made)->BindExisting<Student, IInitializable>(*this); },
                500,
                {},
                Player::Kind::Newcomer};
};

// Finds the object that the lesson has raised above its curtain, looking from the topmost canvas
// down. Null if no canvas carries the lesson's component.
SceneObject* LiftedByLesson() {
  for (Canvas* canvas : Canvas::TopmostFirst())
    if (canvas->Object().Find<UITutorialComponent>()) return &canvas->Object();
  return nullptr;
}

// With no more than the close button, and the answer to a notice or a result. A step of the battle may come
// again behind a notice.
void LeaveWhatIsLeft(Player& player) {
  // Ends after five looks in a row without a lesson or a button to tap, 2.5 seconds of calm, or
  // after 60 looks, half a minute. A notice that comes late starts the count again.
  for (int looks = 0, calm = 0; looks < 60 && calm < 5; ++looks) {
    player.Wait(0.5f);
    calm = IsLessonShown() ? 0 : calm + 1;
    for (const Tappable& button : FindTappable())
      if (button.object->Name == "close lesson" || button.text == "OK" || button.text == "Claim" ||
          button.path.find("/ShopRewardPanel/") != std::string::npos) {
        player.TapAt(button.place);
        calm = 0;
        // One tap for each look: it may have changed the screen, and the other places were found
        // before it.
        break;
      }
  }
}

// Proves that no lesson holds the game any more. From the lobby it is enough to get into a run; on
// the road the train must be open to damage again and a fight must go on. The assertion leaves
// just this function, not the test that calls it.
void ExpectFreeToPlay(Player& player) {
  ASSERT_FALSE(IsLessonShown());
  EXPECT_FALSE(LiftedByLesson());
  EXPECT_EQ(InGame<TimeScaleService>()->GetCurrentSpeed(), 1);

  auto isOnRoad = [] { return InGame<IGameContextService>()->IsInGameplay(); };
  if (!isOnRoad()) {
    for (int i = 0; i < 6 && !player.Sees(Localization::MainUI::PLAY); ++i) {
      // A notice, a result or an open page may hide the play button. Each round answers or closes
      // one and goes back to the battle page, six times at most.
      player.Sees(Localization::Common::CONFIRM) ? player.Tap(Localization::Common::CONFIRM)
                                                 : player.Press(Key::Back);
      InGame<IToolbarService>()->GoTo(PageId::Battle);
      player.Wait(0.6f);
    }
    // A confirmation may have led straight into a run, and then there is no play button to tap.
    if (!isOnRoad()) player.Tap(Localization::MainUI::PLAY);
    return player.WaitFor("the run", isOnRoad);
  }

  EXPECT_FALSE(TrainBody().DamageComponent().Invulnerability().IsInvulnerable());
  Ref<EnemyStageController> stage = RunningStage<EnemyStageController>();
  // Between fights there are no raiders to wait for, so the checks end here.
  if (!stage) return;
  EXPECT_FALSE(stage->TutorialSortingHold);
  const int killed = stage->KilledCount();
  auto hasFought = [&] {
    // A stage that is gone or finished counts as fought, or the wait would go on for a kill that
    // can't come any more.
    return !stage || stage->State() == EnemyStageState::finished || stage->KilledCount() > killed;
  };
  for (int i = 0; i < 10 && !hasFought(); ++i) player.Wait(1);
  player.WaitFor("a kill", hasFought);
}

struct LessonsTest : testing::TestWithParam<Course> {};

TEST_P(LessonsTest, TheFingertipLeadsToTheGoalOnce) {
  Student student(GetParam());
  Player& player = student.player;
  // Stops with the last hand shown, so that the goal is measured just before the tap that has to
  // reach it.
  student.GoToStep(GetParam().steps - 1);
  // Lessons of the battle slow the game down to a twentieth; those of the lobby leave its speed
  // alone.
  EXPECT_EQ(InGame<TimeScaleService>()->GetCurrentSpeed(), GetParam().stage ? 0.05f : 1);
  const int before = LessonGoal(GetParam().ids.back());
  FollowHand(player);
  EXPECT_GT(LessonGoal(GetParam().ids.back()), before);

  player.Wait(1.1f);
  EXPECT_FALSE(IsLessonShown());
  LeaveWhatIsLeft(player);
  ExpectFreeToPlay(player);
  // The daily pack is the exception: it isn't marked as passed, even though its goal was reached.
  for (std::string_view id : GetParam().ids) EXPECT_EQ(HasHadLesson(id), id != Pupil::DailyPack);
  EXPECT_THAT(player.Errors(), IsEmpty());
}

TEST_P(LessonsTest, APressAnywhereInTheRingReachesWhatTheHandMeans) {
  Student student(GetParam());
  for (int step = 0; step < GetParam().steps; ++step) {
    // Follows the hand of the step before; GoToStep(0) then waits for the next one without a
    // further tap.
    if (step > 0) FollowHand(student.player);
    student.GoToStep(0);
    for (auto [width, height] : {std::pair{540, 960}, {555, 1235}, {1920, 1080}, {270, 600}}) {
      SCOPED_TRACE(fmt::format("step {} in a window of {} x {}", step + 1, width, height));
      student.player.Resize(width, height);
      // Asked for after each change of the window, as the hand's place and the scale depend on its
      // size.
      const Vec2 fingertip = LessonFingertip().value();
      const Touchable* meant = Pointer::FindTouchable(fingertip);
      const float scale = ScreenFit::Current().Scale();
      for (int part = 0; part < 8; ++part) {
        // Eight directions, 45 degrees apart. Part 2, for example, gives an angle of Pi / 2 and so
        // the way (0, 1).
        const Vec2 way{std::cos(float(part) * Pi / 4), std::sin(float(part) * Pi / 4)};
        // Within the bright circle each point must reach the same control as the fingertip. The
        // wider ring below needn't, but it has to lie inside the picture.
        EXPECT_EQ(Pointer::FindTouchable(fingertip + way * TutorialHand::BrightRadius * scale), meant);
        EXPECT_TRUE(
            ScreenFit::Current().WorldArea().Contains(fingertip + way * TutorialHand::RingRadius * scale));
      }
    }
  }
}

// Something that goes wrong while a hand is shown. ExpectNoTrap runs it and clears up afterwards,
// so a mishap needs no ending of its own; "the close button" does nothing at all for that reason.
struct LessonMishap {
  const char* name;
  void (*happen)(Student&);
  size_t errors = 0;  // at most
};

const LessonMishap LessonMishaps[] = {
    {"the close button", [](Student&) {}},
    {"Escape",
     [](Student& student) {
       // Too early: the lesson has to stay. 5.3 seconds later the close button is there and the
       // same key may leave.
       student.player.Press(Key::Back);
       EXPECT_TRUE(LessonFingertip()) << "nothing before the close button has come";
       student.player.Wait(5.3f);
       student.player.Press(Key::Back);
     }},
    {"a killed program",
     [](Student& student) {
       const std::string_view last = student.course.ids.back();
       // What a run had reached isn't compared after the restart, so a battle course asks for no
       // goal here.
       const int bought = student.course.stage ? 0 : LessonGoal(last);
       const int64_t coins = InGame<SoftCurrencyService>()->Amount();
       student.player.Kill();
       student.player.WaitFor("the game", [&] {
         // A visit to the shop brings an offer.
         if (auto close = PlaceOfNamed("close")) student.player.TapAt(*close);
         return IsLessonShown() || IsLobbyFree() || student.player.Sees(Localization::Common::CONFIRM);
       });
       student.player.Wait(1);
       // After a restart a lesson is either counted as had or shown again. Neither would mean it
       // is lost, both that it is taught twice.
       EXPECT_EQ(IsLessonShown(), !HasHadLesson(last))
           << "only the daily pack and the way to the reactor come again";
       if (student.course.stage) return;
       // The purchase and the coins must agree with the moment before the kill: nothing bought is
       // lost, and nothing is paid for twice.
       EXPECT_EQ(LessonGoal(last), bought);
       EXPECT_EQ(InGame<SoftCurrencyService>()->Amount(), coins);
     }},
    {"the money or the raiders gone",
     [](Student&) {
       for (const EnumMember& type : MembersOf<CurrencyType>())
         if (auto* currency = InGame<ICurrencyWallet>()->TryGet(CurrencyType(type.value)))
           currency->SetAmount(0);
       // Outside a fight there is no such stage, and taking the money is the whole mishap.
       if (auto* stage = RunningStage<EnemyStageController>())
         for (const Ref<Healthable>& enemy : stage->GetAllEnemiesList()) enemy->ForceKill();
     }},
    {"the button hidden",
     [](Student& student) {
       // Held on to here, because once the lesson has ended LiftedByLesson would no longer find
       // it. It is shown again at the end, since the free play that follows may need it.
       Ref<SceneObject> control = LiftedByLesson();
       control->SetActive(false);
       LeaveWhatIsLeft(student.player);
       control->SetActive(true);
     }},
    {"a click without effect",
     [](Student& student) {
       auto* button = LiftedByLesson()->Find<BaseButton>();
       // Not every step lifts a button; in that case a tap at a fixed place stands in for the
       // click.
       if (!button) return student.player.TapAt({20, 300});
       button->OnClicked.Clear();
       FollowHand(student.player);
     }},
    {"a click that throws",
     [](Student& student) {
       auto* button = LiftedByLesson()->Find<BaseButton>();
       if (!button) return;
       // The click itself is the mishap, so this one may leave an error behind. The others allow
       // none.
       button->OnClicked.Set([] { throw std::runtime_error("broken"); });
       FollowHand(student.player);
     },
     1},
    {"a pop-up on top",
     [](Student&) { Engine::Run(InGame<IBadConnectionProvider>()->ShowBadConnection(), "a notice"); }},
    {"the lobby or the run left",
     [](Student& student) {
       // A course of the lobby loses its lesson directly. In a battle the whole run ends, and
       // either the lobby or a result may follow.
       if (!student.course.stage) return InGame<ITutorialService>()->StopPreLevelTutor();
       InGame<IEndAttemptService>()->EndAttempt();
       student.player.WaitFor("the end of the run", [&] {
         return student.player.Sees(Localization::MainUI::PLAY) ||
                student.player.Sees(Localization::Common::CONFIRM);
       });
     }},
};

// Starts a game of its own for the mishap, so none of them sees what another has left. An
// exception becomes a failure with the name and step of the mishap, and the mishaps after it still
// run.
void ExpectNoTrap(const Course& course, int step, const LessonMishap& mishap) {
  SCOPED_TRACE(fmt::format("{} at step {}", mishap.name, step + 1));
  EXPECT_NO_THROW({
    Student student(course);
    student.GoToStep(step);
    mishap.happen(student);
    LeaveWhatIsLeft(student.player);
    ExpectFreeToPlay(student.player);
    EXPECT_THAT(student.player.Errors(), testing::SizeIs(testing::Le(mishap.errors)));
  });
}

INSTANTIATE_TEST_SUITE_P(All, LessonsTest, testing::ValuesIn(AllCourses), testing::PrintToStringParamName());

// One test for each step, so that the parts of a test run share them.
struct LessonStep {
  Course course;
  int step;
};
// The sum is taken before the output: the course "Hero" with step 5 is named "Hero6", counted from
// 1 as in the traces.
void PrintTo(const LessonStep& step, std::ostream* out) { *out << step.course.name << step.step + 1; }

// The seven courses have 1 + 1 + 4 + 6 + 4 + 6 + 2 = 24 steps, which makes 24 tests.
std::vector<LessonStep> AllSteps() {
  std::vector<LessonStep> all;
  for (const Course& course : AllCourses)
    for (int step = 0; step < course.steps; ++step) all.push_back({course, step});
  return all;
}

struct LessonStepsTest : testing::TestWithParam<LessonStep> {};

TEST_P(LessonStepsTest, NoMishapHoldsThePlayer) {
  // Nine mishaps, each in a new game.
  for (const LessonMishap& mishap : LessonMishaps) ExpectNoTrap(GetParam().course, GetParam().step, mishap);
}

INSTANTIATE_TEST_SUITE_P(All, LessonStepsTest, testing::ValuesIn(AllSteps()),
                         testing::PrintToStringParamName());

// How dark the lesson's curtain is, from its alpha. A panel that isn't shown counts as 0, so a low
// value alone doesn't tell whether the lesson has ended.
float DimOfLesson() {
  const TutorialPanel& panel =
      *InGame<IViewService>()->GetView<TutorialPanel>(ViewName::OverlayTutorialPanel);
  return panel.IsShown() ? panel.Object().FindChild("shade")->Get<UIPicture>().Tint.a : 0;
}

TEST(LobbyLessonsTest, ASeriesOfTapsBuysOnceAndThePlayerSeesWhat) {
  Student student(HeroCourse);
  Player& player = student.player;
  student.GoToStep(HeroCourse.steps - 1);
  EXPECT_GT(DimOfLesson(), 0.7f);
  // Kept from before the first tap, as the hand is gone after it and the other two must land on
  // the same place.
  const Vec2 enhance = LessonFingertip().value();
  const int before = LessonGoal(IDs::InventoryPageTutor);
  for (int tap = 0; tap < 3; ++tap) player.TapAt(enhance);
  EXPECT_EQ(LessonGoal(IDs::InventoryPageTutor), before + 1);
  EXPECT_FALSE(LessonFingertip());
  // The curtain clears at once so that the result can be seen, while the lesson goes on holding
  // touches back for more than half a second.
  EXPECT_LT(DimOfLesson(), 0.1f);
  player.Wait(0.6f);
  EXPECT_TRUE(IsLessonShown()) << "touches are still held back";
}

TEST(LobbyLessonsTest, ADoubleClickThatLeavesALessonOpensNoSettings) {
  Student student(HeroCourse);
  student.GoToStep(0);
  // Long enough for the close button to come; without it there would be no place to read.
  student.player.Wait(5.3f);
  const Vec2 close = PlaceOfNamed("close lesson").value();
  // The first tap closes the lesson. The second comes 0.2 seconds later at the same place and must
  // not reach the settings button below; after another half second a tap may.
  for (float wait : {0.2f, 0.5f}) student.player.TapAt(close), student.player.Wait(wait);
  EXPECT_FALSE(student.player.Sees(Localization::Settings::TITLE));
  student.player.TapAt(close);  // they lie right there
  student.player.Wait(0.5f);
  EXPECT_TRUE(student.player.Sees(Localization::Settings::TITLE));
}

TEST(LobbyLessonsTest, TheReactorsLessonCoversNoWayOutAndShowsWhatWasBuiltIn) {
  Student student(ReactorCourse);
  Player& player = student.player;
  // The third step, with two taps still to follow before the booster is equipped.
  student.GoToStep(2);
  player.Wait(5.3f);
  InGame<IViewService> views;
  const auto& ofLesson = *views->GetView<TutorialPanel>(ViewName::OverlayTutorialPanel)->closeButton;
  const auto& ofPage = *views->GetView<ReactorPageView>(ViewName::ReactorPage)->CloseButtons.front();
  EXPECT_TRUE(ofLesson.IsVisibleAndInteractable());
  // If the two close buttons overlapped, a press meant for the page could land on the lesson's
  // button, or the other way round.
  EXPECT_FALSE(ofLesson.ButtonRect().AreaInWindow().Touches(ofPage.ButtonRect().AreaInWindow()));

  FollowHand(player);
  FollowHand(player);
  player.Wait(0.3f);
  EXPECT_TRUE(InGame<IReactorCollectionService>()->IsEquipped(BoosterType::drones));
  EXPECT_LT(DimOfLesson(), 0.1f);
}

TEST(BattleLessonsTest, HitsAndCountersDontHangOverTheCurtain) {
  Student student(AimCourse);
  Player& player = student.player;
  auto isSeen = [](std::string_view part) {
    return std::ranges::any_of(FindVisibleTexts(),
                               [&](auto& text) { return text.path.find(part) != std::string::npos; });
  };
  // Counts the damage numbers by walking the game scene from its roots.
  auto numbers = [] {
    size_t count = 0;
    for (const auto& root : World::Current().Scenes().Find(SceneNames::GameScene)->Roots())
      count += root->FindAllBelow<DamageNumberObject>().size();
    return count;
  };
  auto hit = std::make_shared<DamageData>(26.0f);
  hit->IsCritical = true;
  // Makes a new critical number every tenth of a second, for 30 seconds at most, until the lesson
  // begins. So a fresh one is about when the curtain falls, and the check below can't pass just
  // because the last had faded.
  for (int tenth = 0; tenth < 300 && !IsLessonShown(); ++tenth) {
    InGame<EnemiesDamageNumbersService>()->OnNumberEffectCalled(hit);
    EXPECT_GT(numbers(), 0u);
    EXPECT_TRUE(isSeen("counter SoftCurrency"));
    player.Wait(0.1f);
  }
  ASSERT_TRUE(IsLessonShown());
  EXPECT_EQ(numbers(), 0u);
  EXPECT_FALSE(isSeen("counter SoftCurrency"));
  WaitForHand(player);
  FollowHand(player);
  player.Wait(0.2f);
  // The counters come back once the lesson's tap is done.
  EXPECT_TRUE(isSeen("counter SoftCurrency"));
}

TEST(BattleLessonsTest, TheHandMovesOnToTheNextRaider) {
  Student student(AimCourse);
  student.GoToStep(0);
  auto& stage = *RunningStage<EnemyStageController>();
  // The train can't be hurt while the lesson holds it. ExpectFreeToPlay makes sure elsewhere that
  // this ends.
  EXPECT_TRUE(TrainBody().DamageComponent().Invulnerability().IsInvulnerable());
  student.player.Wait(30);  // the second one comes into the picture
  // The hand pointed at a raider who is now gone. It must find another one by itself, and a tap
  // there must still give a target and end the lesson.
  stage.GetAllEnemiesList().front()->ForceKill();
  student.player.Wait(0.1f);
  FollowHand(student.player);
  EXPECT_TRUE(InGame<TapAimService>()->Target());
  EXPECT_FALSE(IsLessonShown());
}

TEST(BattleLessonsTest, CardsDuringTheBoosterStepOrRightAfterItsClickCanBeTakenAtOnce) {
  for (bool isClicked : {false, true}) {
    Student student(BoosterCourse);
    Player& player = student.player;
    student.GoToStep(0);
    if (isClicked) FollowHand(player);
    // Started but not waited for here: the player takes a card by himself while time passes, and
    // the choice must be over three seconds later.
    Wait choice = InGame<ICardsRuntimeShowFlow>()->Show(CardChoicePoint::expLevelUp);
    player.Wait(3);
    EXPECT_TRUE(choice.IsOver());
    // Without the click the booster's lesson is still to be finished after the cards; with it, the
    // lesson is done and must not return.
    EXPECT_EQ(IsLessonShown(), !isClicked);
    LeaveWhatIsLeft(player);
    ExpectFreeToPlay(player);
    player.Press(Key::Back);
    player.Tap(Localization::Pause::LEAVE);
  }
}

TEST(BattleLessonsTest, APlayerWhoWasBusyElsewhereFindsHisLessonAgain) {
  for (const Course& course : {AimCourse, BoosterCourse}) {
    SCOPED_TRACE(course.name);
    Student student(course);
    Player& player = student.player;
    student.GoToStep(0);
    const int before = LessonGoal(course.ids.back());
    App& app = player.Services().Get<App>();
    // The game pauses when it loses the focus and stays paused when it gets it back, so the pause
    // menu has to be left before the hand can be followed.
    app.OnFocus(false);
    player.Wait(1);
    app.OnFocus(true);
    player.Tap(Localization::Pause::RESUME);
    FollowHand(player);
    EXPECT_GT(LessonGoal(course.ids.back()), before);
    player.Wait(2);
    EXPECT_FALSE(IsLessonShown());
    ExpectFreeToPlay(player);
  }
}

TEST(BattleLessonsTest, ARunBeyondTheSixthStopHasItsBoosters) {
  // The booster's lesson is due, but the run starts at stage 7, behind stage 5 where it would be
  // taught. A booster has to get ready within about 20 seconds all the same, with no lesson shown.
  Student student({"Late", {IDs::FirstBattleBooster}, 0, 7});
  for (int i = 0; i < 10 && !InGame<IBoostersPanelController>()->TryGetReadyButton(); ++i)
    student.player.Wait(2);
  EXPECT_TRUE(InGame<IBoostersPanelController>()->TryGetReadyButton());
  EXPECT_FALSE(IsLessonShown());
}

TEST(BattleLessonsTest, AJumpEndsTheStepThatRunsAndLeadsToTheNext) {
  Student student({"Jump", {IDs::FirstBattleTap, IDs::FirstBattleBooster}, 0, 0});
  Player& player = student.player;
  WaitForHand(player);
  // Jumps while the first lesson still shows its hand. That one must be gone 0.2 seconds later,
  // and the next hand must belong to the booster.
  InGame<ForcePassLevelHandler>()->InvokePassToStage(*BoosterCourse.stage);
  player.Wait(0.2f);
  EXPECT_FALSE(IsLessonShown());
  const int before = LessonGoal(IDs::FirstBattleBooster);
  FollowHand(player);
  EXPECT_GT(LessonGoal(IDs::FirstBattleBooster), before);
  player.Wait(2);
  ExpectFreeToPlay(player);
  EXPECT_THAT(player.Errors(), IsEmpty());
}

TEST(BattleLessonsTest, WithEachSwitchANewcomerIsTaughtTheBoosterAndWins) {
  const std::vector<AbFlagData> switches[] = {
      {{"NoTapAim", true}}, {{"NoReactor", true}}, {{"NoTapAim", true}, {"NoReactor", true}}};
  for (const std::vector<AbFlagData>& flags : switches) {
    SCOPED_TRACE(flags.front().name + " to " + flags.back().name);
    // Without a stage the student stays in the lobby, so the flags below are set before the run
    // begins.
    Student student({"Switches", {IDs::FirstBattleTap, IDs::FirstBattleBooster}, 0});
    Player& player = student.player;
    EditTable<AbTestConfig>(player.Services()).flags = flags;
    // Declared before the connections whose callbacks write to them, so they live longer than
    // these.
    bool isTaught = false, isWon = false;
    Connection fired =
        InGame<IBoostersPanelController>()->OnBoosterActivated.Connect([&] { isTaught = true; });
    Connection won = InGame<ILevelStagesController>()->OnAllStagesCompleted.Connect([&] { isWon = true; });
    player.TakesCards = false;  // or he would be quicker than the hand
    player.Tap(Localization::MainUI::PLAY);
    // Waits 400 seconds at most, 800 times half a second, and stops as soon as the run is won.
    for (int looks = 0; looks < 800 && !isWon; ++looks) {
      // He is too strong for somebody who can't tap his weak points and buys nothing.
      if (auto* boss = RunningStage<BossStageController>())
        for (const Ref<Healthable>& enemy : boss->GetAllEnemiesList()) enemy->ForceKill();
      // Looked up before the wait and tapped after it, so a card is half a second old when it is
      // taken. A hand that has come by then goes first.
      const std::optional<Vec2> card = PlaceOfNamed("card");
      player.Wait(0.5f);
      if (LessonFingertip())
        FollowHand(player);
      else if (card)
        player.TapAt(*card);
    }
    EXPECT_TRUE(isTaught);
    EXPECT_TRUE(isWon);
    EXPECT_THAT(player.Errors(), IsEmpty());
  }
}

TEST(LobbyLessonsTest, TheSecondBoosterLeadsToTheReactorAfterItsReward) {
  // The order matters: Initialize opens the reactor beforehand only if ReactorOpenTutor stands
  // first. Here it has to stay locked until the upgrades below.
  Student student({"Milestone", {IDs::ReactorEquipTutor, IDs::ReactorOpenTutor}, 0});
  Player& player = student.player;
  InGame<IToolbarService>()->GoTo(PageId::TowerUpgrade);
  UpgradeTrainToReactor(player.Services());
  player.Wait(6);
  // The reward is still open, and the lesson must wait for the tap that closes it.
  EXPECT_FALSE(IsLessonShown());
  player.Tap(Localization::Common::CONTINUE);
  FollowHand(player);
  EXPECT_TRUE(InGame<ReactorPanelController>()->IsShown());
}

TEST(LobbyLessonsTest, TheSandboxEndsALesson) {
  for (const Course& course : {TrainCourse, AimCourse}) {
    // A developer's player without a Student, as the sandbox is entered from his game. The lessons
    // are therefore set up after the start and begun by hand.
    Player player({}, 500, {}, Player::Kind::Developer);
    WaitForLobby(player);
    player.Wait(1);
    AffordLessons(player.Services());
    LeaveLessons(player.Services(), course.ids);
    // True for the aim course as well, whose stage is 0: the optional is asked for a value. That
    // lesson starts with the run, the other in the lobby.
    if (course.stage)
      player.Tap(Localization::MainUI::PLAY);
    else
      Engine::Run(InGame<ITutorialService>()->CheckPreLevelTutor(), "the lessons");
    WaitForHand(player);
    EnterSandbox(player);
    EXPECT_FALSE(IsLessonShown());
    EXPECT_EQ(InGame<TimeScaleService>()->GetCurrentSpeed(), 1);
    EXPECT_THAT(player.Errors(), IsEmpty());
  }
}

}  // namespace
}  // namespace Game
