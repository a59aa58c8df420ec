/*
 * Plays a shop without charging. Product look-ups, purchases and confirmations go through Do,
 * which runs them at once or some frames later; a purchase then takes a path chosen by the current
 * mode. Every path that pays ends in Pay, which puts an entry into a JSON file before it answers,
 * and Confirm takes the entry out again. The file is read afresh for each operation, so no list in
 * memory can differ from it. While the save is in use elsewhere, the file is neither read nor
 * written.
 */
#include "MirvexExtensions/TestStore.hpp"

#include <boost/uuid/random_generator.hpp>
#include <boost/uuid/uuid_io.hpp>

#include "Engine/Data/Json.hpp"
#include "Engine/World/Waits.hpp"

namespace Game::inline MirvexExtensions {
namespace {

constexpr float LateSeconds = 33;  // real ones; the shop waits for 30

}  // namespace

std::filesystem::path TestStore::File() { return Folders::Data() / "test-store.json"; }

// ---- the file

TestStore::Purchases TestStore::Read() {
  try {
    std::optional<std::string> text = ReadFile(File());
    return text ? FromJsonStrictly<Purchases>(*text) : Purchases();
  } catch (const std::exception& error) {
    Log::Shop::Error("The test store's file can't be read and is put aside: {0}", error.what());
    std::error_code ignored;  // then the next purchase replaces it
    // With an error code the rename can't throw on failure, so the caller gets its empty list
    // either way.
    std::filesystem::rename(File(), WithSuffix(File(), ".unreadable"), ignored);
    return {};
  }
}

bool TestStore::Write(const Purchases& purchases) {
  // Made before the try, because the handler compares it with what the file holds after a failed
  // write.
  std::string text = ToJson(purchases);
  try {
    WriteFileSafely(File(), text);
    return true;
  } catch (const std::exception& error) {
    Log::Shop::Warn("The test store can't write its file: {0}", error.what());
    // The last step of a write can fail when the new file is in its place already.
    return ToJson(Read()) == text;
  }
}

bool TestStore::IsSaveInUseElsewhere() const {
  return _preferences->TroubleAtStart() == Preferences::Trouble::InUseElsewhere;
}

// ---- questions

void TestStore::Do(std::function<void()> operation) {
  // With 0 frames the answer arrives before the request returns, so callers must be ready for it
  // by then. The count is a reference and is read anew for each request.
  if (_answerFrames == 0) return operation();
  Run(DoLater(std::move(operation)), "An answer of the store");
}

// Takes the operation by value: the coroutine must own it during the wait, when Do has long
// returned.
Task<> TestStore::DoLater(std::function<void()> operation) {
  co_await Frames(_answerFrames);
  operation();
}

// Asks the catalogue each time and returns a copy, as the list it walks is a temporary. The first
// product with the id wins.
std::optional<MVProduct> TestStore::FindProduct(const std::string& id) const {
  if (!_catalogue) return std::nullopt;
  for (const MVProduct& product : _catalogue())
    if (product.Id == id) return product;
  return std::nullopt;
}

// The look-up happens now and only the answer waits. Unknown ids are left out, so the list can be
// shorter than the request.
void TestStore::GetAvailableProducts(const std::vector<MVProductInfo>& products, OnProducts answer) {
  std::vector<MVProduct> known;
  for (const MVProductInfo& wanted : products)
    if (std::optional<MVProduct> product = FindProduct(wanted.Id)) known.push_back(*product);
  Do([=] { answer(known, {}); });
}

// The file belongs to the program that holds the save.
void TestStore::GetNonConfirmedProducts(OnPurchases answer) {
  Do([=, this] { answer(IsSaveInUseElsewhere() ? Purchases() : Read(), {}); });
}

// ---- purchases

void TestStore::PurchaseProduct(const MVProductInfo& info, OnPurchase answer, const PurchaseDetails&) {
  // Copies the id, since `info` is a reference that may be gone when a delayed operation runs.
  Do([=, this, id = info.Id] { BeginPurchase(id, answer); });
}

// The order of the checks matters: an open sheet blocks further purchases in every mode. What
// reaches the last line pays at once: the instant and unconfirmed modes, and the sheet mode when
// no sheet is set.
void TestStore::BeginPurchase(const std::string& productId, const OnPurchase& answer) {
  std::optional<MVProduct> product = FindProduct(productId);
  if (!product) return answer(false, {}, {"the store has no product " + productId});
  if (_mode == StoreMode::refuse || _isSheetOpen) return answer(false, {}, {"the store refuses"});
  if (_mode == StoreMode::late) return Run(PayLate(productId, answer), "A late purchase");
  if (_mode == StoreMode::sheet && _sheet) return ShowSheet(*product, answer);
  PayOrRefuse(productId, answer);
}

void TestStore::ShowSheet(const MVProduct& product, OnPurchase answer) {
  _isSheetOpen = true;
  // Shared by both functions below, which outlive this call. It turns a second `pay` into a no-op
  // and tells `close` whether it still owes an answer. After a refused `pay` it stays false, so
  // the player can try again.
  auto isPaid = std::make_shared<bool>(false);
  auto pay = [this, id = product.Id, answer, isPaid] {
    if (*isPaid) return StoreRefusal::None;
    StoreRefusal refusal = Pay(id, answer);
    *isPaid = refusal == StoreRefusal::None;
    return refusal;
  };
  auto close = [this, answer, isPaid] {
    // Cleared before the answer, so that the answer may begin another purchase.
    _isSheetOpen = false;
    if (!*isPaid) answer(false, {}, {});
  };
  // The refusal given here only informs the sheet; Pay checks again for itself.
  _sheet(
      {product, IsSaveInUseElsewhere() ? StoreRefusal::SaveInUseElsewhere : StoreRefusal::None, pay, close});
}

// Answers only when the transaction is on the disk. Its id comes from the system's random source: the game's
// dice would repeat one, and that purchase would count as granted.
StoreRefusal TestStore::Pay(const std::string& productId, const OnPurchase& answer) {
  if (IsSaveInUseElsewhere()) return StoreRefusal::SaveInUseElsewhere;
  Purchases purchases = Read();
  purchases.push_back({productId, boost::uuids::to_string(boost::uuids::random_generator()())});
  // On a refusal `answer` has not been called. The caller has to pass the refusal on.
  if (!Write(purchases)) return StoreRefusal::CantWrite;
  answer(true, purchases.back(), {});
  return StoreRefusal::None;
}

void TestStore::PayOrRefuse(const std::string& productId, const OnPurchase& answer) {
  if (StoreRefusal refusal = Pay(productId, answer); refusal != StoreRefusal::None)
    answer(false, {}, {EnumName(refusal)});
}

// The parameters are copies because the references in BeginPurchase end at the first wait. The
// late entry stays in the file, where GetNonConfirmedProducts finds it until it is confirmed.
Task<> TestStore::PayLate(std::string productId, OnPurchase answer) {
  co_await RealSeconds(LateSeconds);
  PayOrRefuse(productId, answer);
}

void TestStore::ConfirmPurchase(const MVPurchasedProduct& purchase, OnConfirmed answer) {
  Do([=, this] { Confirm(purchase, answer); });
}

void TestStore::Confirm(const MVPurchasedProduct& purchase, const OnConfirmed& answer) {
  if (_mode == StoreMode::unconfirmed || IsSaveInUseElsewhere()) return answer(false, {"the store refuses"});
  Purchases purchases = Read();
  // A transaction that isn't in the file is confirmed without a write, so confirming twice
  // succeeds. If the write fails, the answer is a failure and the confirmation can be repeated.
  bool wasHeld =
      std::erase_if(purchases, [&](auto& held) { return held.TransactionId == purchase.TransactionId; });
  if (wasHeld && !Write(purchases)) return answer(false, {EnumName(StoreRefusal::CantWrite)});
  answer(true, {});
}

}  // namespace Game::inline MirvexExtensions
