/*
 * Turns CSV text into rows whose cells know their sheet, row and column, and reads those cells as
 * numbers, words, parameters or rewards. Sheet takes the first record as titles and makes a
 * SheetRow of each later one; rows find cells by title, and cells parse their own text. Rows and
 * copies of a sheet share one SheetOrigin, so a missing column is remembered for the whole sheet.
 * A cell that fails throws SheetError with its place, while the Try methods give nothing instead.
 */
#include "Scripts/Modules/ConfigSystem/Sheet.hpp"

#include <csv.h>

#include <cmath>

#include "Engine/Core/Console.hpp"
#include "Engine/Data/ParseNumber.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"

namespace Game::inline ConfigSystem {
namespace {

struct CsvReading {
  std::vector<CsvUtility::Record> records;
  std::vector<std::string> cells;
  int lines = 0, lastEnd = 0;

  static void TakeCell(void* text, size_t size, void* reading) {
    static_cast<CsvReading*>(reading)->cells.emplace_back(Trim({static_cast<const char*>(text), size}));
  }
  // libcsv reports each unquoted line end here, and both halves of "\r\n". A '\n' right after '\r'
  // with no cells between them belongs to the same line and isn't counted: in "a\r\n\r\nb" the
  // records are 1 and 3. At the end of the text `end` is -1.
  static void EndLine(int end, void* reading) {
    auto& self = *static_cast<CsvReading*>(reading);
    bool endsSameLine = std::exchange(self.lastEnd, end) == '\r' && end == '\n' && self.cells.empty();
    self.lines += !endsSameLine;
    if (!self.cells.empty()) self.records.push_back({self.lines, std::exchange(self.cells, {})});
  }
};

// "+5" becomes "5", but "+-5" stays whole, so that it isn't taken for -5.
std::string_view WithoutPlus(std::string_view text) {
  return text.starts_with('+') && !text.starts_with("+-") ? text.substr(1) : text;
}

std::optional<size_t> PositionOf(const std::vector<std::string>& titles, std::string_view column,
                                 Lookup lookup) {
  for (size_t i = 0; i < titles.size(); ++i)
    if (CsvUtility::HoldsData(titles[i]) &&
        (lookup == Lookup::Exact ? titles[i] == column : CsvUtility::EqualsIgnoringCase(titles[i], column)))
      return i;
  return std::nullopt;
}

// Gives a parser's exception the place of the cell. `Fail` never returns, so the catch needs no
// value.
template <class T>
T ParseCell(const SheetCell& cell, T (*parse)(std::string_view)) {
  try {
    return parse(cell.Text);
  } catch (const std::exception& failure) {
    cell.Fail(failure.what());
  }
}

}  // namespace

std::vector<CsvUtility::Record> CsvUtility::Read(std::string_view text) {
  constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";
  // Left in place, the mark would become part of the first title, and no lookup would find that
  // column.
  if (text.starts_with(ByteOrderMark)) text.remove_prefix(ByteOrderMark.size());

  CsvReading reading;
  csv_parser parser;
  csv_init(&parser, CSV_REPALL_NL);
  std::unique_ptr<csv_parser, decltype(&csv_free)> owner(&parser, csv_free);
  // libcsv reports a failure by taking fewer bytes than it was given.
  if (csv_parse(&parser, text.data(), text.size(), reading.TakeCell, reading.EndLine, &reading) !=
      text.size())
    throw std::runtime_error(csv_strerror(csv_error(&parser)));
  // Delivers the last record when the text doesn't end in a line break; without it that row would
  // be lost.
  csv_fini(&parser, reading.TakeCell, reading.EndLine, &reading);
  return std::move(reading.records);
}

std::string CsvUtility::ToLower(std::string_view text) {
  std::string lower(text);
  for (size_t i = 0; i < lower.size(); ++i) {
    if (lower[i] >= 'A' && lower[i] <= 'Z') lower[i] += 'a' - 'A';
    // In UTF-8 these capitals all begin with the byte D0, their small letters with D0 or D1. Both
    // take two bytes, so the text is changed in place. U+0420 is D0 A0; adding 0x20 gives U+0440,
    // written D1 80. The first sixteen, such as U+0401, lie 0x50 below their small letters.
    if (lower[i] != '\xD0' || i + 1 == lower.size()) continue;
    int letter = 0x400 | (lower[i + 1] & 0x3F);  // the capitals are U+0400 to U+042F
    letter += letter < 0x410 ? 0x50 : letter < 0x430 ? 0x20 : 0;
    lower[i] = char(0xC0 | letter >> 6);
    lower[++i] = char(0x80 | (letter & 0x3F));
  }
  return lower;
}

int RarityParser::ParseToInt(std::string_view name) {
  constexpr std::string_view Names[] = {"Common", "Rare", "Epic", "Legendary", "Mythic"};
  auto found = std::ranges::find(Names, Trim(name));
  return found != std::end(Names) ? int(found - Names) : -1;
}

std::optional<int> ToWholeNumber(std::string_view text) { return ParseNumber<int>(WithoutPlus(text)); }

std::optional<int> FindMember(std::string_view text, const EnumMembers& members, Spelling spelling) {
  if (std::optional<int> number = ToWholeNumber(text)) {
    // A text that reads as a number is settled here and never compared with the names. With
    // `Never` it gives nothing, with `OfMembers` only a member's value passes, and `Any` lets
    // through values that no member has.
    bool isTaken = spelling.numbers == Spelling::OfMembers ? members.Find(*number) != nullptr
                                                           : spelling.numbers == Spelling::Any;
    return isTaken ? number : std::nullopt;
  }
  for (const EnumMember& member : members)
    if (spelling.anyCase ? CsvUtility::EqualsIgnoringCase(member.name, text) : member.name == text)
      return member.value;
  return std::nullopt;
}

// ---- cells

void SheetCell::ReadInto(int& value) const { value = ParseCell(*this, TryParseToInt); }
void SheetCell::ReadInto(int64_t& value) const { value = ParseCell(*this, TryParseToLong); }
void SheetCell::ReadInto(bool& value) const { value = ParseCell(*this, TryParseToBool); }
void SheetCell::ReadInto(std::vector<int>& value) const { value = ParseCell(*this, TryParseToIntArray); }
void SheetCell::ReadInto(std::vector<float>& value) const { value = ParseCell(*this, TryParseToFloatArray); }

void SheetCell::ReadInto(float& value) const {
  float number = ParseCell(*this, TryParseToFloat);
  if (!std::isfinite(number)) Fail("'" + Text + "' is not a number");
  value = number;
}

std::optional<float> SheetCell::TryFloat(Comma comma) const {
  std::string text(WithoutPlus(Text));
  // "1,5" is read as 1.5, and so "1,000" as 1, not as a thousand.
  if (comma == CommaIsPoint) std::ranges::replace(text, ',', '.');
  std::optional<float> number = ParseNumber<float>(text);
  return number && std::isfinite(*number) ? number : std::nullopt;
}

// ---- rows

void SheetOrigin::NoteMissing(std::string_view column) {
  // `second` is true only for a name that is new to the set, which keeps the log to one line a
  // column. `LacksColumns` looks at the same set.
  if (MissingColumns.emplace(column).second)
    Log::Config::Error("Sheet '{0}' has no column '{1}'.", Name, column);
}

// Also true of a line of bare commas, which `CsvUtility::Read` keeps because it has cells.
bool SheetRow::IsBlank() const { return std::ranges::all_of(Texts(), &std::string::empty); }

SheetCell SheetRow::Find(std::string_view column, Lookup lookup) const {
  if (std::optional<size_t> position = PositionOf(*_titles, column, lookup)) return At(*position);
  if (lookup == Lookup::Required) Console::Error("Not found value from key: {}", column);
  if (lookup == Lookup::Required || lookup == Lookup::Noted) _origin->NoteMissing(column);
  // The cell of a missing column still names column and row, so a later `Fail` can tell where.
  return {.SheetName = _origin->Name, .Column = std::string(column), .Row = _record.Number};
}

// `Exists` speaks of the column, not of the text: a record of two cells under three titles gives
// an empty cell at position 2 that exists.
SheetCell SheetRow::At(size_t position) const {
  return {.Text = position < Texts().size() ? Texts()[position] : "",
          .Exists = true,
          .SheetName = _origin->Name,
          .Column = position < _titles->size() ? (*_titles)[position] : "",
          .Row = _record.Number};
}

std::vector<SheetCell> SheetRow::Cells(std::initializer_list<std::string_view> without) const {
  std::vector<SheetCell> cells;
  for (size_t i = 0; i < _titles->size(); ++i) {
    const std::string& title = (*_titles)[i];
    auto isTitle = [&](std::string_view name) { return CsvUtility::EqualsIgnoringCase(name, title); };
    if (CsvUtility::HoldsData(title) && std::ranges::none_of(without, isTitle)) cells.push_back(At(i));
  }
  return cells;
}

std::vector<SheetCell> SheetRow::CellsByTitle(std::initializer_list<std::string_view> without) const {
  std::vector<SheetCell> cells;
  for (SheetCell& cell : Cells(without))
    if (std::ranges::find(cells, cell.Column, &SheetCell::Column) == cells.end())
      cells.push_back(std::move(cell));
  return cells;
}

void SheetRow::Read(const SheetFields& fields, Lookup lookup) const {
  // A field whose column is missing is set too, from an empty cell, and doesn't fall back on its
  // earlier value.
  for (const SheetField& field : fields) field.Set(Find(field.Name, lookup));
}

SheetRow SheetRow::Under(std::vector<std::string> titles) const {
  return {_origin, std::make_shared<std::vector<std::string>>(std::move(titles)), _record, Index};
}

// ---- sheets

Sheet::Sheet(std::string_view name, std::string id, int version, std::string_view text)
    : Name(name),
      Id(std::move(id)),
      Version(version),
      _hasText(!text.empty()),
      _origin(std::make_shared<SheetOrigin>(Name)) {
  std::vector<CsvUtility::Record> records = CsvUtility::Read(text);
  _titles = std::make_shared<std::vector<std::string>>(records.empty() ? std::vector<std::string>()
                                                                       : records[0].Cells);
  for (size_t i = 1; i < records.size(); ++i)
    _rows.emplace_back(_origin, _titles, std::move(records[i]), int(i - 1));
}

bool Sheet::HasColumn(std::string_view column, Lookup lookup) const {
  return PositionOf(*_titles, column, lookup).has_value();
}

const Sheet& Sheet::Required(std::string_view message) const {
  if (!HasHeader()) Fail(message.empty() ? "Sheet '" + Name + "' is empty." : std::string(message));
  return *this;
}

Sheet Sheet::Retitled(std::string (*title)(std::string_view)) const {
  std::vector<std::string> titles;
  for (const std::string& old : Titles()) titles.push_back(title(old));
  Sheet sheet = *this;
  sheet._titles = std::make_shared<std::vector<std::string>>(titles);
  // Each row holds its own pointer to the titles, so changing only the sheet's would leave the
  // rows answering to the old names.
  for (SheetRow& row : sheet._rows) row = row.Under(titles);
  return sheet;
}

std::vector<SheetRow> Sheet::With(std::string_view column, Lookup lookup) const {
  std::vector<SheetRow> rows;
  for (const SheetRow& row : _rows)
    if (!row.Find(column, lookup).IsEmpty()) rows.push_back(row);
  return rows;
}

// ---- forms

SheetCell StrictRow::Filled(std::string_view column) const {
  SheetCell cell = Row.Exact(column);
  // An absent column gives an empty cell, so it fails with the same message as one left blank.
  if (cell.IsEmpty()) cell.Fail(FillText("{0} value '{1}' is missing.", Subject, column));
  return cell;
}

void StrictRow::Refuse(const SheetCell& cell, std::string_view fault) const {
  cell.Fail(FillText("{0} value '{1}' {2}: '{3}'.", Subject, cell.Column, fault, cell.Text));
}

float StrictRow::Float(std::string_view column) const {
  SheetCell cell = Filled(column);
  if (std::optional<float> number = cell.TryFloat()) return *number;
  Refuse(cell, "is not a valid number");
}

int StrictRow::Int(std::string_view column) const {
  SheetCell cell = Filled(column);
  if (std::optional<int> number = cell.TryInt()) return *number;
  Refuse(cell, "is not a valid integer");
}

bool StrictRow::Bool(std::string_view column) const {
  SheetCell cell = Filled(column);
  std::string word = CsvUtility::ToLower(cell.Text);
  if (word != "true" && word != "false") Refuse(cell, "is not a valid boolean");
  return word == "true";
}

bool SheetParam::SetIn(const SheetFields& fields) const {
  auto field = std::ranges::find(fields, Name, &SheetField::Name);
  if (field != fields.end()) field->Set(Value);
  return field != fields.end();
}

std::vector<SheetParam> ParamsOf(const Sheet& sheet, const ParamRule& rule) {
  // For version 2 the first column asked is PARAM_VALUE_2. If that cell is empty while PARAM_VALUE
  // holds 10, `VersionedIfThere` gives the empty cell and `VersionedIfFilled` gives 10.
  // `VersionedOnly` never looks at PARAM_VALUE.
  const std::string versioned = "PARAM_VALUE_" + std::to_string(sheet.Version);
  auto valueIn = [&](const SheetRow& row) {
    if (rule.value == ParamRule::VersionedOnly) return row.Find(versioned, rule.lookup);
    SheetCell cell = row.Optional(versioned);
    bool wins = rule.value == ParamRule::VersionedIfThere ? cell.Exists : !cell.IsEmpty();
    return wins ? cell : row.Find("PARAM_VALUE", rule.lookup);
  };
  std::vector<SheetParam> params;
  for (const SheetRow& row : sheet) {
    // Even under a `Noted` or `Optional` rule a missing name column is logged for each row,
    // because without it no parameter is read.
    SheetCell name = row.Find("PARAM_NAME", rule.lookup == Lookup::Exact ? Lookup::Exact : Lookup::Required);
    if (!name.IsEmpty())
      params.push_back({name.Text, valueIn(row)});
    else if (rule.endsAtEmptyName)
      break;
  }
  return params;
}

SheetCell ValueOfKey(const Sheet& sheet, std::string_view key) {
  SheetCell value;
  // There is no break at the first match, so the last row of a key wins. A record with the key
  // alone is skipped and doesn't blank a value found above.
  for (const SheetRow& row : sheet)
    if (row.Texts().size() >= 2 && row.Texts()[0] == key) value = row.At(1);
  return value;
}

void ReadKeys(const Sheet& sheet, const SheetFields& fields) {
  for (const SheetField& field : fields) field.Set(ValueOfKey(sheet, field.Name));
}

RewardDataConfig RewardsIn(const std::vector<SheetCell>& cells, int rowNumber) {
  RewardDataConfigParser::Cells row;
  // Keeps the order of `cells`, since the position in `InvalidReward` is used as an index into
  // them.
  for (const SheetCell& cell : cells) row.emplace_back(cell.Column, cell.Text);
  try {
    return RewardDataConfigParser::Parse(row, rowNumber);
  } catch (const RewardDataConfigParser::InvalidReward& failure) {
    cells.at(failure.Position).Fail(failure.what());
  }
}

bool AreEmpty(const std::vector<SheetCell>& cells) { return std::ranges::all_of(cells, &SheetCell::IsEmpty); }

SheetCell FirstFilled(const std::vector<SheetRow>& rows, std::string_view column, Lookup lookup) {
  for (const SheetRow& row : rows)
    if (SheetCell cell = row.Find(column, lookup); !cell.IsEmpty()) return cell;
  return {};
}

float LastPositive(const Sheet& sheet, std::string_view column) {
  // Values 5, 0 and -2 give 5, and with none above 0 the result is 0. Every row is parsed, so an
  // unreadable cell fails the table even when a later row is good.
  float last = 0;
  for (const SheetRow& row : sheet)
    if (float number = row[column].As<float>(); number > 0) last = number;
  return last;
}

}  // namespace Game::inline ConfigSystem
