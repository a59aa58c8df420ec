/*
 * Loads the tables with a chosen sheet version and keeps them by type until they are asked for.
 * `Load` makes a task for each registered entry, waits for them all and sums up the failures. A
 * table that fails is logged and not stored, so `Get` gives null for it and the others aren't
 * affected.
 */
#include "Scripts/Modules/ConfigSystem/GoogleConfigService.hpp"

#include "Scripts/Modules/ConfigSystem/ConfigSheetDownloader.hpp"

namespace Game::inline ConfigSystem {
namespace {

// Row 0 and an empty column mean that the error has no such detail, so those parts are left out.
std::string PlaceOf(const SheetError& error) {
  std::string place = FillText(" at sheet '{0}'", error.SheetName);
  if (error.Row > 0) place += FillText(", row {0}", error.Row);
  if (!error.Column.empty()) place += FillText(", column '{0}'", error.Column);
  return place;
}

}  // namespace

Task<> GoogleConfigService::Load() {
  // Set before the first download, so `HasBegun` is already true while tables are on their way.
  _hasBegun = true;
  std::vector<Task<bool>> entries;
  for (const ConfigEntry& entry : ConfigRegistry::All()) entries.push_back(LoadEntry(entry));
  int failed = 0;
  for (Task<bool>& entry : entries) failed += !co_await entry;
  const std::vector<std::string>& incomplete = _downloader->IncompleteSheets;
  if (failed > 0) Log::Config::Warn("{0} of the chosen tables did not come from their sheets.", failed);
  if (!incomplete.empty())
    Log::Config::Warn("Columns are missing in these sheets: {0}.",
                      JoinTexts(incomplete, ", ", std::identity()));
  if (failed == 0 && incomplete.empty()) Log::Config::Info("All configs loaded.");
}

Task<bool> GoogleConfigService::LoadEntry(const ConfigEntry& entry) {
  std::string place;
  try {
    ConfigEntry::Table table = co_await entry.Download(*_downloader, entry.Version(*_preferences));
    // No table and no exception means there was nothing to take from a sheet, which counts as
    // success.
    if (!table) co_return true;
    if (entry.IsValid(table.get())) {
      _configs[entry.ConfigType] = std::move(table);
      co_return true;
    }
  } catch (const std::exception& failure) {
    Log::Config::Error("{0}", failure.what());
    // Other exceptions carry no place, so the message below goes without one. A table that fails
    // `IsValid` reaches it too.
    if (auto* error = dynamic_cast<const SheetError*>(&failure)) place = PlaceOf(*error);
  }
  Log::Config::Error("Table {0} failed{1}: its JSON serves.", entry.Name, place);
  co_return false;
}

const void* GoogleConfigService::Get(TypeKey type) const {
  auto kept = _configs.find(type);
  return kept != _configs.end() ? kept->second.get() : nullptr;
}

}  // namespace Game::inline ConfigSystem
