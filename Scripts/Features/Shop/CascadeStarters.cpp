/*
 * Ties two offer cascades to the events that start them, with a saved flag that limits the tickets
 * offer to one showing per shortage.
 */
#include "Scripts/Features/Shop/CascadeStarters.hpp"

namespace Game::inline Shop {

void TicketsOfferService::Initialize() {
  _connections += _shop->OnChanged.Connect([this] { TryStart(); });
  _connections += _tickets->OnAmountUpdated.Connect([this] {
    // Having tickets again lets the next shortage show the offer.
    if (_tickets->Amount() > 0) SetShortageOfferShown(false);
  });
  TryStart();
}

void TicketsOfferService::TryStart() {
  if (_shop->IsNoAdsActive()) _cascades->Start(OFFER);
}

Task<> TicketsOfferService::HandleShortage() {
  if (_shopProgress->Model().ticketsShortageOfferShown) co_return;
  _cascades->ActivateNow(OFFER);
  // A cascade that never started or has finished stays inactive, and the flag is left alone.
  if (!_offers->IsActive(OFFER)) co_return;
  SetShortageOfferShown(true);
  co_await _offers->ShowTriggeredOffer(OFFER);
}

void TicketsOfferService::SetShortageOfferShown(bool isShown) {
  if (std::exchange(_shopProgress->Model().ticketsShortageOfferShown, isShown) != isShown)
    _shopProgress->SaveData();
}

void SkinOfferService::Initialize() {
  _onTick = _offers->OnTick.Connect([this] {
    // Repeated ticks are harmless, as Start ignores a cascade it already knows.
    if (_shop->IsUnlocked()) _cascades->Start(ShopOfferType::SkinOffer);
  });
}

}  // namespace Game::inline Shop
