#include <gmock/gmock.h>

#include "Engine/World/Waits.hpp"
#include "Features/Tutorial/TutorialService.hpp"
#include "Scripts/Features/Panels/BadConnection/IBadConnectionProvider.hpp"
#include "Scripts/Features/Panels/Settings/ISettingsPopUpProvider.hpp"
#include "Tests/Play/Shop/ShopSteps.hpp"

namespace Game {
namespace {

using testing::IsEmpty;

TutorialPanel& LessonOverlay() {
  return *Service<IViewService>().GetView<TutorialPanel>(ViewName::OverlayTutorialPanel);
}

// Opens the settings and asks for a press on one of their switches.
struct SettingsLesson final : TutorialLogic {
  Task<bool> TutorialFlow() override {
    Engine::Run(Service<ISettingsPopUpProvider>().Show("Settings"), "the settings");
    settings = Service<IViewService>().GetView<BaseWindow>(ViewName::SettingsPopUp);
    for (BaseButton* candidate : settings->Object().FindAllBelow<BaseButton>())
      if (!button && candidate->Object().Name == "toggle") button = candidate;
    button->OnClicked.Clear();  // a switch that is off counts as unavailable
    Lesson lesson(*this);
    result = co_await lesson.Step({.Button = button, .Condition = condition});
    co_return true;
  }

  std::function<bool()> condition;
  Ref<BaseWindow> settings;
  Ref<BaseButton> button;
  std::optional<TutorialStepResult> result;
};

struct LessonFrameTest : testing::Test {
  LessonFrameTest() {
    WaitForLobby(player);
    player.Wait(1);
  }

  void Begin() {
    lesson.result = {};
    Engine::Run(lesson.TutorialFlow(), "the lesson");
    player.WaitFor("the hand", [] { return LessonOverlay().Fingertip().has_value(); });
    player.Wait(0.3f);
  }
  void TapFingertip() { player.TapAt(*LessonOverlay().Fingertip()); }

