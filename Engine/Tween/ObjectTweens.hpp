#pragma once
#include <functional>

#include "Engine/Tween/ValueTween.hpp"

namespace Engine {

class Material;

// ---- places of scene objects, in the world if nothing else is said

Tween TweenMove(SceneObject& object, Vec2 to, float seconds);
Tween TweenMoveX(SceneObject& object, float to, float seconds);
Tween TweenMoveY(SceneObject& object, float to, float seconds);
Tween TweenMoveLocal(SceneObject& object, Vec2 to, float seconds);
Tween TweenMoveLocalX(SceneObject& object, float to, float seconds);
Tween TweenMoveLocalY(SceneObject& object, float to, float seconds);
// Towards a goal that may move; it is there at the end.
Tween TweenMove(SceneObject& object, std::function<Vec2()> goal, float seconds);
// In one hop that rises so far above the straight way.
Tween TweenJump(SceneObject& object, Vec2 to, float height, float seconds);

// The local angle in degrees: the shortest way, or by so much, which may be several turns.
Tween TweenTurn(SceneObject& object, float to, float seconds);
Tween TweenSpin(SceneObject& object, float by, float seconds);

Tween TweenScale(SceneObject& object, Vec2 to, float seconds);
inline Tween TweenScale(SceneObject& object, float to, float seconds) {
  return TweenScale(object, {to, to}, seconds);
}

// ---- looks of components: sprites, and pictures, texts and groups of the interface

// Leaves the colour alone.
template <class Thing>
Tween TweenAlpha(Thing& thing, float to, float seconds) {
  if constexpr (requires { thing.Tint; })
    return TweenProperty(
        thing, [](Thing& t) { return t.Tint.a; }, [](Thing& t, float alpha) { t.Tint.a = alpha; }, to,
        seconds);
  else if constexpr (requires { thing.SetAlpha(to); })
    return TweenProperty(thing, &Thing::Alpha, &Thing::SetAlpha, to, seconds);
  else
    return TweenProperty(thing, &Thing::Alpha, to, seconds);
}
template <class Thing>
Tween TweenSize(Thing& thing, Vec2 to, float seconds) {
  if constexpr (requires { thing.SetSizeDelta(to); })
    return TweenProperty(thing, &Thing::SizeDelta, &Thing::SetSizeDelta, to, seconds);
  else
    return TweenProperty(thing, &Thing::Size, [](Thing& t, Vec2 size) { t.SetSize(size); }, to, seconds);
}
// A number of a material, such as "_Glow".
Tween TweenNumber(std::shared_ptr<Material> material, std::string name, float to, float seconds);

// ---- blows and tremors: they end exactly where they began. Complete a running one before the next begins,
// or the object creeps away. The place is the local one; angles take x, in degrees.

struct Punch {
  Vec2 by;  // how far the first swing goes
  float seconds = 0.5f;
  int vibrato = 10;      // swings a second, at least two in all
  float elasticity = 1;  // how much of it swings back beyond the start
};

struct Shake {
  Vec2 strength;
  float seconds = 0.5f;
  int vibrato = 10;       // swings a second, at least two in all
  float randomness = 90;  // degrees by which the direction of a swing may differ; 0 goes to and fro
  bool fadeOut = true;
};

Tween TweenPunchMove(SceneObject& object, const Punch& punch);
Tween TweenPunchScale(SceneObject& object, const Punch& punch);
Tween TweenPunchAngle(SceneObject& object, const Punch& punch);
Tween TweenShakeMove(SceneObject& object, const Shake& shake);
Tween TweenShakeScale(SceneObject& object, const Shake& shake);
Tween TweenShakeAngle(SceneObject& object, const Shake& shake);

}  // namespace Engine
