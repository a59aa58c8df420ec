/*
 * Polls the keyboard once a frame and turns key presses into cheats, changes of game speed and the
 * opening of the debug menu. The cheats come from a table of keys and member functions, so a new
 * one needs a row there and a function.
 */
#include "Scripts/Modules/Debug/DebugKeyboard.hpp"

#include "Features/Buffs/IBuffService.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline DebugTools {

void DebugKeyboard::EveryFrame() {
  static constexpr std::pair<Key, void (DebugKeyboard::*)()> Cheats[] = {
      {Key::C, &DebugKeyboard::OnAddCoins},
      {Key::E, nullptr},  // OnAddExp: kept free
      {Key::H, &DebugKeyboard::OnAddHard},
      {Key::K, &DebugKeyboard::OnKillPlayer},
      {Key::Q, &DebugKeyboard::OnResetTower},
      {Key::F, &DebugKeyboard::OnForcePassLevel},
      {Key::B, &DebugKeyboard::OnForcePassLevelToBoss},
      {Key::N, &DebugKeyboard::OnForcePassNextStage},
      {Key::M, nullptr},  // OnUpdateReactor: kept free
  };
  static constexpr std::pair<Key, float> Rewinds[] = {{Key::R, 4}, {Key::T, 8}};

  if (_input->WentDown(_debugKey)) _debug->ShowDebug();
  // Rows without a function hold their key but do nothing.
  for (auto [key, cheat] : Cheats)
    if (cheat && _input->WentDown(key)) (this->*cheat)();
  if (TextField::Focused()) return;
  for (auto [key, speed] : Rewinds) {
    if (_input->WentDown(key)) _timeScale->ChangeGameSpeed(speed);
    // Letting go sets speed 1, not the speed from before the press.
    if (_input->WentUp(key)) _timeScale->ChangeGameSpeed(1);
  }
}

void DebugKeyboard::AddMillion(CurrencyType type) {
  // Outside a classic game the key does nothing.
  if (_forcePass->IsClassicGame()) _wallet->TryGet(type)->Add(1'000'000);
}

void DebugKeyboard::OnKillPlayer() {
  // Both the holder and its tower can be absent, so both are tested. The damage is 2'147'483'648.
  if (InGame<ITowerHolder> holder; holder && holder->Tower)
    holder->Tower->TowerHealthable->TakeDamage(std::make_shared<DamageData>(0x1p31f));
}

void DebugKeyboard::OnResetTower() {
  if (InGame<IBuffService> buffs; buffs && _forcePass->IsClassicGame()) buffs->DeleteSave();
}

}  // namespace Game::inline DebugTools
