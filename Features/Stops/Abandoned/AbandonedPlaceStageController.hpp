#pragma once
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Scene/Template.hpp"
#include "Features/Passengers/Views/StopFigure.hpp"
#include "Features/PlayerTower/ITowerViewService.hpp"
#include "Features/Stops/Abandoned/AbandonedPlacePanel.hpp"
#include "Features/Stops/BaseStopController.hpp"

namespace Game::inline Stops {

class AbandonedPlaceStop final : public StopComponent {
 public:
  // ---- there once the place is shown
  Ref<SceneObject> passengerOnRoadRoot;  // before the door
  Ref<SceneObject> wayIn;
  Ref<SpriteRenderer> chest;

  void ShowPlace(std::string_view drawing);
};

extern const Template AbandonedPlaceTemplate;

// A ruin that a passenger may search. He comes back with a chest, or with enemies at his heels.
class AbandonedPlaceStageController final : public BaseStopController {
 public:
  enum StageType StageType() const override { return StageType::abandonedPlace; }

  // The fight hears all of these too.
  void Exit() override;
  void CleanUp() override;
  void OnPlayerDied() override;
  void OnPlayerDeathPending() override;
  void OnPlayerRevived() override;

 protected:
  Task<> StageFlow() override;

 private:
  bool IsFoundOfferPaid() const;
  const AbandonedPlaceData& GetPlace();
  Task<> Search(AbandonedPlaceReturnData search);
  // Out of the chest, if there is still one to open.
  Task<> OfferFound(std::optional<int> chestRarityIndex = {});
  StopFigure& SpawnSearcher(const PassengerRuntimeData& passenger);
  Task<> PlayerOnRoadEnterEffect(const PassengerRuntimeData& passenger);
  Task<> PlayerOnRoadExitEffect(const PassengerRuntimeData& passenger, int chestRarityIndex);
  Task<> FightFlow();

  std::unique_ptr<StageController> _fight;

  Container& _container = *Container::Current();
  Inject<AbandonedPlacePanelController> _panel;
  Inject<ITowerPersistentDataService> _train;
  Inject<ITowerViewService> _towerViewService;
  Inject<IIconService> _iconService;
};

}  // namespace Game::inline Stops
