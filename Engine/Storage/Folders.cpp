/*
 * Works out each folder at the first request and keeps it in a function's static, to which the
 * getters give references. Shipped folders are searched for upward from the program, the user's
 * come from the environment, and only the data folder can be changed later.
 */
#include "Engine/Storage/Folders.hpp"

#include <cstdlib>
#include <stdexcept>
#include <string>

namespace Engine {
namespace {

namespace fs = std::filesystem;

// Beside the program, or beside a folder above it: tests lie deeper.
fs::path FindShipped(const char* name) {
  fs::path start = fs::read_symlink("/proc/self/exe").parent_path();
  // For /games/train/build/run this looks in build, train and games in turn and takes the first
  // match; the root itself isn't tried.
  for (fs::path folder = start; folder != folder.root_path(); folder = folder.parent_path())
    if (fs::is_directory(folder / name)) return folder / name;
  throw std::runtime_error("The game's folder '" + std::string(name) + "' is missing beside " +
                           start.string());
}

fs::path FromEnvironment(const char* variable, const char* belowHome) {
  // A relative or empty value is passed over. XDG_DATA_HOME=/data gives /data/armoured-train;
  // without it, HOME=/home/a gives /home/a/.local/share/armoured-train.
  if (const char* value = std::getenv(variable); value && *value == '/')
    return fs::path(value) / "armoured-train";
  const char* home = std::getenv("HOME");
  return fs::path(home ? home : ".") / belowHome / "armoured-train";
}

fs::path& DataFolder() {
  static fs::path folder = FromEnvironment("XDG_DATA_HOME", ".local/share");
  return folder;
}

}  // namespace

const fs::path& Folders::Assets() {
  static const fs::path folder = FindShipped("Assets");
  return folder;
}

const fs::path& Folders::Built() {
  static const fs::path folder = FindShipped("Built");
  return folder;
}

const fs::path& Folders::Data() { return DataFolder(); }
void Folders::SetData(fs::path folder) { DataFolder() = std::move(folder); }

const fs::path& Folders::Cache() {
  static const fs::path folder = FromEnvironment("XDG_CACHE_HOME", ".cache");
  return folder;
}

}  // namespace Engine
