/*
 * Buys money products from the store and turns paid transactions into goods. A direct purchase
 * runs Pay and then GrantAndConfirm, while purchases that the store lists as unconfirmed reach the
 * same GrantAndConfirm through ProcessNonConfirmed. The saved list of granted transaction ids,
 * shared by both paths, decides whether goods are still due or just the confirmation. Initialize
 * has to come first, since it sets the receiver that hands out the goods.
 */
#include "Features/Shop/ShopBillingService.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Shop/LogFailure.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"

namespace Game::inline Shop {
namespace {

// One question to the store. Its callback may come at once, late, or after this is gone.
template <class... Values>
class StoreAnswer {
 public:
  using Late = std::function<void(const Values&...)>;

  // `late` hears an answer for which nobody waits any more.
  std::function<void(Values...)> Callback(Late late = {}) const {
    // The callback holds the answer weakly. Once the waiting coroutine has ended and its
    // StoreAnswer is destroyed, lock() fails and the values go to `late` instead.
    return [waiting = std::weak_ptr(_answer), late](Values... values) {
      if (auto answer = waiting.lock())
        answer->Set({std::move(values)...});
      else if (late)
        late(values...);
    };
  }
  // Awaited, it is false when the token was cancelled first.
  CompletedAwaiter Comes(const CancelToken& token = {}) const {
    // An answer that is already there is awaited without the token, so it counts even if the token
    // has been cancelled meanwhile. A paid purchase isn't lost that way.
    return _answer->IsOver() ? Wait().Completed() : Wait(_answer->Get()).With(token).Completed();
  }
  Result<std::tuple<Values...>> Get() const { return _answer->Get(); }

