#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Animation/AnimationStates.hpp"
#include "Engine/Animation/Clip.hpp"

namespace Engine {

// A group of parts that moves as one, such as a torso with head and arms. It becomes a part itself.
struct FigureJoint {
  std::string name;
  Vec2 at;  // its pivot, in pixels of the drawing
  std::vector<std::string> parts;
  std::vector<std::string> allBut;  // instead: everything but these, whatever a drawing has
};

// All that makes one kind of figure move, from Assets/Animations/NAME.json:
//
//   "mirrored": true                      its clips are written as if it looked right, like the crew
//   "joints": {"torso": {"at": [0, 36], "allBut": ["leg-front", "leg-back"]}}
//   "upright": ["leg-front", "leg-back"]  these count from hanging straight below the middle
//   "clips": {"walk": ..., "strike": ...} see Clip.hpp
//   "layers": [...]                       see AnimationStates.hpp
struct AnimationSet {
  std::string name;
  std::vector<FigureJoint> joints;  // inner ones before those around them
  std::map<std::string, Clip, std::less<>> clips;
  std::vector<std::string> parts;  // that the clips move
  std::vector<AnimationLayer> layers;
  std::vector<ParameterStart> parameters;  // of the layers

  const Clip* FindClip(std::string_view clip) const;

  // Read when first asked for. One that is missing is logged once and empty.
  static const AnimationSet& Find(std::string_view name);
  static AnimationSet Read(std::string_view text, std::string name);
};

}  // namespace Engine
