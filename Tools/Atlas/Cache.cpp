/*
 * Keeps finished results in a folder under names, so that a later build can reuse them. Looking an
 * entry up renews its time, and clearing out goes by that time, so entries in use stay.
 */
#include "Tools/Atlas/Cache.hpp"

#include <fmt/format.h>
#include <unistd.h>

#include <chrono>
#include <fstream>
#include <stdexcept>

#include "Engine/Storage/Files.hpp"

namespace Atlas {

namespace fs = std::filesystem;

void WriteFile(const fs::path& path, std::string_view content) {
  // The content goes to a name with the process id first and is then renamed, so a reader meets
  // the old file or the whole new one, and two builds don't write into the same unfinished file.
  fs::path unfinished = path;
  unfinished += fmt::format(".{}", getpid());
  std::ofstream file(unfinished, std::ios::binary);
  file.write(content.data(), std::streamsize(content.size()));
  // Closing flushes the rest, so the check has to come after it.
  file.close();
  if (!file) throw std::runtime_error("can't write " + path.string());
  fs::rename(unfinished, path);
}

Key& Key::Add(std::string_view bytes) {
  for (char byte : bytes) _hash = (_hash ^ uint8_t(byte)) * 1099511628211u;
  // The length is mixed in too, so that adding ab and c differs from adding a and bc.
  _hash = (_hash ^ bytes.size()) * 1099511628211u;
  return *this;
}

std::string Key::Text() const { return fmt::format("{:016x}", _hash); }

Cache::Cache(fs::path folder) : _folder(std::move(folder)) { fs::create_directories(_folder); }

bool Cache::Has(const std::string& name) const {
  std::error_code missing;
  fs::last_write_time(_folder / name, fs::file_time_type::clock::now(), missing);
  return !missing;
}

std::optional<std::string> Cache::Find(const std::string& name) const {
  return Has(name) ? Engine::ReadFile(_folder / name) : std::nullopt;
}

void Cache::Keep(const std::string& name, std::string_view content) const {
  WriteFile(_folder / name, content);
}

// A second name of the same file costs nothing, where the file system has that.
void Cache::Copy(const std::string& name, const fs::path& to) const {
  std::error_code impossible;
  fs::create_hard_link(_folder / name, to, impossible);
  // Linking also fails when the target exists; writing then replaces it.
  if (impossible) WriteFile(to, Engine::ReadFile(_folder / name).value());
}

void Cache::DropOld() const {
  auto oldest = fs::file_time_type::clock::now() - std::chrono::days(30);
  for (const fs::directory_entry& entry : fs::directory_iterator(_folder)) {
    std::error_code gone;  // by another build
    if (entry.last_write_time(gone) < oldest && !gone) fs::remove(entry, gone);
  }
}

}  // namespace Atlas
