/*
 * Sells and grants the shop's goods, keeps the energy-for-ads allowance, and brings the player to
 * the shop page or a kit. Gem purchases are paid and granted here at once, while money purchases
 * run through billing behind the store overlay. What is owned or used up is written to the saved
 * model, then saved, and only then announced through OnChanged, which makes open pop-ups bind
 * again.
 */
#include "Features/Shop/ShopService.hpp"

#include "Features/Shop/LogFailure.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Shop {
namespace {

// HideWindowsAboveShop may close these; a shown window in neither list stops it.
const std::vector WindowsClosedBeforeShop = {
    ViewName::ReactorPage,        ViewName::InventoryPlayerWeaponPanel,
    ViewName::ConversionPopUp,    ViewName::ChangeNamePopUp,
    ViewName::PlayerProfilePopUp, ViewName::DailyRewardsPanel,
    ViewName::ShopEnergyKitPopUp, ViewName::ShopTicketsKitPopUp,
    ViewName::MoreCoinsPopup,     ViewName::ReactorAbilityCardPopup,
    ViewName::RecyclePopUp,       ViewName::PassengerInfoPopUp};
// They count as open long after their last use, and hide nothing.
const std::vector TransparentWindows = {ViewName::CountersPanel, ViewName::CoinsFlightPanel,
                                        ViewName::LootFlightPanel, ViewName::InfoTooltipPanel};

ShopSection SectionOf(CurrencyType type) {
  switch (type) {
    case CurrencyType::Gem:
      return ShopSection::Gems;
    case CurrencyType::Energy:
      return ShopSection::Energy;
    case CurrencyType::Tickets:
      return ShopSection::Tickets;
    default:
      return ShopSection::None;
  }
}

}  // namespace

void ShopService::Initialize() {
  // Connected before billing starts, so an update sent during its start isn't missed.
  _onProducts = _billing->OnProductsUpdated.Connect([this] { OnChanged(); });
  _billing->Initialize(*this);
}

bool ShopService::IsUnlocked() {
  return _config->IsConfigured() && _generalProgress->LevelShowNumber() >= Table().UnlockLevel;
}

// ---- purchases

bool ShopService::CanAfford(const ShopProductConfig& product) {
  // Money always passes, since only the store can tell whether the player can pay.
  return product.PriceType == ShopPriceType::Money || _gems->HasEnoughCurrency(product.GemsPrice());
}

Task<bool> ShopService::Buy(const ShopProductConfig& product) {
  if (product.PriceType == ShopPriceType::Money)
    co_return co_await _storeOverlay->Run(
        [&](CancelToken token) { return _billing->Purchase(product, token); });

  if (!CanAfford(product)) co_return false;
  LogFailure("Showing the payment", [&] { _gems->Spend(product.GemsPrice()); });
  GrantPurchase(product, true);
  co_return true;
}

Task<bool> ShopService::RestorePurchases() {
  return _storeOverlay->Run([this](CancelToken token) { return _billing->RestorePurchases(token); });
}

// A listener that throws takes nothing from the buyer.
void ShopService::GrantPurchase(const ShopProductConfig& product, bool showRewards) {
  // Rewards, skin and ownership are all in place before the save, and the save comes before the
  // listeners, so they find the finished state.
  for (const ShopRewardEntry& reward : product.Rewards) Give(reward.CurrencyType, reward.Amount, showRewards);
  if (!product.SkinId.empty()) LogFailure("Showing the new skin", [&] { _skins->Unlock(product.SkinId); });
  MarkOwned(product);
  LogFailure("Saving the purchase", [this] { _shopProgress->SaveData(); });
  LogFailure("Telling of the purchase", [&] { OnPurchased(product); });
  LogFailure("Showing the purchase", OnChanged);
}

void ShopService::Give(CurrencyType type, int amount, bool isDeferred) {
  // An amount is deferred only if it can fly: ShopRewardPresenter::Reveal skips the other types,
  // and they would never show up on their counter.
  auto flight =
      isDeferred && _flights->CanFly(type) ? RewardFlightData::Deferred() : RewardFlightData::None();
  LogFailure("Giving " + EnumName(type),
             [&] { _rewards->ApplyReward({.CurrencyRewards = {{type, amount}}}, flight); });
}

void ShopService::RestorePurchase(const ShopProductConfig& product) {
  // Only the starter pack and no ads can be restored. Their rewards aren't given again, and other
  // products leave the save untouched.
  if (!MarkOwned(product)) return;
  _shopProgress->SaveData();
  OnChanged();
}

