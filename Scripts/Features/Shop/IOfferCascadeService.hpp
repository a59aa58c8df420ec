#pragma once

#include "Features/Shop/ShopConfig.hpp"

namespace Game::inline Shop {

// Offers that are chains of nodes. Each node sells one product for a while, and names what follows when it is
// bought and when it runs out. A finished cascade stays finished.
class IOfferCascadeService {
 public:
  virtual ~IOfferCascadeService() = default;

  Event<> OnChanged;  // after the save

  virtual bool IsCascade(ShopOfferType offer) = 0;
  bool IsActive(ShopOfferType offer) { return GetActiveProduct(offer); }
  virtual const ShopProductConfig* GetActiveProduct(ShopOfferType offer) = 0;
  virtual int64_t GetTimeLeft(ShopOfferType offer) = 0;    // seconds
  virtual int GetLastShownLevel(ShopOfferType offer) = 0;  // 0 until the active node was shown
  virtual void MarkShown(ShopOfferType offer, int level) = 0;

  virtual void Start(ShopOfferType offer) = 0;        // once in a save
  virtual void ActivateNow(ShopOfferType offer) = 0;  // skips the wait before a node
  virtual void Refresh() = 0;
  virtual void NotifyPurchased(ShopOfferType offer, const ShopProductConfig& product) = 0;
};

}  // namespace Game::inline Shop
