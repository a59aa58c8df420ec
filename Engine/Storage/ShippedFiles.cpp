/*
 * Reads files that ship with the program and falls back to a spare text from SetSpares when one is
 * missing or isn't valid JSON. Read finds the spare by the end of the path, and NoteLoss keeps the
 * name of the first file replaced this way for FirstLoss.
 */
#include "Engine/Storage/ShippedFiles.hpp"

#include <mutex>
#include <nlohmann/json.hpp>

#include "Engine/Core/Console.hpp"
#include "Engine/Storage/Files.hpp"

namespace Engine {
namespace {

// Only refers to the spares, so what was given to SetSpares must live as long as files are read.
constinit std::span<const ShippedFiles::Spare> allSpares;
std::mutex lossLock;
std::string firstLoss;

}  // namespace

void ShippedFiles::SetSpares(std::span<const Spare> spares) { allSpares = spares; }

const ShippedFiles::Spare* ShippedFiles::FindSpare(const std::filesystem::path& file) {
  for (const Spare& spare : allSpares)
    if (file.native().ends_with(spare.file)) return &spare;
  return nullptr;
}

std::optional<std::string> ShippedFiles::Read(const std::filesystem::path& file) {
  std::optional<std::string> text = ReadFile(file);
  const Spare* spare = FindSpare(file);
  // Without a spare the result goes back as it is, also when it is nothing. Comparing first saves
  // parsing a file that equals its spare.
  if (!spare || (text && (*text == spare->text || nlohmann::json::accept(*text)))) return text;
  Console::Error("{} is {}, so the program's spare is used", spare->file, text ? "damaged" : "missing");
  NoteLoss(spare->file);
  return std::string(spare->text);
}

void ShippedFiles::NoteLoss(std::string_view name) {
  std::lock_guard guard(lossLock);
  if (firstLoss.empty()) firstLoss = name;
}

std::string ShippedFiles::FirstLoss() {
  std::lock_guard guard(lossLock);
  return firstLoss;
}

}  // namespace Engine