bool ShopService::MarkOwned(const ShopProductConfig& product) {
  std::optional<ShopOfferType> offer = Table().TryGetOfferType(product);
  if (offer == ShopOfferType::StarterPack) {
    Saved().starterPackPurchased = true;
    return true;
  }
  if (offer != ShopOfferType::NoAds) return false;
  int64_t hours = Table().Row(ShopOfferType::NoAds).EffectHours;
  // The table counts in hours and EndAfter gets minutes: 24 hours become 1440. Zero or less means
  // for ever.
  Saved().noAdsUntilUtcTicks = hours > 0 ? EndAfter(_calendar->UtcNow(), hours * 60) : ShopModel::ForEver;
  return true;
}

// ---- energy for an ad

void ShopService::RefreshEnergyAdWindow() {
  ShopModel& saved = Saved();
  if (EnergyAdWatches() < 1 || saved.energyAdWatchesUsed < 1) return;
  int64_t now = _calendar->UtcNow();
  // The end is never further off than one full cooldown, even if the clock was set back or the
  // table now has a shorter one. With a cooldown of 60 minutes, a saved end 180 minutes ahead is
  // pulled in to 60.
  int64_t end =
      std::min(saved.energyAdCooldownEndUtcTicks, now + MinutesToTicks(Table().EnergyAdCooldownMinutes));
  // Still waiting and nothing corrected, so the frequent calls cause no save.
  if (now < end && end == saved.energyAdCooldownEndUtcTicks) return;
  saved.energyAdCooldownEndUtcTicks = now < end ? end : 0;
  if (now >= end) saved.energyAdWatchesUsed = 0;
  _shopProgress->SaveData();
}

int ShopService::EnergyAdWatchesLeft() {
  RefreshEnergyAdWindow();
  // The table may now allow fewer than were used: 5 used of 3 gives 0, not -2.
  return std::max(0, EnergyAdWatches() - Saved().energyAdWatchesUsed);
}

int64_t ShopService::EnergyAdCooldownLeft() {
  if (EnergyAdWatchesLeft() >= EnergyAdWatches()) return 0;
  return SecondsUntil(Saved().energyAdCooldownEndUtcTicks, _calendar->UtcNow());
}

bool ShopService::TryClaimEnergyAd() {
  if (EnergyAdWatchesLeft() < 1) return false;
  // The first watch starts the cooldown and later ones don't extend it. With 3 watches and 60
  // minutes, films at minutes 0, 10 and 20 all come back at minute 60. The check above has already
  // reset a cooldown that ran out.
  if (Saved().energyAdWatchesUsed++ == 0)
    Saved().energyAdCooldownEndUtcTicks =
        _calendar->UtcNow() + MinutesToTicks(Table().EnergyAdCooldownMinutes);
  Give(CurrencyType::Energy, EnergyAdReward(), true);
  _shopProgress->SaveData();
  LogFailure("Showing the claim", OnChanged);
  return true;
}

// ---- ways into the shop

Task<> ShopService::OpenAsync(ShopSection section) {
  if (!_config->IsConfigured()) co_return;
  Task<> unlocking = _toolbar->UnlockAsync({PageId::Store});
  // StopOpening cancels this wait, and then neither the page nor the section is changed.
  if (!co_await unlocking.With(_opening.Token()).Completed()) co_return;
  _toolbar->GoTo(PageId::Store);
  OnSectionRequested(section);
}

Task<> ShopService::ShowEnergyKit() {
  if (_config->IsConfigured()) co_await _energyKitController->Show();
}

Task<> ShopService::ShowTicketsKit() {
  if (IsUnlocked()) co_await _ticketsKitController->Show();
}

bool ShopCurrencyRefillHandler::Supports(CurrencyType type) const {
  return SectionOf(type) != ShopSection::None && _config->IsConfigured();
}

void ShopCurrencyRefillHandler::Handle(const CurrencyRefillRequest& request) {
  // First the way is cleared, whichever of the two answers follows.
  HideWindowsAboveShop();
  if (request.IsShortage() && request.CurrencyType == CurrencyType::Gem) return _offers->HandleGemsShortage();
  _shop->Open(SectionOf(request.CurrencyType));
}

void ShopCurrencyRefillHandler::HideWindowsAboveShop() {
  // Walked backwards over a copy, as hiding a window may change the registry. The walk ends at the
  // first shown window that may not be closed, and those before it in the list stay as well.
  const std::vector<OpenedWindow> windows = _windows->OpenedWindows();
  for (auto opened = windows.rbegin(); opened != windows.rend(); ++opened) {
    if (!opened->Window || !opened->Window->IsShown() || Contains(TransparentWindows, opened->ViewName))
      continue;
    if (!Contains(WindowsClosedBeforeShop, opened->ViewName)) return;
    opened->Window->Hide();
  }
}

}  // namespace Game::inline Shop
