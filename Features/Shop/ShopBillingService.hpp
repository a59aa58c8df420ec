#pragma once

#include <map>
#include <set>

#include "Engine/Storage/Preferences.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Features/Shop/ShopConfigService.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/Modules/Progress/ShopModel.hpp"

namespace Game::inline Shop {

class IShopPurchaseReceiver {
 public:
  virtual ~IShopPurchaseReceiver() = default;

  // With `showRewards` the counters hide what can fly, until the buyer's screen reveals it.
  virtual void GrantPurchase(const ShopProductConfig& product, bool showRewards) = 0;
  // Only the lasting effect of a product, without its goods.
  virtual void RestorePurchase(const ShopProductConfig& product) = 0;
};

// The link to the store, for products that cost money. Each paid transaction is granted exactly once,
// whenever the program is killed: goods and transaction id are saved in one frame, and the store keeps the
// purchase until that save is on the disk.
class IShopBillingService {
 public:
  virtual ~IShopBillingService() = default;

  Event<> OnProductsUpdated;  // the store's prices are there

  virtual void Initialize(IShopPurchaseReceiver& receiver) = 0;
  virtual std::string GetPriceText(const ShopProductConfig& product) const = 0;
  virtual std::string GetOldPriceText(const ShopProductConfig& product) const = 0;
  // True when it is paid and granted. One that is paid after the token was cancelled is granted then.
  virtual Task<bool> Purchase(const ShopProductConfig& product, CancelToken token) = 0;
  // All products are used up when bought, so this finds nothing and gives false.
  virtual Task<bool> RestorePurchases(CancelToken token) = 0;
};

// "$ 4.99"
std::string DollarText(float price);

class ShopBillingService final : public IShopBillingService {
 public:
  static constexpr size_t MAX_STORED_TRANSACTIONS = 50;

  void Initialize(IShopPurchaseReceiver& receiver) override;
  std::string GetPriceText(const ShopProductConfig& product) const override;
  std::string GetOldPriceText(const ShopProductConfig& product) const override;
  Task<bool> Purchase(const ShopProductConfig& product, CancelToken token) override;
  Task<bool> RestorePurchases(CancelToken token) override;

 private:
  Task<> Start();
  Task<> LoadProducts(CancelToken token);
  const MVProduct* FindPriced(const ShopProductConfig& product) const;
  Task<std::optional<MVPurchasedProduct>> Pay(std::string productId, CancelToken token);
  Task<> ProcessNonConfirmed();
  Task<bool> GrantAndConfirm(MVPurchasedProduct purchase, CancelToken token, bool showRewards);
  void Remember(const std::string& transactionId);
  Task<> Confirm(MVPurchasedProduct purchase, CancelToken token);

  IShopPurchaseReceiver* _receiver = nullptr;
  std::map<std::string, MVProduct> _storeProducts;
  std::set<std::string> _unconfirmed;  // transactions that the store may still hold
  bool _knowsUnconfirmed = false;      // the store has listed them
  bool _isPurchasing = false, _isProcessingNonConfirmed = false, _isAnotherWalkDue = false;
  Connection _onNonConfirmed;
  Inject<Mirvex> _mirvex;
  Inject<ShopConfigService> _config;
  Inject<IShopProgress> _shopProgress;
  Inject<Preferences> _preferences;
  InGame<IGlobalRewardsService> _rewards;
};

}  // namespace Game::inline Shop
