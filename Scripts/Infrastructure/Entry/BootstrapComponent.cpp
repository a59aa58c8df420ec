/*
 * Brings up the first screen and hands over to the main state machine. Started prepares the debug
 * component, spawns the entry objects and then enters BootstrapState; if something throws before
 * that, the error is logged and shown, and the state is not entered. The progress, the loading
 * screen and the configuration each get an overlay canvas of their own in the permanent scene.
 */
#include "Scripts/Infrastructure/Entry/BootstrapComponent.hpp"

#include "Engine/Scene/Template.hpp"
#include "Engine/UI/Build.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Infrastructure/Entry/EventSystemComponent.hpp"
#include "Scripts/Infrastructure/Entry/LoadingScreenComponent.hpp"
#include "Scripts/Infrastructure/Entry/ProgressComponent.hpp"
#include "Scripts/Infrastructure/StateMachine/BootstrapState.hpp"
#include "Scripts/Modules/ConfigSystem/ConfigurationService.hpp"
#include "Scripts/Modules/Debug/DebugOverlays.hpp"
#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"

namespace Game {
namespace {

// As canvas orders these put the loading screen at 1000, the progress just above it at 1001 and
// the configuration at 31'001.
constexpr int AboveAllViews = 1000;
constexpr int AboveDebugMenu = 31'001;

// The services may be left out: the progress is built without them, while the other two get those
// of the scene.
template <class Item>
void Spawn(const char* name, int order, Container* services = nullptr) {
  SceneObject& permanent = World::Current().Scenes().Permanent().AddRoot(name);
  Canvas& canvas = AddCanvas(permanent, name, CanvasKind::Overlay, order);
  Instantiate({name, BuildItem<Item>}, {.Parent = &canvas.Object(), .Services = services});
}

}  // namespace

void BootstrapComponent::Started() {
  try {
    DebugComponent::Initialize(*Object().GetScene().Services);
    SpawnEntryUi();
  } catch (...) {
    Log::App::Error("The first screen failed", std::current_exception());
    return ProgressComponent::ShowFailure(std::current_exception());
  }
  _mainStateMachine->EnterState<BootstrapState>();
}

void BootstrapComponent::SpawnEntryUi() {
  Instantiate({"EventSystem", [](SceneObject& root) { root.Add<EventSystemComponent>(); }},
              {.Services = Object().GetScene().Services});
  Spawn<ProgressComponent>("Progress", AboveAllViews + 1);  // first: it tells what fails
  Spawn<LoadingScreenComponent>("LoadingScreen", AboveAllViews, Object().GetScene().Services);
  Spawn<ConfigurationComponent>("Configuration", AboveDebugMenu, Object().GetScene().Services);
  // Needs the progress spawned above, since it goes through its Instance.
  ProgressComponent::Instance->LerpProgress(0.25f, 1, 20);
  // Not awaited, so Started can enter the first state while the pictures are still loading.
  Run(ShowProgressWithItsPictures(), "Showing the progress");
}

Task<> BootstrapComponent::ShowProgressWithItsPictures() {
  // Kept transparent until the loading screen has loaded, and only then shown.
  ProgressComponent::Instance->Object().Get<UIGroup>().Alpha = 0;
  co_await LoadingScreenComponent::Instance->Loaded();
  ProgressComponent::Instance->Show();
}

}  // namespace Game
