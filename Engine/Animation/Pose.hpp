#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Core/Life.hpp"
#include "Engine/Core/Math.hpp"

namespace Engine {

class SceneObject;
struct Picture;

// What an animation can change about a part of a figure, seen from how it rests. Moves are pixels of the
// drawing, turns degrees; colours are multiplied. Shown is 1, 0, or -1 for as it rests.
enum class Channel : uint8_t { MoveX, MoveY, Turn, ScaleX, ScaleY, Red, Green, Blue, Alpha, Shown };
inline constexpr int ChannelCount = 10;

struct PartPose {
  static constexpr std::array<float, ChannelCount> Rest{0, 0, 0, 1, 1, 1, 1, 1, 1, -1};

  std::array<float, ChannelCount> values = Rest;
  uint16_t touched = 0;  // one bit a channel: what isn't touched is left to others
  const Picture* picture = nullptr;

  void Set(Channel channel, float value) {
    values[size_t(channel)] = value;
    touched |= uint16_t(1 << int(channel));
  }
  // Towards an earlier pose by `part`; what only one of both touches comes from, or goes to, rest.
  void FadeFrom(const PartPose& before, float part);
  // Takes over what `other` touches, as far as `weight` goes.
  void Blend(const PartPose& other, float weight);
};

// One for each part that was ever asked for.
using Pose = std::vector<PartPose>;

// The parts of a figure, or of anything else: objects that are found below it by name. "figure" is itself.
class PosedParts {
 public:
  // These names have the first indexes in poses. All names must outlive the parts.
  PosedParts(SceneObject& root, const std::vector<std::string>& names);

  // Its index in poses; the first object with the name counts. It rests as it stands when first asked for.
  // Missing ones have an index as well, and nothing to show.
  int Find(std::string_view name);
  size_t Count() const { return _parts.size(); }
  // How a part that hangs straight down from the middle would have to turn and move to rest.
  float FromUpright(int index, Channel channel) const {
    const Part& part = _parts[size_t(index)];
    return channel == Channel::Turn ? part.angle : part.unit > 0 ? part.position.x / part.unit : 0;
  }

  // Before Show, in this order and with some work after each: a crowd would wait for memory otherwise.
  void PrefetchParts() const;
  void PrefetchObjects() const;
  // Puts every part where the pose says, and back to rest what the last one touched and this one doesn't.
  void Show(const Pose& pose);

 private:
  struct Part {
    Ref<SceneObject> object;
    float unit = 0;  // of the object's place, for a pixel of the drawing
    Vec3 position;
    Vec2 scale;
    float angle = 0;
    bool active = true;
    bool hasOtherPicture = false;
    uint16_t touched = 0;
  };
  // What a usual frame doesn't ask for.
  struct Details {
    std::string_view name;
    bool wasLookedFor = false;
    Color color;  // from before the first change, as the picture
    const Picture* picture = nullptr;
  };
  static void ShowPlace(const Part& part, const PartPose& pose, uint16_t changed);
  static void ShowLooks(Part& part, Details& before, const PartPose& pose, uint16_t changed);

  SceneObject& _root;
  std::pmr::vector<Part> _parts;
  std::vector<Details> _details;
};

}  // namespace Engine
