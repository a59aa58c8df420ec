/*
 * Declares the service that finds a cascade by its offer and moves it on through its saved phases.
 * It has no timer of its own: levels and elapsed time move a cascade when somebody calls Refresh.
 */
#pragma once

#include "Features/Shop/ShopConfigService.hpp"
#include "Scripts/Features/Shop/IOfferCascadeService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/Progress/ShopModel.hpp"

namespace Game::inline Shop {

class OfferCascadeService final : public IOfferCascadeService {
 public:
  // Stops nodes of no duration and no delay from leading to each other without end. What remains
  // is left to the next Refresh.
  static constexpr int MAX_TRANSITIONS_PER_REFRESH = 8;

  bool IsCascade(ShopOfferType offer) override { return Table().IsCascade(offer); }
  const ShopProductConfig* GetActiveProduct(ShopOfferType offer) override;
  int64_t GetTimeLeft(ShopOfferType offer) override;
  int GetLastShownLevel(ShopOfferType offer) override;
  void MarkShown(ShopOfferType offer, int level) override;

  void Start(ShopOfferType offer) override;
  void ActivateNow(ShopOfferType offer) override;
  void Refresh() override;
  void NotifyPurchased(ShopOfferType offer, const ShopProductConfig& product) override;

 private:
  using Node = ShopCascadeNodeConfig;

  const ShopConfig& Table() const { return _config->Config(); }
  int64_t NowTicks() const { return _calendar->UtcNow(); }
  // Null until Start has added the offer.
  OfferCascadeData* Find(ShopOfferType offer) const;
  const Node* NodeOf(const OfferCascadeData& cascade) const;
  // Null also when the time on sale is over.
  const Node* ActiveNode(ShopOfferType offer) const;
  void Commit();

  // Tells whether the data changed, so that the caller knows to Commit.
  bool Advance(OfferCascadeData& cascade);
  bool Step(OfferCascadeData& cascade, int64_t now);
  void EnterStart(OfferCascadeData& cascade, int64_t now);
  void Follow(OfferCascadeData& cascade, std::string target, int delayMinutes, int64_t start);
  // Const for the service only, as the draw is written into the cascade.
  std::string PickRandomNode(OfferCascadeData& cascade, int64_t start) const;
  std::string PickNextNode(const OfferCascadeData& cascade) const;

  Inject<ShopConfigService> _config;
  Inject<IShopProgress> _shopProgress;
  Inject<IGeneralProgressService> _generalProgress;
  Inject<RichDateTime> _calendar;
};

}  // namespace Game::inline Shop
