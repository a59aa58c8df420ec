#pragma once

#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/Shop/IShopOffersService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"

namespace Game::inline Shop {

// The icons of the running offers in the lobby: four on the right, further ones below the daily button. It
// keeps listening while it is hidden.
class ShopHubOffersLayout final : public Component {
 public:
  void Build();

 protected:
  void Created() override;

 private:
  struct ShopHubOfferButton {
    ShopOfferType type;
    Ref<BaseButton> button;
  };

  void Refresh();
  void RefreshSkin();
  void RefreshTimers();

  std::vector<ShopHubOfferButton> _buttons;
  Ref<SceneObject> _skin;  // on the plate of the skin's offer
  Connections _connections;
  Inject<IShopOffersService> _offers;
  Inject<IHeroSkinService> _skins;
  Inject<ILocalizationService> _texts;
};

void AddHubOffers(UIParent battlePage);

}  // namespace Game::inline Shop
