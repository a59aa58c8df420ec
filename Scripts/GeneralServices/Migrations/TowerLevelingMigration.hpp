#pragma once
#include "Features/PlayerTower/TowerLeveling/ITowerLevelingService.hpp"
#include "Scripts/GeneralServices/Migrations/IMigration.hpp"

namespace Game::inline Migrations {

// DEF and ATK bring more than they did, and raiders have grown with them.
class TowerLevelingMigration final : public IMigration {
 public:
  std::string_view Version() const override { return "1.2.1"; }
  std::string_view Description() const override {
    return "Train upgrades bought before are worth as much as new ones";
  }
  void Apply() override { _leveling->RaiseBoughtPercents(); }

 private:
  Inject<ITowerLevelingService> _leveling;
};

}  // namespace Game::inline Migrations
