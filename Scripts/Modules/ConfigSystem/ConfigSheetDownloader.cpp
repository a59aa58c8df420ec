/*
 * Downloads the sheets of one balance table as CSV and has its converter turn them into the table.
 * GetConfig first resolves each source to a document and a tab through Locate, then fetches the
 * texts through GetDocumentString, one by one or together as the converter asks, and parses once
 * it has them all. A failed request reaches it as an empty optional, which is an error unless the
 * sheet is optional.
 */
#include "Scripts/Modules/ConfigSystem/ConfigSheetDownloader.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Net/Address.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"

namespace Game::inline ConfigSystem {

const Sheet& FetchedSheets::Named(std::string_view name) const {
  // A name that isn't found gives the index just past the end, which at() answers with an
  // exception.
  return at(size_t(std::ranges::find(*this, name, &Sheet::Name) - begin()));
}

std::string SheetVersionUtility::GetSheet(const std::vector<std::string>& gids, int version,
                                          std::string_view sheetName) {
  // Versions count from 1 and the list from 0, so version 2 takes gids[1]. The sign is tested
  // before the cast, or a negative version would become a huge index.
  if (version >= 1 && size_t(version) <= gids.size() && !gids[version - 1].empty()) return gids[version - 1];
  throw SheetError(FillText("Sheet '{0}' has no gid for version {1}.", sheetName, version), sheetName);
}

std::string ImportGoogleTableData::GetSheetUrl(std::string_view origin) const {
  return FillText("{0}/spreadsheets/d/{1}/export?format=csv&gid={2}", Trim(origin, "/"),
                  PercentEncode(DocumentId), PercentEncode(SheetId));
}

Task<ConfigEntry::Table> ConfigSheetDownloader::GetConfig(const SheetConverter& converter, int version) {
  if (version == ConfigEntry::NoSheet) co_return nullptr;
  if (!Settings.Origin.starts_with("http://") && !Settings.Origin.starts_with("https://"))
    throw std::runtime_error("SheetsConfig.json: 'Origin' is not set to an http or https address.");
  std::vector<ImportGoogleTableData> tabs;
  // All tabs are located before the first request is made, so a missing id can't leave downloads
  // under way.
  for (const SheetSource& source : converter.Sources) tabs.push_back(Locate(source, version));

  std::vector<Task<std::optional<std::string>>> requests;
  if (converter.Fetching == SheetConverter::Together)
    for (const ImportGoogleTableData& tab : tabs) requests.push_back(GetDocumentString(tab));

  FetchedSheets sheets;
  for (size_t i = 0; i < tabs.size(); ++i) {
    // With Together there is already a request for each tab and this never holds. Otherwise tab i
    // is requested only after the one before it has answered.
    if (i == requests.size()) requests.push_back(GetDocumentString(tabs[i]));
    std::optional<std::string> text = co_await requests[i];
    const SheetSource& source = converter.Sources[i];
    if (!text && source.Kind != SheetKind::Optional) {
      // Requests made together may still be running when one fails, so they are ended before the
      // error leaves.
      for (auto& request : requests) request.End();
      throw SheetError(FillText("Sheet '{0}' could not be downloaded.", source.Name), source.Name);
    }
    sheets.emplace_back(source.Name, tabs[i].SheetId, version, text.value_or(""));
  }
  ConfigEntry::Table table = converter.Parse(sheets);
  // This comes after Parse, so a table that fails to parse adds no names.
  for (const Sheet& sheet : sheets)
    if (sheet.LacksColumns()) IncompleteSheets.push_back(sheet.Name);
  co_return table;
}

// An optional sheet without an id gives an empty one.
ImportGoogleTableData ConfigSheetDownloader::Locate(const SheetSource& source, int version) const {
  const std::vector<std::string>* listed = Settings.Sheets.Find(source.Name);
  std::vector<std::string> gids = listed ? *listed : std::vector<std::string>();
  // Unless the sheet is Versioned, its first id serves every version.
  std::string firstGid = gids.empty() ? "" : gids[0];
  if (source.Kind == SheetKind::Optional && firstGid.empty()) return {};

  std::string document(source.Document.Name);
  // When the first name is filled, each version has its own document, picked by the same rule as a
  // tab.
  if (auto& names = source.Document.ByVersion; !names[0].empty())
    document = SheetVersionUtility::GetSheet(std::vector<std::string>(std::begin(names), std::end(names)),
                                             version, document);
  const std::string* documentId = Settings.Documents.Find(document);
  if (!documentId || documentId->empty())
    throw SheetError(FillText("SheetsConfig.json: the document '{0}' is not set.", document), source.Name);

  if (source.Kind == SheetKind::Versioned)
    return {*documentId, SheetVersionUtility::GetSheet(gids, version, source.Name)};
  // With an empty list GetSheet can only throw; it is called for its error.
  return {*documentId,
          !firstGid.empty() ? firstGid : SheetVersionUtility::GetSheet({}, version, source.Name)};
}

Task<std::optional<std::string>> ConfigSheetDownloader::GetDocumentString(ImportGoogleTableData tab) {
  // Locate leaves the id empty for an optional sheet that isn't set. That is an empty text, not a
  // failure, and needs no request.
  if (tab.SheetId.empty()) co_return "";
  HttpAnswer answer = co_await _http->Get(tab.GetSheetUrl(Settings.Origin), TimeoutSeconds);
  // A successful answer can still be a web page instead of CSV. The type is compared in lower case
  // and by its beginning, since "Text/HTML; charset=utf-8" names one too.
  if (!answer.success)
    Console::Error("Web request failed: {}", answer.error);
  else if (CsvUtility::ToLower(answer.contentType).starts_with("text/html"))
    Console::Error("Error: the answer is a web page, so the document may not be shared for reading");
  else
    co_return std::move(answer.body);
  co_return std::nullopt;
}

}  // namespace Game::inline ConfigSystem
