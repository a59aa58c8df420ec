#include "Scripts/Extensions/TweenExtensions.hpp"

namespace Game {
namespace {

template <float Vec2::* Axis>
Tween MoveAxis(SceneObject& object, SceneObject& target, float endOffset, float seconds) {
  Ref<SceneObject> moved = object, aim = target;
  return TweenValue([moved, aim] { return (moved->Position() - aim->Position()).XY().*Axis; }, endOffset,
                    seconds,
                    [moved, aim](float offset) {
                      Vec2 place = moved->Position().XY();
                      place.*Axis = aim->Position().XY().*Axis + offset;
                      moved->SetPosition(place);
                    })
      .Target(object)
      .Tie(target);
}

}  // namespace

Vec2 CalculateParabolicArc(Vec2 start, Vec2 end, float height, float t) {
  return Lerp(start, end, Clamp01(t)) + Vec2{0, (1 - 4 * (t - 0.5f) * (t - 0.5f)) * height};
}

Tween MoveArc(SceneObject& object, SceneObject& target, Vec2 targetLocalEnd, float arcHeight, float seconds) {
  Vec2 start = object.Position().XY(), targetStart = target.Position().XY(),
       end = target.ToWorld(targetLocalEnd);
  Ref<SceneObject> moved = object, aim = target;
  return TweenValue(0, 1, seconds,
                    [=](float t) {
                      Vec2 endNow = end + aim->Position().XY() - targetStart;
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
  auto goal = [position = std::move(targetPosition), endOffset] { return position() + endOffset; };
  return TweenMove(object, std::move(goal), seconds).Tie(target);
}

Tween MoveXInTargetLocalSpace(SceneObject& object, SceneObject& target, float endOffset, float seconds) {
  return MoveAxis<&Vec2::x>(object, target, endOffset, seconds);
}
Tween MoveYInTargetLocalSpace(SceneObject& object, SceneObject& target, float endOffset, float seconds) {
  return MoveAxis<&Vec2::y>(object, target, endOffset, seconds);
}

}  // namespace Game