 private:
  std::shared_ptr<Promised<std::tuple<Values...>>> _answer =
      std::make_shared<Promised<std::tuple<Values...>>>();
};

using OwnedAnswer = StoreAnswer<std::vector<std::string>, std::vector<MVInAppSubscription>, MVBillingError>;

// What is left of "4,99 €" without the number.
std::string CurrencyOf(std::string price) {
  // These blanks take several bytes in UTF-8, so they are cut out as strings before the filter
  // below looks at single bytes.
  for (std::string_view blank : {"\u00A0", "\u202F"})
    for (size_t at; (at = price.find(blank)) != std::string::npos;) price.erase(at, blank.size());
  std::erase_if(price,
                [](unsigned char c) { return std::isdigit(c) || std::isspace(c) || c == '.' || c == ','; });
  return price;
}

}  // namespace

void ShopBillingService::Initialize(IShopPurchaseReceiver& receiver) {
  _receiver = &receiver;
  // Connected before Start runs, so that a purchase reported during the start is picked up too.
  _onNonConfirmed = _mirvex->config().nonConfirmedPurchaseReceived.Connect(
      [this] { Run(ProcessNonConfirmed(), "Granting unconfirmed purchases"); });
  Run(Start(), "The start of the store");
}

Task<> ShopBillingService::Start() {
  if (!_config->IsConfigured()) co_return;
  co_await LoadProducts({});
  co_await ProcessNonConfirmed();

  OwnedAnswer answer;
  _mirvex->GetPurchasedProducts(answer.Callback());
  MVBillingError error = std::get<MVBillingError>(co_await answer.Get());
  if (error) Log::Shop::Error("Purchased products request error: {0}", error.Message);
}

Task<bool> ShopBillingService::RestorePurchases(CancelToken token) {
  OwnedAnswer answer;
  _mirvex->RestorePurchases(answer.Callback(), MVRestorePopupDisplayMode::Always);
  co_await answer.Comes(token);
  co_return false;
}

// ---- prices

Task<> ShopBillingService::LoadProducts(CancelToken token) {
  std::vector<MVProductInfo> wanted;
  for (const ShopProductConfig& product : _config->Config().Products)
    if (product.PriceType == ShopPriceType::Money && !product.ProductId.empty())
      wanted.push_back({.Id = product.ProductId});
  if (wanted.empty()) co_return;

  StoreAnswer<std::vector<MVProduct>, MVBillingError> answer;
  _mirvex->GetAvailableProducts(wanted, answer.Callback());
  if (!co_await answer.Comes(token)) co_return;
  auto [products, error] = co_await answer.Get();
  if (error) co_return Log::Shop::Warn("The store lists no products: {0}", error.Message);
  // Products are merged by id: a later load refreshes what it lists and keeps the rest.
  for (const MVProduct& product : products) _storeProducts[product.Id] = product;
  // A listener that throws must not end the load, because Start would then skip the unconfirmed
  // purchases and Purchase would stop before paying.
  LogFailure("Showing the store's prices", OnProductsUpdated);
}

std::string DollarText(float price) { return "$ " + FormatNumber(price, "0.##"); }

// Null both for a product that the store hasn't listed and for one without a price text. The price
// texts then fall back to the table's dollars.
const MVProduct* ShopBillingService::FindPriced(const ShopProductConfig& product) const {
  auto found = _storeProducts.find(product.ProductId);
  return found != _storeProducts.end() && !found->second.LocalizedPrice.empty() ? &found->second : nullptr;
}

std::string ShopBillingService::GetPriceText(const ShopProductConfig& product) const {
  const MVProduct* priced = FindPriced(product);
  return priced ? priced->LocalizedPrice : DollarText(product.Price);
}

std::string ShopBillingService::GetOldPriceText(const ShopProductConfig& product) const {
  // The test of Price also guards the division below.
  if (product.OldPrice <= 0 || product.Price <= 0) return "";
  const MVProduct* priced = FindPriced(product);
  if (!priced) return DollarText(product.OldPrice);
  bool hasCents = priced->Price - std::floor(priced->Price) > 0.001f;
  // Scales the old price by the store's rate. With 5 and 10 in the table and 4.50 € in the store,
  // the old price is 4.50 * 10 / 5 = 9, shown with cents because 4.50 has them.
  double old = double(priced->Price) * product.OldPrice / product.Price;
  return CurrencyOf(priced->LocalizedPrice) + " " + FormatNumber(old, hasCents ? "N2" : "N0");
}

// ---- purchases

Task<bool> ShopBillingService::Purchase(const ShopProductConfig& product, CancelToken token) {
  // The guard is created after this test, so a refused second call doesn't clear the flag of the
  // purchase that is still running.
  if (std::exchange(_isPurchasing, true)) co_return false;
  ScopeGuard idle([this] { _isPurchasing = false; });
  if (product.ProductId.empty()) {
    Log::Shop::Error("Product {0} has no store product id", product.InternalId);
    co_return false;
  }
  // Another try for a product that the start didn't get. If it is still unknown afterwards, the
  // payment is attempted all the same.
  if (!_storeProducts.contains(product.ProductId)) co_await LoadProducts(token);
  // The last point at which cancelling stops the purchase before the store is asked for money.
  if (token.IsCancelled()) co_return false;

  std::optional<MVPurchasedProduct> purchase = co_await Pay(product.ProductId, token);
  co_return purchase&& co_await GrantAndConfirm(*purchase, token, true);
}

Task<std::optional<MVPurchasedProduct>> ShopBillingService::Pay(std::string productId, CancelToken token) {
  StoreAnswer<bool, MVPurchasedProduct, MVBillingError> answer;
  // When the token was cancelled first, a paid answer arrives here late. It raises the store's own
  // event, which starts ProcessNonConfirmed, and the goods are granted there. The lambda captures
  // the store and not this service.
  _mirvex->PurchaseProduct({.Id = productId},
                           answer.Callback([&mirvex = *_mirvex](bool isPaid, auto&, auto&) {
                             if (isPaid) mirvex.config().nonConfirmedPurchaseReceived();
                           }));
  if (!co_await answer.Comes(token)) co_return std::nullopt;
  auto [isPaid, purchase, error] = co_await answer.Get();
  if (error) Log::Shop::Warn("Purchase of {0} failed: {1}", productId, error.Message);
  co_return isPaid ? std::optional(purchase) : std::nullopt;
}

Task<> ShopBillingService::ProcessNonConfirmed() {
  // Set before the test below, so a call that comes during a walk leaves a request behind and
  // returns. The running loop then asks the store once more.
  _isAnotherWalkDue = true;
  if (std::exchange(_isProcessingNonConfirmed, true)) co_return;
  ScopeGuard idle([this] { _isProcessingNonConfirmed = false; });

  // The request is cleared before the store is asked. One that arrives during the walk therefore
  // leads to another round.
  while (std::exchange(_isAnotherWalkDue, false)) {
    StoreAnswer<std::vector<MVPurchasedProduct>, MVBillingError> answer;
    _mirvex->GetNonConfirmedProducts(answer.Callback());
    auto [purchases, error] = co_await answer.Get();
    if (error) Log::Shop::Warn("The store lists no unconfirmed purchases: {0}", error.Message);
    // Stays true after the first good answer. Until then Remember drops no ids.
    _knowsUnconfirmed |= !error;
    // All ids are noted before the first grant, because Remember prunes the saved list during the
    // grants and must already know which ids the store still holds.
    for (const MVPurchasedProduct& purchase : purchases) _unconfirmed.insert(purchase.TransactionId);
    for (const MVPurchasedProduct& purchase : purchases) co_await GrantAndConfirm(purchase, {}, false);
  }
}

// False only for a product that the table doesn't know. It never throws.
Task<bool> ShopBillingService::GrantAndConfirm(MVPurchasedProduct purchase, CancelToken token,
                                               bool showRewards) {
  const ShopProductConfig* product = _config->Config().GetByProductId(purchase.Id);
  if (!product) {
    Log::Shop::Error("Purchased product {0} is not in shop config, left non confirmed", purchase.Id);
    co_return false;
  }
  // The shop starts before the game's scene, which gives the rewards.
  co_await Until([this] { return bool(_rewards); });

  const std::string& id = purchase.TransactionId;
  // A transaction that is already in the list goes straight to Confirm. This is the case when the
  // program was killed after the save but before the store confirmed.
  if (id.empty() || !Contains(_shopProgress->Model().grantedTransactions, id)) {
    // No co_await may come between granting and remembering, or a save in between could hold the
    // goods without the id.
    LogFailure("Granting " + purchase.Id, [&] { _receiver->GrantPurchase(*product, showRewards); });
    LogFailure("Saving " + purchase.Id, [&] { Remember(id); });
  }
  try {
    // The goods are granted by now, so a failure here is logged and the result stays true.
    co_await Confirm(purchase, token);
  } catch (const std::exception& error) {
    Log::Shop::Warn("Confirm of {0} failed, left for the next launch: {1}", purchase.Id, error.what());
  }
  co_return true;
}

// An id that the store may offer again is never forgotten.
void ShopBillingService::Remember(const std::string& transactionId) {
  std::vector<std::string>& granted = _shopProgress->Model().grantedTransactions;
  if (!transactionId.empty()) granted.push_back(transactionId);
  // Noted before the pruning, so that the loop can't drop the id that was just added.
  _unconfirmed.insert(transactionId);
  // Drops the oldest ids first and steps over those that are unconfirmed. With 51 ids of which the
  // first is unconfirmed, the second goes and 50 remain. The list may stay longer than the limit
  // when too many are unconfirmed.
  for (auto id = granted.begin();
       _knowsUnconfirmed && id != granted.end() && granted.size() > MAX_STORED_TRANSACTIONS;)
    id = _unconfirmed.contains(*id) ? id + 1 : granted.erase(id);
  _shopProgress->SaveData();
}

Task<> ShopBillingService::Confirm(MVPurchasedProduct purchase, CancelToken token) {
  // The save has to be on the disk before the store lets go of the purchase. Throwing here leaves
  // it unconfirmed, so a later walk finds it again.
  if (!_preferences->Flush()) throw std::runtime_error("the save can't be written");
  StoreAnswer<bool, MVBillingError> answer;
  _mirvex->ConfirmPurchase(purchase, answer.Callback());
  if (!co_await answer.Comes(token))
    co_return Log::Shop::Warn("Confirm of {0} timed out, left for the next launch", purchase.Id);
  auto [isConfirmed, error] = co_await answer.Get();
  if (!isConfirmed) throw std::runtime_error(error.Message);
  // Reached after a confirmation alone. A timeout or an error keeps the id protected from pruning.
  _unconfirmed.erase(purchase.TransactionId);
}

}  // namespace Game::inline Shop
