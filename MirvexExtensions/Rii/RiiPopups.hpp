#pragma once
#include "MirvexExtensions/MirvexAssets.hpp"
#include "MirvexExtensions/Rii/Countdown.hpp"
#include "MirvexExtensions/Rii/Customizables.hpp"

namespace Game::inline MirvexExtensions {

// The offer of a rewarded ad, in full or as an icon. It tells the backend what the player chooses.
class MirvexRiiPopup final : public BaseWindow {
 public:
  struct Offer {
    RCRiiRewardItemDTO reward;
    float remainingTime = 0;
    bool popupFirst = true;
    bool fromInter = false;  // it replaces an interstitial, and has no icon
    RCRiiUiConfigDTO uiConfig;
    std::function<void(MVRiiPopupState)> onStateChanged;
  };

  static MirvexRiiPopup& GetInstance(MirvexAssets& assets) {
    return assets.Get<MirvexRiiPopup>("[MirvexRiiPopup]");
  }

  Ref<RiiDynamicLayoutBuilder> popupDynamicLayoutBuilder, iconDynamicLayoutBuilder;

  void Build();
  // False when one is showing, or its layout fails.
  bool Show(Offer offer);
  void Hide() { SetState(MVRiiPopupState::Closed); }
  bool IsShowing() const { return _state != MVRiiPopupState::Closed; }
  bool ShouldPauseGameWhenPopupFull() const { return _offer.uiConfig.pause_game_when_popup_full == 1; }

 protected:
  void EveryFrame() override;

 private:
  void BuildFullView();
  void BuildIcon();
  void SetState(MVRiiPopupState state);
  void ShowTime();
  void OpenFullView();
  void OnButton(AdButtonAction action, AdType adType);
  void OnBackgroundClick();
  void ChooseRegular();
  void HideAndSend(MVRiiAction action);

  Inject<MirvexBackend> _backend;
  Inject<Mirvex> _mirvex;
  Inject<TimeScaleService> _timeScale;
  Offer _offer;
  MVRiiPopupState _state = MVRiiPopupState::Closed;
  Countdown _countdown;
  GamePause _pause;
};

// Tells for two seconds of a reward, or of an interstitial that was skipped.
class MirvexRiiNotification : public BaseUIItem {
 public:
  static MirvexRiiNotification& GetInstance(MirvexAssets& assets);
  static MirvexRiiNotification& GetSkipInstance(MirvexAssets& assets);

  Ref<RiiDynamicLayoutBuilder> dynamicLayoutBuilder;

  void Show(const RCRiiRewardItemDTO& reward, const RCRiiUiCustomizationDTO& layout);

 protected:
  // The template but for its text, which is added to the result.
  UIRect& BuildPlate();

 private:
  Task<> HideSoon();

  Inject<MirvexBackend> _backend;
  Task<> _hiding;
};

// A ring that runs out before an interstitial.
class MirvexInterstitialCirclePopup final : public BaseUIItem {
 public:
  static MirvexInterstitialCirclePopup& GetInstance(MirvexAssets& assets) {
    return assets.Get<MirvexInterstitialCirclePopup>("[MirvexInterstitialCirclePopup]");
  }

  void Build();
  // Tells the backend when another place is being counted down.
  bool IsBusyFor(const std::string& place);
  // 0 or less takes the remote delay. However it ends, `onClose` is called once.
  void ShowPopup(const std::string& place, std::function<void()> onClose, int countdown);
  // Without force the interstitial follows.
  void HidePopUp(const std::string& eventName, bool force = false, const std::string& rewardedPlacement = "");

 protected:
  void EveryFrame() override;

 private:
  void ShowTime();

  Inject<MirvexBackend> _backend;
  Inject<Mirvex> _mirvex;
  Ref<UIText> _timerText;
  Ref<UIPicture> _progressBar;
  Countdown _countdown;
  std::string _place;
  std::function<void()> _interstitialCloseCallback;
};

}  // namespace Game::inline MirvexExtensions
