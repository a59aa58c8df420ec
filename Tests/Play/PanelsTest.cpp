#include <gmock/gmock.h>

#include "Scripts/Features/Panels/BadConnection/IBadConnectionProvider.hpp"
#include "Scripts/Features/Panels/ContinueRoute/IContinueRoutePanelProvider.hpp"
#include "Scripts/GeneralServices/Network/NetworkConnectionService.hpp"
#include "Scripts/GeneralServices/Settings/GeneralSettingsService.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {
namespace {

class PanelsTest : public testing::Test {
 protected:
  PanelsTest() {
    _player.WaitFor("the lobby", [&] { return _player.Sees("Start"); });
  }
  template <class T>
  T& Get() {
    return _player.Services().Get<T>();
  }

  Player _player;
};

TEST_F(PanelsTest, OnlyYesContinuesARun) {
  for (bool yes : {true, false, true}) {
    Task<bool> answer = Get<IContinueRoutePanelProvider>().Show();
    _player.Tap(yes ? "Confirm" : "Cancel");
    _player.Wait(0.5f);
    ASSERT_TRUE(answer.IsOver());
    EXPECT_EQ(answer.Core()->value, yes);
  }
}

TEST_F(PanelsTest, TheMessageStaysUntilTheServersAnswer) {
  std::string& address = Get<NetworkConnectionService>().Config().ProbeAddress;
  address = "http://127.0.0.1:1/runtime";
  Task<> connected = Get<IBadConnectionProvider>().WaitForConnection();
  Task<> told = Get<IBadConnectionProvider>().ShowBadConnection();
  _player.Tap("OK");
  _player.Wait(0.5f);
  EXPECT_TRUE(told.IsOver());
  EXPECT_FALSE(connected.IsOver());

  address = "";
  _player.Tap("OK");
  _player.Wait(0.5f);
  EXPECT_TRUE(connected.IsOver());
  EXPECT_FALSE(_player.Sees("OK"));
}

}  // namespace
}  // namespace Game
