/*
 * Opens the game's panels through their providers, answers them with taps and checks what is left
 * behind: a returned answer, a stored setting, a withdrawn consent or a text on the screen. Where
 * a provider returns a Task, IsOver tells whether the caller waiting for the panel has been
 * released. The fixture brings its Player to the lobby before each test. Waits after the taps give
 * the panels time to react, so a check placed before them would look too early.
 */
#include <gmock/gmock.h>

#include <thread>

#include "MirvexExtensions/LocalBackend.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/Features/Panels/BadConnection/IBadConnectionProvider.hpp"
#include "Scripts/Features/Panels/ContinueRoute/IContinueRoutePanelProvider.hpp"
#include "Scripts/Features/Panels/LevelResult/ILevelResultPanelProvider.hpp"
#include "Scripts/Features/Panels/LevelResult/LevelResultPanel.hpp"
#include "Scripts/Features/Panels/Settings/SettingsPopUpController.hpp"
#include "Scripts/GeneralServices/Network/NetworkConnectionService.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

class PanelsTest : public testing::Test {
 protected:
  PanelsTest() { WaitForLobby(_player); }
  template <class T>
  T& Get() {
    // Looked up on each call and not kept, because a test may restart the game in between.
    return _player.Services().Get<T>();
  }

  Player _player;
};

TEST_F(PanelsTest, OnlyYesContinuesARun) {
  // The second yes shows that the no before it has left nothing behind.
  for (bool yes : {true, false, true}) {
    Task<bool> answer = Get<IContinueRoutePanelProvider>().Show();
    _player.Tap(yes ? Localization::Common::CONFIRM : Localization::Common::CANCEL);
    _player.Wait(0.5f);
    // Stops the test here, as a Task that is still running has no answer to read below.
    ASSERT_TRUE(answer.IsOver());
    EXPECT_EQ(answer.Core()->value, yes);
  }
}

TEST_F(PanelsTest, EachSwitchOfTheSettingsIsKeptAndChangesNoOther) {
  // Pointers to members, since the window is looked up anew in each round and only then is there a
  // button to press.
  constexpr Ref<BaseButton> SettingsPopUp::* switches[] = {&SettingsPopUp::SoundButton,
                                                           &SettingsPopUp::MusicButton};
  for (int pressed = 0; pressed < 2; ++pressed) {
    // The window is opened, closed and opened again before the switch is pressed. A handler left
    // from the first opening would turn the switch twice, and so back to where it was.
    for (int opened = 0; opened < 2; ++opened) {
      if (opened) _player.Tap(Localization::Common::CONTINUE);
      Engine::Run(Get<ISettingsPopUpProvider>().Show("Pause"), "the settings");
      _player.Wait(0.5f);
    }
    auto& window = *Get<IViewService>().GetView<SettingsPopUp>(ViewName::SettingsPopUp);
    EXPECT_FALSE(window.VibrationButton->IsVisibleAndInteractable());
    _player.TapAt((window.*switches[pressed])->ButtonRect().AreaInWindow().Center());
    EXPECT_FALSE(window.SoundButton->IsActiveState());
    // The rounds build on each other. In round 0 only the sound goes off; in round 1 the sound is
    // still off from before and the music follows.
    EXPECT_EQ(window.MusicButton->IsActiveState(), pressed < 1);
    // After the restart the values have to come from what was saved, not from the window or the
    // old service.
    _player.Restart();
    WaitForLobby(_player);
    auto& settings = Get<GeneralSettingsService>();
    EXPECT_TRUE(settings.IsVibroOn());
    EXPECT_FALSE(settings.IsSoundOn());
    EXPECT_EQ(settings.IsMusicOn(), pressed < 1);
  }
}

TEST_F(PanelsTest, TheSettingsTakeTheConsentBack) {
  auto& backend = Get<LocalBackend>();
  backend.Config().AsksForConsent = true;
  // Consent is given first, so that an empty value at the end can only come from the tap. A mere
  // refusal would read as false.
  backend.SetConsent(true);
  Engine::Run(Get<ISettingsPopUpProvider>().Show("Settings"), "the settings");
  _player.Tap(Localization::Common::GDPR);
  EXPECT_EQ(backend.Consent(), std::nullopt);
}

