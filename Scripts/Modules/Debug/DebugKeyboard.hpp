#pragma once
#include "Engine/Input/Input.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/Debug/InGameDebugService.hpp"
#include "Scripts/Modules/Debug/StageSkip.hpp"

namespace Game::inline DebugTools {

// The key that opens the menu, the cheat keys, and the two that speed the game up while they are held. A text
// field that has the keyboard keeps all keys from it.
class DebugKeyboard final : public Component {
 public:
  explicit DebugKeyboard(Key debugKey) : _debugKey(debugKey) {}

 protected:
  void EveryFrame() override;

 private:
  void OnAddCoins() { AddMillion(CurrencyType::SoftCurrency); }
  void OnAddHard() { AddMillion(CurrencyType::Gem); }
  void OnKillPlayer();
  void OnResetTower();
  void OnForcePassLevel() { _forcePass->InvokePass(); }
  void OnForcePassLevelToBoss() { _forcePass->InvokePassToBoss(); }
  void OnForcePassNextStage() { _forcePass->InvokePassToNextStage(); }
  void AddMillion(CurrencyType type);

  const Key _debugKey;
  Inject<Input> _input;
  Inject<IInGameDebugService> _debug;
  Inject<ForcePassLevelHandler> _forcePass;
  Inject<ICurrencyWallet> _wallet;
  Inject<TimeScaleService> _timeScale;
};

}  // namespace Game::inline DebugTools
