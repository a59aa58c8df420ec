/*
 * Answers requests for rewards, by an ad or by a ticket, and shows ads that nobody asked for. The
 * promise of a reward request is shared: the tasks working on it hold it strongly, while the
 * service remembers it only weakly, so the service can reach a request that runs without keeping a
 * finished one alive. Initialize belongs before the first request.
 */
#pragma once
#include "Features/Global/UI/Toolbar/IToolbarService.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/Features/Panels/BadConnection/IBadConnectionProvider.hpp"
#include "Scripts/GeneralServices/Ads/AdsDebug.hpp"
#include "Scripts/GeneralServices/Ads/IAdsService.hpp"
#include "Scripts/GeneralServices/Ads/ITicketsShortageHandler.hpp"
#include "Scripts/GeneralServices/Calendar/RichDateTime.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/GeneralServices/Network/NetworkConnectionService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Progress/ShopModel.hpp"

namespace Game::inline Ads {

// Another page of the lobby ends a request too.
class AdsService final : public IAdsService, public IInitializable {
 public:
  void Initialize() override;
  Task<bool> TryShowReward(std::string place, std::function<void()> onLoading = {},
                           std::function<bool()> isWanted = {}) override;
  void StopRewardLoading() override;

  bool IsInterstitialAvailable(const std::string& place) override;
  bool TryShowInterstitial(const std::string& place, std::function<void()> onClosed = {}) override;

 private:
  // Whether the reward of one request is earned. The first answer counts.
  using Answer = std::shared_ptr<Promised<bool>>;

  bool TrySpendTicket();
  // Takes its arguments by value, because a coroutine outlives the call that starts it and
  // references to the caller's strings or functions could dangle.
  Task<> Watch(std::string place, Answer answer, std::function<bool()> isWanted);
  void Fail(Promised<bool>& answer);
  bool WantsInterstitials() const;

  Inject<Mirvex> _mirvex;
  Inject<AdsDebug> _adsDebug;
  Inject<NetworkConnectionService> _network;
  Inject<TicketsCurrencyService> _tickets;
  Inject<ICommonProgress> _common;
  Inject<IShopProgress> _shop;
  Inject<RichDateTime> _calendar;
  // This and the next two are optional bindings, so test them before use.
  InjectIfBound<IToolbarHandler> _toolbar;
  InjectIfBound<ITicketsShortageHandler> _ticketsShortage;
  InjectIfBound<IBadConnectionProvider> _badConnection;
  Connection _onPage;
  // Lock it before use: it is empty once nobody holds the answer.
  std::weak_ptr<Promised<bool>> _request;  // the one that runs
};

}  // namespace Game::inline Ads
