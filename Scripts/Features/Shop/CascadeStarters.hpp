#pragma once

#include "Features/Shop/IShopOffersService.hpp"
#include "Features/Shop/IShopService.hpp"
#include "Scripts/Features/Shop/IOfferCascadeService.hpp"
#include "Scripts/GeneralServices/Ads/ITicketsShortageHandler.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/Progress/ShopModel.hpp"

namespace Game::inline Shop {

// Starts the tickets cascade with the first ad freedom, and shows its offer once when the tickets have run
// out.
class TicketsOfferService final : public ITicketsShortageHandler, public IInitializable {
 public:
  void Initialize() override;
  Task<> HandleShortage() override;

 private:
  static constexpr ShopOfferType OFFER = ShopOfferType::TicketsOffer;

  void TryStart();
  void SetShortageOfferShown(bool isShown);

  Connections _connections;
  Inject<IShopService> _shop;
  Inject<IShopProgress> _shopProgress;
  Inject<IShopOffersService> _offers;
  Inject<IOfferCascadeService> _cascades;
  Inject<TicketsCurrencyService> _tickets;
};

// Starts the skin cascade when the shop opens.
class SkinOfferService final : public IInitializable {
 public:
  void Initialize() override;

 private:
  Connection _onTick;
  Inject<IShopService> _shop;
  Inject<IShopOffersService> _offers;
  Inject<IOfferCascadeService> _cascades;
};

}  // namespace Game::inline Shop
