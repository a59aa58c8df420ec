/*
 * Fills shop cards with prices, timers and tap handlers. Taps on products and offers go to the
 * reward presenter, which is asked first whether it is busy, while an energy ad is claimed from
 * the shop before its reward is shown. The handlers keep pointers into the config's table, so that
 * table must outlive them.
 */
#include "Features/Shop/ShopBinders.hpp"

#include "Features/Shop/LogFailure.hpp"

namespace Game::inline Shop {

void ShopProductBinder::BindProducts(ShopProductList& list, ShopSection section,
                                     std::function<void()> onBought, Shortage onShortage) {
  size_t place = 0;
  for (const ShopProductConfig* product : _config->Config().GetAll(section)) {
    ShopProductView& card = list.Card(*product, place++);
    bool isMoney = product->PriceType == ShopPriceType::Money;
    card.SetPrice(isMoney ? _shop->GetPriceText(*product) : std::to_string(product->GemsPrice()),
                  isMoney ? _shop->GetOldPriceText(*product) : "", _shop->CanAfford(*product));
    card.OnBuy.Set([this, &card, product, onBought, onShortage] {
      if (_rewardPresenter->IsBusy()) return;
      // Asked again at the tap, since the balance may have changed after the card was filled.
      if (_shop->CanAfford(*product))
        Run(_rewardPresenter->Buy(*product, onBought), "A purchase");
      else if (onShortage)
        onShortage(card);
    });
  }
}

void ShopProductBinder::BindEnergyAd(ShopFreeCardView& card, std::function<void()> onRewarded) {
  // With no watches configured the card is hidden.
  card.Object().SetActive(_shop->EnergyAdWatches() > 0);
  int left = _shop->EnergyAdWatchesLeft();
  card.Show({.look = left > 0 ? ShopFreeCardView::Look::Ad : ShopFreeCardView::Look::Cooldown,
             .amount = _shop->EnergyAdReward(),
             .watchesLeft = left,
             .watches = _shop->EnergyAdWatches(),
             .cooldownSeconds = _shop->EnergyAdCooldownLeft()});
  card.OnAdRewarded.Set([this, onRewarded] { HandleEnergyAdRewarded(onRewarded); });
}

void ShopProductBinder::HandleEnergyAdRewarded(const std::function<void()>& onRewarded) {
  // A refused claim changes nothing here: `onRewarded` isn't called and no reward is shown.
  if (!_shop->TryClaimEnergyAd()) return;
  // The energy is already claimed, so a callback that throws must not keep its reward from being
  // shown.
  if (onRewarded) LogFailure("Closing the kit", onRewarded);
  Run(_rewardPresenter->ShowEnergyAdReward(_shop->EnergyAdReward()), "Energy for an ad");
}

void ShopOfferBinder::Bind(ShopOfferView& card, ShopOfferType type, std::function<void()> onBought) {
  const ShopProductConfig* product = _offers->GetProduct(type);
  if (!product) return;
  card.Show(
      {.type = type,
       .product = product,
       .price = _shop->GetPriceText(*product),
       .oldPrice = _shop->GetOldPriceText(*product),
       .hasInterstitials = _mirvex->HasInterstitials(),
       .isOwned = type == ShopOfferType::NoAds && _offers->IsNoAdsInEffect(),
       .showsTickets = product->AmountOf(CurrencyType::Tickets) > 0 && !_offers->IsNoAdsWithoutTickets(),
       .isInRun = _gameContext->IsInGameplay()});
  // The product is fixed when the card is filled. A tap buys what the card shows, even if the
  // offer has moved on to another product.
  card.OnBuy.Set([this, product, onBought] {
    if (!_rewardPresenter->IsBusy())
      Run(_rewardPresenter->Buy(*product, onBought), "The purchase of an offer");
  });
  RefreshTimer(card, type);
}

void ShopOfferBinder::RefreshTimer(ShopOfferView& card, ShopOfferType type) {
  // For NoAds this is the time left of the effect itself, empty when it lasts for ever. The others
  // show the time left of the offer.
  card.SetTimeLeft(type == ShopOfferType::NoAds ? _offers->NoAdsTimeLeft() : _offers->GetTimeLeft(type));
}

}  // namespace Game::inline Shop
