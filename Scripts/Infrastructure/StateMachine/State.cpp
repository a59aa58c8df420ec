/*
 * Gives the states their access to the progress display and the loading screen. Each call looks up
 * the current instance and does nothing if there is none.
 */
#include "Scripts/Infrastructure/StateMachine/State.hpp"

#include "Engine/World/World.hpp"
#include "Scripts/Infrastructure/Entry/LoadingScreenComponent.hpp"
#include "Scripts/Infrastructure/Entry/ProgressComponent.hpp"

namespace Game {

void State::ShowProgress() {
  if (auto& progress = ProgressComponent::Instance) progress->Show();
}

void State::HideProgress() {
  if (auto& progress = ProgressComponent::Instance) progress->Hide();
}

void State::SetProgressText(std::string_view text) {
  if (auto& progress = ProgressComponent::Instance) progress->SetProgressText(text);
}

Wait State::Announce(std::string_view text) {
  SetProgressText(text);
  // Comes before the wait, since the frame that follows is the one to be forgiven.
  World::Current().Clock().ForgiveNextFrame();
  return NextFrame();
}

void State::SetProgressValue(float value) {
  if (auto& progress = ProgressComponent::Instance) progress->SetProgressValue(value);
}

Task<> State::HideLoadingScreenIfExist(bool withAnimation) {
  HideProgress();
  Ref<LoadingScreenComponent> screen = LoadingScreenComponent::Instance;
  if (!screen) co_return;
  if (withAnimation) co_await screen->HideAsync().Completed();
  // Asked again, because the screen may have gone during the animation.
  if (screen) screen->SelfDestroy();
}

}  // namespace Game
