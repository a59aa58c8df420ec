#pragma once
#include <string>
#include <vector>

#include "Engine/Scene/SceneObject.hpp"

namespace Engine {

// Something that the player could tap now.
struct Tappable {
  Ref<SceneObject> object;
  std::string path;  // names from the canvas down, "Settings/panel-window/close"
  std::string text;  // all that is written on it
  Vec2 place;        // in the window, where a tap reaches it
  Bounds area;       // in the window
};

struct VisibleText {
  std::string path, text;
  Bounds written;        // what the letters cover, in the window
  bool cut = false;      // it goes beyond its rectangle, a clipped area or the window
  bool covered = false;  // its middle lies behind something that takes hits
};

// The screen as a person sees it, topmost first. For tests and for a player that plays by itself.
std::vector<Tappable> FindTappable();
std::vector<VisibleText> FindVisibleTexts();
// Pairs of texts that lie over each other.
std::vector<std::pair<VisibleText, VisibleText>> FindOverlappingTexts();

}  // namespace Engine
