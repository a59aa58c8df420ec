#pragma once
#include <chrono>
#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <variant>

#include "Engine/Storage/Files.hpp"
#include "Engine/Storage/Folders.hpp"

namespace Engine {

class BackgroundWriter;
class FileLock;

// Values that outlive the program, by key: settings and save records. A value can be read at once after it
// was set. All lie in one file, preferences.json, so that they always come from the same moment; the
// generation before it stays beside it as preferences.json.previous.
class Preferences {
 public:
  // What the player should be told after the start.
  enum class Trouble { None, OlderTaken, AllUnreadable, InUseElsewhere };

  // Reads the file, or begins empty. There is one at a time for a folder.
  explicit Preferences(std::filesystem::path folder = Folders::Data(),
                       FileSteps& steps = FileSteps::Current(),
                       std::chrono::milliseconds retryAfter = std::chrono::seconds(5));
  // Never reads or writes a file. For tests.
  enum Place { InMemory };
  explicit Preferences(Place);
  // Waits until everything is written.
  ~Preferences();

  // The default also stands for a value of another kind. Whole numbers can be read as numbers.
  int64_t GetInt(std::string_view key, int64_t otherwise = 0) const;
  double GetNumber(std::string_view key, double otherwise = 0) const;
  std::string GetText(std::string_view key, std::string_view otherwise = "") const;

  void SetInt(std::string_view key, int64_t value);
  void SetNumber(std::string_view key, double value);
  void SetText(std::string_view key, std::string_view value);

  bool Has(std::string_view key) const { return _values.contains(key); }
  void Delete(std::string_view key);
  void DeleteAll();

  // Hands what changed to the disk and returns at once. The program calls it after each frame.
  void SaveChanges();
  // The same, and waits for the disk. False when it couldn't be written.
  bool Flush();
  // The same for the last time: what is set afterwards stays in memory.
  bool FlushAndStopSaving();

  Trouble TroubleAtStart() const { return _trouble; }
  // False while the disk is full or read-only: changes would be lost with the program.
  bool CanSave() const;

 private:
  using Value = std::variant<int64_t, double, std::string>;
  using Values = std::map<std::string, Value, std::less<>>;
  enum class Found { Missing, Unreadable, Good };

  template <class T>
  const T* Find(std::string_view key) const {
    auto found = _values.find(key);
    return found == _values.end() ? nullptr : std::get_if<T>(&found->second);
  }
  void Set(std::string_view key, Value value);
  void Load();
  Found Read(const std::filesystem::path& file);
  void Move(const std::filesystem::path& from, const std::filesystem::path& to);
  static Values Parse(const std::string& text);
  static std::string Print(const Values& values);

  Values _values;
  bool _changed = false;
  Trouble _trouble = Trouble::None;

  std::filesystem::path _file;  // none in memory
  FileSteps& _steps;
  std::unique_ptr<FileLock> _lock;
  std::unique_ptr<BackgroundWriter> _writer;  // none when this program may not write
};

}  // namespace Engine
