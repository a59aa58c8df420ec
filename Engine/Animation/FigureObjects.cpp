#include "Engine/Animation/FigureObjects.hpp"

#include "Engine/Animation/AnimationSet.hpp"
#include "Engine/Graphics/Figures.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Scene/SceneObject.hpp"

namespace Engine {

SceneObject& AddFigure(SceneObject& parent, std::string_view drawing, std::string_view animations) {
  SceneObject& figure = parent.AddChild("figure");
  std::vector<SceneObject*> parts;
  for (const FigurePart& part : Figures::Find(drawing).parts) {
    SceneObject& object = (part.parent < 0 ? figure : *parts[size_t(part.parent)]).AddChild(part.name);
    object.SetLocalPosition(part.position / ScreenFit::PixelsPerUnit);
    object.SetLocalAngle(part.angle);
    if (part.picture) object.Add<SpriteRenderer>(part.picture, part.order);
    if (part.hidden) object.SetActive(false);
    parts.push_back(&object);
  }
  if (animations.empty()) return figure;
  for (const FigureJoint& joint : AnimationSet::Find(animations).joints) {
    SceneObject& object = figure.AddChild(joint.name);
    object.SetLocalPosition(joint.at / ScreenFit::PixelsPerUnit);
    for (const std::string& name : joint.parts) {
      SceneObject* part = figure.FindChild(name);
      if (!part) continue;
      part->SetParent(&object, Keep::LocalPlace);
      part->SetLocalPosition(part->LocalPosition() - object.LocalPosition());
    }
  }
  return figure;
}

}  // namespace Engine
