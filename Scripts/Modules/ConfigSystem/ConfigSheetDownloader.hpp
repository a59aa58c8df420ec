#pragma once
#include "Engine/Data/Settings.hpp"
#include "Engine/Net/Http.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {

// Where the designers' spreadsheets are: docs/sheets.md.
struct SheetsConfig {
  std::string Origin;                                        // "https://host"
  OrderedMap<std::string, std::string> Documents;            // ids, by the names of SheetConst
  OrderedMap<std::string, std::vector<std::string>> Sheets;  // ids from version 1 on, by the sheet's name
};
BOOST_DESCRIBE_STRUCT(SheetsConfig, (), (Origin, Documents, Sheets))

struct SheetVersionUtility {
  // The id of a version, from 1. Throws when there is none.
  static std::string GetSheet(const std::vector<std::string>& gids, int version, std::string_view sheetName);
};

// One tab of one document.
struct ImportGoogleTableData {
  std::string DocumentId, SheetId;

  std::string GetSheetUrl(std::string_view origin) const;
};

// Fetches the sheets of a table as CSV.
class ConfigSheetDownloader {
 public:
  SheetsConfig Settings = LoadSettings<SheetsConfig>("Sheets/SheetsConfig");
  float TimeoutSeconds = 30;                  // of each request, by the wall clock
  std::vector<std::string> IncompleteSheets;  // those of loaded tables that lack columns

  // Nothing for NoSheet. Throws when the table fails, for a missing setting before any request.
  Task<ConfigEntry::Table> GetConfig(const SheetConverter& converter, int version);

 private:
  ImportGoogleTableData Locate(const SheetSource& source, int version) const;
  // Nothing when the request failed, which is logged.
  Task<std::optional<std::string>> GetDocumentString(ImportGoogleTableData tab);

  Inject<Http> _http;
};

}  // namespace Game::inline ConfigSystem