TEST_F(PanelsTest, TheMessageStaysUntilTheServersAnswer) {
  // A reference into the service's own settings, so that the address can be changed while the wait
  // is already running.
  std::string& address = Get<NetworkConnectionService>().Config().ProbeAddress;
  // A port of this machine on which normally nothing listens, so the probe fails without needing a
  // network.
  address = "http://127.0.0.1:1/runtime";
  // Two callers wait on one message. The tap on OK releases the one who only had to be told, but
  // not the one who needs the connection.
  Task<> connected = Get<IBadConnectionProvider>().WaitForConnection();
  Task<> told = Get<IBadConnectionProvider>().ShowBadConnection();
  _player.Tap(Localization::Common::OK);
  _player.Wait(0.5f);
  EXPECT_TRUE(told.IsOver());
  EXPECT_FALSE(connected.IsOver());

  // A tap during the last attempt isn't heard, and that one takes its real time.
  address = "";
  // Gives up after 100 rounds, which is 100 × 20 ms = 2 s of real sleep, so a connection that
  // never comes fails the test instead of hanging it.
  for (int taps = 0; taps < 100 && !connected.IsOver(); ++taps) {
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    _player.Tap(Localization::Common::OK);
    _player.Wait(0.5f);
  }
  EXPECT_TRUE(connected.IsOver());
  EXPECT_TRUE(_player.NoLongerSees(Localization::Common::OK));
}

TEST_F(PanelsTest, TheMessageGoesWithTheLastWhoNeedsIt) {
  Task<> told = Get<IBadConnectionProvider>().ShowBadConnection();
  _player.WaitFor("the message", [&] { return _player.Sees(Localization::Common::OK); });
  // Nobody taps OK here: ending the only Task that needs the message has to take it away.
  told.End();
  _player.Wait(0.5f);
  EXPECT_TRUE(_player.NoLongerSees(Localization::Common::OK));
}

// The route has nine stages and its gate.
TEST_F(PanelsTest, AResultCountsTheStopsBeforeTheGate) {
  struct Case {
    bool isWon;
    int stage;
    std::string_view title, stops;
  };
  // The stage index counts from 0, so it equals the number of stages already passed: index 3 gives
  // "3/9", and the gate at index 9 gives "9/9".
  for (const Case& c : {Case{false, 3, Localization::LevelResult::DEFEAT, "3/9"},
                        Case{true, 9, Localization::LevelResult::COMPLETE, "9/9"}}) {
    InGame<ILevelProgressService>()->ChangeStageIndex(c.stage);
    // On a win the number has already moved on to 2, yet "Route 1" is expected in both cases. The
    // panel has to name the route just played.
    Get<IGeneralProgressService>().SetLevelShowNumber(c.isWon ? 2 : 1);  // saved before the panel opens
    Task<> shown = InGame<ILevelResultPanelProvider>()->Show(c.isWon);
    _player.Wait(1);
    EXPECT_TRUE(_player.Sees(c.title));
    EXPECT_TRUE(_player.Sees("Route 1"));
    EXPECT_TRUE(_player.Sees(FillText(_player.Text(Localization::LevelResult::STOPS_SURVIVED_FORMAT),
                                      WithColor(c.stops, "#FFED73"))));
    _player.Tap(Localization::Common::CONFIRM);
    _player.Wait(0.3f);
    EXPECT_TRUE(shown.IsOver());
  }
}

TEST_F(PanelsTest, ATapBesideTheResultEndsItsMotion) {
  Task<> shown = InGame<ILevelResultPanelProvider>()->Show(true);
  auto& panel = *Get<IViewService>().GetView<LevelResultPanel>(ViewName::LevelResultPanel);
  // Compares the scale exactly, so a star that is still growing is not counted.
  auto countStars = [&] {
    return std::ranges::count_if(panel.Object().FindAllBelow<UIPicture>(), [](UIPicture* picture) {
      return picture->Object().Name == "icons/star" && picture->Object().LocalScale() == Vec2(1, 1);
    });
  };
  _player.Wait(0.1f);
  EXPECT_EQ(countStars(), 0);
  // Pressed at a bare spot, not on a text. The 0.03 s that follow are too short for the motion to
  // finish by itself, so the three full stars come from the press.
  Get<Input>().PointerDown({5, 300});
  _player.Wait(0.03f);
  EXPECT_EQ(countStars(), 3);
  // Lifted before the next tap, which has to be a press of its own.
  Get<Input>().PointerUp({5, 300});
  _player.Tap(Localization::Common::CONFIRM);
}

}  // namespace
}  // namespace Game
