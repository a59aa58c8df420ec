/*
 * Moves an object towards a target by tweening its offset from the target, or its progress from 0
 * to 1, and adding the target's current place at each step. So the flight follows a target that
 * moves, without being restarted. The tweens belong to the moved object and are tied to the
 * target, and their callbacks hold a Ref to both. Paths are first made relative to the target,
 * then turned into Bezier curves.
 */
#include "Scripts/Extensions/TweenExtensions.hpp"

#include "Engine/Tween/BezierPath.hpp"

namespace Game {
namespace {

// Axis picks the coordinate at compile time, so one body serves both x and y.
template <float Vec2::* Axis>
Tween MoveAxis(SceneObject& object, SceneObject& target, float endOffset, float seconds) {
  Ref<SceneObject> moved = object, aim = target;
  return TweenValue([moved, aim] { return (moved->Position() - aim->Position()).XY().*Axis; }, endOffset,
                    seconds,
                    [moved, aim](float offset) {
                      // The other coordinate is read afresh and written back as it is, so a second
                      // tween may move it meanwhile.
                      Vec2 place = moved->Position().XY();
                      place.*Axis = aim->Position().XY().*Axis + offset;
                      moved->SetPosition(place);
                    })
      .Target(object)
      .Tie(target);
}

// From the first place on.
BezierPath ToCurves(const std::vector<Vec2>& path, PathType type) {
  std::vector<BezierSegment> curves;
  if (type == PathType::CubicBezier) {
    // The first place is the start, and each three after it make a curve: 7 places give 2 curves.
    // One or two left over at the end are dropped.
    for (size_t i = 3; i < path.size(); i += 3) curves.push_back({path[i - 2], path[i - 1], path[i]});
    return {path.front(), std::move(curves)};
  }
  for (size_t i = 1; i < path.size(); ++i) {
    // Handles a third of the way from each end make a straight line that is run evenly: from 0 to
    // 9 they lie at 3 and 6.
    Vec2 from = path[i - 1], to = path[i], leaving = (to - from) / 3, arriving = leaving;
    if (type == PathType::CatmullRom) {
      // The direction at a place is that between its two neighbours. At the first and the last
      // place the missing neighbour is replaced by the place itself, which keeps the indices in
      // range.
      leaving = (to - path[i - std::min<size_t>(i, 2)]) / 6;
      arriving = (path[std::min(i + 1, path.size() - 1)] - from) / 6;
    }
    curves.push_back({to, from + leaving, to - arriving});
  }
  return {path.front(), std::move(curves)};
}

}  // namespace

Vec2 CalculateParabolicArc(Vec2 start, Vec2 end, float height, float t) {
  // The height is a parabola that is 0 at both ends: t = 0.25 gives 0.75 of it and t = 0.5 the
  // whole. The clamp covers just the straight part, so t must stay from 0 to 1; at 1.5 the arc
  // would be 3 heights below.
  return Lerp(start, end, Clamp01(t)) + Vec2{0, (1 - 4 * (t - 0.5f) * (t - 0.5f)) * height};
}

Tween MoveArc(SceneObject& object, SceneObject& target, Vec2 targetLocalEnd, float arcHeight, float seconds) {
  Vec2 start = object.Position().XY(), targetStart = target.Position().XY(),
       end = target.ToWorld(targetLocalEnd);
  Ref<SceneObject> moved = object, aim = target;
  return TweenValue(0, 1, seconds,
                    [=](float t) {
                      // Shifts the end by as much as the target has moved since the start: an end
                      // at 10 becomes 13 when the target went 3 further.
                      Vec2 endNow = end + aim->Position().XY() - targetStart;
                      // The last step asks for the point anew, so that the object lands on it even
                      // if the target has turned or changed its size.
                      moved->SetPosition(t < 1 ? CalculateParabolicArc(start, endNow, arcHeight, t)
                                               : aim->ToWorld(targetLocalEnd));
                    })
      .Ease(Ease::OutSine)
      .Target(object)
      .Tie(target);
}

Tween MoveInTargetLocalSpace(SceneObject& object, SceneObject& target, Vec2 endOffset, float seconds) {
  Ref<SceneObject> moved = object, aim = target;
  return TweenValue<Vec2>([moved, aim] { return (moved->Position() - aim->Position()).XY(); }, endOffset,
                          seconds,
                          [moved, aim](Vec2 offset) { moved->SetPosition(aim->Position().XY() + offset); })
      .Target(object)
      .Tie(target);
}

Tween MoveInTargetLocalSpace(SceneObject& object, SceneObject& target, std::function<Vec2()> targetPosition,
                             Vec2 endOffset, float seconds) {
  // The place and the offset become one goal function for TweenMove. The target serves here just
  // to end the flight with it.
  auto goal = [position = std::move(targetPosition), endOffset] { return position() + endOffset; };
  return TweenMove(object, std::move(goal), seconds).Tie(target);
}

Tween MoveXInTargetLocalSpace(SceneObject& object, SceneObject& target, float endOffset, float seconds) {
  return MoveAxis<&Vec2::x>(object, target, endOffset, seconds);
}
Tween MoveYInTargetLocalSpace(SceneObject& object, SceneObject& target, float endOffset, float seconds) {
  return MoveAxis<&Vec2::y>(object, target, endOffset, seconds);
}

Tween PathInTargetLocalSpace(SceneObject& object, SceneObject& target, std::vector<Vec2> path, float seconds,
                             PathType type) {
  // The flight begins where the object is now. This also gives ToCurves a first place when the
  // path is empty.
  path.insert(path.begin(), object.Position().XY());
  Ref<SceneObject> moved = object, aim = target;
  return TweenValue(0, 1, seconds,
                    [moved, aim, way = ToCurves(GetLocalPath(std::move(path), target), type)](float part) {
                      moved->SetPosition(aim->Position().XY() + way.At(part));
                    })
      .Target(object)
      .Tie(target);
}

std::vector<Vec2> GetLocalPath(std::vector<Vec2> path, const SceneObject& target) {
  for (Vec2& place : path) place = place - target.Position().XY();
  return path;
}

float GetLength(const std::vector<Vec2>& line) {
  float length = 0;
  for (size_t i = 1; i < line.size(); ++i) length += Distance(line[i - 1], line[i]);
  return length;
}

}  // namespace Game
