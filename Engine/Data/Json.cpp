/*
 * Reads and writes described structs as JSON. ReadJson parses the text, wraps its root in a
 * DataReader and hands that to the type's read function; from there ReadFields and the ReadData
 * functions descend, each reader pointing to its parent so that a fault can name its place. A
 * number, flag or text that doesn't fit leaves its target as it was, and the DataReport decides
 * whether the fault is thrown or logged. Writing appends to the one string of a DataWriter: a
 * struct's own fields first, then those of its bases.
 */
#include "Engine/Data/Json.hpp"

#include <cmath>
#include <nlohmann/json.hpp>

#include "Engine/Core/Console.hpp"
#include "Engine/Core/Container.hpp"
#include "Engine/Data/ParseNumber.hpp"

namespace Engine {
namespace {

using Json = nlohmann::ordered_json;

// Also quotes and escapes the texts that are written. With `replace`, bytes that aren't valid
// UTF-8 become U+FFFD, where dump would throw by default.
std::string Text(const Json& json) { return json.dump(-1, ' ', false, Json::error_handler_t::replace); }

void Report(const DataReport& report, const std::string& fault) {
  if (report.strict) throw DataError(fault);
  Console::Error("{}: {}", report.what, fault);
}

// A whole number, also one written as 5.0 or 1e3.
std::optional<int64_t> Whole(const Json& json) {
  // Must come first: an unsigned number counts as an integer too, and one above INT64_MAX would
  // turn negative in the next line.
  if (json.is_number_unsigned() && json.get<uint64_t>() > uint64_t(INT64_MAX)) return std::nullopt;
  if (json.is_number_integer()) return json.get<int64_t>();
  if (!json.is_number_float()) return std::nullopt;
  double number = json.get<double>();
  // Below 2^53 a double holds each whole number exactly. So 5.0 gives 5, while 5.5 and 1e16 give
  // nothing.
  bool exact = std::trunc(number) == number && std::abs(number) < 0x1p53;
  return exact ? std::optional<int64_t>(int64_t(number)) : std::nullopt;
}

// Serves int32_t and enumerations. A number out of range, such as 3000000000, is reported just as
// a text would be.
std::optional<int32_t> ReadInt(const DataReader& from) {
  auto whole = Whole(from.Json());
  if (whole && *whole >= INT32_MIN && *whole <= INT32_MAX) return int32_t(*whole);
  from.Expected("a whole number");
  return std::nullopt;
}

void WriteNumber(DataWriter& to, auto value) {
  if (!std::isfinite(value)) {
    Console::Error("a number to be stored isn't finite: 0 is written");
    value = 0;
  }
  std::string text = fmt::format("{}", value);
  to.text += text;
  // Keeps a whole value recognisable as a floating-point number: 5 becomes "5.0", while "0.5" and
  // "1e+20" stay as they are.
  if (text.find_first_of(".e") == text.npos) to.text += ".0";
}

// Knows a type by the address of its DataTypeOf. Only a field that is itself a float or double is
// tested; one inside a list or std::optional gets the 0 of WriteNumber instead.
bool IsFinite(const DataType* type, const void* value) {
  if (type == &DataTypeOf<float>) return std::isfinite(*static_cast<const float*>(value));
  if (type == &DataTypeOf<double>) return std::isfinite(*static_cast<const double*>(value));
  return true;
}

}  // namespace

bool DataReader::IsNull() const { return _json.is_null(); }
bool DataReader::IsList() const { return _json.is_array(); }
bool DataReader::IsObject() const { return _json.is_object(); }
size_t DataReader::Count() const { return _json.size(); }

// The new reader points to this one and views the key inside the JSON, so both must outlive it. An
// ordered object stores its members as a vector, which is why an index can be added to begin().
DataReader DataReader::operator[](size_t index) const {
  if (_json.is_array()) return {_json[index], *this, {}, index};
  auto& [key, value] = *(_json.get_ref<const Json::object_t&>().begin() + ptrdiff_t(index));
  return {value, *this, key, index};
}

// Walks through the members by index, so the result carries its key and parent for reports.
// Anything but an object has no members to find.
std::optional<DataReader> DataReader::Find(std::string_view key) const {
  for (size_t i = 0; IsObject() && i < Count(); ++i)
    if (DataReader member = (*this)[i]; member._key == key) return member;
  return std::nullopt;
}

void DataReader::Expected(std::string_view kind) const {
  if (IsNull()) return;
  // Lists and objects aren't shown: they may be nested more deeply than the stack is.
  std::string found = IsList() ? "a list" : IsObject() ? "an object" : Text(_json);
  Report(_report, fmt::format("{} should be {}, not {:.40}", Place(), kind, found));
}

// It spoils nothing but its own entry. So data with a name for the log goes on, also when it is read
// strictly.
void DataReader::ExpectedKey() const {
  Report({_report.what, _report.what.empty() && _report.strict},
         Place() + " has a key that means nothing here");
}

// Such as "Days[3].Rewards".
std::string DataReader::Place() const {
  if (!_parent) return "the text";
  // The root adds no name of its own. For "Days[3].Rewards" the parent yields "Days[3]", itself
  // made of "Days" and the index 3; the dot is left out only where nothing precedes it.
  std::string place = _parent->_parent ? _parent->Place() : "";
  if (_parent->IsList()) return fmt::format("{}[{}]", place, _index);
  return fmt::format("{}{}{}", place, place.empty() ? "" : ".", _key);
}

void ReadData(const DataReader& from, bool& value) {
  if (from.Json().is_boolean())
    value = from.Json().get<bool>();
  else
    from.Expected("true or false");
}
void ReadData(const DataReader& from, int32_t& value) { value = ReadInt(from).value_or(value); }
void ReadData(const DataReader& from, int64_t& value) {
  if (auto whole = Whole(from.Json()))
    value = *whole;
  else
    from.Expected("a whole number");
}
void ReadData(const DataReader& from, double& value) {
  if (from.Json().is_number())
    value = from.Json().get<double>();
  else
    from.Expected("a number");
}
// Reads by way of a double, since 1e39 is finite there but infinite as a float. When the first
// read has reported a fault, `number` still holds the old value, so a finite one passes the test
// and isn't reported again.
void ReadData(const DataReader& from, float& value) {
  double number = value;
  ReadData(from, number);
  if (std::isfinite(float(number)))
    value = float(number);
  else
    from.Expected("a smaller number");
}
void ReadData(const DataReader& from, std::string& value) {
  if (from.Json().is_string())
    value = from.Json().get_ref<const std::string&>();
  else
    from.Expected("a text");
}

// A text may be a name or digits, so "First" and "1" can mean the same member. A number is only
// checked for the range of int32_t, not for having a name.
std::optional<int> ReadEnum(const DataReader& from, const EnumMembers& members) {
  if (from.Json().is_string()) {
    if (auto value = members.Parse(from.Json().get_ref<const std::string&>())) return value;
    from.Expected("one of its names");
    return std::nullopt;
  }
  return ReadInt(from);
}

void WriteData(DataWriter& to, bool value) { to.text += value ? "true" : "false"; }
void WriteData(DataWriter& to, int32_t value) { to.text += std::to_string(value); }
void WriteData(DataWriter& to, int64_t value) { to.text += std::to_string(value); }
void WriteData(DataWriter& to, float value) { WriteNumber(to, value); }
void WriteData(DataWriter& to, double value) { WriteNumber(to, value); }
void WriteData(DataWriter& to, const std::string& value) { to.text += Text(value); }

bool ParseKey(std::string_view text, int& key) {
  auto number = ParseNumber<int>(text);
  if (number) key = *number;
  return number.has_value();
}

// The JSON is flat: bases are read from the same object, with the pointer moved to where each base
// lies. A field without a member in the JSON isn't touched, so it keeps the value that `object`
// came with.
void ReadFields(const DataReader& from, const DataClass& type, void* object) {
  if (!from.IsObject()) return from.Expected("an object");
  for (const DataField& field : type.fields)
    if (auto member = from.Find(field.key))
      field.type->read(*member, static_cast<char*>(object) + field.offset);
  for (auto& [offset, base] : type.bases) ReadFields(from, *base, static_cast<char*>(object) + offset);
}

// Writes no braces, so that the members of bases join those of the struct in one object. The text
// must already end with the opening brace from WriteFields.
static void WriteMembers(DataWriter& to, const DataClass& type, const void* object) {
  for (const DataField& field : type.fields) {
    const void* value = static_cast<const char*>(object) + field.offset;
    if (!IsFinite(field.type, value)) {
      Console::Error("{}.{} isn't a finite number: its default is written", TypeName(type.type), field.key);
      // `defaults` has the layout of the object, so the same offset finds the same field.
      value = static_cast<const char*>(type.defaults) + field.offset;
    }
    // Only the object's own brace can stand last here, as no written value ends with '{'. This
    // also holds across bases, where a loop index would start again at 0.
    if (to.text.back() != '{') to.text += ',';
    WriteData(to, std::string(field.key));
    to.text += ':';
    field.type->write(to, value);
  }
  for (auto& [offset, base] : type.bases) WriteMembers(to, *base, static_cast<const char*>(object) + offset);
}
void WriteFields(DataWriter& to, const DataClass& type, const void* object) {
  to.text += '{';
  WriteMembers(to, type, object);
  to.text += '}';
}

// Blank text leaves `json` null, which stands for the default and is no fault even in a strict
// read. Text that can't be parsed is reported with the parser's message, and unless that throws,
// `value` stays untouched.
void ReadJson(std::string_view text, const DataReport& report, const DataType& type, void* value) {
  Json json;
  try {
    if (text.find_first_not_of(" \t\r\n") != text.npos) json = Json::parse(text);
  } catch (const Json::exception& failure) {
    return Report(report, failure.what());
  }
  type.read(DataReader(json, report), value);
}

}  // namespace Engine
