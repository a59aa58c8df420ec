#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Core/Wait.hpp"
#include "Engine/Graphics/Image.hpp"
#include "Engine/Graphics/Picture.hpp"

namespace Engine {

// Every drawing of the game by name. Drawings of the world and parts of the interface are named as their
// file, "gun-flame" or "panel-window"; icons as "icons/energy"; a moving part of a figure as
// "gun-flame.barrel".
class Pictures {
 public:
  // May be kept until the program ends. A picture is drawn as nothing while its group isn't loaded. An
  // unknown name is logged once and gives a stand-in that nobody overlooks.
  static const Picture& Find(std::string_view name);
  static bool Has(std::string_view name);

  // The pixels of the part that isn't empty, colours not multiplied by alpha: for the window's icon. Slow.
  static Image Read(std::string_view name);

  // Begins to read groups for which a PictureGroup will soon be made.
  static void ReadAhead(const std::vector<std::string>& groups);

  // From now on a group is there so many frames after its PictureGroup was made, 0 for at once, so that a run
  // repeats exactly. Without a number it is there as soon as it is read.
  static void LoadAfter(std::optional<int> frames);
  // From now on a page is unpacked only when it is first drawn: for tests, most of which draw nothing.
  static void UnpackWhenDrawn();
};

// Keeps the pixels of a group in memory as long as there is one of these. Files are read and unpacked in the
// background. The groups:
//   interface   of runs and of windows anywhere; lobby, arsenal: what only the pages between runs show
//   figures     train, crew, guns, raiders and effects
//   bosses, stops, games   those stand beside the road or are played there
//   ruins, city, ...       the layers of a place
//   chests      those that open on the screen
//   boot        what the player sees first, behind the loading bar
//
//   PictureGroup _place{"ruins"};
//   co_await _place.Loaded();
class PictureGroup {
 public:
  PictureGroup() = default;
  explicit PictureGroup(std::string_view name);
  PictureGroup(PictureGroup&& o) noexcept : _group(std::exchange(o._group, nullptr)) {}
  PictureGroup& operator=(PictureGroup o) noexcept {
    std::swap(_group, o._group);
    return *this;
  }
  ~PictureGroup();

  Wait Loaded() const;

 private:
  struct LoadedPictures* _group = nullptr;
};

}  // namespace Engine
