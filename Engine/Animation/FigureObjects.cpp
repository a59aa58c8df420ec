/*
 * Builds scene objects from a drawing and finds them by path. AddFigure makes an object for each
 * part, below its parent part, and only then adds the joints of the animation set, which take
 * children of the figure under them. Joints become such children in their turn, so a later one can
 * hold an earlier one.
 */
#include "Engine/Animation/FigureObjects.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "Engine/Animation/AnimationSet.hpp"
#include "Engine/Graphics/Figures.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Scene/SceneObject.hpp"
#include "Engine/UI/UIRect.hpp"

namespace Engine {
namespace {

// An empty allBut means that it isn't used, not that everything belongs to the joint.
bool Holds(const FigureJoint& joint, const std::string& part) {
  auto has = [&](auto& names) { return std::find(names.begin(), names.end(), part) != names.end(); };
  return has(joint.parts) || (!joint.allBut.empty() && !has(joint.allBut));
}

void AddJoint(SceneObject& figure, const FigureJoint& joint) {
  // Collected before anything moves, since SetParent takes children away from the figure.
  std::vector<SceneObject*> parts;
  for (size_t i = 0; i < figure.ChildCount(); ++i)
    if (Holds(joint, figure.Child(i).Name)) parts.push_back(&figure.Child(i));
  SceneObject& object = figure.AddChild(joint.name);
  object.SetLocalPosition(joint.at / ScreenFit::PixelsPerUnit);
  for (SceneObject* part : parts) {
    part->SetParent(&object, Keep::LocalPlace);
    // A part at 3, 1 below a joint at 1, 1 gets 2, 0 and so stays where it was.
    part->SetLocalPosition(part->LocalPosition() - object.LocalPosition());
  }
}

}  // namespace

SceneObject& AddFigure(SceneObject& parent, std::string_view drawing, std::string_view animations) {
  SceneObject& figure = parent.AddChild("figure");
  if (parent.FindInParents<UIRect>()) figure.SetLocalScale(ScreenFit::PixelsPerUnit);
  std::vector<SceneObject*> parts;
  for (const FigurePart& part : Figures::Find(drawing).parts) {
    // A parent has to come before its parts in the drawing's list, as it is looked up among those
    // made already.
    SceneObject& object = (part.parent < 0 ? figure : *parts[size_t(part.parent)]).AddChild(part.name);
    object.SetLocalPosition(part.position / ScreenFit::PixelsPerUnit);
    object.SetLocalAngle(part.angle);
    if (part.picture) object.Add<SpriteRenderer>(part.picture, part.order);
    if (part.hidden) object.SetActive(false);
    parts.push_back(&object);
  }
  if (!animations.empty())
    for (const FigureJoint& joint : AnimationSet::Find(animations).joints) AddJoint(figure, joint);
  return figure;
}

SceneObject& PartOf(SceneObject& figure, std::string_view path) {
  if (SceneObject* part = figure.FindChild(path)) return *part;
  throw std::runtime_error(fmt::format("The drawing at {} has no part {}", figure.Parent()->Name, path));
}

}  // namespace Engine
