#pragma once

namespace Game::inline Infrastructure {

// A target behind a weak point, or a weak point itself: some buffs don't reach it.
class IShielded {
 public:
  virtual ~IShielded() = default;
  virtual bool IsShielded() const = 0;
};

}  // namespace Game::inline Infrastructure
