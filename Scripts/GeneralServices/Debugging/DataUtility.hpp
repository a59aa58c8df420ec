#pragma once
#include "Engine/Core/Console.hpp"
#include "Engine/Data/Json.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Debugging {

struct DebugConst {
  static constexpr const char* StageSkipButtonPinned = "debug_stage_skip_button_pinned_key";
  static constexpr const char* StageSkipButtonX = "debug_stage_skip_button_x_key";
  static constexpr const char* StageSkipButtonY = "debug_stage_skip_button_y_key";
  static constexpr const char* DateTimeOffset = "debug_date_time_offset_ticks";
  static constexpr const char* Console = "debug_console_key";
  static constexpr const char* AdsState = "debug_ads_state_key";
  static constexpr const char* Analytics = "debug_analytics_key";
};

// What developers have set for themselves: a JSON text for each key of the preferences.
struct DataUtility {
  // A text that can't be read is set aside and gives the default.
  template <class T>
  static T Get(Preferences& preferences, std::string_view key, T otherwise) {
    if (!preferences.Has(key)) return otherwise;
    try {
      return FromJsonStrictly<std::optional<T>>(preferences.GetText(key)).value_or(otherwise);
    } catch (const DataError& error) {
      SetAside(preferences, key, error.what());
      return otherwise;
    }
  }

  template <class T>
  static void Save(Preferences& preferences, const T& value, std::string_view key) {
    preferences.SetText(key, ToJson(value));
  }

  // Moves a value out of the way, so that it is logged once and can still be mended by hand.
  static void SetAside(Preferences& preferences, std::string_view key, std::string_view reason) {
    Console::Warning("The preference {} gives way to its default: {}", key, reason);
    preferences.SetText(std::string(key) + ".unreadable", preferences.GetText(key));
    preferences.Delete(key);
  }
};

}  // namespace Game::inline Debugging
