// Designers' spreadsheets as CSV: the name of a sheet in the first line. The others of its table are good.
#include "Engine/Data/Json.hpp"
#include "Engine/Storage/Files.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"
#include "Tests/Fuzz/Fuzz.hpp"

void TryOne(std::string_view text) {
  using namespace Game;
  size_t end = std::min(text.find('\n'), text.size());
  std::string_view name = text.substr(0, end), csv = text.substr(std::min(end + 1, text.size()));
  for (const ConfigEntry& entry : ConfigRegistry::All()) {
    const SheetConverter& converter = SheetConverter::Of(entry);
    if (std::ranges::count(converter.Sources, name, &SheetSource::Name) == 0) continue;
    try {
      FetchedSheets sheets;
      for (const SheetSource& source : converter.Sources) {
        static const auto folder = Folders::Assets() / ".." / "Tests" / "Sheets";
        static std::map<std::string_view, std::string> good;
        std::string& own = good[source.Name];
        if (own.empty()) own = ReadFile(folder / (std::string(source.Name) + ".csv")).value_or("");
        sheets.emplace_back(source.Name, "", 1, source.Name == name ? csv : own);
      }
      const std::string table = entry.Write(converter.Parse(sheets).get());
      Promise(entry.Write(entry.Parse(table).get()) == table, "a sheet's table can be kept as JSON");
    } catch (const std::runtime_error&) {  // any other failure tells a designer nothing
    }
  }
}
