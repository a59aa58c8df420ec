#pragma once
#include "Scripts/GeneralServices/Migrations/IMigration.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"

namespace Game::inline Migrations {

// The rewards have new names: "coin" is "SoftCurrency" now, and "heal" is "HP".
class SlotMachineRewardMigration final : public IMigration {
 public:
  std::string_view Version() const override { return "1.1.5"; }
  std::string_view Description() const override {
    return "Migrate SlotMachine pity keys after reward format migration";
  }
  void Apply() override;

 private:
  Inject<ICommonProgress> _common;
};

}  // namespace Game::inline Migrations
