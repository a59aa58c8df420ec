#pragma once
#include "Scripts/GeneralServices/Ads/IAdsService.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"

namespace Game::inline Ads {

// Gives something for watching an ad, or for a ticket: its picture says which, and turns while an ad is on
// its way.
//
//   _takeAll = AddRewardAction(actions, "Take all");
//   _takeAll->SetKey(MirvexAdKeys::TAKE_ALL_BUTTON);
//   _takeAll->OnRewardReceived.Always([this] { TakeAll(); });
//
// Its request ends as soon as a window around it begins to hide, and its wait for an ad when it is switched
// off or becomes inactive.
class RewardButton : public BaseButton {
 public:
  Event<> OnRewardReceived;

  // ---- set by its template
  Ref<UIPicture> icon;                                    // if not the first on the button
  Ref<UIText> freeText;                                   // what it costs: a film, or one ticket
  std::string_view filmKey = Localization::Common::FREE;  // what it says for a film

  // One of MirvexAdKeys.
  void SetKey(std::string place) { _adsKey = std::move(place); }
  void SetLoadingState(bool loading);
  void RefreshView();

 protected:
  void OnAwake() override;
  void Enabled() override;
  void Disabled() override;
  virtual void OnButtonClicked();

 private:
  Task<> AskForReward();

  Inject<IAdsService> _adsService;
  Inject<TicketsCurrencyService> _ticketsCurrencyService;
  Inject<ILocalizationService> _localizationService;
  Inject<IWindowRegistry> _windows;
  Connection _onTickets;
  Tween _turning;
  std::string _adsKey;
  Task<> _request;
  bool _isLoading = false;
};

// The main action of a screen: a title, and below it what it costs.
RewardButton& AddRewardAction(UIParent parent, std::string_view title, float letters = 52);

// Says how often it can still be used.
class RerollButton final : public RewardButton {
 public:
  Ref<UIText> leftTime;

  void SetLeftCount(std::string_view format, int left, int total) {
    if (leftTime) leftTime->SetText(FillText(format, left, total));
  }
};

}  // namespace Game::inline Ads
