#pragma once
#include "MirvexExtensions/MirvexBackend.hpp"

namespace Game::inline MirvexExtensions {

class Mirvex;
class MirvexAssets;

// Shows one ad at a time. Asking for one costs nothing, so buttons may do it in each frame.
class AdsManager {
 public:
  AdsManager();

  Event<> OnAdsRemoved;  // by the reward of an offer

  // To the backend, from the start on.
  void Listen();

  bool IsAvailable(AdKind kind, const std::string& place);
  // False when there is no ad or another one is being shown. Otherwise it calls back once, when it is closed.
  bool Show(AdKind kind, const std::string& place, std::function<void(bool earned)> onClosed);

  // Each of these flows answers false and never calls back, or answers true and ends with `onClose`, once.
  bool ShowInterstitial(const std::string& place, std::function<void()> onClose,
                        std::function<void()> onShow = {});
  bool ShowInterstitialWithTimerPopUp(const std::string& place, int countdown, std::function<void()> onShow,
                                      std::function<void()> onClose);
  bool ShowInterstitialOrRewarded(const std::string& place, int countdown,
                                  std::function<void(MVRiiPopupState)> onStateChanged,
                                  std::function<void()> onClose, bool fromInter);
  void ShowRiiSkipNotification();

 private:
  bool IsShowing() const { return _shown || _backend->IsAdShown(); }
  struct Answer {
    double holdsUntil = 0;  // in real time
    bool available = false;
  };
  void OnRewardInsteadInterstitialUiStart(MVRiiUiState uiState, int duration, const std::string& rewardJson,
                                          bool fromInter);
  void OnRewardInsteadInterstitialReceived(const std::string& rewardJson);
  void EndRiiFlow();
  void HandleError(const std::string& message, const std::string& extra);

  Inject<MirvexBackend> _backend;
  Inject<Mirvex> _mirvex;
  Inject<MirvexAssets> _assets;
  OrderedMap<std::pair<AdKind, std::string>, Answer> _answers;
  int _shows = 0;
  int _shown = 0;  // the number of the show that goes on, or 0
  bool _isRiiRunning = false;
  std::function<void(MVRiiPopupState)> _riiStateChangedCallback;
  std::function<void()> _riiCloseCallback;
  Connections _connections;
};

}  // namespace Game::inline MirvexExtensions
