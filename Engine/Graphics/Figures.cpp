#include "Engine/Graphics/Figures.hpp"

#include <algorithm>
#include <map>

#include "Engine/Graphics/AtlasIndex.hpp"
#include "Engine/Graphics/Pictures.hpp"

namespace Engine {
namespace {

using FiguresByName = std::map<std::string, Figure, std::less<>>;

FiguresByName ReadAll() {
  FiguresByName figures;
  for (const AtlasGroup& group : AtlasGroup::Shipped()) {
    for (const AtlasFigure& read : group.figures) {
      Figure& figure = figures[read.name];
      figure.name = read.name;
      for (const AtlasPart& part : read.parts) {
        const Picture* picture =
            part.picture < 0 ? nullptr : &Pictures::Find(group.pictures.at(size_t(part.picture)).name);
        figure.parts.push_back(
            {part.name, part.parent, picture, {part.x, part.y}, part.angle, part.order, part.hidden});
      }
    }
  }
  return figures;
}

}  // namespace

const FigurePart* Figure::Find(std::string_view part) const {
  auto found = std::find_if(parts.begin(), parts.end(), [&](const FigurePart& p) { return p.name == part; });
  return found == parts.end() ? nullptr : &*found;
}

const Figure& Figures::Find(std::string_view name) {
  static FiguresByName figures = ReadAll();
  auto found = figures.find(name);
  if (found == figures.end()) {
    Figure still{std::string(name), {{.name = "still", .picture = &Pictures::Find(name)}}};
    found = figures.emplace(name, std::move(still)).first;
  }
  return found->second;
}

}  // namespace Engine
