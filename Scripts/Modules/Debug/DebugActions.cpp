/*
 * Fills the debug panel with buttons and switches and carries out what they do. A static table
 * gives each tool its page, group and action, and `AddTools` draws one group from it. Plain
 * commands run at the press, waiting ones queue behind each other through `RunInTurn`, and
 * switches either ask the game for their state or keep it in the preferences.
 */
#include "Scripts/Modules/Debug/DebugActions.hpp"

#include "Engine/Input/Clipboard.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Features/EnemiesTowers/EnemyTower.hpp"
#include "Features/Levels/Carousel/LevelScrollPanelController.hpp"
#include "Features/Levels/Objects/LevelVariant.hpp"
#include "Features/Levels/Objects/ShadowsPool.hpp"
#include "Features/PlayerTower/View/TowerShadowComponent.hpp"
#include "Scripts/GeneralServices/Debugging/DataUtility.hpp"
#include "Scripts/Infrastructure/StateMachine/GymGameState.hpp"
#include "Scripts/Modules/Debug/DebugOverlays.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"

namespace Game::inline DebugTools {
namespace {

namespace fs = std::filesystem;

constexpr Color KeyGreen{0, 1, 0, 1};

// Shows the truth of a switch, which others may change too.
class DebugToggleTool final : public Component {
 public:
  explicit DebugToggleTool(std::function<bool()> isOn) : _isOn(std::move(isOn)) {}

 protected:
  void Enabled() override { LateFrame(); }
  void LateFrame() override { Object().Get<ToolButton>().SetOn(_isOn()); }

