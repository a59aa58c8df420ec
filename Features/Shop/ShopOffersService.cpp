/*
 * Decides which offers are open, which pop-ups come up by themselves before a level, and when the
 * freedom from ads ends. Lasting state is in the saved ShopModel, lengths and levels come from the
 * config table, and cascades are left to their own service. Most changes end in Commit, which
 * saves and then raises OnChanged if the mask of open offers differs. A loop of one second does
 * the same for offers that merely run out of time.
 */
#include "Features/Shop/ShopOffersService.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Shop/LogFailure.hpp"

namespace Game::inline Shop {

void ShopOffersService::Initialize() {
  _connections += _ads->OnInterstitialShown.Connect([this] { CountInterstitial(); });
  _connections += _shop->OnPurchased.Connect(this, &ShopOffersService::BookPurchase);
  _connections += _cascades->OnChanged.Connect([this] {
    // The mask is stored first, so the next tick does not announce the same change again.
    // OnChanged is raised even for an equal mask, because a cascade can move to another product
    // and stay active.
    _lastActiveMask = ActiveMask();
    OnChanged();
  });
  // An effect that ran out while the game was closed clears the trigger flag here, so the first
  // mask already has the hub icon of NoAds off.
  ExpireNoAds();
  _lastActiveMask = ActiveMask();
  Run(KeepTicking(), "The clock of the offers");
}

// ---- questions

const ShopProductConfig* ShopOffersService::GetProduct(ShopOfferType type) {
  return _cascades->IsCascade(type) ? _cascades->GetActiveProduct(type) : Table().GetOfferProduct(type);
}

bool ShopOffersService::IsActive(ShopOfferType type) {
  if (!_shop->IsUnlocked() || !GetProduct(type) || Level() < Table().Row(type).UnlockLevel) return false;
  if (_cascades->IsCascade(type)) return true;
  if (type == ShopOfferType::NoAds) return !IsNoAdsInEffect();
  if (type == ShopOfferType::StarterPack)
    return !Saved().starterPackPurchased && Now() < Saved().starterPackEndUtcTicks;
  // Timed is null for a type without a timer of its own, which then counts as closed.
  return Timed(type) && Now() < Timed(type)->activeUntilUtcTicks;
}

bool ShopOffersService::IsVisibleInShop(ShopOfferType type) {
  // During the effect NoAds is not active, yet its card stays in the shop as long as it has a
  // product.
  return IsActive(type) || (type == ShopOfferType::NoAds && IsNoAdsInEffect() && GetProduct(type));
}

bool ShopOffersService::IsHubIconVisible(ShopOfferType type) {
  // NoAds is active whenever ads are on, so its icon also waits until CountInterstitial has
  // triggered the offer.
  return IsActive(type) && (type != ShopOfferType::NoAds || Saved().noAdsOfferTriggered);
}

// True when offers sell the skin but none of them does so now. A skin that no offer sells gives
// false, as does an empty id.
bool ShopOffersService::IsOfferSkinUnavailable(std::string_view skinId) {
  bool isSoldByOffer = false;
  for (const ShopProductConfig& product : Table().Products) {
    if (skinId.empty() || product.SkinId != skinId) continue;
    std::optional<ShopOfferType> offer = Table().TryGetOfferType(product);
    if (!offer) continue;
    // A cascade sells one product at a time, so an open offer counts only if this very row is its
    // present product.
    if (GetProduct(*offer) == &product && IsActive(*offer)) return false;
    isSoldByOffer = true;
  }
  return isSoldByOffer;
}

int64_t ShopOffersService::GetTimeLeft(ShopOfferType type) {
  if (_cascades->IsCascade(type)) return _cascades->GetTimeLeft(type);
  if (type == ShopOfferType::StarterPack) return SecondsUntil(Saved().starterPackEndUtcTicks, Now());
  return Timed(type) ? SecondsUntil(Timed(type)->activeUntilUtcTicks, Now()) : 0;
}

std::optional<int64_t> ShopOffersService::NoAdsTimeLeft() {
  // Nothing means without end; 0 means that no effect is running.
  if (Saved().noAdsUntilUtcTicks == ShopModel::ForEver) return std::nullopt;
  return SecondsUntil(Saved().noAdsUntilUtcTicks, Now());
}

// ---- the two timed offers

ShopTimedOfferData* ShopOffersService::Timed(ShopOfferType type) const {
  if (type == ShopOfferType::EnergyOffer) return &Saved().energyOffer;
  return type == ShopOfferType::GemOffer ? &Saved().gemOffer : nullptr;
}

void ShopOffersService::SetTimed(ShopOfferType type, int activeMinutes) {
  // The cooldown is counted from the end of the active time. With 60 active minutes and a cooldown
  // of 120, a start at 12:00 gives 13:00 and 15:00. With 0 active minutes the offer closes at once
  // and the cooldown starts now. The type must be one that Timed knows.
  int64_t end = Now() + MinutesToTicks(activeMinutes);
  *Timed(type) = {end, end + MinutesToTicks(Table().Row(type).CooldownMinutes)};
}

// True also when it is active already.
bool ShopOffersService::TryActivate(ShopOfferType type) {
  if (!_shop->IsUnlocked() || !GetProduct(type)) return false;
  if (IsActive(type)) return true;
  if (Now() < Timed(type)->cooldownUntilUtcTicks || Level() < Table().Row(type).UnlockLevel) return false;
  SetTimed(type, Table().Row(type).DurationMinutes);
  Commit();
  // Asked again, because a row with a duration of 0 opens nothing.
  return IsActive(type);
}

// ---- showing

Task<> ShopOffersService::TryAutoShow() {
  using enum ShopOfferType;
  if (!_shop->IsUnlocked()) co_return;
  ClampTimers();
  ExpireNoAds();
  _cascades->Refresh();
  // Taken and cleared here, so a started level counts for one call only, whether or not the energy
  // offer uses it.
  bool attemptMade = std::exchange(_attemptMade, false);

  // Each question is put only after the showing before it has ended, so it sees the state which
  // that one left behind.
  if (TakeStarterPackShowing()) co_await ShowByItself(StarterPack);
  if (TakeNoAdsShowing()) co_await ShowByItself(NoAds);
  if (TakeCascadeShowing(TicketsOffer)) co_await ShowByItself(TicketsOffer);
  if (TakeEnergyOfferShowing(attemptMade)) co_await ShowByItself(EnergyOffer);
  if (TakeGemOfferShowing()) co_await ShowByItself(GemOffer);
  if (TakeCascadeShowing(SkinOffer)) co_await ShowByItself(SkinOffer);
}

Task<> ShopOffersService::ShowByItself(ShopOfferType type) {
  {
    // Touches are held only while currency is still flying. The block ends the hold before the
    // pop-up opens, or the player could not tap it.
    TouchHold hold(*_uiFactory);
    co_await _flights->UntilAtRest();
  }
  if (Container::Game()) co_await ShowOffer(type);  // the sandbox ends the lobby while offers are still due
}

bool ShopOffersService::TakeStarterPackShowing() {
  constexpr auto type = ShopOfferType::StarterPack;
  ShopModel& saved = Saved();
  const ShopOfferConfig& row = Table().Row(type);
  if (saved.starterPackPurchased || !GetProduct(type)) return false;
  // An end of 0 means that the pack has never started. Its first showing starts the clock; later
  // ones need an open pack and enough levels in between. Shown at level 5 with ShowEveryLevels 3,
  // it is due again from level 8; a 0 counts as 1.
  if (saved.starterPackEndUtcTicks == 0) {
    if (Level() < row.UnlockLevel) return false;
    saved.starterPackEndUtcTicks = Now() + MinutesToTicks(row.DurationMinutes);
  } else if (!IsActive(type) ||
             Level() < saved.starterPackLastShownLevel + std::max(1, row.ShowEveryLevels)) {
    return false;
  }
  saved.starterPackLastShownLevel = Level();
  Commit();
  return true;
}

bool ShopOffersService::TakeNoAdsShowing() {
  if (!std::exchange(Saved().noAdsPopupPending, false)) return false;
  // Saved without a Commit, since the pending flag has no bit in the mask.
  _shopProgress->SaveData();
  return true;
}

bool ShopOffersService::TakeCascadeShowing(ShopOfferType type) {
  if (!IsActive(type)) return false;
  int last = _cascades->GetLastShownLevel(type), every = Table().Row(type).ShowEveryLevels;
  // A last level of 0 is due at once. After that, ShowEveryLevels below 1 allows no further
  // showing, and 2 after level 4 means from level 6.
  if (last > 0 && (every < 1 || Level() < last + every)) return false;
  _cascades->MarkShown(type, Level());
  return true;
}

bool ShopOffersService::TakeEnergyOfferShowing(bool attemptMade) {
  constexpr auto type = ShopOfferType::EnergyOffer;
  if (_energyOfferShownThisSession) return false;
  // A closed offer opens only if a level was started and the energy does not suffice for another.
  // TryActivate stands last because it starts the timer.
  if (!IsActive(type) && !(attemptMade && !_energy->HasEnoughToStart() && TryActivate(type))) return false;
  return _energyOfferShownThisSession = true;
}

bool ShopOffersService::TakeGemOfferShowing() {
  // The flag is touched only when the offer is active, so a closed offer does not use up the
  // session's showing.
  return IsActive(ShopOfferType::GemOffer) && !std::exchange(_gemOfferShownThisSession, true);
}

Task<> ShopOffersService::ShowOffer(ShopOfferType type) {
  // The offer may have run out while the currency was landing.
  if (IsActive(type)) co_await _popUpController->Show(type);
}

Task<> ShopOffersService::ShowTriggeredOffer(ShopOfferType type) {
  // Counts as a showing for TakeCascadeShowing too, so the cascade does not come up by itself
  // again before its levels have passed.
  if (IsActive(type) && _cascades->IsCascade(type)) _cascades->MarkShown(type, Level());
  return ShowOffer(type);
}

// ---- what starts and ends offers

void ShopOffersService::NotifyShopOpened() {
  constexpr auto type = ShopOfferType::GemOffer;
  // A visit while the shop is locked is not recorded, so the first one after the unlocking still
  // starts the gem offer.
  if (Saved().shopVisited || !_shop->IsUnlocked()) return;
  Saved().shopVisited = true;
  if (GetProduct(type)) SetTimed(type, Table().Row(type).DurationMinutes);
  Commit();
}

void ShopOffersService::HandleGemsShortage() {
  // The pop-up comes once a session; later shortages, or an offer that cannot open, lead to the
  // gems section.
  if (TryActivate(ShopOfferType::GemOffer) && !std::exchange(_gemShortageOfferShownThisSession, true))
    Run(ShowOffer(ShopOfferType::GemOffer), "The gem offer");
  else
    _shop->Open(ShopSection::Gems);
}

void ShopOffersService::CountInterstitial() {
  ShopModel& saved = Saved();
  int period = Table().Row(ShopOfferType::NoAds).InterstitialsPeriod;
  if (period < 1 || IsNoAdsInEffect()) return;
  // With a period of 3 the third interstitial asks for the pop-up, lights the hub icon and starts
  // the count again from 0.
  if (++saved.interstitialsShown >= period) {
    saved.interstitialsShown = 0;
    saved.noAdsPopupPending = saved.noAdsOfferTriggered = true;
  }
  Commit();
}

void ShopOffersService::BookPurchase(const ShopProductConfig& product) {
  std::optional<ShopOfferType> type = Table().TryGetOfferType(product);
  if (!type) return;
  // Zero minutes end the offer now and start its cooldown.
  if (Timed(*type)) SetTimed(*type, 0);
  if (_cascades->IsCascade(*type)) _cascades->NotifyPurchased(*type, product);
  Commit();
}

// ---- the clock

Task<> ShopOffersService::KeepTicking() {
  for (;;) {
    co_await RealSeconds(1);
    // State moves first, then the timers on screen are told, and last the mask is compared. That
    // comparison is what reports an offer whose time has simply run out.
    LogFailure("Moving the offers on", [this] {
      ExpireNoAds();
      if (_shop->IsUnlocked()) _cascades->Refresh();
    });
    LogFailure("A tick of the offers", OnTick);
    LogFailure("Showing the offers", [this] { RaiseIfChanged(); });
  }
}

void ShopOffersService::ExpireNoAds() {
  ShopModel& saved = Saved();
  // 0 stands for no effect, and the reset returns to it, so the body runs once for each effect.
  if (saved.noAdsUntilUtcTicks == 0 || IsNoAdsInEffect()) return;
  saved.noAdsUntilUtcTicks = saved.interstitialsShown = 0;
  saved.noAdsWithoutTickets = saved.noAdsPopupPending = saved.noAdsOfferTriggered = false;
  _shopProgress->SaveData();
}

// After a shorter table, or a clock that was set back, nothing lasts longer than its own length.
void ShopOffersService::ClampTimers() {
  using enum ShopOfferType;
  bool hasChanged = false;
  auto clamp = [&, now = Now()](int64_t& end, int64_t minutes) {
    const int64_t latest = EndAfter(now, minutes);
    if (end <= latest) return;
    end = latest;
    hasChanged = true;
  };
  clamp(Saved().starterPackEndUtcTicks, Table().Row(StarterPack).DurationMinutes);
  for (ShopOfferType type : {EnergyOffer, GemOffer}) {
    const ShopOfferConfig& row = Table().Row(type);
    clamp(Timed(type)->activeUntilUtcTicks, row.DurationMinutes);
    // This end is counted from the opening, so it may lie both lengths ahead. The cast widens the
    // sum before it can overflow an int.
    clamp(Timed(type)->cooldownUntilUtcTicks, int64_t(row.DurationMinutes) + row.CooldownMinutes);
  }
  // At 0 hours the effect has no end, so there is no length to cut it to.
  if (int64_t hours = Table().Row(NoAds).EffectHours; hours > 0)
    clamp(Saved().noAdsUntilUtcTicks, hours * 60);
  if (hasChanged) _shopProgress->SaveData();
}

// Two bits an offer, and one for the ad freedom.
int ShopOffersService::ActiveMask() {
  // The ad bit lies just above the pairs. A type of value 2 uses bits 4 and 5, so values must stay
  // below the number of OfferTypes or they would run into the ad bit.
  int mask = IsNoAdsInEffect() << (2 * std::size(OfferTypes));
  for (ShopOfferType type : OfferTypes)
    mask |= (IsActive(type) | IsHubIconVisible(type) << 1) << (2 * int(type));
  return mask;
}

void ShopOffersService::RaiseIfChanged() {
  // The new mask is stored before OnChanged is raised, so a listener that causes another Commit
  // does not set off the same announcement again.
  if (int mask = ActiveMask(); std::exchange(_lastActiveMask, mask) != mask) OnChanged();
}

void ShopOffersService::Commit() {
  _shopProgress->SaveData();
  RaiseIfChanged();
}

}  // namespace Game::inline Shop
