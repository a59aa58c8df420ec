#pragma once

namespace Game::inline Migrations {

class IMigrationService {
 public:
  virtual ~IMigrationService() = default;

  // Runs what the loaded save hasn't been through yet. Start-up calls it once, before any feature reads a
  // record.
  virtual void Run() = 0;
};

}  // namespace Game::inline Migrations
