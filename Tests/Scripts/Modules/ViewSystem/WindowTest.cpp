/*
 * Drives windows and their buttons through shows, hides, fades and presses on a canvas, with
 * simulated time. The fixture writes the registry's events and those of one window into a single
 * log, so a test can check their order as well as their number; taking the log empties it for the
 * next check. A TestWindow without fade lengths shows and hides within the call, and tests that
 * need a fade set them. The button tests build on the same window, opened beforehand, since a
 * hidden one takes no presses.
 */
#include "Engine/Data/Enum.hpp"
#include "Engine/Scene/Template.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"
#include "Scripts/Modules/ViewSystem/UITools.hpp"
#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"
#include "ViewTest.hpp"

namespace Game {
namespace {

using testing::ElementsAre;

constexpr Vec2 Middle{540, 1200};

struct TestWindow : BaseWindow {
  // A plate that closes it.
  void Build() {
    UIPicture& plate = AddShade(*this, {}).Size({200, 200});
    plate.Object().Add<UIGroup>();
    plate.Object().Add<Engine::Button>().SetLook(plate, {});
    CloseButtons = {plate.Object().Add<BaseButton>()};
  }
};

struct PanelWindow : BaseWindow {
  void Build() { AddWindow(*this, "Panel"); }
};

class WindowTest : public ViewTest {
 protected:
  WindowTest() {
    StartViews();
    window = Add(ViewName::PausePanel);
    // Connected after Add, so the hiding done there leaves nothing in the log. Registry events
    // carry a sign and the view's name, the window's own are plain words.
    logging += Windows().WindowShown.Connect([this](auto& opened) { log.push_back("+" + Name(opened)); });
    logging += Windows().WindowHidden.Connect([this](auto& closed) { log.push_back("-" + Name(closed)); });
    logging += window->OnShown.Connect([this] { log.push_back("shown"); });
    logging += window->OnHidden.Connect([this] { log.push_back("hidden"); });
  }
  template <class Window = TestWindow>
  Window* Add(ViewName name) {
    auto& added = Instantiate<Window>({EnumName(name), BuildItem<Window>},
                                      {.Parent = &canvas.Object(), .Services = &services});
    added.SetViewName(name);
    added.HideImmediately();
    return &added;
  }
  static std::string Name(const OpenedWindow& opened) { return EnumName(opened.ViewName); }
  std::vector<std::string> Take() { return std::exchange(log, {}); }
  float Alpha() { return window->Object().Get<UIGroup>().Alpha; }

