// Draws moments of an animation or an effect side by side, to judge its weight and timing:
//
//   film-strip clip raider-axe raider walk OUT.png [PICTURES]     a drawing, its animations and one clip
//   film-strip effect explosion OUT.png [PICTURES [SECONDS]]      from its beginning to a time
#include <cstdio>

#include "Engine/Animation/ClipPlayer.hpp"
#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/App/Window.hpp"
#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/Renderer.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/World/World.hpp"

using namespace Engine;

namespace {

// A row of cells with a line on which the feet stand.
class Strip {
 public:
  // Sets the view so that 0 to _size fills the whole picture: eight cells of 1.7 make a strip 13.6
  // wide, and x = 13.6 lands at 13.6 * 2 / 13.6 - 1 = 1, the right edge.
  Strip(int count, Vec2 cell, float ground)
      : _cell(cell), _ground(ground), _size{cell.x * float(count), cell.y} {
    _list.SetView({2 / _size.x, 0, 0, 2 / _size.y, -1, -1});
    // The background goes into the list first, so that the ground line and all later parts lie
    // over it. The line is 0.02 thick, with its upper edge at the height of the feet.
    Fill({{0, 0}, _size}, Color::Hex(0xC9A583));
    Fill({{0, ground - 0.02f}, {_size.x, ground}}, Color::Hex(0x9C7B62));
  }

  // Puts an empty object at the middle of a cell, on the ground line: index 2 in cells of 1.7
  // stands at x = 4.25. It belongs to the current world, so a World must exist before.
  SceneObject& AddPlace(int index) {
    SceneObject& place = World::Current().Scenes().Permanent().AddRoot("place");
    place.SetPosition({_cell.x * (float(index) + 0.5f), _ground});
    return place;
  }

  // Adds everything drawable below the place to the list, lowest Order first, so that higher ones
  // cover it. Nothing reaches an image before Write.
  void Draw(const SceneObject& place) {
    std::vector<Drawable*> parts = place.FindAllBelow<Drawable>();
    std::sort(parts.begin(), parts.end(), [](Drawable* a, Drawable* b) { return a->Order() < b->Order(); });
    for (Drawable* part : parts) part->Draw(_list);
  }

  // Turns the size in world units into pixels, cutting off fractions, and draws the collected list
  // once.
  void Write(Renderer& renderer, const char* file) {
    Vec2 pixels = _size * ScreenFit::PixelsPerUnit;
    WritePng(file, renderer.DrawImage(_list, int(pixels.x), int(pixels.y)));
  }

 private:
  // The corners go round the area, beginning at its min.
  void Fill(const Bounds& area, const Color& color) {
    uint32_t packed = PackColor(color);
    _list.Quad(nullptr, nullptr,
               {{area.min, {}, packed},
                {{area.max.x, area.min.y}, {}, packed},
                {area.max, {}, packed},
                {{area.min.x, area.max.y}, {}, packed}});
  }

  DrawList _list;
  Vec2 _cell;
  // Height of the feet above the lower edge of a cell, in world units.
  float _ground;
  Vec2 _size;
};

// Decides on the larger cell in ShowClip and on the additional picture group in main.
bool IsBoss(std::string_view drawing) { return drawing.starts_with("boss-"); }

// Needs no running time: each cell gets its own figure, set to its share of the clip. Of eight
// pictures the first shows progress 0, the second 1/7 and the last 1, the end of the clip.
Strip ShowClip(std::string_view drawing, std::string_view set, std::string_view clip, int pictures) {
  Strip strip(pictures, IsBoss(drawing) ? Vec2{8.5f, 7} : Vec2{1.7f, 2.1f}, 0.3f);
  for (int i = 0; i < pictures; ++i) {
    SceneObject& place = strip.AddPlace(i);
    auto& player = AddFigure(place, drawing, set).Add<ClipPlayer>(set);
    player.Choose(clip);
    player.SetProgress(float(i) / float(pictures - 1));
    strip.Draw(place);
  }
  return strip;
}

// Unlike a clip, an effect must be played to reach a moment. All copies start together in one
// world, and each is drawn when its time has come: four pictures of one second show 0.25, 0.5,
// 0.75 and 1.
Strip ShowEffect(std::string_view effect, int pictures, float seconds) {
  Strip strip(pictures, {3.4f, 4}, 1.4f);
  // All places must exist before the first frame, so they are kept here until their turn.
  std::vector<SceneObject*> places;
  for (int i = 0; i < pictures; ++i) {
    places.push_back(&strip.AddPlace(i));
    AddEffect(*places.back(), effect).Play();
  }
  World& world = World::Current();
  // Times count from the clock's zero, so the world must be fresh. The small allowance keeps a
  // rounding error in the summed frame times from costing one more frame.
  for (int i = 0; i < pictures; ++i) {
    while (world.Clock().GameTime() < seconds * float(i + 1) / float(pictures) - 1e-4) world.Frame();
    strip.Draw(*places[size_t(i)]);
  }
  return strip;
}

}  // namespace

int main(int count, char** words) {
  std::string_view kind = count > 1 ? words[1] : "";
  // The count includes the program's own name, so the required words of a clip make six and those
  // of an effect four.
  bool clip = kind == "clip" && count >= 6, effect = kind == "effect" && count >= 4;
  if (!clip && !effect) {
    std::fprintf(stderr,
                 "film-strip clip DRAWING ANIMATIONS CLIP OUT.png [PICTURES]\n"
                 "film-strip effect EFFECT OUT.png [PICTURES [SECONDS]]\n");
    return 2;
  }
  // A word left out gives the usual value.
  auto number = [&](int word, double usual) { return count > word ? std::atof(words[word]) : usual; };

  Window window({.headless = true, .headlessWidth = 16, .headlessHeight = 16});
  Renderer renderer;
  World world;
  Pictures::LoadAfter(0);
  std::vector<PictureGroup> groups;
  for (const char* group : {"figures", "stops", "games", "chests"}) groups.emplace_back(group);
  // RuleFor puts the parts of each boss into a group named like its drawing, so the name of the
  // drawing serves as that of the group.
  if (clip && IsBoss(words[2])) groups.emplace_back(words[2]);
  if (clip)
    ShowClip(words[2], words[3], words[4], int(number(6, 8))).Write(renderer, words[5]);
  else
    ShowEffect(words[2], int(number(4, 8)), float(number(5, 1))).Write(renderer, words[3]);
}
