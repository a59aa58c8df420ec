#pragma once
#include <variant>

#include "Engine/App/App.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/Backend/DeviceIdService.hpp"
#include "Scripts/Modules/ConfigSystem/PrefsData.hpp"
#include "Scripts/Modules/Debug/DebugMenuController.hpp"
#include "Scripts/Modules/Debug/InGameDebugService.hpp"
#include "Scripts/Modules/Debug/StageSkip.hpp"

namespace Game::inline DebugTools {

class DebugActions;

// One command of the menu: a button that acts at once, one that waits, or a switch.
struct DebugTool {
  enum class Group { Switches, Commands, Deletes };
  using Command = void (DebugActions::*)();
  using WaitingCommand = Task<> (DebugActions::*)();
  struct Switch {
    void (DebugActions::*set)(bool on) = nullptr;  // none for a saved one that others only read
    bool (DebugActions::*isOn)() const = nullptr;  // none for a saved one
    const char* savedAs = nullptr;                 // key of the preferences
  };

  DebugPageType page;
  Group group;
  const char* label;
  std::variant<Command, WaitingCommand, Switch> action;
};

// What the menu's commands do. A new command is a function here and a row in Tools.
class DebugActions {
 public:
  static const std::vector<DebugTool>& Tools();
  // The tools of a group, two or three in a row. A saved switch runs its action once.
  void AddTools(UIParent column, DebugPageType page, DebugTool::Group group);

  // 0 pauses the game as a window would, and any other speed ends that pause.
  void SetupTimeScale(float speed);
  float TimeScale() const { return _timeScale->GetCurrentSpeed(); }

 private:
  // ---- switches
  void FpsAction(bool on);
  bool HasFps() const { return bool(_fpsCounter); }
  void ProfilerAction(bool on);
  bool HasProfiler() const { return bool(_profiler); }
  void ConsoleAction(bool on);
  void LockLevelsAction(bool on);
  bool LocksLevels() const;
  void ChromaKeyAction(bool on);
  bool HasChromaKey() const { return !_chromaKey.IsOver(); }

  // ---- buttons
  void CopyDeviceIdDebugAction();
  void DeleteCacheAction();
  Task<> DeleteAllAction();
  void GymEnterAction();

  // ---- buttons that face outwards, in DebugOnlineActions.cpp
  void CopyPlayerIdDebugAction();
  void PostSlackDebugAction();
  void MirvexDebugAction();
  Task<> SaveAllDebugAction();
  Task<> DeleteAccountAction();
  Task<> DeleteProgressAction();
  Task<> DeleteOnServer();
  Task<> Connect();
  Task<> TakeTheBetterSave();

  void AddSwitch(UIParent row, const char* label, const DebugTool::Switch& action);
  // After the command that still runs. A second press of the same one does nothing.
  void RunInTurn(const char* label, DebugTool::WaitingCommand command);
  Task<> RunAfter(Task<> former, DebugTool::WaitingCommand command);
  template <class Overlay>
  void SwitchOverlay(Ref<SceneObject>& overlay, bool on);
  Task<> KeepChromaKey();

  Container& _container = *Container::Current();
  Inject<App> _app;
  Inject<Preferences> _preferences;
  Inject<PrefsData> _prefsData;
  Inject<InGameDebugService> _debug;
  Inject<ForcePassLevelHandler> _forcePass;
  Inject<MainStateMachine> _mainStateMachine;
  Inject<IDeviceIdService> _deviceId;
  Inject<TimeScaleService> _timeScale;
  Ref<SceneObject> _fpsCounter, _profiler;
  Connection _onPublisherMenu;
  Task<> _running;  // the last of the waiting commands
  std::string_view _runningLabel;
  Task<> _chromaKey;
  Color _startColor;  // of the renderer, before the chroma key
  GamePause _pause;
};

}  // namespace Game::inline DebugTools
