#include <gmock/gmock.h>

#include "Engine/Storage/Files.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Modules/Backend/SessionService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Tests/Online/Servers.hpp"
#include "Tests/Play/DeveloperSteps.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

TEST(DeveloperOnlineTest, AnOlderCopyOfTheSaveGetsBackWhatWasUploaded) {
  Online::GameServer game;
  TestServer server([&](httplib::Server& routes) { game.Route(routes); });
  ServerConfig::Instance().Servers = {
      {.Host = server.Address().substr(7), .Scheme = "http", .Environment = BuildEnvironment::Production}};
  Player player([](Container& services) { services.Get<Keyring>().IsUsed = false; }, 500, {},
                Player::Kind::Developer);
  auto playUntil = [&](const std::function<bool()>& condition) {
    for (int i = 0; i < 3000 && !condition(); ++i)
      player.Wait(0.01f), std::this_thread::sleep_for(std::chrono::milliseconds(1));
    ASSERT_TRUE(condition());
  };
  auto connect = [&] {
    WaitForLobby(player);
    TapDebugRow(player, "Build", "Publisher's menu");
    player.Tap("Connect");
    playUntil([&] { return player.Services().Get<ISessionService>().IsAvailable(); });
  };
  auto progress = [&]() -> auto& { return player.Services().Get<IGeneralProgressService>(); };
  auto coins = [&]() -> auto& {
    return *player.Services().Get<ICurrencyWallet>().TryGet(CurrencyType::SoftCurrency);
  };

  connect();
  player.Press(Key::Back);
  progress().SetLevelShowNumber(2);
  coins().SetAmount(777);
  TapDebugRow(player, "Build", "Save all");
  playUntil([&] {
    std::scoped_lock guard(game.lock);
    return !game.accounts.begin()->second.objects.empty();
  });
  progress().SetLevelShowNumber(1);
  coins().SetAmount(5);

  player.Kill();
  connect();
  player.Tap("Take the better save");
  playUntil([&] { return player.HasQuit(); });
  player.Restart();
  WaitForLobby(player);
  EXPECT_EQ(progress().LevelShowNumber(), 2);
  EXPECT_EQ(coins().Amount(), 777);
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
  ServerConfig::Instance().Servers.clear();
}

}  // namespace
}  // namespace Game
