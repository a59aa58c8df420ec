#pragma once
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {

// What many tests do on their way.

inline void WaitForLobby(Player& player) {
  player.WaitFor("the lobby", [&] { return player.Sees(Localization::MainUI::PLAY); });
}

// Through the pause. Behind the first battle a result follows.
inline void GiveUp(Player& player) {
  // Cards may have come up, which have no pause.
  player.WaitFor("the road", [] { return !InGame<TimeScaleService>()->IsGamePaused(); });
  player.Press(Key::Back);
  player.Tap(Localization::Pause::LEAVE);
  player.Tap(Localization::Common::CONFIRM);
}

inline TowerHealthable& TrainBody() { return *InGame<ITowerHolder>()->Tower->TowerHealthable; }

// Unlike a forced kill, it lets the revive be offered.
inline void HitTrainDeadly() { TrainBody().TakeDamage(std::make_shared<DamageData>(1e6f)); }

}  // namespace Game
