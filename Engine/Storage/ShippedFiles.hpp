#pragma once
#include <filesystem>
#include <optional>
#include <span>
#include <string>
#include <string_view>

namespace Engine {

// An installation may lose files. The program can carry spares of its JSON files, and goes on without the
// others; what is lost is remembered, so that the player can be told.
class ShippedFiles {
 public:
  struct Spare {
    std::string_view file;  // "Assets/Texts/en.json"
    std::string_view text;
  };
  // Once, before anything is read.
  static void SetSpares(std::span<const Spare> spares);
  static const Spare* FindSpare(const std::filesystem::path& file);

  // A JSON file, or its spare when it is missing or no JSON any more. Nothing when there is neither.
  static std::optional<std::string> Read(const std::filesystem::path& file);

  static void NoteLoss(std::string_view name);
  // Empty while the installation is whole.
  static std::string FirstLoss();
};

}  // namespace Engine
