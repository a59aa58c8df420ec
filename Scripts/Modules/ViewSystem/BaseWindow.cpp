/*
 * Keeps the registry of open windows in step with showing and hiding, and lets the close buttons
 * hide their window.
 */
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game::inline ViewSystem {

BaseWindow::BaseWindow() : _windowRegistry(InjectIfBound<IWindowRegistry>().Get()) {}

Wait BaseWindow::ShowAsync() {
  // The fade begins first, so IsShown has already changed when the registry is told. A hiding
  // window leaves the registry before its fade ends.
  Wait fade = BaseUIItem::ShowAsync();
  if (_windowRegistry) _windowRegistry->Register(*this);
  return fade;
}

Wait BaseWindow::HideAsync() {
  Wait fade = BaseUIItem::HideAsync();
  if (_windowRegistry) _windowRegistry->Unregister(*this);
  return fade;
}

void BaseWindow::ShowImmediately() {
  BaseUIItem::ShowImmediately();
  if (_windowRegistry) _windowRegistry->Register(*this);
}

void BaseWindow::HideImmediately() {
  BaseUIItem::HideImmediately();
  if (_windowRegistry) _windowRegistry->Unregister(*this);
}

void BaseWindow::AssignCloseButtons() {
  for (auto& button : CloseButtons) button->OnClicked.Always([this] { Hide(); });
}

void BaseWindow::Destroyed() {
  // A window destroyed while open was never hidden, so it leaves the registry here.
  if (_windowRegistry) _windowRegistry->Unregister(*this);
}

}  // namespace Game::inline ViewSystem