  Player player{[](Container& services) { services.Bind<SettingsLesson>(); }};
  SettingsLesson& lesson = player.Services().Get<SettingsLesson>();
};

TEST_F(LessonFrameTest, OnlyTheLiftedButtonCanBePressedUntilTheCloseButtonComes) {
  Begin();
  ASSERT_EQ(FindTappable().size(), 1u);
  EXPECT_EQ(FindTappable().front().object, &lesson.button->Object());
  player.Press(Key::Back);
  player.Wait(4);
  EXPECT_TRUE(lesson.settings->IsShown());
  EXPECT_FALSE(FindTappableNamed("close lesson"));
  player.Wait(1.2f);
  EXPECT_TRUE(FindTappableNamed("close lesson"));

  player.Press(Key::Back);
  EXPECT_EQ(lesson.result, TutorialStepResult::Cancelled);
  EXPECT_TRUE(lesson.settings->IsShown());
  EXPECT_THAT(player.Errors(), IsEmpty());
}

TEST_F(LessonFrameTest, HoweverAStepEndsNothingStaysDimOrLifted) {
  using enum TutorialStepResult;
  bool throws = false;
  struct {
    const char* mishap;
    std::function<void()> happen;
    std::optional<TutorialStepResult> result;
    bool isClickEnough = false;
  } cases[] = {
      {"the click", [&] { TapFingertip(); }, Completed, true},
      {"a click without effect", [&] { TapFingertip(); }, Unavailable},
      {"stopped", [&] { lesson.Stop(); }, Cancelled},
      {"the window closes", [&] { lesson.settings->Hide(); }, Unavailable},
      {"a pop-up on top",
       [&] { Engine::Run(Service<IBadConnectionProvider>().ShowBadConnection(), "a notice"); }, Unavailable},
      {"an exception", [&] { throws = true; }, std::nullopt},
      {"the button destroyed", [&] { lesson.button->Object().Destroy(); }, Unavailable},
  };
  for (auto& [mishap, happen, result, isClickEnough] : cases) {
    SCOPED_TRACE(mishap);
    throws = false;
    lesson.condition = [&] { return throws ? throw std::runtime_error("broken") : false; };
    if (isClickEnough) lesson.condition = {};
    Begin();
    happen();
    player.WaitFor("the end of the dim", [] { return !LessonOverlay().IsShown(); });
    EXPECT_EQ(lesson.result, result);
    player.Wait(0.05f);
    if (!lesson.button) break;  // the window can't be used again
    EXPECT_FALSE(lesson.button->Object().Find<Canvas>());
    for (int i = 0; i < 2; ++i) player.Wait(0.3f), player.Press(Key::Back);
  }
  EXPECT_EQ(player.Errors().size(), 1u);
}

TEST_F(LessonFrameTest, ALaterLessonTakesTheOverlayAndTheFormerLeavesItAlone) {
  Begin();
  std::optional<Lesson> later(std::in_place, player.Services());
  later->ShowOverlay();
  EXPECT_EQ(lesson.result, TutorialStepResult::Cancelled);
  EXPECT_TRUE(LessonOverlay().IsShown());
  TapObject(player, "close lesson");
  EXPECT_TRUE(later->IsCancelled());
  EXPECT_FALSE(LessonOverlay().IsShown());
}

TEST_F(LessonFrameTest, TheCurtainsTouchBlockSparesPopUpsAndEndsWithItsController) {
  {
    TutorialPanelController curtain(player.Services());
    curtain.BlockRaycastState(true);
    curtain.ShowImmediately();
    player.Wait(0.3f);
    EXPECT_THAT(FindTappable(), IsEmpty());
    Engine::Run(Service<IBadConnectionProvider>().ShowBadConnection(), "a notice");
    player.Tap(Localization::Common::OK);
  }
  player.Tap(Localization::MainUI::PLAY);
}

TEST_F(LessonFrameTest, OneThatLetsTouchesThroughLeavesTheNextItsHold) {
  {
    OverlayTutorialPanelController overlay(player.Services());
    overlay.Show();
    player.Wait(0.3f);
    EXPECT_THAT(FindTappable(), IsEmpty());
    overlay.BlockRaycastState(false);
    EXPECT_THAT(FindTappable(), testing::Not(IsEmpty()));
  }
  OverlayTutorialPanelController next(player.Services());
  next.Show();
  player.Wait(0.3f);
  EXPECT_THAT(FindTappable(), IsEmpty());
}

// ---- the chain

enum class LessonEnd { NotDue, Ran, Passed, Throws, Cancelled };

struct ScriptedLesson final : TutorialLogic {
  Task<bool> TutorialFlow() override {
    *calls += name;
    if (end == LessonEnd::Passed) Service<PassedTutorials>().MarkPassed(name);
    co_await NextFrame();
    if (end == LessonEnd::Throws) throw std::runtime_error("broken");
    if (end == LessonEnd::Cancelled) throw Cancelled{};
    co_return end != LessonEnd::NotDue;
  }
  std::string name;
  std::string* calls = nullptr;
  LessonEnd end = LessonEnd::NotDue;
};

TEST_F(LessonFrameTest, TheChainEndsByItsRowsAndNeverByAFailure) {
  using enum LessonEnd;
  struct {
    std::array<LessonEnd, 3> ends;
    const char* calls;
  } cases[] = {
      {{Ran, Ran, NotDue}, "ab"},
      {{Throws, Cancelled, Ran}, "abcd"},
      {{Cancelled, Throws, Passed}, "abc"},
      {{NotDue, NotDue, Passed}, "abcd"},  // it was passed before
  };
  for (auto& [ends, expected] : cases) {
    std::string calls;
    std::array<ScriptedLesson, 4> lessons = [&] {
      Container::Scope scope(&player.Services());
      return std::array<ScriptedLesson, 4>();
    }();
    for (size_t i = 0; i < lessons.size(); ++i) {
      lessons[i].name = char('a' + i);
      lessons[i].calls = &calls;
      if (i < ends.size()) lessons[i].end = ends[i];
    }
    Service<TutorialChain>().PreLevel = {
        {&lessons[0]}, {&lessons[1], true}, {&lessons[2], false, "c"}, {&lessons[3]}};
    Wait chain = Service<ITutorialService>().CheckPreLevelTutor();
    player.WaitFor("the end of the chain", [&] { return chain.IsOver(); });
    EXPECT_EQ(chain.Core()->How(), WaitCore::Outcome::Done);
    EXPECT_EQ(calls, expected);
    Service<TutorialChain>().PreLevel.clear();
  }
}

}  // namespace

}  // namespace Game
