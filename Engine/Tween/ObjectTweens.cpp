/*
 * Makes tweens for the place, scale and angle of scene objects and for numbers of materials. A
 * Property pairs a reader with a writer, so the same code serves them all. Plain changes to a goal
 * go through TweenProperty; hops, punches, shakes and moving goals go through a WayTween, which
 * reads the start once it begins and then computes each value from start and progress alone.
 */
#include "Engine/Tween/ObjectTweens.hpp"

#include "Engine/Graphics/Material.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

// ---- one row a property of a scene object

Vec2 Place(SceneObject& o) { return o.Position().XY(); }
// The depth is read anew at each write, so that it stays as others set it.
void SetPlace(SceneObject& o, Vec2 to) { o.SetPosition({to, o.Position().z}); }
Vec2 LocalPlace(SceneObject& o) { return o.LocalPosition().XY(); }
void SetLocalPlace(SceneObject& o, Vec2 to) { o.SetLocalPosition({to, o.LocalPosition().z}); }
Vec2 Scale(SceneObject& o) { return o.LocalScale(); }
void SetScale(SceneObject& o, Vec2 to) { o.SetLocalScale(to); }
// An angle poses as a Vec2 to fit the same row as places and scales; y is ignored when it is
// written.
Vec2 AngleAsX(SceneObject& o) { return {o.LocalAngle(), 0}; }
void SetAngleToX(SceneObject& o, Vec2 to) { o.SetLocalAngle(to.x); }

struct Property {
  Vec2 (*get)(SceneObject&);
  void (*set)(SceneObject&, Vec2);
};
constexpr Property WorldPlaces{Place, SetPlace}, LocalPlaces{LocalPlace, SetLocalPlace},
    Scales{Scale, SetScale}, Angles{AngleAsX, SetAngleToX};

Tween Change(SceneObject& object, const Property& property, Vec2 to, float seconds) {
  return TweenProperty(object, property.get, property.set, to, seconds);
}

template <float Vec2::* Axis>
Tween ChangeAxis(SceneObject& object, const Property& property, float to, float seconds) {
  // Reads the whole value again before each write and replaces one axis, so that tweens of x and y
  // can run side by side on one object.
  auto set = [property](SceneObject& o, float value) {
    Vec2 place = property.get(o);
    place.*Axis = value;
    property.set(o, place);
  };
  return TweenProperty(
      object, [property](SceneObject& o) { return property.get(o).*Axis; }, set, to, seconds);
}

// Anything that needs the value at the start and the progress: `Way` gives the value on its way.
template <class Way>
class WayTween final : public TweenCore {
 public:
  WayTween(SceneObject& object, const Property& property, Way way)
      : _object(object), _property(property), _way(std::move(way)) {}

 private:
  // The flag for a relative goal is ignored: `way` alone decides what its numbers mean.
  void Begin(bool) override { _start = _property.get(*_object); }
  // Progress has been through the ease and may leave 0 to 1, with Back for example, so each `way`
  // has to cope with that.
  void Show(float progress) override { _property.set(*_object, _way(_start, progress)); }

  Ref<SceneObject> _object;
  Property _property;
  Way _way;
  Vec2 _start;
};

template <class Way>
Tween Go(SceneObject& object, const Property& property, float seconds, Way way) {
  // The target ties the tween to the object, so that Advance kills it when the object is over,
  // before Show writes again.
  return Tween(new WayTween<Way>(object, property, std::move(way)), seconds).Target(object);
}

// 10 a second over 0.5 seconds make 5.
int Swings(int vibrato, float seconds) { return std::max(2, int(std::lround(float(vibrato) * seconds))); }

Tween Do(SceneObject& object, const Property& property, const Punch& punch) {
  int swings = Swings(punch.vibrato, punch.seconds);
  return Go(object, property, punch.seconds, [punch, swings](Vec2 start, float t) {
    // Exactly the start at both ends, whatever the sine leaves over, and also where an ease swings
    // out beyond them.
    if (t <= 0 || t >= 1) return start;
    // The first swing goes all the way, the others fade out.
    float size = std::sin(t * Pi * float(swings)) * std::min(1.0f, (1 - t) / (1 - 0.5f / float(swings)));
    return start + punch.by * (size < 0 ? size * punch.elasticity : size);
  });
}

// Where the nth swing of a shake goes to, as a part of its strength.
Vec2 SwingTo(const Shake& shake, uint64_t seed, int n, int swings) {
  // The shake sets out from rest and comes back to it.
  if (n <= 0 || n >= swings) return {};
  // Seeded by the number of the swing, so that every frame finds the same goal again without
  // storing any.
  Random dice(seed + uint64_t(n));
  // Odd and even swings point in opposite directions before the dice turn them.
  float angle = (n % 2 ? 45.0f : 225.0f) + dice.Number(-shake.randomness, shake.randomness);
  // At 45 degrees the cosine is 0.707; times the root of 2 it is 1, so a swing without randomness
  // uses the full strength on both axes.
  auto along = [](float part) { return std::clamp(part * std::numbers::sqrt2_v<float>, -1.0f, 1.0f); };
  Vec2 to{along(std::cos(angle * DegreesToRadians)), along(std::sin(angle * DegreesToRadians))};
  // With 6 swings the first has full size, the second 5/6 and the fifth 1/3.
  return shake.fadeOut ? to * (1 - float(n - 1) / float(swings)) : to;
}

