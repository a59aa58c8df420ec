#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Animation/Pose.hpp"
#include "Engine/Tween/Curve.hpp"

namespace Engine {

class DataReader;

// What a clip raises at a time: a call by name, with a number if it needs one.
struct ClipEvent {
  float at = 0;
  std::string name;
  float number = 0;
};

// How a figure moves, from a file that is written by hand:
//
//   "strike": {
//     "length": 0.6,
//     "poses": [
//       {"at": 0.2, "arm-front": -70, "torso": {"turn": 12, "move": [0, -3]}, "ease": "OutQuad"},
//       {"at": 0.3, "arm-front": 60, "ease": "InCubic"},
//       {"at": 0.6, "arm-front": 0, "torso": 0}],
//     "events": [[0.28, "AttackEvent"]]
//   }
//
// A pose names the parts that matter at its time, with their turn in degrees or with any of turn, move (in
// pixels), scale, color ("#FF8163"), alpha, shown and picture. Between its poses a part moves smoothly, or
// with the ease of the pose that it goes to. All counts from how the part rests, where it also begins.
//
// With "loop": true the last pose runs on into the first. "swap" shortens walks: the second half of the loop
// repeats the first, with each two parts of a pair exchanged: [["leg-front", "leg-back"]]. Only what is posed
// in the second half as well goes its own way.
struct Clip {
  struct Track {
    int part;  // among those of its set
    Channel channel;
    bool upright;  // counts from hanging straight down from the middle, not from how the part rests
  };
  struct PictureKey {
    float at;
    int part;
    const Picture* picture;
  };

  std::string name;
  float length = 0;  // seconds
  bool loop = false;
  std::vector<Track> tracks;
  // From each time at which any track has a key: a row with a piece for each track. One search finds them
  // all.
  std::vector<float> times;
  std::vector<Curve::Piece> pieces;
  std::vector<PictureKey> pictures;  // by time, as the events
  std::vector<ClipEvent> events;
};

// What all clips of a kind of figure have in common.
struct ClipRules {
  bool mirrored = false;             // written for a figure that looks right, but this one looks left
  std::vector<std::string> upright;  // legs: their turns and moves count from straight below the middle
};

// The parts that it names are added to `parts`, unless they are there.
Clip ReadClip(const DataReader& from, std::string name, const ClipRules& rules,
              std::vector<std::string>& parts);

// A clip that moves the parts of one figure, or none.
class BoundClip {
 public:
  BoundClip() = default;
  // A clip of another set needs the figure's index for each part of that set.
  explicit BoundClip(const Clip& clip, const int* indexes = nullptr) : _clip(&clip), _indexes(indexes) {}

  explicit operator bool() const { return _clip != nullptr; }
  const Clip& operator*() const { return *_clip; }
  const Clip* operator->() const { return _clip; }
  // Adds what the clip shows at this time to a pose.
  void Pose(float time, const PosedParts& parts, Engine::Pose& pose) const;

 private:
  const Clip* _clip = nullptr;
  const int* _indexes = nullptr;
};

// Where a clip stands in time. Its events are raised as it passes them, each once, however long a frame is.
struct ClipTime {
  double seconds = 0;   // since the clip began, over all its rounds
  bool isFresh = true;  // what stands at its very beginning is still to be raised

  // False when `raise` says that the clip has been left meanwhile.
  bool Advance(const Clip& clip, double by, const std::function<bool(const ClipEvent&)>& raise);
  // Within the clip.
  float Seconds(const Clip& clip) const;
  bool IsOver(const Clip& clip) const { return !clip.loop && seconds >= clip.length; }
};

}  // namespace Engine
