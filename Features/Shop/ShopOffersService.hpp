/*
 * Answers for the rest of the game whether an offer is open, for how long, and whether ads are
 * off, and shows the offers' pop-ups. Initialize has to run first, since it subscribes to
 * purchases and interstitials and starts the clock. What must outlast a session is read from and
 * written to the saved model; the fields here hold only the last announced mask and what happened
 * in this session.
 */
#pragma once

#include "Features/Energy/IEnergyService.hpp"
#include "Features/Global/UI/CurrencyFlight/ICurrencyFlightService.hpp"
#include "Features/Shop/IShopOffersService.hpp"
#include "Features/Shop/IShopService.hpp"
#include "Features/Shop/ShopConfigService.hpp"
#include "Features/Shop/ShopPopUpControllers.hpp"
#include "Scripts/Features/Shop/IOfferCascadeService.hpp"
#include "Scripts/GeneralServices/Ads/IAdsService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/Progress/ShopModel.hpp"
#include "Scripts/Modules/ViewSystem/TouchHold.hpp"

namespace Game::inline Shop {

class ShopOffersService final : public IShopOffersService, public IInitializable {
 public:
  void Initialize() override;

  const ShopProductConfig* GetProduct(ShopOfferType type) override;
  bool IsActive(ShopOfferType type) override;
  bool IsVisibleInShop(ShopOfferType type) override;
  bool IsHubIconVisible(ShopOfferType type) override;
  bool IsOfferSkinUnavailable(std::string_view skinId) override;
  int64_t GetTimeLeft(ShopOfferType type) override;

  bool IsNoAdsInEffect() override { return Saved().IsNoAdsActive(Now()); }
  std::optional<int64_t> NoAdsTimeLeft() override;
  // ExpireNoAds clears this, so it can stay set for about a tick after the effect has run out.
  bool IsNoAdsWithoutTickets() override { return Saved().noAdsWithoutTickets; }

  Task<> TryAutoShow() override;
  Task<> ShowOffer(ShopOfferType type) override;
  Task<> ShowTriggeredOffer(ShopOfferType type) override;
  // Only sets a flag; the next TryAutoShow on an unlocked shop reads and clears it.
  void NotifyLevelStarted() override { _attemptMade = true; }
  void NotifyShopOpened() override;
  void HandleGemsShortage() override;

 private:
  const ShopConfig& Table() const { return _config->Config(); }
  // Gives the live model, even from const methods. A write to it is kept only once SaveData or
  // Commit follows.
  ShopModel& Saved() const { return _shopProgress->Model(); }
  int64_t Now() const { return _calendar->UtcNow(); }
  // Unlock levels and the gaps between showings are all measured in this number, so the saved last
  // levels must be too.
  int Level() const { return _generalProgress->LevelShowNumber(); }

  // The energy offer and the gem offer; nothing for the others.
  ShopTimedOfferData* Timed(ShopOfferType type) const;
  void SetTimed(ShopOfferType type, int activeMinutes);
  bool TryActivate(ShopOfferType type);

  // Whether its pop-up is due before this level. A yes counts as its showing.
  bool TakeStarterPackShowing();
  bool TakeNoAdsShowing();
  bool TakeCascadeShowing(ShopOfferType type);
  // May open the offer itself, while the gem offer's counterpart only shows one that is open
  // already.
  bool TakeEnergyOfferShowing(bool attemptMade);
  bool TakeGemOfferShowing();

  Task<> ShowByItself(ShopOfferType type);

  Task<> KeepTicking();
  void ExpireNoAds();
  void ClampTimers();
  void CountInterstitial();
  void BookPurchase(const ShopProductConfig& product);
  int ActiveMask();
  // Compares without saving; Commit is the one to call after a change to the model.
  void RaiseIfChanged();
  void Commit();

  // The mask at the last announcement, in the layout that ActiveMask builds.
  int _lastActiveMask = 0;
  bool _attemptMade = false;  // a level was started since the last showing before a level
  bool _energyOfferShownThisSession = false, _gemOfferShownThisSession = false;
  // Kept apart from the flag for the showing before a level, so the gem offer can come up once for
  // each reason in a session.
  bool _gemShortageOfferShownThisSession = false;
  Connections _connections;
  Inject<ShopConfigService> _config;
  Inject<IShopService> _shop;
  Inject<IShopProgress> _shopProgress;
  Inject<IOfferCascadeService> _cascades;
  Inject<IGeneralProgressService> _generalProgress;
  Inject<IEnergyService> _energy;
  Inject<IAdsService> _ads;
  Inject<RichDateTime> _calendar;
  Inject<ShopOfferPopUpController> _popUpController;
  Inject<ICurrencyFlightService> _flights;
  Inject<IUIFactory> _uiFactory;
};

}  // namespace Game::inline Shop
