#pragma once
#include "Engine/Data/Json.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Debugging {

// What developers have set for themselves: a JSON text for each key of the preferences.
struct DataUtility {
  // A broken text counts as none.
  template <class T>
  static T Get(const Preferences& preferences, std::string_view key, T otherwise) {
    if (!preferences.Has(key)) return otherwise;
    try {
      return FromJsonStrictly<std::optional<T>>(preferences.GetText(key)).value_or(otherwise);
    } catch (const DataError&) {
      return otherwise;
    }
  }
};

}  // namespace Game::inline Debugging
