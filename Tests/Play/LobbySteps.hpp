#pragma once
#include <gmock/gmock.h>

#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceConfig.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {

// A player in the lobby, who must not meet an error there.
class InLobbyTest : public testing::Test {
 protected:
  explicit InLobbyTest(std::function<void(Container&)> bind = {}) : player(std::move(bind)) {
    WaitForLobby(player);
  }
  void TearDown() override { EXPECT_THAT(player.Errors(), testing::IsEmpty()); }

  template <class T>
  T& Get() {
    return Container::Game()->Get<T>();
  }
  KestrowPreLevelPanel& Lobby() { return *Get<IGameUIHolder>().PreLevelPanel; }
  BaseCurrencyService& Wallet(CurrencyType type) { return *Get<ICurrencyWallet>().TryGet(type); }

  // Through the screen, so nothing may lie in front of it.
  void Tap(const Component& button, float wait = 0.3f) {
    player.TapAt(button.Object().Get<UIRect>().AreaInWindow().Center());
    player.Wait(wait);
  }
  void Open(PageId page) {
    player.WaitFor("the tab", [&] { return Lobby().toolbarGroup->IsButtonAvailable(page); });
    Tap(*Lobby().toolbarGroup->GetButton(page));
  }
  void Escape() {
    player.Press(Key::Back);
    player.Wait(0.3f);
  }
  // A battle soils the Revolver by 2 %, until the next restart.
  void LetGunsGetDirty() {
    auto& table = EditTable<PlayerWeaponBalanceConfig>(player.Services());
    table.DirtinessParam.DirtinessEnabled = true;
    table.DirtinessParams = {{30, -20}, {60, -10}, {100, 0}};
    table.Weapons.at(0).BaseParams.BasePollutionPercent = 2;
  }
  // As after a power cut.
  void Restart() {
    player.Kill();
    WaitForLobby(player);
  }

  Player player;
};

}  // namespace Game
