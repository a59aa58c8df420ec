// The flows of AdsManager that have screens of their own.
#include "MirvexExtensions/AdsManager.hpp"
#include "MirvexExtensions/MirvexDebug.hpp"
#include "MirvexExtensions/Rii/RiiPopups.hpp"

namespace Game::inline MirvexExtensions {
namespace {

std::optional<RCRiiRewardItemDTO> ParseReward(const std::string& json) try {
  return FromJsonStrictly<std::optional<RCRiiRewardItemDTO>>(json);
} catch (const DataError&) {
  return std::nullopt;
}

}  // namespace

void AdsManager::Listen() {
  _connections += _backend->OnRewardInsteadInterstitialUiStart.Connect(
      this, &AdsManager::OnRewardInsteadInterstitialUiStart);
  _connections += _backend->OnRewardInsteadInterstitialReceived.Connect(
      this, &AdsManager::OnRewardInsteadInterstitialReceived);
  _connections += _backend->OnRewardInsteadInterstitialOver.Connect(this, &AdsManager::EndRiiFlow);
}

bool AdsManager::ShowInterstitialWithTimerPopUp(const std::string& place, int countdown,
                                                std::function<void()> onShow, std::function<void()> onClose) {
  if (!IsAvailable(AdKind::Interstitial, place)) return false;
  auto& popup = MirvexInterstitialCirclePopup::GetInstance(*_assets);
  if (popup.IsBusyFor(place)) return false;
  if (onShow) onShow();
  popup.ShowPopup(place, std::move(onClose), countdown);
  return true;
}

bool AdsManager::ShowInterstitialOrRewarded(const std::string& place, int countdown,
                                            std::function<void(MVRiiPopupState)> onStateChanged,
                                            std::function<void()> onClose, bool fromInter) {
  if (MirvexRiiPopup::GetInstance(*_assets).IsShowing())
    return MirvexDebug::LogWarning("RII flow skipped: popup is already showing."), false;
  if (_isRiiRunning || IsShowing()) return false;
  _isRiiRunning = true;
  _riiStateChangedCallback = std::move(onStateChanged);
  _riiCloseCallback = std::move(onClose);
  MirvexDebug::Log(fmt::format(
      "[RII] ShowRewardInsteadInterstitial call native. place='{0}', countdown={1}, fromInter={2}", place,
      countdown, fromInter));
  const bool accepted = _backend->ShowRewardInsteadInterstitial(place, countdown, fromInter);
  MirvexDebug::Log(
      fmt::format("[RII] ShowRewardInsteadInterstitial native result={0}. place='{1}', countdown={2}",
                  accepted, place, countdown));
  if (accepted) return true;
  _riiStateChangedCallback = {};
  _riiCloseCallback = {};
  return _isRiiRunning = false;
}

void AdsManager::OnRewardInsteadInterstitialUiStart(MVRiiUiState uiState, int duration,
                                                    const std::string& rewardJson, bool fromInter) {
  auto& popup = MirvexRiiPopup::GetInstance(*_assets);
  if (uiState == MVRiiUiState::SkipNotification) {
    popup.Hide();
    ShowRiiSkipNotification();
    _riiStateChangedCallback = {};
    return EndRiiFlow();
  }
  const std::optional<RCRiiRewardItemDTO> reward = ParseReward(rewardJson);
  if (!reward) HandleError("Failed to parse RII UI reward data.", rewardJson);
  auto onStateChanged = [this](MVRiiPopupState state) {
    auto callback = state == MVRiiPopupState::Closed ? std::exchange(_riiStateChangedCallback, {})
                                                     : _riiStateChangedCallback;
    if (callback) callback(state);
  };
  // An offer that can't be shown counts as one that nobody answered, so its flow ends all the same.
  if (!popup.Show({reward.value_or(RCRiiRewardItemDTO()), float(duration), uiState == MVRiiUiState::Full,
                   fromInter, RiiUiConfig(_mirvex->remoteConfig().game_settings), onStateChanged}) &&
      !popup.IsShowing())
    _backend->HandleRewardInsteadInterstitialAction(MVRiiAction::Timeout);
}

void AdsManager::OnRewardInsteadInterstitialReceived(const std::string& rewardJson) {
  const std::optional<RCRiiRewardItemDTO> reward = ParseReward(rewardJson);
  if (!reward) return HandleError("Failed to parse RII reward data.", rewardJson);
  using enum MVRiiRewardType;
  if (reward->type == Soft || reward->type == Hard || reward->type == Custom)
    _mirvex->config().adRewardReceived(
        {reward->type, reward->amount, reward->duration, reward->localization_code});
  if (reward->type == RemoveAd) OnAdsRemoved();
  _answers.clear();
  MirvexRiiNotification::GetInstance(*_assets).Show(*reward,
                                                    RiiUiConfig(_mirvex->remoteConfig().game_settings).notif);
}

void AdsManager::ShowRiiSkipNotification() {
  MirvexRiiNotification::GetSkipInstance(*_assets).Show(
      {.type = MVRiiRewardType::Skip}, RiiUiConfig(_mirvex->remoteConfig().game_settings).skip_notif);
}

void AdsManager::EndRiiFlow() {
  _isRiiRunning = false;
  if (auto onClose = std::exchange(_riiCloseCallback, {})) onClose();
}

void AdsManager::HandleError(const std::string& message, const std::string& extra) {
  MirvexDebug::LogError("[RII] " + message);
  _backend->TrackEvent({.name = "mv_rii_error", .extra1 = message, .extra2 = extra});
}

}  // namespace Game::inline MirvexExtensions
