/*
 * Moves the save records between memory and the preferences. The constructor collects the bound
 * IPersistent objects with their keys, and Initialize connects their change events to Store, which
 * queues the record for upload and writes its text. LoadProgress goes the other way, and its
 * storeAnew writes back through the same event, so it has an effect only after Initialize.
 */
#include "Scripts/Modules/Progress/LocalSaveService.hpp"

#include "Engine/Data/Enum.hpp"

namespace Game::inline Progress {

LocalSaveService::LocalSaveService() {
  for (IPersistent* progress : Container::Current()->All<IPersistent>())
    _records.push_back({progress, EnumName(progress->ProgressType())});
}

void LocalSaveService::Initialize() {
  if (std::exchange(_initialized, true)) return;
  // The handler keeps a reference to its element, so _records must not grow or be reordered from
  // here on.
  for (Record& record : _records)
    record.onChange = record.progress->OnDataUpdated.Connect([this, &record] { Store(record); });
}

const LocalSaveService::Record& LocalSaveService::Find(ProgressType type) const {
  for (const Record& record : _records)
    if (record.progress->ProgressType() == type) return record;
  throw std::out_of_range("there is no save record " + EnumName(type));
}

void LocalSaveService::Store(Record& record) {
  _transactions->AddTransaction(record.progress->ProgressType());
  _preferences->SetText(record.key, record.progress->Write());
  // A record that failed to load counts as stored again, since fresh text has replaced the bad one
  // under its key.
  record.isStored = true;
}

bool LocalSaveService::HasSavedProgress() const {
  return std::any_of(_records.begin(), _records.end(),
                     [this](const Record& record) { return _preferences->Has(record.key); });
}

void LocalSaveService::LoadProgress(bool storeAnew) {
  for (Record& record : _records) {
    Load(record);
    // Only a record that was read is written back, so defaults don't replace a text that failed to
    // load.
    if (record.isStored && storeAnew) record.progress->SaveData();
  }
  Log::Progress::Info("Load local progress.");
}

// There are three results: a text that is read sets isStored, a text without a record clears it
// quietly, and one that throws clears it and is copied to the side key.
void LocalSaveService::Load(Record& record) {
  std::string text = _preferences->GetText(record.key);
  try {
    record.isStored = record.progress->Read(text);
  } catch (const std::exception& failure) {
    record.isStored = false;
    // A record that nothing writes stays as it is, and the player has been told of it before.
    if (_preferences->GetText(record.key + ".unreadable") != text) _hasUnreadable = true;
    // Has to follow the comparison above, which would otherwise find both texts equal.
    _preferences->SetText(record.key + ".unreadable", text);
    Log::Progress::Error("[LocalSaveService] Failed to load {0}.\nException: {1}", record.key,
                         failure.what());
  }
}

// Relies on the isStored flags that LoadProgress and Store set.
void LocalSaveService::CollectAllSaveData() {
  for (const Record& record : _records)
    if (record.isStored) _transactions->AddTransaction(record.progress->ProgressType());
}

}  // namespace Game::inline Progress
