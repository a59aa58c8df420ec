/*
 * Runs whole apps, headless or in an offscreen window, and checks what comes out of them: clicks,
 * pictures, sound, stored preferences and the order of destruction. The tests feed an app through
 * its options or through events pushed into SDL's queue, and a run lasts until its condition
 * holds, the app quits or the window is closed. The fixture sets the data folder before a test
 * builds its app, so apps that follow each other in one test find the same preferences.
 */
#include "Engine/App/App.hpp"

#include <SDL.h>
#include <epoxy/gl.h>
#include <gtest/gtest.h>

#include "Engine/Core/Console.hpp"
#include "Engine/Graphics/Material.hpp"
#include "Engine/Graphics/Picture.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Graphics/Texture.hpp"
#include "Engine/Storage/Files.hpp"
#include "Engine/UI/Build.hpp"
#include "Tests/Engine/TemporaryFolder.hpp"

namespace Engine {
namespace {

class AppTest : public testing::Test {
 protected:
  // Members are built before this body runs, so the folder exists by now although it is declared
  // further down.
  AppTest() { Folders::SetData(folder); }

  TemporaryFolder folder;
  AppDefinition definition{.title = "test", .version = "1"};
};

void PushWindowEvent(SDL_WindowEventID what) {
  SDL_Event event{};
  event.type = SDL_WINDOWEVENT;
  event.window.event = uint8_t(what);
  // SDL copies the event into its queue, so the local one may go.
  SDL_PushEvent(&event);
}

TEST_F(AppTest, TapsReachTheButtonsAtTheirTime) {
  Options options{.headless = true, .fast = true, .width = 108, .height = 240};
  // The taps are out of order on purpose: those at 0.25 and 0.5 must click at about 0.3 and 0.55,
  // in the order of time. The third lies at 2000, far from the button at 100 to 300, and must not
  // click.
  options.taps = {{{540, 200}, 0.5}, {{540, 200}, 0.25}, {{540, 2000}, 0.75}};
  options.pictures = {{(folder / "a.png").string(), 1}};
  App app(definition, options);
  Canvas& canvas =
      AddCanvas(app.World().Scenes().Permanent().AddRoot("Interface"), "screen", CanvasKind::Overlay);
  std::vector<double> clicks;
  AddShade(canvas, {}).Top(100).Size({200, 200}).Object().Add<Button>().OnClick.Always([&] {
    clicks.push_back(app.World().Clock().UnscaledTime());
  });
  app.Run();
  ASSERT_EQ(clicks.size(), 2u);
  EXPECT_NEAR(clicks[0], 0.3, 0.02);
  EXPECT_NEAR(clicks[1], 0.55, 0.02);
  // Nothing here calls Quit: the run ends by itself at 1 s, the time of its only picture.
  EXPECT_NEAR(app.World().Clock().UnscaledTime(), 1, 0.001);
  EXPECT_TRUE(std::filesystem::exists(folder / "a.png"));
}

TEST_F(AppTest, EndsTheScenesBeforeTheirServices) {
  struct Service {
    ~Service() { log.push_back("service"); }
    std::vector<std::string>& log;
  };
  class User : public Component {
   public:
    explicit User(std::vector<std::string>& log) : _log(log) {}
    void Destroyed() override { _log.push_back("object"); }

   private:
    std::vector<std::string>& _log;
  };
  std::vector<std::string> log;
  // The app holds what this returns as its service. Quitting in here keeps the run short, as only
  // the destruction afterwards matters.
  definition.start = [&](App& app) {
    app.World().Scenes().Permanent().AddRoot("user").Add<User>(log);
    app.Quit();
    return std::make_shared<Service>(log);
  };
  // The app is a temporary that dies at the end of this statement, so the log is complete on the
  // next line. The log itself is declared earlier and outlives it.
  App(definition, {.headless = true, .fast = true}).Run();
  EXPECT_EQ(log, (std::vector<std::string>{"object", "service"}));
}

TEST_F(AppTest, TellsTheGameWhenThePlayerTurnsAway) {
  App app(definition, {.headless = true, .fast = true, .width = 108, .height = 240});
  std::vector<bool> told;
  // Each call sets off the next step: the loss is told as false and pushes the gain, which is told
  // as true and quits. If either were not told, the run would not end.
  Connection focus = app.OnFocus.Connect([&](bool has) {
    told.push_back(has);
    if (!has)
      PushWindowEvent(SDL_WINDOWEVENT_FOCUS_GAINED);
    else
      app.Quit();
  });
  PushWindowEvent(SDL_WINDOWEVENT_FOCUS_LOST);
  app.Run();
  EXPECT_EQ(told, (std::vector<bool>{false, true}));
}

TEST_F(AppTest, NothingIsHeardWithoutTheFocus) {
  for (bool hasFocus : {true, false}) {
    const std::filesystem::path heard = folder / "heard.wav";
    {
      App app(definition, {.headless = true, .fast = true, .recording = heard, .width = 108, .height = 240});
      // As many frames as the mixer plays in a second, so the sound is still going on when the run
      // stops at frame 30.
      std::vector<StereoFrame> second(Mixer::Rate, {0.5f, 0.5f});
      app.Audio().Play(std::make_shared<AudioClip>(std::move(second), Mixer::Rate));
      if (!hasFocus) PushWindowEvent(SDL_WINDOWEVENT_FOCUS_LOST);
      app.Run([&] { return app.World().Clock().Frame() == 30; });
    }
    // The braces above have ended the app before its recording is read. A last byte other than
    // zero means that the constant sound was still heard at the end; without the focus there must
    // be silence.
    EXPECT_EQ(ReadFile(heard)->back() != 0, hasFocus);  // in its last moment
  }
}

TEST_F(AppTest, NoFramesWhileMinimised) {
  App app(definition, {.headless = true, .fast = true, .width = 108, .height = 240});
  PushWindowEvent(SDL_WINDOWEVENT_MINIMIZED);
  // Both events wait in the queue before the run starts. The closing ends it, as a minimised app
  // has no frames that could.
  PushWindowEvent(SDL_WINDOWEVENT_CLOSE);
  app.Run();
  EXPECT_EQ(app.World().Clock().Frame(), 0);
}

// What an earlier picture showed may be gone.
TEST_F(AppTest, WithoutAWindowAPictureStillHasOnlyWhatStandsNow) {
  App app(definition, {.headless = true, .fast = true, .width = 108, .height = 240});
  Canvas& canvas =
      AddCanvas(app.World().Scenes().Permanent().AddRoot("Interface"), "screen", CanvasKind::Overlay);
  SceneObject& square = AddShade(canvas, {}).Size({100, 100}).Object();
  std::vector<size_t> corners;
  Connection listener =
      app.OnPicture.Connect([&](double) { corners.push_back(app.Picture().Vertices().size()); });
  // The frame counts from the app's start and goes on over several runs, so run(2) after run(1)
  // adds a single frame.
  auto run = [&](int frame) { app.Run([&] { return app.World().Clock().Frame() == frame; }); };
  run(1);
  app.TakePicture();
  square.Destroy();
  run(2);
  // The square has four corners. Once it is destroyed, the list must be empty, not a leftover of
  // the picture before.
  EXPECT_EQ(corners, (std::vector<size_t>{4, 0}));
}

// A window that nobody sees, but otherwise like any other.
void HideWindows() { SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE); }

TEST_F(AppTest, KeepsThePaceWhereNoScreenHoldsItBack) {
  HideWindows();
  App app(definition, {});
  Connection layout = app.World().OnLayout.Connect([&] {
    if (app.World().Clock().Frame() == 30) app.Quit();
  });
  auto start = std::chrono::steady_clock::now();
  app.Run();
  // Thirty frames at sixty a second take about 500 ms; the limit of 400 leaves some room. There is
  // no upper limit, so a slow machine passes as well.
  EXPECT_GT(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(400));
}

TEST_F(AppTest, DrawsNoPictureThatTheWindowShowsAlready) {
  HideWindows();
  App app(definition, {});
  // Read as little-endian RGBA bytes: 0xFF0000FF is FF 00 00 FF, an opaque red.
  const uint32_t red = 0xFF0000FF, blue = 0xFFFF0000;
  Texture texture(1, 1);
  texture.Write(0, 0, 1, 1, &red);
  const Bounds box = Bounds::Around({}, {1, 1});
  const Picture picture{.texture = &texture, .uv = {{0, 0}, {1, 1}}, .drawn = box, .box = box};
  auto material = std::make_shared<Material>("GreyScaleUI");
  Canvas& canvas =
      AddCanvas(app.World().Scenes().Permanent().AddRoot("Interface"), "screen", CanvasKind::Overlay);
  UIPicture& shown = AddShade(canvas, {}).Show(&picture).SetMaterial(material).Size({100, 100});

  auto frame = [&] { return app.World().Clock().Frame(); };
  // The end is worked out once, when the lambda is made. Computed inside it, the end would move
  // along with the frame and never be reached.
  auto run = [&](int frames) { app.Run([&, end = frame() + frames] { return frame() >= end; }); };
  // Whatever is painted over in the window stays as it is until the next picture.
  auto isDrawnAfter = [&](const std::function<void()>& change) {
    // The change comes first, then the window is painted green behind the app's back. If the
    // corner is still green (0xFF00FF00) after six frames, the app has drawn nothing.
    change();
    glClearColor(0, 1, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    run(6);
    uint32_t corner = 0;
    glReadPixels(0, 0, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, &corner);
    return corner != 0xFF00FF00;
  };
  // A window that has just been opened settles first. On a busy machine that takes more frames than pictures.
  for (int i = 0; i < 50 && isDrawnAfter([] {}); ++i) continue;
  EXPECT_FALSE(isDrawnAfter([] {}));
  EXPECT_TRUE(isDrawnAfter([&] { material->SetNumber("_GrayscaleAmount", 1); }));
  // The same number as in the line before, so this is no change and needs no picture. The order of
  // these checks matters, as each starts from what the last one left.
  EXPECT_FALSE(isDrawnAfter([&] { material->SetNumber("_GrayscaleAmount", 1); }));
  EXPECT_TRUE(isDrawnAfter([&] { texture.Write(0, 0, 1, 1, &blue); }));
  EXPECT_TRUE(isDrawnAfter([&] { shown.Tint = Color::Hex(0x808080); }));
  EXPECT_TRUE(isDrawnAfter([&] { app.Renderer().Background = Color::Hex(0x808080); }));
  // Nothing in the scene has changed here, but an exposed window may have lost what it showed.
  EXPECT_TRUE(isDrawnAfter([] { PushWindowEvent(SDL_WINDOWEVENT_EXPOSED); }));
}

TEST_F(AppTest, StartsWithoutItsIcon) {
  HideWindows();
  ConsoleRecorder console;
  definition.icon = "lost-icon";
  // The recorder has to exist before this, because the icon is missed while the app is being
  // built.
  EXPECT_NO_THROW(App(definition, {}));
  EXPECT_TRUE(console.Has("lost-icon"));
}

TEST_F(AppTest, WindowOpensWhereItWasClosed) {
  HideWindows();
  {
    Preferences preferences;
    preferences.SetInt("Window.X", 30);
    preferences.SetInt("Window.Y", 40);
    preferences.SetInt("Window.Width", 270);
    preferences.SetInt("Window.Height", 600);
  }
  {
    App app(definition, {});
    // Closes the window from within its first layout, when the app has already taken on the kept
    // size.
    Connection layout = app.World().OnLayout.Connect([] { PushWindowEvent(SDL_WINDOWEVENT_CLOSE); });
    app.Run();
    EXPECT_EQ(ScreenFit::Current().Window(), Vec2(270, 600));
  }
  EXPECT_EQ(Preferences().GetInt("Window.X"), 30);
  EXPECT_EQ(Preferences().GetInt("Window.Height"), 600);

  // Full screen is kept as well.
  for (bool isFirst : {true, false}) {
    App app(definition, {});
    // Only the first app gets the key. The second must open in full screen from what the first one
    // stored; in a window it would be 270 wide again.
    if (isFirst) app.Input().KeyDown(Key::FullScreen);
    app.Run([&] { return app.World().Clock().Frame() == 2; });
    EXPECT_GT(ScreenFit::Current().Window().x, 270);
  }
}

}  // namespace
}  // namespace Engine
