#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline ConfigSystem {

// The tables that a development build takes from spreadsheets.
class IGoogleConfigService {
 public:
  virtual ~IGoogleConfigService() = default;

  // Downloads all tables with a chosen version, once, before any is read. It is over when each has come or
  // failed; failures are logged, and their tables left to the JSON.
  virtual Task<> Load() = 0;
  // Whether the versions have been used already.
  virtual bool HasBegun() const = 0;
  // Nothing for a table that didn't come from sheets.
  virtual const void* Get(TypeKey type) const = 0;
};

}  // namespace Game::inline ConfigSystem
