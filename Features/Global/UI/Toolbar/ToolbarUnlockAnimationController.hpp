#pragma once
#include "Features/Global/UI/CurrencyFlight/ICurrencyFlightService.hpp"
#include "Features/Global/UI/Toolbar/ToolbarUnlockPanel.hpp"
#include "Features/Global/UI/Toolbar/ToolbarView.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/TouchHold.hpp"

namespace Game::inline Pages {

// Shows each page that waits for it, and lets its icon fly into its tab.
class ToolbarUnlockAnimationController final {
 public:
  // Over at once while another call still plays; that one takes what was queued meanwhile. However it ends,
  // the page that was playing is unlocked, and the later ones stay queued.
  Task<> PlayPending(Ref<ToolbarView> toolbar, CancelToken token);

 private:
  Task<> Play(Ref<ToolbarItemBehaviour> item, CancelToken token);
  Tween CreateFlight(UIRect& icon, const UIRect& target);

  bool _isPlaying = false;
  Inject<IViewService> _viewService;
  Inject<IToolbarService> _toolbarService;
  Inject<IAudioService> _audioService;
  Inject<ICurrencyFlightService> _flights;
  Inject<IUIFactory> _uiFactory;
};

}  // namespace Game::inline Pages
