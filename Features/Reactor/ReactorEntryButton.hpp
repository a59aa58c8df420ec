#pragma once

#include "Engine/Graphics/Pictures.hpp"
#include "Engine/UI/Build.hpp"
#include "Features/Reactor/IReactorCollectionService.hpp"
#include "Features/Reactor/IReactorNotificationService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline Reactor {

class ReactorPanelController;

// Opens the reactor from the train's page. It is seen only while the reactor is unlocked.
class ReactorEntryButton final : public BaseButton {
 public:
  void Build();
  // Unless it is immediate, the button fades in or out when the reactor's state has changed.
  void Refresh(bool immediate = false);

 protected:
  void OnAwake() override;
  void Enabled() override { Refresh(true); }
  void Disabled() override { _reactorPictures = {}; }

 private:
  Inject<IReactorCollectionService> _collection;
  Inject<IReactorNotificationService> _notificationService;
  Inject<ReactorPanelController> _reactorPanelController;
  Inject<ILocalizationService> _localizationService;
  Ref<SceneObject> _notify;
  PictureGroup _reactorPictures;  // read with the page, so that a tap is answered at once
  Connection _onChanged;
};

// 168 x 176.
ReactorEntryButton& AddReactorEntryButton(UIParent parent);

}  // namespace Game::inline Reactor
