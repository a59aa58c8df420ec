#pragma once

#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Shop {

// Keeps the player's hands off while the store is waited for.
class ShopLoadingPanel final : public BaseWindow {
 public:
  void Build();
};

class ShopStoreOverlay final {
 public:
  static constexpr float Timeout = 30;  // real seconds

  // Runs a request behind the loading panel. The time-out cancels its token; the request must end by that.
  Task<bool> Run(std::function<Task<bool>(CancelToken)> request);

 private:
  Task<> CancelLater(CancelSource& source);

  Inject<IViewService> _views;
};

}  // namespace Game::inline Shop
