#pragma once
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Scene/Template.hpp"
#include "Features/BlockSelection/BlockPreview.hpp"
#include "Features/Passengers/Views/StopFigure.hpp"
#include "Features/Stops/StopComponent.hpp"
#include "Scripts/Modules/Progress/PassengerConfig.hpp"

namespace Game::inline Stops {

// Somebody who waits for the train. Only those who are drawn like the hero have a look.
struct WaitingPassenger {
  std::shared_ptr<PassengerConfig> config;
  std::optional<HeroLook> look;
};

// His figure, with the gun that he would bring.
StopFigure& SpawnWaitingPassenger(const WaitingPassenger& passenger, SceneObject& root);

// The bus stop, with a place for each of up to three passengers.
class PassengerStopComponent final : public StopComponent {
 public:
  Ref<SceneObject> firstPlace, lastPlace;  // set by the template

  // They stand side by side around the middle. A single one is the stop's Character.
  void SetPassengers(std::span<const WaitingPassenger> passengers);
  // The place of a passenger, or the nearest that there is.
  SceneObject* GetPassengerSlot(int index) const;
  void PassengerVisible(int index, bool isVisible);

 private:
  std::vector<Ref<SceneObject>> _slots;
};

// A passenger beside a block that has lost its train.
class BlockOnRoadStop final : public StopComponent {
 public:
  // ---- set by the template
  Ref<SceneObject> passengerRoot;
  Ref<SceneObject> passengerInfo;  // the board with his ability
  Ref<SceneObject> straps;         // that hold the block
  Ref<BlockPreview> blockPreview;
  Ref<SpriteRenderer> passengerAbilitySprite;
};

extern const Template PassengerDefaultStopTemplate, BlockOnRoadTemplate;

}  // namespace Game::inline Stops
