/*
 * Sets the contract between the game and a platform's store: plain records for products, purchases
 * and subscriptions, and an abstract class whose operations answer through callbacks. Each
 * callback type ends with an MVBillingError, which tells whether the values before it can be used.
 * A purchase goes through PurchaseProduct and is closed by ConfirmPurchase.
 */
#pragma once

#include <functional>

#include "Scripts/Game.hpp"

namespace Game::inline MirvexExtensions {

enum class MVProductType { Consumable = 0, NonConsumable = 1, Subscription = 2 };
enum class MVStore { Google = 0, Amazon = 1 };
enum class MVRestorePopupDisplayMode { Always = 0, SuccessOnly = 1, Never = 2 };

struct MVProductInfo {
  MVProductType Type = MVProductType::Consumable;
  std::string Id;
};

struct MVProduct {
  std::string Id;
  float Price = 0;  // in the player's currency
  std::string LocalizedPrice;
  std::string Title = {};
};

struct MVPurchasedProduct {
  std::string Id;
  std::string TransactionId;
};
BOOST_DESCRIBE_STRUCT(MVPurchasedProduct, (), (Id, TransactionId))

struct MVPurchaseOptions {
  // Unset means that no store was named; the enum has no value for that, since its zero is already
  // Google.
  std::optional<MVStore> Store;
  int Quantity = 1;
  bool IsOfferPersonalized = false;
  std::string DiscountToken;
};

struct MVInAppSubscription {
  std::string ProductId, TransactionId, AutoRenewProductId, Status, CancelReason, SubscriptionGroupIdentifier;
  int64_t StartDate = 0, ExpirationDate = 0, GracePeriodEndDate = 0;
  bool IsActive = false, IsTrial = false, WasIntro = false, WasTrial = false;
};

// Empty when all went well.
struct MVBillingError {
  std::string Message;
  // True means failure. A failure reported with an empty message would read as success, so an
  // implementation has to supply some text with each error.
  explicit operator bool() const { return !Message.empty(); }
};

// The platform's store. Each operation calls back once, at once or later. A paid purchase stays with the
// store until it is confirmed.
class MirvexStore {
 public:
  using OnProducts = std::function<void(std::vector<MVProduct>, MVBillingError)>;
  using OnPurchases = std::function<void(std::vector<MVPurchasedProduct>, MVBillingError)>;
  using OnOwned = std::function<void(std::vector<std::string> productIds, std::vector<MVInAppSubscription>,
                                     MVBillingError)>;
  using OnPurchase = std::function<void(bool isPaid, MVPurchasedProduct, MVBillingError)>;
  using OnConfirmed = std::function<void(bool isConfirmed, MVBillingError)>;

  // What a purchase may say beyond its product.
  struct PurchaseDetails {
    MVPurchaseOptions options;
    std::string offer, placement, extra;
  };

  // Lets an implementation be destroyed through a pointer to this class.
  virtual ~MirvexStore() = default;

  // The list comes by reference, so an implementation that answers later has to copy what it still
  // needs. The same holds for the product, the details and the purchase in the operations below.
  virtual void GetAvailableProducts(const std::vector<MVProductInfo>& products, OnProducts answer) = 0;
  virtual void GetNonConfirmedProducts(OnPurchases answer) = 0;
  virtual void GetPurchasedProducts(OnOwned answer) = 0;
  virtual void PurchaseProduct(const MVProductInfo& product, OnPurchase answer,
                               const PurchaseDetails& details) = 0;
  virtual void ConfirmPurchase(const MVPurchasedProduct& purchase, OnConfirmed answer) = 0;
  virtual void RestorePurchases(OnOwned answer, MVRestorePopupDisplayMode mode) = 0;
};

}  // namespace Game::inline MirvexExtensions
