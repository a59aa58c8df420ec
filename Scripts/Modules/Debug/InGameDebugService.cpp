#include "Scripts/Modules/Debug/InGameDebugService.hpp"

#include "Engine/Scene/Template.hpp"
#include "Scripts/GeneralServices/Debugging/DataUtility.hpp"
#include "Scripts/Infrastructure/Scene/SceneNames.hpp"
#include "Scripts/Modules/Debug/DebugActions.hpp"
#include "Scripts/Modules/Debug/DebugKeyboard.hpp"
#include "Scripts/Modules/Debug/DebugPages.hpp"
#include "Scripts/Modules/Debug/StageSkip.hpp"
#include "packages/builds/BuildEnvironmentConfig.hpp"

namespace Game::inline DebugTools {
namespace {

constexpr int DebugOrder = 31'000;  // above windows, ads and what a lesson lifts

}  // namespace

void DebugInstaller::Install(Container& container) {
  container.Bind<InGameDebugService, IInGameDebugService>();
  container.Bind<DebugActions>();
  container.Bind<ForcePassLevelHandler>();
}

void InGameDebugService::Initialize() {
  if (!_configService->DebugEnabled() && !BuildEnvironmentConfig::Instance().IsDevelopment()) return;
  CreateDebugMenu();
  _sceneLoaded = _sceneLoader->OnSceneLoaded.Connect([this](const std::string& name) {
    _debugButton->SetActive(name == SceneNames::GameScene && !_config.IsProduction);
  });
  if (DataUtility::Get(*_preferences, DebugConst::StageSkipButtonPinned, false))
    SetStageSkipButtonPinned(true);
}

void InGameDebugService::CreateDebugMenu() {
  SceneObject& root = Instantiate({"Debug", [](SceneObject&) {}}, {.Services = &_container});
  Canvas& canvas = AddCanvas(root, "canvas", CanvasKind::Overlay, DebugOrder);
  _debugButton = AddBox(canvas, "floating").Inactive().Object();
  _debugButton->Add<UIGroup>().Alpha = 0.5f;
  BaseButton& button =
      AddIconButton(*_debugButton, ButtonKind::Neutral, "icons/settings").Name("debug").Left();
  button.OnClicked.Always([this] { ShowDebug(); });
  _debugMenu = AddPicture(canvas, "panel-window").Name("menu").Inactive().Object().Add<DebugMenuController>();
  _overlayRoot = AddBox(canvas, "overlay").Object();
}

void InGameDebugService::ActivateInput() {
  if (_debugMenu && !_overlayRoot->Find<DebugKeyboard>())
    _overlayRoot->Add<DebugKeyboard>(_config.DebugActivationCode);
}

void InGameDebugService::ShowDebug() {
  if (!_debugMenu) return;
  _debugMenu->SetupPages(AllDebugPages());
  _debugMenu->Activate();
}

bool InGameDebugService::HideDebug() {
  if (!_debugMenu || !_debugMenu->Object().IsActive()) return false;
  _debugMenu->SetActive(false);
  return true;
}

void InGameDebugService::CoverButton(const void* sheet, bool isCovered) {
  if (isCovered)
    _coveringSheets.insert(sheet);
  else
    _coveringSheets.erase(sheet);
  if (_debugButton) _debugButton->Child(0).SetActive(_coveringSheets.empty());
}

void InGameDebugService::SetStageSkipButtonPinned(bool isPinned) {
  if (!_debugMenu) return;
  DataUtility::Save(*_preferences, isPinned, DebugConst::StageSkipButtonPinned);
  if (isPinned && !_stageSkipButton)
    _stageSkipButton = AddBox(*_overlayRoot, "next stage").Object().Add<DebugStageSkipButton>().Object();
  if (!isPinned && _stageSkipButton) std::exchange(_stageSkipButton, nullptr)->Destroy();
}

}  // namespace Game::inline DebugTools
