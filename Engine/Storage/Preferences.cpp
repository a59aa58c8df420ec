/*
 * Keeps the values in a map in memory and writes the whole map as one JSON file in the background.
 * Setters change only _values and raise _changed; SaveChanges hands a copy to _writer, whose
 * thread saves it with WriteFileSafely. Without a _writer nothing is saved: in memory, beside
 * another running game, or after FlushAndStopSaving. Load chooses among what a broken-off save can
 * leave: the file itself, ".new" and ".previous".
 */
#include "Engine/Storage/Preferences.hpp"

#include <nlohmann/json.hpp>

#include "Engine/Core/Console.hpp"
#include "Engine/Storage/BackgroundWriter.hpp"
#include "Engine/Storage/FileLock.hpp"
#include "Engine/Storage/Links.hpp"

namespace Engine {

namespace fs = std::filesystem;
using Json = nlohmann::json;

Preferences::Preferences(Place) : _steps(FileSteps::Current()) {}

Preferences::Preferences(fs::path folder, FileSteps& steps, std::chrono::milliseconds retryAfter)
    : _file(FollowLinks(folder / "preferences.json")),
      _steps(steps),
      _lock(std::make_unique<FileLock>(folder / "preferences.lock")) {
  if (_lock->IsTakenByAnother()) {
    _trouble = Trouble::InUseElsewhere;
    Console::Error("Another running game uses {}, so this one saves nothing", folder.string());
  } else {
    _writer = std::make_unique<BackgroundWriter>(_file.string(), retryAfter);
  }
  // Comes after the choice about _writer, because Move renames only when there is one; the files
  // of another running game stay as they are.
  Load();
}

// Members are destroyed in reverse order, so _writer ends its last write before _lock is given up.
Preferences::~Preferences() { SaveChanges(); }

int64_t Preferences::GetInt(std::string_view key, int64_t otherwise) const {
  auto* value = Find<int64_t>(key);
  return value ? *value : otherwise;
}

double Preferences::GetNumber(std::string_view key, double otherwise) const {
  if (auto* whole = Find<int64_t>(key)) return double(*whole);
  auto* value = Find<double>(key);
  return value ? *value : otherwise;
}

std::string Preferences::GetText(std::string_view key, std::string_view otherwise) const {
  auto* value = Find<std::string>(key);
  return value ? *value : std::string(otherwise);
}

void Preferences::SetInt(std::string_view key, int64_t value) { Set(key, value); }
void Preferences::SetNumber(std::string_view key, double value) { Set(key, value); }
void Preferences::SetText(std::string_view key, std::string_view value) { Set(key, std::string(value)); }

void Preferences::Set(std::string_view key, Value value) {
  auto [place, isNew] = _values.try_emplace(std::string(key));
  // A new key begins as the variant's first kind, the whole number 0. Without isNew, SetInt("x",
  // 0) on a new key would look like no change and not be saved.
  if (!isNew && place->second == value) return;
  place->second = std::move(value);
  _changed = true;
}

void Preferences::Delete(std::string_view key) {
  auto found = _values.find(key);
  if (found == _values.end()) return;
  _values.erase(found);
  _changed = true;
}

void Preferences::DeleteAll() {
  _changed |= !_values.empty();
  _values.clear();
}

void Preferences::SaveChanges() {
  if (!_changed || !_writer) return;
  // May be cleared before the write has succeeded, since the writer keeps a failed one and tries
  // again.
  _changed = false;
  // The thread gets its own copies of the values and the path, so later setters can't disturb it.
  // The steps are only referred to and must outlive the writer.
  _writer->Start([values = _values, file = _file, &steps = _steps] {
    WriteFileSafely(file, Print(values), WithSuffix(file, ".previous"), steps);
  });
}

bool Preferences::Flush() {
  SaveChanges();
  // SaveChanges had no writer and left _changed as it was, so true means that there was nothing to
  // save.
  if (_trouble == Trouble::InUseElsewhere) return !_changed;
  return !_writer || _writer->Finish();
}

bool Preferences::FlushAndStopSaving() {
  const bool written = Flush();
  _writer.reset();
  return written;
}

bool Preferences::CanSave() const { return !_writer || !_writer->IsFailing(); }

void Preferences::Load() {
  fs::path fresh = WithSuffix(_file, ".new"), previous = WithSuffix(_file, ".previous");
  Found newest = Read(_file);
  if (newest == Found::Good) return;
  // A crash between the last two steps of a save leaves the newest generation under its first name.
  if (newest == Found::Missing && Read(fresh) == Found::Good) return Move(fresh, _file);
  Found older = Read(previous);
  if (newest == Found::Missing && older == Found::Missing) return;

  // Moved aside because the next save would otherwise rename the unreadable file over the good
  // ".previous".
  if (newest == Found::Unreadable) Move(_file, WithSuffix(_file, ".unreadable"));
  if (older == Found::Unreadable) Move(previous, WithSuffix(previous, ".unreadable"));
  if (older == Found::Good)
    Console::Warning("The game goes on from the older save in {}", previous.string());
  else
    Console::Error("No save in {} can be read, so the game begins anew", _file.parent_path().string());
  if (_trouble == Trouble::None)
    _trouble = older == Found::Good ? Trouble::OlderTaken : Trouble::AllUnreadable;
  // Lets the next SaveChanges write a whole file again, even if no value is set before it.
  _changed = true;
}

Preferences::Found Preferences::Read(const fs::path& file) {
  try {
    auto text = ReadFile(file);
    if (!text) return Found::Missing;
    // Parse throws before the assignment, so an unreadable file leaves _values as they were.
    _values = Parse(*text);
    return Found::Good;
  } catch (const std::exception& e) {
    Console::Warning("{} can't be read: {}", file.string(), e.what());
    return Found::Unreadable;
  }
}

void Preferences::Move(const fs::path& from, const fs::path& to) {
  if (!_writer) return;
  try {
    _steps.Rename(from, to);
  } catch (const std::exception& e) {
    Console::Warning("{} can't be renamed: {}", from.string(), e.what());
  }
}

Preferences::Values Preferences::Parse(const std::string& text) {
  const Json json = Json::parse(text);
  Values values;
  // Valid JSON that isn't an object, such as [1], makes get_ref throw, and Read then reports the
  // file as unreadable.
  for (auto& [key, value] : json.get_ref<const Json::object_t&>()) {
    if (value.is_number_integer())
      values[key] = value.get<int64_t>();
    else if (value.is_number())
      values[key] = value.get<double>();
    else if (value.is_string())
      values[key] = value.get<std::string>();
    else
      Console::Warning("The preference '{}' is neither a number nor a text, so it is left out", key);
  }
  return values;
}

std::string Preferences::Print(const Values& values) {
  Json json = Json::object();
  for (auto& [key, value] : values) std::visit([&](auto& plain) { json[key] = plain; }, value);
  // Bytes that aren't valid UTF-8 become replacement characters; by default dump would throw, and
  // one such text would keep all values from being saved.
  return json.dump(1, ' ', false, Json::error_handler_t::replace) + "\n";
}

}  // namespace Engine
