/*
 * Stands in for a store's payment dialog in the local backend. Initialize lends the backend a
 * product list and a way to show a checkout; each checkout then gets its own canvas and sheet,
 * which are destroyed when the sheet is hidden. The buy button calls the checkout's `pay`, and its
 * answer either closes the sheet or is shown as a refusal. When the sheet is done, the game goes
 * on and the checkout is told.
 */
#include "Features/Shop/TestStoreSheet.hpp"

#include "Engine/Scene/Template.hpp"
#include "Engine/World/World.hpp"
#include "Features/Shop/ShopBillingService.hpp"
#include "Features/Shop/Views/ShopOfferView.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"
#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"

namespace Game::inline Shop {
namespace {

constexpr int SheetOrder = 900;  // above all views, below the loading screen

}  // namespace

void TestStoreSheet::Build() {
  using Words = Localization::TestStore;
  UIRect& panel = AddWindow(*this, Text(Words::TITLE), false);
  UIPicture& board = AddPicture(panel, "panel-board").FillX().Height(152);
  _product = AddText(board, Style::Name.Sized(48).Left(), "").FillX(40, 280).FillY();
  _price = AddText(board, Style::Amount.Sized(54).Right(), "").Right(40).Width(230).FillY();
  AddParagraph(panel, Text(Words::DESCRIPTION));
  // Inactive, and so out of sight, until Refuse fills it.
  _refusal = AddText(panel, Style::Running.Sized(36).In(Paint::Red), "").FillX(24, 24).Inactive();

  UIRect& actions = AddActions(panel);
  CloseButtons = {AddButton(actions, ButtonKind::Neutral, Text(Localization::Common::CANCEL))};
  _buy = AddButton(actions, ButtonKind::Confirm, Text(Words::BUY)).FillX();
}

void TestStoreSheet::Offer(const TestStore::Checkout& checkout) {
  _product->SetText(checkout.product.Title);
  _price->SetText(checkout.product.LocalizedPrice);
  // A refusal known beforehand is shown from the start, with buying already blocked.
  if (checkout.refusal != StoreRefusal::None) Refuse(checkout.refusal);
  // `pay` is copied into the handler, so the button doesn't depend on the caller's checkout.
  _buy->OnClicked.Set([this, pay = checkout.pay] {
    StoreRefusal refusal = pay();
    // Hiding is what ends the wait in TestStorePresenter::Show.
    refusal == StoreRefusal::None ? Hide() : Refuse(refusal);
  });
  Show();
}

void TestStoreSheet::Refuse(StoreRefusal refusal) {
  using Words = Localization::TestStore;
  _refusal->SetText(Text(refusal == StoreRefusal::CantWrite ? Words::CANT_WRITE : Words::IN_USE_ELSEWHERE));
  _refusal->Object().SetActive(true);
  // A refusal is final for this sheet: only cancelling is left.
  _buy->Button->SetInteractable(false);
}

void TestStorePresenter::Initialize() {
  // Handed over as a function, so the list is built from the config when the store asks for it.
  _backend->Store().SetCatalogue([this] { return Catalogue(); });
  _backend->Store().SetSheet(
      [this](auto checkout) { Run(Show(std::move(checkout)), "The test store's sheet"); });
}

std::vector<MVProduct> TestStorePresenter::Catalogue() const {
  std::vector<MVProduct> catalogue;
  // Products for gems never reach the store, and one without an id couldn't be asked for.
  for (const ShopProductConfig& product : _config->Config().Products)
    if (product.PriceType == ShopPriceType::Money && !product.ProductId.empty())
      catalogue.push_back({product.ProductId, product.Price, DollarText(product.Price), NameOf(product)});
  return catalogue;
}

std::string TestStorePresenter::NameOf(const ShopProductConfig& product) const {
  // An offer goes by its title, other goods by their first reward, such as 500 and the word for
  // gems, and a product with neither by its internal id.
  if (std::optional<ShopOfferType> offer = _config->Config().TryGetOfferType(product))
    return OfferTitle(*offer, product, _mirvex->HasInterstitials(), *_texts);
  if (product.Rewards.empty()) return product.InternalId;
  const ShopRewardEntry& goods = product.Rewards.front();
  return FillText(_texts->Localize(Localization::TestStore::PRODUCT_FORMAT), goods.Amount,
                  _texts->Localize(ToLocalizationKey(goods.CurrencyType)));
}

Task<> TestStorePresenter::Show(TestStore::Checkout checkout) {
  GamePause pause(*_timeScale);
  Ref root = World::Current().Scenes().Permanent().AddRoot("Store");
  try {
    Canvas& canvas = AddCanvas(*root, "Store", CanvasKind::Overlay, SheetOrder);
    auto& sheet = Instantiate<TestStoreSheet>({"TestStoreSheet", BuildItem<TestStoreSheet>},
                                              {.Parent = &canvas.Object(), .Services = &_container});
    // Starts hidden, so that Offer can fill in the texts before its Show brings the sheet up.
    sheet.HideImmediately();
    sheet.Offer(checkout);
    // The Ref is captured by value and keeps pointing at this checkout's root after the function
    // has moved on.
    sheet.OnHidden.Always([root] { root->Destroy(); });
    co_await sheet.UntilClosed();
  } catch (const std::exception& error) {
    Log::Shop::Error("The test store's sheet is not available: {0}", error.what());
    root->Destroy();
  }
  // Ended by hand, so the game is already running when the store hears of the close. A sheet that
  // failed to build gets here too, or else the store would be left waiting.
  pause.End();
  checkout.close();
}

}  // namespace Game::inline Shop
