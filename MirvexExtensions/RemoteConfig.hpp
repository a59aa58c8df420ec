#pragma once
#include "MirvexExtensions/MirvexGameConfig.hpp"

namespace Game::inline MirvexExtensions {

// The document with which a published game is steered from afar. What it leaves out has the value below.
// Flags are numbers: 0 is off.

struct RCAdsPlaceDTO {
  std::string place, group, status, type;
};
BOOST_DESCRIBE_STRUCT(RCAdsPlaceDTO, (), (place, group, status, type))

struct RCAdsGroupDTO {
  std::string group;
  int skip_after_start = 0;
  int skip_after_first_app_start = 0;
  int skip_after_interstitial = 0;
  int skip_after_rewarded = 0;
  int skip_period_duration = 0;
  int skip_period_limit = 0;
  int force_impression_every = 0;
};
BOOST_DESCRIBE_STRUCT(RCAdsGroupDTO, (),
                      (group, skip_after_start, skip_after_first_app_start, skip_after_interstitial,
                       skip_after_rewarded, skip_period_duration, skip_period_limit, force_impression_every))

// Where a rewarded ad takes the place of an interstitial.
struct RCTovakConfigDTO {
  int disable = 0;
  std::vector<std::string> force_placements;  // an empty name stands for all
};
BOOST_DESCRIBE_STRUCT(RCTovakConfigDTO, (), (disable, force_placements))

struct RCAdsSettingsDTO {
  int maxsdk_enabled = 0;
  int banner_disabled = 0;
  int banner_bg_padding = 0;
  std::string maxsdk_interstitial_id, maxsdk_rewarded_id;
  std::optional<RCTovakConfigDTO> tovak_config;
  int mv_interstitial_popup_enabled = 1;
  int mv_interstitial_popup_delay = 5;  // seconds, like the timeouts
  std::string inplay_id;
  int inplay_ads_count = 5;
  int inplay_refresh_timeout = 15;
  int cross_refresh_timeout = 15;
  float inplay_coef = 1;
};
BOOST_DESCRIBE_STRUCT(RCAdsSettingsDTO, (),
                      (maxsdk_enabled, banner_disabled, banner_bg_padding, maxsdk_interstitial_id,
                       maxsdk_rewarded_id, tovak_config, mv_interstitial_popup_enabled,
                       mv_interstitial_popup_delay, inplay_id, inplay_ads_count, inplay_refresh_timeout,
                       cross_refresh_timeout, inplay_coef))

struct RCRuntimeDTO {
  int timestamp = 0;
  std::string country;
  int debug = 0;  // the SDK tells in the log what it does
  int segment = 0;
  std::string hash;
  int fps_tag_min_rate = 20;
  int fps_tag_min_spikes = 4;
  int fps_tag_enabled = 1;
  int fps_optimisation_enable = 0;
  int disable_rc_v2 = 0;
  int disable_new_interstitial_ads = 0;
  int disable_live_request = 0;
  int mv_performance_service_enabled = 0;
  int mv_age_verification_enabled = 1;
  int disable_local_notifications = 0;
  int mv_ofw_type = 0;
  int mv_ofw_reward_popup_disable = 0;
  int mirv_auth = 0;
  int inplay_type = 0;
};
BOOST_DESCRIBE_STRUCT(RCRuntimeDTO, (),
                      (timestamp, country, debug, segment, hash, fps_tag_min_rate, fps_tag_min_spikes,
                       fps_tag_enabled, fps_optimisation_enable, disable_rc_v2, disable_new_interstitial_ads,
                       disable_live_request, mv_performance_service_enabled, mv_age_verification_enabled,
                       disable_local_notifications, mv_ofw_type, mv_ofw_reward_popup_disable, mirv_auth,
                       inplay_type))

struct RCMirvexGameSettingsDTO : MirvexGameConfig {
  std::string rii_config_ui;  // JSON: how the offer of a rewarded ad looks
};
BOOST_DESCRIBE_STRUCT(RCMirvexGameSettingsDTO, (MirvexGameConfig), (rii_config_ui))

struct RemoteConfig {
  std::vector<RCAdsPlaceDTO> ads_places;
  std::vector<RCAdsGroupDTO> ads_groups;
  RCAdsSettingsDTO ads_settings;
  RCRuntimeDTO runtime;
  RCMirvexGameSettingsDTO game_settings;
};
BOOST_DESCRIBE_STRUCT(RemoteConfig, (), (ads_places, ads_groups, ads_settings, runtime, game_settings))

}  // namespace Game::inline MirvexExtensions
