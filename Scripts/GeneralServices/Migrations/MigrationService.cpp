/*
 * Brings a save up to date by applying, in order of version, the migrations newer than the version
 * stamped in the common record. The stamp moves forward as versions are completed, so a chain that
 * stops midway resumes from there at the next run.
 */
#include "Scripts/GeneralServices/Migrations/MigrationService.hpp"

#include <algorithm>

#include "Engine/Core/Console.hpp"
#include "packages/builds/BuildInfoConfig.hpp"

namespace Game::inline Migrations {
namespace {

GameVersion VersionOf(const IMigration* migration) { return GameVersion::Parse(migration->Version()); }

}  // namespace

MigrationService::MigrationService() : _migrations(Container::Current()->All<IMigration>()) {
  // Run needs equal versions side by side to treat them as one group.
  std::stable_sort(_migrations.begin(), _migrations.end(),
                   [](auto* a, auto* b) { return VersionOf(a) < VersionOf(b); });
}

void MigrationService::Run() {
  GameVersion running = GameVersion::Parse(BuildInfoConfig::Instance().BuildAppVersion);
  // Without progress there is nothing to convert, so the stamp alone keeps later runs from
  // applying old migrations.
  if (!_saves->HasSavedProgress()) {
    Stamp(running);
    return Log::Progress::Info("[Migration] fresh install, stamped {0}.", running.Text());
  }
  if (IsUnreadable()) {
    Stamp(running);
    return Log::Progress::Error("[Migration] the common record was unreadable, stamped {0}.", running.Text());
  }
  // An empty stamp parses as 0.0.0, so a save that was never stamped goes through every migration
  // above that.
  GameVersion start = GameVersion::Parse(_common->Model().MigratedVersion), reached = start;
  for (size_t i = 0; i < _migrations.size(); ++i) {
    GameVersion version = VersionOf(_migrations[i]);
    if (version <= start) continue;
    // Stops without a stamp for this version. If the second of two migrations for 1.3.0 fails, the
    // first is applied again next time, so it must bear being repeated.
    if (!TryApply(*_migrations[i], reached)) return;
    // Those that share a version are only done together.
    if (i + 1 < _migrations.size() && VersionOf(_migrations[i + 1]) == version) continue;
    Stamp(reached = version);
  }
  // Covers versions that brought no migration. A save stamped by a newer version keeps its higher
  // stamp.
  if (running > reached) Stamp(running);
}

// Then it looks as if it had never been stamped, but what it was given once isn't given again.
bool MigrationService::IsUnreadable() const {
  return _common->Model().MigratedVersion.empty() && _preferences->Has("Common.unreadable");
}

// The try spans the whole body, so whatever Apply throws becomes false and Run can end the chain.
bool MigrationService::TryApply(IMigration& migration, const GameVersion& reached) try {
  migration.Apply();
  Log::Progress::Info("[Migration] applied {0}: {1}.", migration.Version(), migration.Description());
  return true;
} catch (...) {
  Log::Progress::Error("[Migration] {0} <{1}> failed, chain stopped at {2}.", migration.Version(),
                       migration.Description(), reached.Text());
  Console::Exception("a save migration", std::current_exception());
  return false;
}

void MigrationService::Stamp(const GameVersion& version) {
  _common->Model().MigratedVersion = version.Text();
  _common->SaveData();
}

}  // namespace Game::inline Migrations