 private:
  std::function<bool()> _isOn;
};

// The data folder may be anybody's, so only the game's own downloads go, by their name.
void ClearCache() {
  Console::Message("Clear cache at {}", Folders::Data().string());
  std::error_code error;
  // Files are gathered first and deleted afterwards, because removing entries during a walk leaves
  // open what the iterator still sees. If the walk fails, the iterator becomes the end and the
  // loop stops. The status is that of a link itself, so a link with a fitting name is kept.
  std::vector<fs::path> downloads;
  for (fs::directory_iterator entry(Folders::Data(), error); entry != fs::directory_iterator();
       entry.increment(error))
    if (entry->path().filename().string().starts_with("crosspromo_") &&
        fs::is_regular_file(entry->symlink_status(error)))
      downloads.push_back(entry->path());
  if (error) Console::Error("Clear cache error: {}", error.message());
  for (const fs::path& file : downloads) {
    Console::Message("Delete {}", file.string());
    if (fs::remove(file, error); error)
      Console::Error("Clear cache error: {}: {}", file.string(), error.message());
  }
}

void ShowScenery(bool shown) {
  InGame<ILevelContext> context;
  if (!context || !context->CurrentLevel) return;
  LevelData& level = *context->CurrentLevel;
  level.levelVariant->Object().SetActive(shown);
  level.shadowsPool->shadowsParent->SetActive(shown);
  // Inactive ones must be searched too, or what was hidden before could not be found and shown
  // again.
  for (auto* shadow : level.Object().FindAllBelow<TowerShadowComponent>(Search::WithInactive))
    shadow->SetActive(shown);
  for (auto* tower : level.Object().FindAllBelow<EnemyTower>(Search::WithInactive))
    if (tower->shadow) tower->shadow->Object().SetActive(shown);
}

}  // namespace

const std::vector<DebugTool>& DebugActions::Tools() {
  using enum DebugPageType;
  using enum DebugTool::Group;
  using Switch = DebugTool::Switch;
  using Do = DebugActions;
  // Buttons keep pointers into this list, so it is built once and must not change. Within a group
  // its order is the order on the page. A switch without `savedAs` needs `isOn`, which `AddSwitch`
  // calls unchecked.
  static const std::vector<DebugTool> tools = {
      {Build, Switches, "FPS", Switch{&Do::FpsAction, &Do::HasFps}},
      {Build, Switches, "Profiler", Switch{&Do::ProfilerAction, &Do::HasProfiler}},
      {Build, Switches, "Console", Switch{.set = &Do::ConsoleAction, .savedAs = DebugConst::Console}},
      {Build, Switches, "Ads off", Switch{.savedAs = DebugConst::AdsState}},          // AdsDebugAction
      {Build, Switches, "Analytics logs", Switch{.savedAs = DebugConst::Analytics}},  // AnalyticsLogsAction
      {Build, Commands, "Copy device id", &Do::CopyDeviceIdDebugAction},
      {Build, Commands, "Copy player id", &Do::CopyPlayerIdDebugAction},
      {Build, Commands, "Post to chat", &Do::PostSlackDebugAction},
      {Build, Commands, "Save all", &Do::SaveAllDebugAction},
      {Build, Commands, "Publisher's menu", &Do::MirvexDebugAction},
      {Build, Deletes, "Delete account", &Do::DeleteAccountAction},
      {Build, Deletes, "Delete progress", &Do::DeleteProgressAction},
      {Build, Deletes, "Delete cache", &Do::DeleteCacheAction},
      {Build, Deletes, "Delete all", &Do::DeleteAllAction},
      {Stages, Switches, "Lock levels", Switch{&Do::LockLevelsAction, &Do::LocksLevels}},
      {Stages, Switches, "Chroma key", Switch{&Do::ChromaKeyAction, &Do::HasChromaKey}},
      {Stages, Commands, "Enter GYM", &Do::GymEnterAction},
  };
  return tools;
}

// ---- the two widgets

void DebugActions::AddTools(UIParent column, DebugPageType page, DebugTool::Group group) {
  const size_t inARow = group == DebugTool::Group::Switches ? 3 : 2;
  const ButtonKind kind = group == DebugTool::Group::Deletes ? ButtonKind::Danger : ButtonKind::Neutral;
  UIRect* row = nullptr;
  for (const DebugTool& tool : Tools()) {
    if (tool.page != page || tool.group != group) continue;
    // A row is added only when a tool needs one: the five switches of the Build page make rows of
    // three and two.
    if (!row || row->Object().ChildCount() == inARow) row = &AddToolRow(column);
    if (auto* command = std::get_if<DebugTool::Command>(&tool.action))
      AddToolButton(*row, tool.label, [this, command] { (this->**command)(); }, kind);
    else if (auto* waiting = std::get_if<DebugTool::WaitingCommand>(&tool.action))
      AddToolButton(*row, tool.label, [this, &tool, waiting] { RunInTurn(tool.label, *waiting); }, kind);
    else
      AddSwitch(*row, tool.label, std::get<DebugTool::Switch>(tool.action));
  }
}

void DebugActions::AddSwitch(UIParent row, const char* label, const DebugTool::Switch& action) {
  auto isOn = [this, &action] {
    return action.savedAs ? DataUtility::Get(*_preferences, action.savedAs, false) : (this->*action.isOn)();
  };
  auto set = [this, &action](bool on) {
    if (action.set) (this->*action.set)(on);
    if (action.savedAs) DataUtility::Save(*_preferences, on, action.savedAs);
  };
  // A press flips the state as it is then, not as it was when the tile was drawn.
  AddToolTile(row, label, [=] { set(!isOn()); }).Object().Add<DebugToggleTool>(isOn);
  // A stored setting is applied when its tile is drawn, for example the console's after a restart.
  // Switches that ask the game are left alone.
  if (action.savedAs) set(isOn());
}

void DebugActions::RunInTurn(const char* label, DebugTool::WaitingCommand command) {
  // Ignores another press of the tool queued last while the queue runs. Only that one label is
  // kept, so A, B, A queues A twice.
  if (!_running.IsOver() && _runningLabel == label) return;
  _runningLabel = label;
  // The old task is passed to `RunAfter` before `_running` is replaced, so each command waits for
  // the one before.
  Run(_running = RunAfter(_running, command), label);
}

Task<> DebugActions::RunAfter(Task<> former, DebugTool::WaitingCommand command) {
  co_await Until([&former] { return former.IsOver(); });
  co_await (this->*command)();
}

// ---- switches

void DebugActions::SetupTimeScale(float speed) {
  if (speed > 0) _timeScale->ChangeGameSpeed(speed);
  // A speed of 0 or less holds a pause and leaves the speed set before untouched; a positive one
  // lets the pause go.
  _pause = speed > 0 ? GamePause() : GamePause(*_timeScale);
}

template <class Overlay>
void DebugActions::SwitchOverlay(Ref<SceneObject>& overlay, bool on) {
  if (on && !overlay) overlay = AddBox(_debug->OverlayRoot(), "statistics").Object().Add<Overlay>().Object();
  if (!on && overlay) std::exchange(overlay, nullptr)->Destroy();
}

void DebugActions::FpsAction(bool on) { SwitchOverlay<FpsStats>(_fpsCounter, on); }
void DebugActions::ProfilerAction(bool on) { SwitchOverlay<ProfilerStats>(_profiler, on); }
void DebugActions::ConsoleAction(bool on) { LogConsole::Switch(on, _container); }

void DebugActions::LockLevelsAction(bool on) {
  if (InGame<LevelScrollPanelController> levels; levels) levels->SetLockLevels(on);
}

bool DebugActions::LocksLevels() const {
  InGame<LevelScrollPanelController> levels;
  // Counts as locked while there is no level panel.
  return !levels || levels->LockLevels();
}

void DebugActions::ChromaKeyAction(bool on) {
  // A second "on" would store the green as the start colour, and the real one would be lost.
  if (on == HasChromaKey()) return;
  Color& background = _app->Renderer().Background;
  if (on) {
    _startColor = std::exchange(background, KeyGreen);
    return Run(_chromaKey = KeepChromaKey(), "The chroma key");
  }
  // The loop must end first, or it would hide the scenery again in the next frame.
  _chromaKey.End();
  background = _startColor;
  ShowScenery(true);
}

// Levels and trains come and go while it is on.
Task<> DebugActions::KeepChromaKey() {
  for (;; co_await NextFrame()) ShowScenery(false);
}

// ---- buttons

void DebugActions::CopyDeviceIdDebugAction() { Clipboard::SetText(_deviceId->GetId()); }

void DebugActions::DeleteCacheAction() {
  ClearCache();
  _app->Quit();
}

// The records are still in memory, so nothing may be saved after the wipe.
Task<> DebugActions::DeleteAllAction() {
  // The server comes first: if this throws, nothing local has been deleted.
  co_await DeleteOnServer();
  ClearCache();
  // The chosen sheet versions live in the preferences too, so they are copied out before the wipe
  // and put back before saving stops for good.
  _prefsData->SaveConfiguration();
  _preferences->DeleteAll();
  _prefsData->RestoreConfiguration();
  if (!_preferences->FlushAndStopSaving()) Console::Error("Delete all: the preferences could not be written");
  _app->Quit();
}

void DebugActions::GymEnterAction() {
  InGame<ILevelContext> level;
  if (!_forcePass->IsClassicGame() || !level || !level->CurrentLevel) return;
  _debug->HideDebug();
  // Lets go of the pause that `SetupTimeScale` may hold, which would otherwise last into the gym.
  _pause.End();
  _mainStateMachine->EnterState<GymGameState>();
}

}  // namespace Game::inline DebugTools
