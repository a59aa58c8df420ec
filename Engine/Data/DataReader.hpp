#pragma once
#include <cstdint>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

namespace Engine {

class DataError : public std::runtime_error {
  using runtime_error::runtime_error;
};

struct DataReport {
  std::string_view what;
  bool strict;
};

// One place in parsed JSON. A type with a form of its own is read and written by two functions beside it:
//
//   void ReadData(const DataReader& from, Slot& slot);
//   void WriteData(DataWriter& to, const Slot& slot);
class DataReader {
 public:
  DataReader(const nlohmann::ordered_json& json, const DataReport& report) : _json(json), _report(report) {}

  bool IsNull() const;
  bool IsList() const;
  bool IsObject() const;

  size_t Count() const;                                        // elements of a list, members of an object
  DataReader operator[](size_t index) const;                   // the same
  std::optional<DataReader> Find(std::string_view key) const;  // a member of an object
  std::string_view Key() const { return _key; }

  // Reports that something else stands here. A null isn't reported, for it stands for the default.
  void Expected(std::string_view kind) const;
  // Reports a member whose key means nothing.
  void ExpectedKey() const;

  const nlohmann::ordered_json& Json() const { return _json; }

 private:
  DataReader(const nlohmann::ordered_json& json, const DataReader& parent, std::string_view key, size_t index)
      : _json(json), _report(parent._report), _parent(&parent), _key(key), _index(index) {}
  std::string Place() const;

  const nlohmann::ordered_json& _json;
  const DataReport& _report;
  const DataReader* _parent = nullptr;
  std::string_view _key;
  size_t _index = 0;
};

struct DataWriter {
  std::string text;
};

void ReadData(const DataReader& from, bool& value);
void ReadData(const DataReader& from, int32_t& value);
void ReadData(const DataReader& from, int64_t& value);
void ReadData(const DataReader& from, float& value);
void ReadData(const DataReader& from, double& value);
void ReadData(const DataReader& from, std::string& value);
void WriteData(DataWriter& to, bool value);
void WriteData(DataWriter& to, int32_t value);
void WriteData(DataWriter& to, int64_t value);
void WriteData(DataWriter& to, float value);
void WriteData(DataWriter& to, double value);
void WriteData(DataWriter& to, const std::string& value);

}  // namespace Engine
