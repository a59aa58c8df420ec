/*
 * Builds the objects of a passenger from his view config. PassengerTemplate wraps this in a
 * function that chooses the view component and the builder by type. The hero and the shooters get
 * a ShooterFigure and a separate hand, the others a drawn figure whose arm has a place for the
 * weapon. Both builders go through AddBody, which gives the view its sorting group and animator.
 */
#include "Features/Passengers/Views/PassengerTemplates.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Passengers/Views/BlockPassengerAnimator.hpp"
#include "Features/Passengers/Views/ShooterFigure.hpp"

namespace Game::inline Passengers {
namespace {

// A passenger at a window is smaller than the hero, and lower: the slot is the window's middle.
constexpr Vec2 PlaceAtWindow{-0.05f, -0.62f};
constexpr float ScaleAtWindow = 0.88f;

// The hero keeps the root's place and full size; the others are moved and made smaller.
SceneObject& AddBody(SceneObject& root, BlockPassengerView& view, bool isHero) {
  SceneObject& body = root.AddChild("body");
  if (!isHero) {
    body.SetLocalPosition(PlaceAtWindow);
    body.SetLocalScale(ScaleAtWindow);
  }
  view.SortingGroup = body.Add<SortingGroup>(OrderInLayerConstants::PlayerOnTower);
  view.PassengerAnimator = root.Add<BlockPassengerAnimator>();
  return body;
}

void BuildShooter(SceneObject& root, ShooterPassengerView& view, bool isHero) {
  auto& figure = root.Add<ShooterFigure>();
  figure.view = view;
  figure.body = AddBody(root, view, isHero);
  SceneObject& hand = root.AddChild("hand");
  // The hand hangs on the root and so doesn't inherit the body's scale. It is copied here, 0.88
  // for a passenger at a window, and the hand stays in proportion.
  hand.SetLocalScale(figure.body->LocalScale());
  hand.Add<SortingGroup>(OrderInLayerConstants::Weapons);
  view.hand = hand;
}

void BuildPassenger(SceneObject& root, BlockPassengerView& view, std::string_view drawing) {
  SceneObject& figure = AddFigure(AddBody(root, view, false), drawing, "crew");
  PartOf(figure, "legs").SetActive(false);
  view.weaponAttachPoint = PartOf(figure, "torso/arm/weapon");
  // Comes last, since it needs the animator that AddBody has set and works on the parts that the
  // figure has by now.
  view.PassengerAnimator->Animate();
}

}  // namespace

// The name is copied, but the function holds a reference to the config, which must therefore
// outlive the template. Type none throws only when the function runs, not when the template is
// made. Types without a case of their own, such as medic, get the plain view with the drawing from
// the config.
Template PassengerTemplate(const PassengerViewConfig& look) {
  return {std::string(look.name), [&look](SceneObject& root) {
            switch (look.PassengerType) {
              case PassengerType::none:
                throw std::invalid_argument("Passenger type not found");
              case PassengerType::mainHero:
                BuildShooter(root, root.Add<MainPlayerOnTower>(), true);
                root.Add<HeroSkinApplier>();
                break;
              case PassengerType::shooter:
                BuildShooter(root, root.Add<ShooterPassengerView>(), false);
                break;
              case PassengerType::angel:
                BuildPassenger(root, root.Add<AngelPassengerView>(), look.figure);
                break;
              default:
                BuildPassenger(root, root.Add<BlockPassengerView>(), look.figure);
            }
            KeepFromFlashing(root);
          }};
}

}  // namespace Game::inline Passengers
