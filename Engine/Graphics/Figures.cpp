/*
 * Turns the atlas index into figures, once, at the first question. A name that only a picture has
 * gets a figure of one part, made on demand and kept in a second map.
 */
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
        // A negative index marks a part without a picture of its own.
        const Picture* picture =
            part.picture < 0 ? nullptr : &Pictures::Find(group.pictures.at(size_t(part.picture)).name);
        figure.parts.push_back(
            {part.name, part.parent, picture, {part.x, part.y}, part.angle, part.order, part.hidden});
      }
    }
  }
  return figures;
}

const FiguresByName& Shipped() {
  static const FiguresByName figures = ReadAll();
  return figures;
}

}  // namespace

const FigurePart* Figure::Find(std::string_view part) const {
  auto found = std::find_if(parts.begin(), parts.end(), [&](const FigurePart& p) { return p.name == part; });
  return found == parts.end() ? nullptr : &*found;
}

const Figure& Figures::Find(std::string_view name) {
  if (auto found = Shipped().find(name); found != Shipped().end()) return found->second;
  // The map's nodes stay where they are, so a figure returned earlier remains valid when others
  // are added.
  static FiguresByName stills;
  auto still = stills.find(name);
  if (still == stills.end()) {
    Figure figure{std::string(name), {{.name = "still", .picture = &Pictures::Find(name)}}};
    still = stills.emplace(name, std::move(figure)).first;
  }
  return still->second;
}

bool Figures::Has(std::string_view name) { return Shipped().contains(name) || Pictures::Has(name); }

}  // namespace Engine
