#pragma once
#include <string>
#include <utility>
#include <vector>

#include "Engine/Scene/SceneObject.hpp"

// The screen as a person sees it, for tests and for a player that plays by itself. Places are in the window.
namespace Engine {

// Something that can be tapped now, with nothing in front of it.
struct Tappable {
  Ref<SceneObject> object;
  std::string path;  // names from the root down, "Interface/Settings/close"
  std::string text;  // all that is written on it
  Vec2 place;        // where a tap gets through to it
  Bounds area;
};
std::vector<Tappable> FindTappable();

// A list that shows only a part of what it holds, with nothing in front of it.
struct Scrollable {
  std::string path;
  Vec2 place;  // where the wheel gets through to it
  bool hasMoreBefore = false, hasMoreAfter = false;
};
std::vector<Scrollable> FindScrollable();

// A text that can be read: neither faded nor behind a window.
struct VisibleText {
  std::string path, text;
  Bounds written;     // what the letters cover
  float letters = 0;  // their size in layout pixels
  bool cut = false;   // they go beyond their rectangle or the window
  std::vector<std::string> lines;
};
std::vector<VisibleText> FindVisibleTexts();

// Those that lie over each other, which they never should.
std::vector<std::pair<VisibleText, VisibleText>> FindOverlappingTexts();

}  // namespace Engine
