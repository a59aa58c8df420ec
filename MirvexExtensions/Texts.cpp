/*
 * Loads the texts of one language from its settings file, and finds the languages by the names of
 * the files in the Texts folder.
 */
#include "MirvexExtensions/Texts.hpp"

#include "Engine/Data/Settings.hpp"
#include "Engine/Storage/Folders.hpp"

namespace Game::inline MirvexExtensions {
namespace {

struct TextsFile {
  OrderedMap<std::string, std::string> Strings;
};
BOOST_DESCRIBE_STRUCT(TextsFile, (), (Strings))

}  // namespace

Texts LoadTexts(std::string_view code) {
  auto file = LoadSettings<TextsFile>("Texts/" + std::string(code));
  return {file.Strings.begin(), file.Strings.end()};
}

std::vector<std::string> TextLanguages() {
  std::vector<std::string> codes;
  std::error_code noFolder;
  // The error code makes a missing folder an empty list instead of an exception. The order of the
  // codes is unspecified.
  for (auto& file : std::filesystem::directory_iterator(Folders::Assets() / "Texts", noFolder))
    codes.push_back(file.path().stem());
  return codes;
}

}  // namespace Game::inline MirvexExtensions
