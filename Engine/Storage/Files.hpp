#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// The steps of which a safe write consists. Each throws when it fails.
class FileSteps {
 public:
  virtual ~FileSteps() = default;
  virtual void Write(int file, std::string_view content);
  virtual void Flush(int file);
  virtual void Rename(const std::filesystem::path& from, const std::filesystem::path& to);
  virtual void FlushFolder(const std::filesystem::path& folder);

  // Those of this program. A test may put its own in their place, to let each one fail; null ends that.
  static FileSteps& Current();
  static void Replace(FileSteps* by);
};

// The same path with something behind its name.
std::filesystem::path WithSuffix(std::filesystem::path file, std::string_view suffix);

// The whole file, or nothing when there is none. Throws when it is there and can't be read.
std::optional<std::string> ReadFile(const std::filesystem::path& file);

// Replaces a file so that after a crash or a power cut it is either the old or the new one, and makes its
// folder. Waits for the disk. The content passes through the name with ".new" behind it. With `keepOldAs`
// the replaced file stays under that name.
void WriteFileSafely(const std::filesystem::path& file, std::string_view content,
                     const std::filesystem::path& keepOldAs = {}, FileSteps& steps = FileSteps::Current());

// A settings text that ships with the game, by its path without ending: "Builds/BuildInfoConfig". Nothing
// when there is none.
std::optional<std::string> ReadResource(std::string_view path);

}  // namespace Engine