Tween Do(SceneObject& object, const Property& property, const Shake& shake) {
  // One more way than turning points: 5 swings need 6 ways, the last of them back to rest.
  int swings = Swings(shake.vibrato, shake.seconds) + 1;
  // From the frame, not from dice: a shake of the camera decides what a tap hits, all others are only looks.
  uint64_t seed = uint64_t(World::Current().Clock().Frame()) * 1000;
  return Go(object, property, shake.seconds, [shake, swings, seed](Vec2 start, float t) {
    if (t <= 0 || t >= 1) return start;
    int n = int(t * float(swings));
    float part = t * float(swings) - float(n);
    // The smooth step brings the speed to 0 at each turning point: a quarter of the way in time is
    // about 0.16 of the distance.
    return start + shake.strength * Lerp(SwingTo(shake, seed, n, swings), SwingTo(shake, seed, n + 1, swings),
                                         part * part * (3 - 2 * part));
  });
}

}  // namespace

Tween TweenMove(SceneObject& object, Vec2 to, float seconds) {
  return Change(object, WorldPlaces, to, seconds);
}
Tween TweenMoveX(SceneObject& object, float to, float seconds) {
  return ChangeAxis<&Vec2::x>(object, WorldPlaces, to, seconds);
}
Tween TweenMoveY(SceneObject& object, float to, float seconds) {
  return ChangeAxis<&Vec2::y>(object, WorldPlaces, to, seconds);
}
Tween TweenMoveLocal(SceneObject& object, Vec2 to, float seconds) {
  return Change(object, LocalPlaces, to, seconds);
}
Tween TweenMoveLocalX(SceneObject& object, float to, float seconds) {
  return ChangeAxis<&Vec2::x>(object, LocalPlaces, to, seconds);
}
Tween TweenMoveLocalY(SceneObject& object, float to, float seconds) {
  return ChangeAxis<&Vec2::y>(object, LocalPlaces, to, seconds);
}

Tween TweenMove(SceneObject& object, std::function<Vec2()> goal, float seconds) {
  return Go(object, WorldPlaces, seconds, [goal = std::move(goal)](Vec2 start, float t) {
    // The goal is asked again for each value, while the start stays where the object was. At
    // exactly 1 the goal itself is taken, free of rounding.
    return t == 1 ? goal() : Lerp(start, goal(), t);
  });
}

Tween TweenJump(SceneObject& object, Vec2 to, float height, float seconds) {
  return Go(object, WorldPlaces, seconds, [to, height](Vec2 start, float t) {
    // A parabola that is 0 at both ends and peaks halfway: a height of 2 gives 1.5 at t = 0.25 and
    // 2 at t = 0.5.
    return t == 1 ? to : Lerp(start, to, t) + Vec2{0, 4 * height * t * (1 - t)};
  });
}

Tween TweenTurn(SceneObject& object, float to, float seconds) {
  // The start is named by the angle from which the way to the goal is the shortest.
  auto start = [to](SceneObject& o) { return to - DeltaAngle(o.LocalAngle(), to); };
  return TweenProperty(object, start, &SceneObject::SetLocalAngle, to, seconds);
}

Tween TweenSpin(SceneObject& object, float by, float seconds) {
  return ChangeAxis<&Vec2::x>(object, Angles, by, seconds).Relative();
}

Tween TweenScale(SceneObject& object, Vec2 to, float seconds) { return Change(object, Scales, to, seconds); }

Tween TweenNumber(std::shared_ptr<Material> material, std::string name, float to, float seconds) {
  // Both functions share the material, so it lives at least as long as they do. No target is set
  // here.
  return TweenValue([material, name] { return material->Number(name); }, to, seconds,
                    [material, name](float value) { material->SetNumber(name, value); });
}

// The local place, so that a parent can move on meanwhile: with the world place each write would
// pull the object back to where it began.
Tween TweenPunchMove(SceneObject& object, const Punch& punch) { return Do(object, LocalPlaces, punch); }
Tween TweenPunchScale(SceneObject& object, const Punch& punch) { return Do(object, Scales, punch); }
Tween TweenPunchAngle(SceneObject& object, const Punch& punch) { return Do(object, Angles, punch); }
Tween TweenShakeMove(SceneObject& object, const Shake& shake) { return Do(object, LocalPlaces, shake); }
Tween TweenShakeScale(SceneObject& object, const Shake& shake) { return Do(object, Scales, shake); }
Tween TweenShakeAngle(SceneObject& object, const Shake& shake) { return Do(object, Angles, shake); }

}  // namespace Engine
