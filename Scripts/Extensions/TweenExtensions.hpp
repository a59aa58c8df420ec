#pragma once
#include "Engine/Tween/ObjectTweens.hpp"
#include "Scripts/Game.hpp"

namespace Game {

// Flights towards a target that may itself be moving. They end when either of the two is destroyed. Offsets
// count from the target's place, along the axes of the world.

// An arc that rises so far above the straight way, to a point in the target's own space.
Tween MoveArc(SceneObject& object, SceneObject& target, Vec2 targetLocalEnd, float arcHeight, float seconds);

Tween MoveInTargetLocalSpace(SceneObject& object, SceneObject& target, Vec2 endOffset, float seconds);
// To an offset from a place that is asked for at every step.
Tween MoveInTargetLocalSpace(SceneObject& object, SceneObject& target, std::function<Vec2()> targetPosition,
                             Vec2 endOffset, float seconds);
// Along one axis; the other stays free.
Tween MoveXInTargetLocalSpace(SceneObject& object, SceneObject& target, float endOffset, float seconds);
Tween MoveYInTargetLocalSpace(SceneObject& object, SceneObject& target, float endOffset, float seconds);

enum class PathType {
  Linear,
  CatmullRom,   // a curve through all places
  CubicBezier,  // three for each curve: its end, and what it leaves towards and arrives from
};
// At an even speed, along places of the world that move with the target from now on.
Tween PathInTargetLocalSpace(SceneObject& object, SceneObject& target, std::vector<Vec2> path, float seconds,
                             PathType type = PathType::Linear);

// Places of the world as offsets from the target.
std::vector<Vec2> GetLocalPath(std::vector<Vec2> path, const SceneObject& target);
// Of the straight lines from point to point.
float GetLength(const std::vector<Vec2>& line);
// The way of MoveArc: t goes from 0 to 1.
Vec2 CalculateParabolicArc(Vec2 start, Vec2 end, float height, float t);

}  // namespace Game
