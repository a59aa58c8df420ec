#pragma once
#include <boost/describe.hpp>
#include <functional>
#include <memory>
#include <set>

#include "Scripts/Extensions/ParseExtensions.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/RewardSystem/RewardDataConfig.hpp"

// How converters read the CSV of a spreadsheet:
//
//   for (const SheetRow& row : sheet.Required()) {
//     ExpLevelData& data = table.levels.emplace_back();
//     row.Read({{"level", data.level}, {"needExp", data.needExp}});
//   }
namespace Game::inline ConfigSystem {

// Fails a table. Parts of the place that aren't known are empty or 0.
struct SheetError : std::runtime_error {
  SheetError(const std::string& message, std::string_view sheet, int row = 0, std::string_view column = {})
      : runtime_error(message), SheetName(sheet), Column(column), Row(row) {}

  std::string SheetName, Column;
  int Row;
};

struct CsvUtility {
  struct Record {
    int Number = 0;  // from 1, as the spreadsheet shows it: blank lines count
    std::vector<std::string> Cells;
  };
  // Without blank lines and byte-order mark. Every cell is trimmed, also inside its quotes.
  static std::vector<Record> Read(std::string_view text);
  // False for the titles of separators and notes.
  static bool HoldsData(std::string_view title) {
    return !title.empty() && title != "||" && title != "NOTES";
  }
  // For Latin and Cyrillic letters.
  static std::string ToLower(std::string_view text);
  static bool EqualsIgnoringCase(std::string_view a, std::string_view b) { return ToLower(a) == ToLower(b); }
};

struct RarityParser {
  // "Common" is 0 and "Mythic" 4. Any other spelling is -1.
  static int ParseToInt(std::string_view name);
};

// How a member of an enumeration may be written.
struct Spelling {
  enum { Never, OfMembers, Any } numbers = Never;
  bool anyCase = false;
};
std::optional<int> FindMember(std::string_view text, const EnumMembers& members, Spelling spelling);
template <class E>
std::optional<E> FindMember(std::string_view text, Spelling spelling = {}) {
  std::optional<int> value = FindMember(text, MembersOf<E>(), spelling);
  return value ? std::optional(E(*value)) : std::nullopt;
}

// A sign and digits, and nothing else.
std::optional<int> ToWholeNumber(std::string_view text);

// A cell that knows its place. In a column that the sheet lacks it is empty.
struct SheetCell {
  std::string Text;
  bool Exists = false;
  std::string SheetName, Column;
  int Row = 0;

  bool IsEmpty() const { return Text.empty(); }
  [[noreturn]] void Fail(const std::string& message) const {
    throw SheetError(message, SheetName, Row, Column);
  }

  // Through ParseExtensions: what can't be read fails the table, but an enumeration only logs.
  template <class T>
  T As() const {
    T value{};
    ReadInto(value);
    return value;
  }
  template <class T>
  T AsOr(T whenEmpty) const {
    return IsEmpty() ? whenEmpty : As<T>();
  }
  void ReadInto(int& value) const;
  void ReadInto(int64_t& value) const;
  void ReadInto(float& value) const;
  void ReadInto(bool& value) const;
  void ReadInto(std::string& value) const { value = Text; }
  void ReadInto(std::vector<int>& value) const;
  void ReadInto(std::vector<float>& value) const;
  void ReadInto(std::vector<std::string>& value) const { value = TryParseToStringArray(Text); }
  template <class E>
    requires std::is_enum_v<E>
  void ReadInto(E& value) const {
    value = TryParseToEnumType<E>(Text);
  }

  // These never fail or log, and give nothing for an empty cell.
  enum Comma { CommaIsPoint, NoComma };
  std::optional<int> TryInt() const { return ToWholeNumber(Text); }
  std::optional<float> TryFloat(Comma comma = CommaIsPoint) const;
  template <class E>
  std::optional<E> TryMember(Spelling spelling = {}) const {
    return FindMember<E>(Text, spelling);
  }
};

// The name of a column or parameter, and the member that it fills.
struct SheetField {
  template <class T>
  SheetField(std::string_view name, T& member)
      : Name(name), Set([&member](const SheetCell& cell) { cell.ReadInto(member); }) {}

  std::string_view Name;
  std::function<void(const SheetCell&)> Set;
};
using SheetFields = std::vector<SheetField>;

// All members of a type with a field list, under their own names.
template <class T>
SheetFields FieldsOf(T& object) {
  SheetFields fields;
  boost::mp11::mp_for_each<boost::describe::describe_members<T, boost::describe::mod_public>>(
      [&](auto member) { fields.emplace_back(member.name, object.*member.pointer); });
  return fields;
}

// How a row finds a column. Of two that match the first counts.
enum class Lookup {
  Required,  // ignoring case; a missing one is logged for each row, and once for the sheet
  Noted,     // ignoring case; a missing one is logged once for the sheet
  Optional,  // ignoring case
  Exact,
};

// What the rows of a sheet share.
struct SheetOrigin {
  std::string Name;
  std::set<std::string, std::less<>> MissingColumns;  // that its table needs

  // Logs each once.
  void NoteMissing(std::string_view column);
};

class SheetRow {
 public:
  using Origin = std::shared_ptr<SheetOrigin>;
  using Titles = std::shared_ptr<const std::vector<std::string>>;
  SheetRow(Origin origin, Titles titles, CsvUtility::Record record, int index)
      : Index(index), _origin(std::move(origin)), _titles(std::move(titles)), _record(std::move(record)) {}

  int Index;  // among the records below the header, from 0

  // Some messages count records, the header being the first.
  int RecordNumber() const { return Index + 2; }
  const std::vector<std::string>& Texts() const { return _record.Cells; }
  bool IsBlank() const;

