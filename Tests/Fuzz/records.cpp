// Save records, as a damaged disk or a curious player may leave them: the name in the first line.
#include "Engine/Data/Json.hpp"
#include "Scripts/Modules/Progress/IPersistent.hpp"
#include "Scripts/Modules/Progress/ProgressInstaller.hpp"
#include "Tests/Fuzz/Fuzz.hpp"

// Gives the text after the first line to the saved record whose type has that line as its name. A
// refused text must leave the record as ClearData left it, and an accepted one must come back the
// same after writing and reading again. The container and records are static and shared by all
// tries, hence the ClearData before each.
void TryOne(std::string_view text) {
  using namespace Game;
  static Container container{"fuzzer"};
  static const auto records = [] {
    ProgressInstaller::Install(container);
    return container.All<IPersistent>();
  }();
  size_t end = std::min(text.find('\n'), text.size());
  std::string_view name = text.substr(0, end);
  // Without a line break end is the size, and end + 1 would lie past it: "abc" gives end 3 and
  // removes 3, not 4.
  text.remove_prefix(std::min(end + 1, text.size()));
  for (IPersistent* record : records) {
    if (EnumName(record->ProgressType()) != name) continue;
    record->ClearData();
    std::string fresh = record->Write();
    try {
      if (!record->Read(text)) continue;
    } catch (const DataError&) {
      Promise(record->Write() == fresh, "a record that can't be read changes nothing");
      continue;
    }
    std::string stored = record->Write();
    record->ClearData();
    Promise(record->Read(stored) && record->Write() == stored, "what was read can be saved and read again");
  }
}
