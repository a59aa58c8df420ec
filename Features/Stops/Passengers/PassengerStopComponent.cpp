/*
 * Turns waiting passengers into figures at a stop and builds the scenes of the two stops that show
 * them. The templates run first and set the Refs of their component; SetPassengers relies on the
 * two end places from there. Each passenger gets a slot object of his own with the figure inside
 * it, so showing or hiding him later means switching his slot.
 */
#include "Features/Stops/Passengers/PassengerStopComponent.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Features/Passengers/Weapons/PassengerWeaponFactory.hpp"
#include "Features/Stops/Templates/StopTemplates.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Stops {
namespace {

constexpr float AbilitySignScale = 0.53f;
constexpr int AboveStation = 90;  // but behind who stands there

}  // namespace

StopFigure& SpawnWaitingPassenger(const WaitingPassenger& passenger, SceneObject& root) {
  std::optional<ResolvedHeroLook> look;
  if (passenger.look) look = InGame<IHeroSkinService>()->Resolve(*passenger.look);
  StopFigure& figure = SpawnStopPassenger(*passenger.config->viewConfig, root, look);
  // The cast gives null for a kind whose config data isn't a shooter's. Such a passenger, or a
  // figure without an attach point, stays without a gun.
  auto* shooter = dynamic_cast<const ShooterPassengerConfigData*>(passenger.config->ConfigData.get());
  if (shooter && figure.weaponAttachPoint)
    InGame<PassengerWeaponFactory>()->SpawnDisplayWeapon(*figure.weaponAttachPoint, *shooter);
  return figure;
}

void PassengerStopComponent::SetPassengers(std::span<const WaitingPassenger> passengers) {
  // The list is emptied before the old slots are destroyed, so a second call replaces the group
  // and _slots never keeps a place that is gone.
  for (const Ref<SceneObject>& slot : std::exchange(_slots, {})) slot->Destroy();
  for (size_t i = 0; i < passengers.size(); ++i) {
    SceneObject& slot = Object().AddChild("place");
    // Neighbours stand half the distance between the end places apart, centred on 0.5. One
    // passenger gets 0.5, two get 0.25 and 0.75, three get 0, 0.5 and 1. A fourth would push the
    // ends to -0.25 and 1.25, outside the two places.
    float across = 0.5f + (float(i) - float(passengers.size() - 1) / 2) / 2;
    slot.SetLocalPosition(Lerp(firstPlace->LocalPosition().XY(), lastPlace->LocalPosition().XY(), across));
    StopFigure& figure = SpawnWaitingPassenger(passengers[i], slot);
    if (passengers.size() == 1) Character = figure;
    _slots.push_back(slot);
  }
}

SceneObject* PassengerStopComponent::GetPassengerSlot(int index) const {
  return SafeGet(_slots, index).Get();
}

void PassengerStopComponent::PassengerVisible(int index, bool isVisible) {
  // The slot can be null, and then there is nothing to switch.
  if (SceneObject* slot = GetPassengerSlot(index)) slot->SetActive(isVisible);
}

const Template PassengerDefaultStopTemplate{"stop-passenger", [](SceneObject& root) {
                                              auto& stop = root.Add<PassengerStopComponent>();
                                              SceneObject& figure = AddStation(stop, "stop-passenger");
                                              stop.firstPlace = AddPlaceAt(figure, "stand-1");
                                              stop.lastPlace = AddPlaceAt(figure, "stand-3");
                                            }};

const Template BlockOnRoadTemplate{
    "stop-road-block", [](SceneObject& root) {
      auto& stop = root.Add<BlockOnRoadStop>();
      SceneObject& figure = AddStation(stop, "stop-road-block");
      figure.Move({0.6f, 0});  // its passenger stands far to the left, where the cowcatcher ends
      stop.passengerRoot = AddPlaceAt(figure, "stand");
      stop.straps = PartOf(figure, "straps");
      stop.blockPreview =
          AddBlockPreview(PartOf(figure, "wagon"), PartOf(figure, "plank").Get<SpriteRenderer>().Order());
      stop.blockPreview->Object().SetLocalPosition({0, 0.75f});  // on the plank
      stop.passengerInfo = AddPlaceAt(figure, "ability");
      stop.passengerInfo->SetLocalScale(AbilitySignScale);
      stop.passengerAbilitySprite = stop.passengerInfo->Add<SpriteRenderer>(nullptr, AboveStation);
    }};

}  // namespace Game::inline Stops
