#pragma once
#include <optional>

#include "Engine/Core/Container.hpp"
#include "Engine/Core/Event.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Debugging {

// How far a developer has moved the game's calendar. RichDateTime keeps the one instance.
class DebugProgress {
 public:
  Event<> OnDateTimeOffsetChanged;  // at each set, also of the same value

  // In ticks. A stored one that leads outside the years 1 to 9999 counts as 0.
  int64_t DateTimeOffset() const;
  void SetDateTimeOffset(int64_t ticks);

  // Whether the machine's clock stays within those years with this offset, in every time zone.
  static bool IsPossible(int64_t offset);

 private:
  Inject<Preferences> _preferences;
  mutable std::optional<int64_t> _dateTimeOffset;
};

}  // namespace Game::inline Debugging
