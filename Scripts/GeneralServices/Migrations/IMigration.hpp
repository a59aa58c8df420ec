#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Migrations {

// Brings the saved progress of an older version into the shape that this one expects.
class IMigration {
 public:
  virtual ~IMigration() = default;

  virtual std::string_view Version() const = 0;  // the one that came with it
  virtual std::string_view Description() const = 0;
  // Changes the loaded records and saves them. When it can't, it throws and has changed nothing.
  virtual void Apply() = 0;
};

}  // namespace Game::inline Migrations
