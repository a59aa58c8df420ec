#pragma once
#include "Scripts/GeneralServices/Migrations/IMigration.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"

namespace Game::inline Migrations {

// The rewards were numbered anew, so the old counts mean nothing.
class NewsStandRewardMigration final : public IMigration {
 public:
  std::string_view Version() const override { return "1.1.5"; }
  std::string_view Description() const override {
    return "Reset NewsStand pity data after reward format migration";
  }
  void Apply() override {
    _common->Model().NewsStandStats = {};
    _common->SaveData();
  }

 private:
  Inject<ICommonProgress> _common;
};

}  // namespace Game::inline Migrations
