#pragma once
#include <string_view>

namespace Engine {

class SceneObject;

// Adds a drawing's parts as scene objects below a new object named "figure", which stands where the drawing
// has its 0, 0. Each is named like its part and draws it, so that one can pose it, hang something on it or
// hide it: figure.FindChild("head/hat"). With a set of animations it also gets that set's joints.
//
// Parts are ordered among themselves only: a SortingGroup on the figure, or above it, makes it one thing. In
// the interface a figure is as large as its drawing in layout pixels.
SceneObject& AddFigure(SceneObject& parent, std::string_view drawing, std::string_view animations = {});

// A part or joint of a figure by its path, "torso/head". Throws when a drawing or a set of animations lacks
// it.
SceneObject& PartOf(SceneObject& figure, std::string_view path);

}  // namespace Engine
