/*
 * Turns the remote settings' layout text into records, and records into JSON again. A DataError
 * while reading ends in the default layout.
 */
#include "MirvexExtensions/Rii/RiiLayout.hpp"

namespace Game::inline MirvexExtensions {

RCRiiUiConfigDTO RiiUiConfig(const RCMirvexGameSettingsDTO& settings) try {
  return FromJsonStrictly<std::optional<RCRiiUiConfigDTO>>(settings.rii_config_ui)
      .value_or(RCRiiUiConfigDTO());
} catch (const DataError&) {
  return {};
}

std::string WriteRiiLayout(const RCRiiUiConfigDTO& layout) { return ToJson(layout); }

}  // namespace Game::inline MirvexExtensions
