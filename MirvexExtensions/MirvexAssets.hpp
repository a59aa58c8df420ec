#pragma once
#include <map>

#include "Engine/Scene/Template.hpp"
#include "Engine/UI/Build.hpp"
#include "Engine/World/World.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/OutlivesScenes.hpp"
#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"

namespace Game::inline MirvexExtensions {

struct MVUtils {
  template <class T>
  static T* FindComponentOnRootObjects(Scene& scene) {
    for (const auto& root : scene.Roots())
      if (T* found = root->Find<T>()) return found;
    return nullptr;
  }
  static void SetupCanvas(Canvas& canvas, const MirvexConfig& config) {
    canvas.SetOrder(config.canvasSortingOrder);
  }
  static MVStore GetMVStore() { return MVStore::Google; }
};

// Makes the SDK's own screens, each on a permanent canvas above all views.
class MirvexAssets {
 public:
  // The one screen of that name, made by its class's Build() at the first call. It begins hidden.
  template <class View>
  View& Get(const char* name) {
    Ref<BaseUIItem>& view = _views[name];
    if (!view) {
      Canvas& canvas =
          AddCanvas(World::Current().Scenes().Permanent().AddRoot(name), name, CanvasKind::Overlay);
      MVUtils::SetupCanvas(canvas, _mirvex->config());
      view =
          Instantiate<View>({name, BuildItem<View>}, {.Parent = &canvas.Object(), .Services = &_container});
      view->Object().Add<OutlivesScenes>();
      view->HideImmediately();
    }
    return static_cast<View&>(*view);
  }

 private:
  Container& _container = *Container::Current();
  Inject<Mirvex> _mirvex;
  std::map<std::string, Ref<BaseUIItem>> _views;
};

}  // namespace Game::inline MirvexExtensions
