#pragma once
#include <set>

#include "Engine/Core/Event.hpp"
#include "Engine/Input/Input.hpp"
#include "Engine/Scene/SceneObject.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Infrastructure/Scene/ISceneLoader.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline DebugTools {

class DebugMenuController;

struct InGameDebugConfig {
  bool IsProduction = false;  // hides the floating button, which is the only way in
  Key DebugActivationCode = Key::D;
};

// The debug menu. Without a development build or the remote flag it makes nothing and does nothing.
class IInGameDebugService {
 public:
  virtual ~IInGameDebugService() = default;

  virtual bool IsStageSkipButtonPinned() const = 0;
  virtual void ShowDebug() = 0;  // closes it when it is open
  virtual bool HideDebug() = 0;  // false when it wasn't open
  virtual void SetStageSkipButtonPinned(bool isPinned) = 0;
  // By a sheet that needs the place of the floating button, which is hidden while any sheet does.
  virtual void CoverButton(const void* sheet, bool isCovered) = 0;
};

class InGameDebugService final : public IInGameDebugService {
 public:
  void Initialize();
  // Lets keys open the menu and cheat. No build does so by itself.
  void ActivateInput();

  bool IsStageSkipButtonPinned() const override { return bool(_stageSkipButton); }
  void ShowDebug() override;
  bool HideDebug() override;
  void SetStageSkipButtonPinned(bool isPinned) override;
  void CoverButton(const void* sheet, bool isCovered) override;

  // The layer above the menu, for what stays on the screen while it is closed.
  SceneObject& OverlayRoot() const { return *_overlayRoot; }

 private:
  void CreateDebugMenu();

  Container& _container = *Container::Current();
  InGameDebugConfig _config;
  Inject<IConfigService> _configService;
  Inject<ISceneLoader> _sceneLoader;
  Inject<Preferences> _preferences;
  Ref<SceneObject> _debugButton, _overlayRoot, _stageSkipButton;
  std::set<const void*> _coveringSheets;
  Ref<DebugMenuController> _debugMenu;
  Connection _sceneLoaded;
};

struct DebugInstaller {
  static void Install(Container& container);
};

}  // namespace Game::inline DebugTools
