#pragma once
#include <array>

#include "Scripts/Game.hpp"

namespace Game::inline MirvexExtensions {

// What passes between the SDK and its backend. The numbers and the members' names are those of its JSON.

struct MirvexEvent {
  std::string name;
  std::array<int64_t, 4> numbers{};
  std::string extra1, extra2, tag, context;
};

struct RuntimeInfo {
  std::string version, idfa, idfv, deviceOs, deviceModel, language;
};

// ---- RII: a rewarded ad, offered instead of an interstitial

enum class MVRiiRewardType { Soft, Hard, Skip, RemoveBanner, RemoveAd, Custom, Lootbox, Empty };
enum class MVRiiAction { Rewarded, Interstitial, Timeout, Expand };
enum class MVRiiPopupState { Closed, Minified, Full };
enum class MVRiiUiState { Icon, Full, SkipNotification };

struct RCRiiRewardItemDTO {
  MVRiiRewardType type = MVRiiRewardType::Empty;
  int amount = 0;
  int duration = 0;  // seconds
  std::string localization_code;
  int probability = 0;
};
BOOST_DESCRIBE_STRUCT(RCRiiRewardItemDTO, (), (type, amount, duration, localization_code, probability))

struct MVRewardData {
  MVRiiRewardType rewardType;
  int amount, duration;
  std::string localizationCode;
};

// ---- the promotion's slot

struct InPlayRevenueData {
  std::optional<double> Revenue;
  bool Force = false;
  std::string AdInfo;  // a JSON object, or empty
};

}  // namespace Game::inline MirvexExtensions
