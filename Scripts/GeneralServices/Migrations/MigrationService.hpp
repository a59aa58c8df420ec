#pragma once
#include "Engine/Storage/Preferences.hpp"
#include "Scripts/GeneralServices/Migrations/GameVersion.hpp"
#include "Scripts/GeneralServices/Migrations/IMigration.hpp"
#include "Scripts/GeneralServices/Migrations/IMigrationService.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Progress/ILocalSaveService.hpp"

namespace Game::inline Migrations {

// The common record is stamped with the version whose migrations it has been through. One that fails ends the
// run, and is tried again at the next start.
class MigrationService final : public IMigrationService {
 public:
  MigrationService();

  void Run() override;

 private:
  bool IsUnreadable() const;
  bool TryApply(IMigration& migration, const GameVersion& reached);
  void Stamp(const GameVersion& version);

  Inject<ICommonProgress> _common;
  Inject<ILocalSaveService> _saves;
  Inject<Preferences> _preferences;
  std::vector<IMigration*> _migrations;  // by version
};

}  // namespace Game::inline Migrations
