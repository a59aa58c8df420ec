#include "Tools/Atlas/Rules.hpp"

#include <regex>

namespace Atlas {
namespace {

struct Row {
  const char* files;  // the beginning of their names
  const char* group;
  float scale;             // big things are hardly ever shown larger
  const char* wholeGroup;  // none: the drawing is only needed in its parts
};

// The first row that fits counts. What the interface shows of the world is there as one picture, too.
constexpr Row World[] = {
    {"boss-", "bosses", 0.75f, nullptr},       {"stop-", "stops", 0.75f, nullptr},
    {"prop-station", "stops", 0.75f, nullptr}, {"game-ball", "games", 1, "games"},
    {"game-coin-", "games", 1, "games"},       {"game-chest", "games", 1, "games"},
    {"game-", "games", 0.75f, nullptr},        {"fx-", "figures", 1, "figures"},
    {"booster-", "figures", 1, "figures"},     {"crew-", "figures", 1, "interface"},
    {"hero-", "figures", 1, "interface"},      {"gun-", "figures", 1, "interface"},
    {"wagon-", "figures", 1, "interface"},     {"train-slot", "figures", 1, "interface"},
    {"prop-chest", "figures", 1, "interface"}, {"", "figures", 1, nullptr},
};

// Layers of a place are wide and soft. 2160 pixels must give whole texels, so that a layer joins itself.
constexpr float PlaceScale = 0.75f;

}  // namespace

Rule RuleFor(const std::filesystem::path& file) {
  std::string name = file.stem(), folder = file.parent_path();
  if (folder.starts_with("Interface")) {
    if (file.parent_path().filename() == "icons") name = "icons/" + name;
    return {{.name = name, .pivotInMiddle = true}, "interface", "interface"};
  }
  std::smatch place;
  if (std::regex_match(name, place, std::regex("(\\w+)-\\d-\\w+")))
    return {{.name = name, .scale = PlaceScale}, place[1], place[1]};
  for (const Row& row : World)
    if (name.starts_with(row.files))
      return {{.name = name, .scale = row.scale, .whole = row.wholeGroup != nullptr, .parts = true},
              row.group,
              row.wholeGroup ? row.wholeGroup : row.group};
  return {};
}

int LargestPage(const std::string& group) { return group == "figures" ? 4096 : 2048; }

}  // namespace Atlas
