#pragma once

#include <filesystem>

#include "Engine/Storage/Preferences.hpp"
#include "MirvexExtensions/MirvexStore.hpp"

namespace Game::inline MirvexExtensions {

enum class StoreMode {
  sheet,        // asks the player
  instant,      // pays at once
  refuse,       // never pays
  late,         // pays when the game has stopped waiting
  unconfirmed,  // pays at once, and every confirmation fails
};

enum class StoreRefusal { None, CantWrite, SaveInUseElsewhere };

// A store that charges nothing. What is paid and not yet confirmed stands in a file of its own in the data
// folder, so it outlives the program as it would with a real store.
class TestStore final : public MirvexStore, public Living {
 public:
  // The sheet calls `pay` when the player agrees, which may be refused, and `close` when it goes.
  struct Checkout {
    MVProduct product;
    StoreRefusal refusal = StoreRefusal::None;  // known from the start
    std::function<StoreRefusal()> pay;
    std::function<void()> close;
  };
  using Sheet = std::function<void(Checkout)>;
  using Catalogue = std::function<std::vector<MVProduct>()>;

  TestStore(const StoreMode& mode, const int& answerFrames) : _mode(mode), _answerFrames(answerFrames) {}
  static std::filesystem::path File();

  // The game lends both. Without a sheet the store pays at once.
  void SetSheet(Sheet sheet) { _sheet = std::move(sheet); }
  void SetCatalogue(Catalogue catalogue) { _catalogue = std::move(catalogue); }

  void GetAvailableProducts(const std::vector<MVProductInfo>& products, OnProducts answer) override;
  void GetNonConfirmedProducts(OnPurchases answer) override;
  // All its products are used up when they are confirmed, so none is owned.
  void GetPurchasedProducts(OnOwned answer) override { answer({}, {}, {}); }
  void RestorePurchases(OnOwned answer, MVRestorePopupDisplayMode) override { answer({}, {}, {}); }
  void PurchaseProduct(const MVProductInfo& product, OnPurchase answer, const PurchaseDetails&) override;
  void ConfirmPurchase(const MVPurchasedProduct& purchase, OnConfirmed answer) override;

 private:
  using Purchases = std::vector<MVPurchasedProduct>;

  // Now, or when its answer is due.
  void Do(std::function<void()> operation);
  Task<> DoLater(std::function<void()> operation);
  std::optional<MVProduct> FindProduct(const std::string& id) const;
  bool IsSaveInUseElsewhere() const;
  StoreRefusal Pay(const std::string& productId, const OnPurchase& answer);
  void PayOrRefuse(const std::string& productId, const OnPurchase& answer);
  Task<> PayLate(std::string productId, OnPurchase answer);
  void Confirm(const MVPurchasedProduct& purchase, const OnConfirmed& answer);
  void BeginPurchase(const std::string& productId, const OnPurchase& answer);
  void ShowSheet(const MVProduct& product, OnPurchase answer);
  static Purchases Read();
  static bool Write(const Purchases& purchases);

  const StoreMode& _mode;
  const int& _answerFrames;  // that pass before it does what it is asked
  Sheet _sheet;
  Catalogue _catalogue;
  bool _isSheetOpen = false;
  Inject<Preferences> _preferences;
};

}  // namespace Game::inline MirvexExtensions
