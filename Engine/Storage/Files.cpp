/*
 * Reads whole files, and replaces them by way of a fresh file and renames. WriteFileSafely writes,
 * flushes and renames through a FileSteps object, by default the one that FileSteps::Current()
 * gives at the call. OpenFile holds the descriptors and closes them also when a step throws.
 * Failures come out as exceptions with the system's error code, but ReadFile turns a missing file
 * into nothing.
 */
#include "Engine/Storage/Files.hpp"

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/stat.h>
#include <unistd.h>

#include <system_error>

#include "Engine/Storage/Folders.hpp"
#include "Engine/Storage/Links.hpp"
#include "Engine/Storage/ShippedFiles.hpp"

namespace Engine {
namespace {

namespace fs = std::filesystem;

FileSteps* replaced = nullptr;

[[noreturn]] void Fail(std::string_view what, const fs::path& file) {
  throw std::system_error(errno, std::generic_category(), fmt::format("{} {}", what, file.string()));
}

class OpenFile {
 public:
  OpenFile(const fs::path& path, int flags) : _file(::open(path.c_str(), flags | O_CLOEXEC, 0600)) {
    if (_file < 0) Fail("cannot open", path);
  }
  ~OpenFile() { ::close(_file); }
  OpenFile(const OpenFile&) = delete;
  operator int() const { return _file; }

 private:
  int _file;
};

}  // namespace

void FileSteps::Write(int file, std::string_view content) {
  while (!content.empty()) {
    // The system may take only a part: of 100 bytes perhaps 60, and the next round writes the
    // other 40.
    ssize_t written = ::write(file, content.data(), content.size());
    if (written < 0 && errno == EINTR) continue;
    if (written < 0) throw std::system_error(errno, std::generic_category(), "cannot write");
    content.remove_prefix(size_t(written));
  }
}

void FileSteps::Flush(int file) {
  if (::fsync(file) != 0) throw std::system_error(errno, std::generic_category(), "cannot flush");
}

void FileSteps::Rename(const fs::path& from, const fs::path& to) { fs::rename(from, to); }

void FileSteps::FlushFolder(const fs::path& folder) {
  OpenFile opened(folder, O_RDONLY | O_DIRECTORY);
  // Some file systems can't flush a folder and say so; there is nothing more to be done there.
  if (::fsync(opened) != 0 && errno != EINVAL) Fail("cannot flush", folder);
}

FileSteps& FileSteps::Current() {
  static FileSteps real;
  return replaced ? *replaced : real;
}
void FileSteps::Replace(FileSteps* by) { replaced = by; }

fs::path WithSuffix(fs::path file, std::string_view suffix) { return file += suffix; }

std::optional<std::string> ReadFile(const fs::path& file) try {
  OpenFile opened(file, O_RDONLY);
  std::string content;
  struct stat about;
  // The size only saves reallocations; the loop reads to the real end, even if the file has grown
  // since.
  if (::fstat(opened, &about) == 0) content.reserve(size_t(about.st_size));
  char part[65536];
  for (;;) {
    ssize_t count = ::read(opened, part, sizeof part);
    if (count < 0 && errno == EINTR) continue;
    if (count < 0) Fail("cannot read", file);
    if (count == 0) return content;
    content.append(part, size_t(count));
  }
} catch (const std::system_error& e) {
  if (e.code() == std::errc::no_such_file_or_directory) return std::nullopt;
  throw;
}

void WriteFileSafely(const fs::path& path, std::string_view content, const fs::path& keepOldAs,
                     FileSteps& steps) {
  // A device or a pipe has no generations, and a link stays one.
  if (fs::exists(path) && !fs::is_regular_file(path)) return steps.Write(OpenFile(path, O_WRONLY), content);
  // Renaming onto a link would replace the link itself, so the work is done beside its target.
  const fs::path file = FollowLinks(path);
  fs::create_directories(file.parent_path());
  fs::path fresh = WithSuffix(file, ".new");
  {
    OpenFile opened(fresh, O_WRONLY | O_CREAT | O_TRUNC);
    steps.Write(opened, content);
    // The content must be on the disk before the real name leads to it, or a power cut could leave
    // that name with only part of it.
    steps.Flush(opened);
  }
  // Between the two renames no file bears the real name; Preferences::Load then finds the whole
  // content under ".new".
  if (!keepOldAs.empty() && fs::exists(file)) steps.Rename(file, keepOldAs);
  steps.Rename(fresh, file);
  // A rename changes the folder, so the folder needs a flush of its own to keep it through a power
  // cut.
  steps.FlushFolder(file.parent_path());
}

std::optional<std::string> ReadResource(std::string_view path) {
  fs::path name = WithSuffix(path, ".json");
  if (auto written = ShippedFiles::Read(Folders::Assets() / name)) return written;
  return ShippedFiles::Read(Folders::Built() / name);
}

}  // namespace Engine
