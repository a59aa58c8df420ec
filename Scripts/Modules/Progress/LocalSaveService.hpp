/*
 * Keeps one entry for each save record, with its key, its change connection and whether its stored
 * text is good. Access by type goes through Find, which throws for a type that has no record.
 * Store and Load each move a single entry between memory and the preferences.
 */
#pragma once
#include "Engine/Storage/Preferences.hpp"
#include "Scripts/Modules/Progress/ILocalSaveService.hpp"
#include "Scripts/Modules/Progress/IPersistent.hpp"
#include "Scripts/Modules/Progress/ProgressTransactionService.hpp"

namespace Game::inline Progress {

class LocalSaveService final : public ILocalSaveService {
 public:
  LocalSaveService();

  void Initialize() override;
  bool HasSavedProgress() const override;
  void LoadProgress(bool storeAnew) override;
  bool HasUnreadableProgress() const override { return _hasUnreadable; }
  void CollectAllSaveData() override;
  IPersistent& RecordOf(ProgressType type) const override { return *Find(type).progress; }
  // Writes past the record in memory: neither the model nor isStored changes here. An empty text
  // returns before Find, so it doesn't throw even for an unknown type.
  void SetData(ProgressType type, std::string_view text) override {
    if (!text.empty()) _preferences->SetText(Find(type).key, text);
  }

 private:
  struct Record {
    IPersistent* progress;
    std::string key;
    bool isStored = false;  // what the preferences hold is good
    Connection onChange{};
  };
  bool IsStored(ProgressType type) const override { return Find(type).isStored; }
  const Record& Find(ProgressType type) const;
  void Store(Record& record);
  void Load(Record& record);

  Inject<Preferences> _preferences;
  Inject<ProgressTransactionService> _transactions;
  std::vector<Record> _records;
  // Once set, neither flag is cleared again.
  bool _initialized = false, _hasUnreadable = false;
};

}  // namespace Game::inline Progress
