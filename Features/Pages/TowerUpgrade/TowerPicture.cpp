/*
 * Assembles the picture of the train from layers: shadow, chassis, wheels, wagons, hero, rail and
 * the guests in their windows. Build runs once and creates the layers from back to front. SetLook
 * needs the hero's layer from Build, and can then be called again whenever the look may have
 * changed.
 */
#include "Features/Pages/TowerUpgrade/TowerPicture.hpp"

#include "Engine/Animation/Animator.hpp"
#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Features/HeroSkins/HeroFigure.hpp"
#include "Features/Levels/Locations/LocationConfig.hpp"
#include "Features/PlayerTower/Templates/TowerTemplates.hpp"

namespace Game::inline Pages {
namespace {

// In units.
constexpr float LowerWagon = DeckHeight, UpperWagon = DeckHeight + WagonHeight,
                TopBlock = DeckHeight + 2 * WagonHeight;
constexpr auto& Windows = TrainMeasures::WagonSlots;

// The window's position is relative to the floor, so wagons share the same slots and differ only
// in height.
struct PicturedGuest {
  std::string_view drawing;
  float floor;
  Vec2 window;  // above it
};
constexpr PicturedGuest PicturedGuests[] = {
    {"crew-medic", LowerWagon, Windows[0]},  {"crew-diver", LowerWagon, Windows[1]},
    {"gun-flame", LowerWagon, Windows[2]},   {"crew-barman", UpperWagon, Windows[0]},
    {"gun-electro", UpperWagon, Windows[2]}, {"gun-machine", TopBlock, TrainMeasures::MainGun},
};

// The stage has the scale of the interface already.
SceneObject& AddPictured(SceneObject& layer, std::string_view drawing, std::string_view animations = {}) {
  SceneObject& figure = AddFigure(layer, drawing, animations);
  figure.SetLocalScale(1);
  return figure;
}

}  // namespace

void TowerPicture::Build() {
  // Each layer takes the next sorting number, the shadow 0 and the chassis 1, so the order of the
  // calls below decides what covers what.
  int order = 0;
  auto addLayer = [&](Vec2 place) -> SceneObject& {
    SceneObject& layer = Object().AddChild("layer");
    layer.SetLocalPosition(place);
    layer.Add<SortingGroup>(order++);
    return layer;
  };
  addLayer({0.25f, 0})
      .AddChild("shadow")
      .Add<SpriteRenderer>("fx-shadow-train")
      .SetColor(LocationConfig().ShadowColor);
  AddPictured(addLayer({0, DeckHeight}), "train-chassis");
  for (float x : TrainMeasures::Hubs) AddPictured(addLayer({x, TrainMeasures::HubHeight}), "train-wheel");
  AddPictured(addLayer({0, LowerWagon}), "wagon-freight");
  AddPictured(addLayer({0, UpperWagon}), "wagon-bar");
  AddPictured(addLayer({0, TopBlock}), "train-main");
  // Left empty for SetLook. Its place in the order is fixed here, before the rail, so the rail
  // covers the hero whichever figure is put in later.
  _hero = addLayer(Vec2{0, TopBlock} + TrainMeasures::HeroFeet);
  addLayer({0, TopBlock}).AddChild("rail").Add<SpriteRenderer>("train-main.rail");

  // Each guest takes three layers in turn, back, figure and sill, so that it appears to sit inside
  // the window.
  for (const PicturedGuest& guest : PicturedGuests) {
    const Vec2 window = Vec2{0, guest.floor} + guest.window;
    addLayer(window).AddChild("back").Add<SpriteRenderer>("train-slot.back");
    // The prefix of the drawing decides: crew are lowered, shrunk, animated and lose their legs,
    // while guns stay centred at full scale.
    const bool isPassenger = guest.drawing.starts_with("crew-");
    SceneObject& place = addLayer(window + (isPassenger ? Vec2{-0.05f, -0.62f} : Vec2{}));
    SceneObject& figure = AddPictured(place, guest.drawing, isPassenger ? "crew" : "");
    if (isPassenger) {
      figure.SetLocalScale(0.88f);
      figure.Add<Animator>("crew");  // at rest they have calm faces
      PartOf(figure, "legs").SetActive(false);
    }
    addLayer(window).AddChild("sill").Add<SpriteRenderer>("train-slot.sill");
  }
}

void TowerPicture::SetLook(const ResolvedHeroLook& look) {
  // The controller calls this at every Show, so without it the figures would pile up in the layer.
  _hero->DestroyChildren();
  SceneObject& hero = AddHeroFigure(*_hero, look, HeroLookPose::InBlock);
  hero.SetLocalScale(1);
  hero.Add<Animator>("crew");
}

}  // namespace Game::inline Pages
