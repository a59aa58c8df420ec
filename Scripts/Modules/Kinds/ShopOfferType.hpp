#pragma once

namespace Game::inline Kinds {

enum class ShopOfferType {
  NoAds = 0,
  StarterPack = 1,
  EnergyOffer = 2,
  GemOffer = 3,
  TicketsOffer = 4,
  SkinOffer = 5,
};

// Where an offer stands in its chain.
enum class OfferCascadePhase {
  Pending = 0,
  Waiting = 1,
  Active = 2,
  Finished = 3,
};

}  // namespace Game::inline Kinds
