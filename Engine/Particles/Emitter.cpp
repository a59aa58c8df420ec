/*
 * Reads effects from JSON and keeps them for the rest of the run. A range travels through Vec2 in
 * both directions, so it has the same form in a file as a pair of coordinates. FindEffect parses a
 * file at the first request and afterwards answers from its map.
 */
#include "Engine/Particles/Emitter.hpp"

#include <map>

#include "Engine/Core/Console.hpp"
#include "Engine/Core/Random.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Engine/Storage/ShippedFiles.hpp"

namespace Engine {

// A fixed value takes no number from the dice, so it doesn't shift what they give next.
float Between::Pick(Random& dice) const { return least == most ? least : dice.Number(least, most); }

void ReadData(const DataReader& from, Between& range) {
  Vec2 both{range.least, range.most};
  ReadData(from, both);
  range = {both.x, both.y};
}

void WriteData(DataWriter& to, const Between& range) { WriteData(to, Vec2{range.least, range.most}); }

const std::vector<Emitter>& FindEffect(std::string_view name) {
  static std::map<std::string, std::vector<Emitter>, std::less<>> effects;
  auto found = effects.find(name);
  if (found != effects.end()) return found->second;
  auto file = Folders::Assets() / "Effects" / fmt::format("{}.json", name);
  auto text = ShippedFiles::Read(file);
  if (!text) Console::Error("There is no effect called {}", name);
  auto emitters = FromJson<std::vector<Emitter>>(text.value_or("[]"), file.filename().string());
  // Entries of a std::map stay where they are when others are added, so returned references remain
  // valid. A missing effect is kept as an empty list and logged just once.
  return effects.emplace(name, std::move(emitters)).first->second;
}

}  // namespace Engine
