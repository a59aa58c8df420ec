#include "Scripts/Infrastructure/Entry/LoadingScreenComponent.hpp"

#include "Engine/UI/Build.hpp"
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

void LoadingScreenComponent::SelfDestroy() {
  Instance = nullptr;
  Object().Destroy();
}

}  // namespace Game
