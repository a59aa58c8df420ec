#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Progress/ProgressBase.hpp"

namespace Game::inline Progress {

// Keeps the save records in the preferences. Start-up calls Initialize, LoadProgress, the migrations and
// CollectAllSaveData, in this order; before the first nothing is saved.
class ILocalSaveService {
 public:
  virtual ~ILocalSaveService() = default;

  // From now on each SaveData of a record reaches the preferences.
  virtual void Initialize() = 0;
  // False on a fresh install.
  virtual bool HasSavedProgress() const = 0;
  // Replaces the records in memory by the stored ones, and stores them anew in today's form if asked. What
  // can't be read keeps its default, and its text is kept under the record's key with ".unreadable" behind
  // it.
  virtual void LoadProgress(bool storeAnew) = 0;
  virtual bool HasUnreadableProgress() const = 0;
  // Every record that is stored waits for the next upload.
  virtual void CollectAllSaveData() = 0;

  virtual IPersistent& RecordOf(ProgressType type) const = 0;
  // Stores a record's text as it stands, unless it is empty. The record in memory follows at the next
  // LoadProgress.
  virtual void SetData(ProgressType type, std::string_view text) = 0;
  // A copy of a record; nothing for one that was never stored.
  template <class Model>
  std::optional<Model> GetDataOfType() const {
    if (!IsStored(Model::Type)) return std::nullopt;
    return static_cast<const ProgressBase<Model>&>(RecordOf(Model::Type)).Model();
  }

 private:
  virtual bool IsStored(ProgressType type) const = 0;
};

}  // namespace Game::inline Progress
