#include "Tools/Atlas/Rules.hpp"

#include <regex>

namespace Atlas {
namespace {

struct Row {
  std::regex files;        // below Assets/Art, without ending
  const char* group;       // of parts; $1 is what the first brackets match
  float scale;             // texels a pixel: big things are hardly ever shown larger
  const char* wholeGroup;  // of the picture that shows all; none if only the parts are needed
};

}  // namespace

Rule RuleFor(std::filesystem::path file) {
  // The first row that fits counts. 2160 pixels of a place must give whole texels, so that its layers join.
  static const Row rows[] = {
      {std::regex("Interface/arts/boot"), "boot", 0.75f, "boot"},
      {std::regex("Interface/parts/logo"), "boot", 1, "boot"},
      {std::regex("Interface/parts/app-icon"), "icon", 1, "icon"},
      {std::regex("Interface/arts/(workbench|engine-.*|power-.*-header|(tab|rank|train-rank)-.*-large)"),
       "lobby", 1, "lobby"},
      {std::regex("Interface/.*"), "interface", 1, "interface"},
      {std::regex("World/(\\w+)-\\d-\\w+"), "$1", 0.75f, "$1"},
      {std::regex("World/(boss-.*)"), "$1", 0.75f, nullptr},
      // All of a crowd stands on one page, or each raider would be a draw call of his own.
      {std::regex("World/prop-barricade.*"), "stops", 1, "stops"},
      {std::regex("World/(stop-|prop-station).*"), "stops", 0.75f, nullptr},
      {std::regex("World/game-(weapon|look)-.*"), "arsenal", 1, nullptr},
      {std::regex("World/game-chest.*"), "chests", 1, nullptr},
      {std::regex("World/game-(ball|coin-).*"), "games", 1, "games"},
      {std::regex("World/game-.*"), "games", 0.75f, nullptr},
      {std::regex("World/(raider|elite).*"), "figures", 1, "lobby"},
      {std::regex("World/(crew|hero|gun|wagon|train-main|train-slot|train-wheel).*"), "figures", 1,
       "interface"},
      {std::regex("World/(fx|booster|prop)-.*"), "figures", 1, "figures"},
      {std::regex(".*"), "figures", 1, nullptr},
  };
  std::string path = file.replace_extension();
  std::smatch match;
  const Row* row = rows;
  while (!std::regex_match(path, match, row->files)) ++row;

  bool isInterface = path.starts_with("Interface/");
  Rule rule{.options = {.name = file.filename(),
                        .scale = row->scale,
                        .whole = row->wholeGroup != nullptr,
                        .parts = !isInterface,
                        .pivotInMiddle = isInterface},
            .group = match.format(row->group)};
  rule.wholeGroup = row->wholeGroup ? match.format(row->wholeGroup) : rule.group;
  if (file.parent_path().filename() == "icons") rule.options.name.insert(0, "icons/");
  return rule;
}

Rule PostcardRule(const std::string& place) {
  return {.options = {.name = "place-" + place, .scale = 0.84f, .pivotInMiddle = true},
          .group = "lobby",
          .wholeGroup = "lobby"};
}

}  // namespace Atlas