  SheetCell Find(std::string_view column, Lookup lookup) const;
  SheetCell operator[](std::string_view column) const { return Find(column, Lookup::Required); }
  SheetCell Optional(std::string_view column) const { return Find(column, Lookup::Optional); }
  SheetCell Exact(std::string_view column) const { return Find(column, Lookup::Exact); }
  SheetCell At(size_t position) const;  // empty beyond the record's end
  // Those of all columns that hold data, but for the ones named, in any case.
  std::vector<SheetCell> Cells(std::initializer_list<std::string_view> without = {}) const;
  // The same, but of columns with one title only the first.
  std::vector<SheetCell> CellsByTitle(std::initializer_list<std::string_view> without = {}) const;
  void Read(const SheetFields& fields, Lookup lookup = Lookup::Required) const;
  // This row as a part of another section.
  SheetRow Under(std::vector<std::string> titles) const;

 private:
  Origin _origin;
  Titles _titles;
  CsvUtility::Record _record;
};

// A header and its rows, as fetched for one version.
class Sheet {
 public:
  Sheet(std::string_view name, std::string id, int version, std::string_view text);

  std::string Name, Id;
  int Version;

  bool HasText() const { return _hasText; }
  bool HasHeader() const { return !_titles->empty(); }
  const std::vector<std::string>& Titles() const { return *_titles; }
  bool HasColumn(std::string_view column, Lookup lookup) const;
  void NoteMissing(std::string_view column) const { _origin->NoteMissing(column); }
  bool LacksColumns() const { return !_origin->MissingColumns.empty(); }
  [[noreturn]] void Fail(const std::string& message, std::string_view column = {}) const {
    throw SheetError(message, Name, 0, column);
  }
  // Fails without a header, with this message if there is one.
  const Sheet& Required(std::string_view message = {}) const;
  Sheet Retitled(std::string (*title)(std::string_view)) const;

  const std::vector<SheetRow>& Rows() const { return _rows; }
  auto begin() const { return _rows.begin(); }
  auto end() const { return _rows.end(); }
  // The rows whose cell in this column isn't empty.
  std::vector<SheetRow> With(std::string_view column, Lookup lookup = Lookup::Required) const;

 private:
  bool _hasText;
  SheetRow::Origin _origin;
  SheetRow::Titles _titles;
  std::vector<SheetRow> _rows;
};

// ---- forms that many sheets have

// Cells of columns that match exactly and must be filled. Messages begin with the subject.
struct StrictRow {
  const SheetRow& Row;
  std::string_view Subject;

  SheetCell Filled(std::string_view column) const;
  float Float(std::string_view column) const;
  int Int(std::string_view column) const;
  bool Bool(std::string_view column) const;
  [[noreturn]] void Refuse(const SheetCell& cell, std::string_view fault) const;
};

// A sheet of "PARAM_NAME" with "PARAM_VALUE" and "PARAM_VALUE_2".
struct ParamRule {
  enum { VersionedIfThere, VersionedIfFilled, VersionedOnly } value;
  Lookup lookup = Lookup::Noted;  // of the column that is asked last
  bool endsAtEmptyName = false;   // otherwise that row is skipped
};
struct SheetParam {
  std::string Name;
  SheetCell Value;

  // False when no field has its name.
  bool SetIn(const SheetFields& fields) const;
};
std::vector<SheetParam> ParamsOf(const Sheet& sheet, const ParamRule& rule);

// Of a sheet with keys in the first column and values in the second. The last row of a key counts.
SheetCell ValueOfKey(const Sheet& sheet, std::string_view key);
void ReadKeys(const Sheet& sheet, const SheetFields& fields);

// Through RewardDataConfigParser, whose messages name `rowNumber`.
RewardDataConfig RewardsIn(const std::vector<SheetCell>& cells, int rowNumber);
bool AreEmpty(const std::vector<SheetCell>& cells);

// Coefficients, which stand in one row for the whole sheet.
SheetCell FirstFilled(const std::vector<SheetRow>& rows, std::string_view column, Lookup lookup);
float LastPositive(const Sheet& sheet, std::string_view column);

// Rows of a negative level are cycle rows: -1, -2 and so on. The others are sorted by rising level.
template <class Level>
void SplitLevels(std::vector<Level> rows, std::vector<Level>& levels, std::vector<Level>& cycleRows) {
  for (Level& row : rows) (row.level < 0 ? cycleRows : levels).push_back(std::move(row));
  std::ranges::stable_sort(levels, {}, &Level::level);
  std::ranges::stable_sort(cycleRows, std::greater(), &Level::level);
}

// A key that the map has already fails the table. A cell may be read as another key than it says.
template <class Key, class Value>
void AddOnce(OrderedMap<Key, Value>& map, Key key, Value value, const SheetCell& keyCell) {
  if (map.contains(key))
    keyCell.Fail(FillText(keyCell.Text == EnumName(key) ? "The key '{0}' has a row already."
                                                        : "The key '{0}' counts as '{1}', which has a row.",
                          keyCell.Text, key));
  map[key] = std::move(value);
}

// The group that rows of this number join. Groups stay in the order of their first rows.
template <class Group>
Group& FindOrAdd(std::vector<Group>& groups, int Group::* key, int number) {
  auto found = std::ranges::find(groups, number, key);
  Group& group = found != groups.end() ? *found : groups.emplace_back();
  group.*key = number;
  return group;
}

// For the log: a text for each element, with a separator between them.
template <class List, class Describe>
std::string JoinTexts(const List& list, std::string_view separator, Describe describe) {
  std::string all;
  for (bool isFirst = true; const auto& element : list)
    all.append(std::exchange(isFirst, false) ? "" : separator).append(describe(element));
  return all;
}

}  // namespace Game::inline ConfigSystem
