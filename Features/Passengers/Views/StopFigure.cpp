/*
 * Builds figures that stand at a stop, either dressed in a hero look or shown as one drawing, and
 * fades them in or out. Both ways of dressing go through ClearBody, so a figure can be changed at
 * any time and has one body at most. The root with its sorting group and animator stays.
 */
#include "Features/Passengers/Views/StopFigure.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Features/HeroSkins/HeroFigure.hpp"
#include "Features/Passengers/Views/BlockPassengerAnimator.hpp"

namespace Game::inline Passengers {
namespace {

constexpr int StandingOrder = 100;  // in front of all parts of a station

}  // namespace

StopFigure& AddStandingFigure(SceneObject& parent, std::string_view drawing) {
  SceneObject& root = parent.AddChild("stop-figure");
  auto& figure = root.Add<StopFigure>();
  figure.SortingGroup = root.Add<SortingGroup>(StandingOrder);
  figure.PassengerAnimator = root.Add<BlockPassengerAnimator>();
  if (!drawing.empty()) figure.SetSingleSprite(drawing);
  return figure;
}

StopFigure& SpawnStopPassenger(const PassengerViewConfig& viewConfig, SceneObject& passengerRoot,
                               const std::optional<ResolvedHeroLook>& look) {
  // With a look the drawing is left empty, so that no body is built just to be thrown away.
  StopFigure& figure = AddStandingFigure(passengerRoot, look ? "" : viewConfig.figure);
  if (look) figure.SetLook(*look);
  return figure;
}

SceneObject& StopFigure::ClearBody() {
  if (_body) _body->Destroy();
  // The attach point lay in the old body. Only SetLook sets a new one; after SetSingleSprite it
  // stays null.
  weaponAttachPoint = nullptr;
  _body = Object().AddChild("turned");
  _body->SetTurned(true);  // the crew is drawn looking away from the train
  return *_body;
}

void StopFigure::SetLook(const ResolvedHeroLook& look) {
  weaponAttachPoint = PartOf(AddHeroFigure(ClearBody(), look, HeroLookPose::Standing), "torso/arm/weapon");
  PassengerAnimator->Animate();
}

void StopFigure::SetSingleSprite(std::string_view drawing) {
  AddFigure(ClearBody(), drawing, "crew");
  PassengerAnimator->Animate();
}

void StopFigure::FadePassengerView(float endValue, float duration) {
  Sequence fade(*this);
  // Each tween is inserted at 0, so all sprites fade together and the whole takes one duration.
  for (SpriteRenderer* sprite : Object().FindAllBelow<SpriteRenderer>(Search::WithInactive))
    fade.Insert(0, TweenAlpha(*sprite, endValue, duration));
  // The view is disabled whatever endValue is, even if the sprites end up visible.
  fade.OnDone([this] { DisableView(); });
}

void StopFigure::FadePassengerViewFromZero(float duration) {
  Sequence fade(*this);
  for (SpriteRenderer* sprite : Object().FindAllBelow<SpriteRenderer>(Search::WithInactive)) {
    // The present alpha is the goal: a sprite at 0.5 goes from 0 back to 0.5, not to 1.
    float alpha = sprite->Alpha();
    sprite->SetAlpha(0);
    fade.Insert(0, TweenAlpha(*sprite, alpha, duration));
  }
}

}  // namespace Game::inline Passengers
