#pragma once
#include "Engine/Graphics/Pictures.hpp"
#include "Scripts/Modules/ViewSystem/IUIFactory.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"
#include "Scripts/Modules/ViewSystem/ViewSystemInstaller.hpp"
#include "Tests/Engine/UI/UITest.hpp"
#include "Tests/Silent.hpp"

namespace Game {

// A screen with the layers of the game, and a hand over it.
class ViewTest : public UITest {
 protected:
  // Before the first view. Tests with views of their own bind their list first.
  void StartViews() {
    ViewSystemInstaller::Install(services);
    Pictures::LoadAfter(0);
    static const PictureGroup kept("interface");  // for all tests
    Wait made = services.Get<IUIFactory>().Initialize();
    world.Frame();
    ASSERT_TRUE(made.IsOver());
  }
  IViewService& Views() { return services.Get<IViewService>(); }
  IWindowRegistry& Windows() { return services.Get<IWindowRegistry>(); }

  SilentServices silent;
  Container services{"test", &silent};
};

}  // namespace Game