  TestWindow* window;
  std::vector<std::string> log;
  Connections logging;
};

TEST_F(WindowTest, TellsTheRegistryAfterASuddenShowAndBeforeAFade) {
  window->Show();
  window->Hide();
  EXPECT_THAT(Take(), ElementsAre("shown", "+PausePanel", "hidden", "-PausePanel"));
  window->showDuration = window->hideDuration = 0.2f;
  window->Show();
  window->Show();
  world.Run(0.3f);
  // With a fade the registry hears of the window at the start and OnShown comes at the end; the
  // second Show in between adds nothing.
  EXPECT_THAT(Take(), ElementsAre("+PausePanel", "shown"));
  window->Object().Destroy();
  world.Frame();
  EXPECT_THAT(Take(), ElementsAre("-PausePanel"));
}

TEST_F(WindowTest, FadesAlsoWhileTheGameIsPaused) {
  world.Clock().SetTimeScale(0);
  window->showDuration = 0.2f;
  window->Show();
  world.Run(0.1f);
  EXPECT_GT(Alpha(), 0.1f);
  EXPECT_LT(Alpha(), 1);
  // 0.1 and 0.15 seconds add up to 0.25, past the end of the 0.2 second fade, although the game's
  // clock stands still.
  world.Run(0.15f);
  EXPECT_EQ(Alpha(), 1);
}

TEST_F(WindowTest, ANewFadeEndsTheOldOneWithoutItsLastStep) {
  window->hideDuration = 0.2f;
  window->Show();
  Take();
  Wait hiding = window->HideAsync();
  world.Run(0.1f);
  window->showDuration = 0.2f;
  float before = Alpha();
  window->Show();
  world.Frame();
  // Whoever waits for the broken-off hiding is let go, yet the log below has no hidden, as that
  // step belongs to a finished fade.
  EXPECT_TRUE(hiding.IsOver());
  EXPECT_NEAR(Alpha(), before, 0.2f);
  world.Run(0.3f);
  EXPECT_THAT(Take(), ElementsAre("-PausePanel", "+PausePanel", "shown"));
}

TEST_F(WindowTest, TakesPressesOnlyWhileItIsShown) {
  window->showDuration = window->hideDuration = 0.2f;
  Tap(Middle);
  EXPECT_THAT(Take(), ElementsAre());
  window->Show();
  world.Run(0.3f);
  Tap(Middle);
  Tap(Middle);  // it is on its way out
  world.Run(0.3f);
  EXPECT_THAT(Take(), ElementsAre("+PausePanel", "shown", "-PausePanel", "hidden"));
}

TEST_F(WindowTest, BumpsNeverShrinkTheirTargetStepByStep) {
  SceneObject& plate = window->CloseButtons[0]->Object();
  window->bumpScaleTarget = plate;
  window->showDuration = window->hideDuration = 0.2f;
  // Every bump is cut after 0.05 of its 0.2 seconds. If a new one took the scale it finds as the
  // full size, the plate would get smaller with each round; instead it starts at 0.8 and ends at
  // 1.
  for (int i = 0; i < 5; ++i) window->Show(), world.Run(0.05f), window->Hide(), world.Run(0.05f);
  window->Show();
  EXPECT_EQ(plate.LocalScale(), Vec2(0.8f, 0.8f));
  world.Run(0.5f);
  EXPECT_EQ(plate.LocalScale(), Vec2(1, 1));
}

TEST_F(WindowTest, APanelComesBackOnlyAsTheOneAboveItFades) {
  auto *below = Add<PanelWindow>(ViewName::SettingsPopUp), *above = Add<PanelWindow>(ViewName::TroubleNotice);
  const UIGroup& panel = below->bumpScaleTarget->Get<UIGroup>();
  const UIGroup& cover = above->Object().Get<UIGroup>();
  below->Show();
  above->Show();
  world.Run(0.5f);
  EXPECT_EQ(panel.Alpha, 0);
  above->Hide();
  while (cover.Alpha > 0) {
    world.Frame();
    // The two fades mirror each other in each frame: a cover at 0.25 leaves the panel at 0.75, so
    // the panel is back just when the cover is gone.
    EXPECT_NEAR(panel.Alpha, 1 - cover.Alpha, 0.01f);
  }
}

TEST_F(WindowTest, EscapeClosesTheLastWindowThatCanBeClosed) {
  EXPECT_FALSE(Windows().CloseLast());
  window->Show();
  TestWindow* dialog = Add(ViewName::SettingsPopUp);
  dialog->Show();
  Take();
  world.Frame();
  EXPECT_TRUE(Windows().CloseLast());
  EXPECT_FALSE(dialog->IsShown());
  EXPECT_TRUE(window->IsShown());

  // What can't be closed guards those behind it.
  dialog->CloseButtons.clear();
  dialog->Show();
  world.Frame();
  // The window behind still has its close button, but the search stops at the dialog on top.
  EXPECT_FALSE(Windows().CloseLast());
}

// ---- buttons

struct ButtonTest : WindowTest {
  ButtonTest() {
    window->Show();
    button.OnClicked.Set([this] { ++clicks; });
    world.Frame();
  }
  // Set before the constructor body runs, which works because the base constructor has already
  // built the window and its button.
  BaseButton& button = *window->CloseButtons[0];
  int clicks = 0;
};

TEST_F(ButtonTest, GivesWayUnderTheFingerAndComesBack) {
  SceneObject& light = button.Object().AddChild("light");
  light.SetActive(false);
  button.onHoldButtonObjects = {light};
  Down(Middle);
  world.Run(0.1f);
  EXPECT_EQ(button.Object().LocalScale(), Vec2(0.95f, 0.95f));
  EXPECT_TRUE(light.IsActive());
  EXPECT_EQ(clicks, 0);
  // Disabled between press and release, the button gives no click, but must still return to full
  // size and put out its light.
  button.Button->SetInteractable(false);
  Up(Middle);
  world.Run(0.2f);
  EXPECT_EQ(button.Object().LocalScale(), Vec2(1, 1));
  EXPECT_FALSE(light.IsActive());
  EXPECT_EQ(clicks, 0);
  button.Button->SetInteractable(true);
  Tap(Middle);
  EXPECT_EQ(clicks, 1);
  button.SetEnabled(false);
  Tap(Middle);
  EXPECT_EQ(clicks, 1);
}

TEST_F(ButtonTest, RefusesAPressVisiblyWhileItIsDisabled) {
  button.Button->SetInteractable(false);
  const Vec3 place = button.Object().Position();
  Down(Middle);
  world.Run(0.05f);
  EXPECT_NE(button.Object().Position(), place);
  Up(Middle);
  world.Run(0.3f);
  EXPECT_EQ(button.Object().Position(), place);
  EXPECT_EQ(clicks, 0);
}

TEST_F(ButtonTest, ANewKindChangesPlateAndLettersAlsoInTheMiddleOfAPress) {
  BaseButton& summon = AddInactiveLook(AddButton(*window, ButtonKind::Confirm, "Summon"));
  // Top(0) moves the second button away from the middle, so the press below lands on Summon.
  const TextStyle onBrass = TextOn(AddButton(*window, ButtonKind::Primary, "Start").Top(0)).Style();
  world.Frame();
  Down(Middle);
  SetKind(summon, ButtonKind::Primary);
  // The finger is still down, so the new kind has to appear in its pressed picture at once.
  EXPECT_EQ(summon.Button->Target()->Shown()->name, "button-primary-pressed");
  EXPECT_EQ(TextOn(summon).Style(), onBrass);
  Up(Middle);
  EXPECT_EQ(summon.Button->Target()->Shown()->name, "button-primary-normal");
  summon.SetActiveState(false);
  EXPECT_EQ(summon.Object().FindChild("inactive")->Get<UIPicture>().Shown()->name, "button-primary-disabled");
}

TEST_F(ButtonTest, IsPressableOnlyWhenThePlayerSeesItAndCanPressIt) {
  UIGroup &own = button.Object().Get<UIGroup>(), &above = window->Object().Get<UIGroup>();
  UIPicture& picture = button.Object().Get<UIPicture>();
  EXPECT_TRUE(button.IsVisibleAndInteractable());

  struct {
    const char* what;
    std::function<void()> change, back;
    bool pressable;
  } cases[] = {
      {"half faded window", [&] { above.Alpha = 0.5f; }, [&] { above.Alpha = 1; }, true},
      {"half faded itself", [&] { own.Alpha = 0.5f; }, [&] { own.Alpha = 1; }, false},
      {"closed window", [&] { above.Interactable = false; }, [&] { above.Interactable = true; }, false},
      {"window lets presses through", [&] { above.BlocksHits = false; }, [&] { above.BlocksHits = true; },
       false},
      {"disabled", [&] { button.Button->SetInteractable(false); },
       [&] { button.Button->SetInteractable(true); }, false},
      {"off", [&] { button.SetActiveState(false); }, [&] { button.SetActiveState(true); }, false},
      {"takes no hits", [&] { picture.TakesHits = false; }, [&] { picture.TakesHits = true; }, false},
      {"invisible picture", [&] { picture.Tint.a = 0; }, [&] { picture.Tint.a = 1; }, false},
  };
  // Each change is taken back before the next case, so a case shows the effect of one condition
  // alone. Half alpha counts on the button's own group, not on the window's.
  for (auto& test : cases) {
    test.change();
    EXPECT_EQ(button.IsVisibleAndInteractable(), test.pressable) << test.what;
    test.back();
  }
  picture.Tint.a = 0;
  AddShade(button, {});
  EXPECT_TRUE(button.IsVisibleAndInteractable()) << "invisible picture with an icon";
}

}  // namespace
}  // namespace Game
