/*
 * Declares the registry of open windows, which also closes them and knows which are still fading.
 */
#pragma once
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game::inline ViewSystem {

class WindowRegistry final : public IWindowRegistry {
 public:
  const std::vector<OpenedWindow>& OpenedWindows() const override { return _openedWindows; }
  bool IsAnyFadingOut() const override;
  void Register(BaseWindow& window) override;
  void Unregister(BaseWindow& window) override;
  void CloseAll() override;
  bool CloseLast() override;

 private:
  std::vector<OpenedWindow>::iterator Find(const BaseWindow& window);

  std::vector<OpenedWindow> _openedWindows;
  // Finished ones stay here until the next Unregister, so IsAnyFadingOut tests each anew.
  std::vector<Ref<BaseWindow>> _fadingOut;
};

}  // namespace Game::inline ViewSystem
