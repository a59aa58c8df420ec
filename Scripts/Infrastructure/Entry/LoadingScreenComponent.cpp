#include "Scripts/Infrastructure/Entry/LoadingScreenComponent.hpp"

#include "Engine/UI/Build.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game {

Ref<LoadingScreenComponent> LoadingScreenComponent::Instance;

void LoadingScreenComponent::Build() {
  hideDuration = 0.4f;
  AddShade(Object(), Paint::Navy);
  AddPicture(Object(), "boot");
  AddPicture(Object(), "logo").Top(92);
}

void LoadingScreenComponent::OnAwake() {
  BaseWindow::OnAwake();
  Instance = this;
  ShowImmediately();
}

// The first picture of what lies behind it takes long, because its textures go to the graphics card.
Task<> LoadingScreenComponent::Reveal() {
  World::Current().Clock().ForgiveNextFrame();
  co_await NextFrame();
  co_await BaseWindow::HideAsync();
}

void LoadingScreenComponent::SelfDestroy() {
  Instance = nullptr;
  Object().Destroy();
}

}  // namespace Game
