#pragma once
#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace Atlas {

// A program that reads the file meanwhile gets the old content or the new one, never a half.
void WriteFile(const std::filesystem::path& path, std::string_view content);

// Names what was made by what it was made from.
class Key {
 public:
  Key& Add(std::string_view bytes);
  std::string Text() const;

 private:
  uint64_t _hash = 14695981039346656037u;
};

// Files that can be made again at any time, shared by all who build. What nobody used for a month goes.
class Cache {
 public:
  explicit Cache(std::filesystem::path folder);

  // Also keeps it for another month.
  bool Has(const std::string& name) const;
  std::optional<std::string> Find(const std::string& name) const;
  void Keep(const std::string& name, std::string_view content) const;
  void Copy(const std::string& name, const std::filesystem::path& to) const;
  void DropOld() const;

 private:
  std::filesystem::path _folder;
};

}  // namespace Atlas
