/*
 * Ends the route at its gate. The train halts before it, the gate opens, and the train drives on
 * while the camera and the background stand still and the fanfare plays.
 */
#include "Features/Stops/Final/FinalStageController.hpp"

#include "Features/LevelCamera/ParallaxController.hpp"
#include "Features/Stops/Final/FinalPlace.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"

namespace Game::inline Stops {

Task<> FinalStageController::StageFlow() {
  auto* place = Stop<FinalPlace>();
  // EnableStation sets the height to the road's back edge, so the gate's own is read before and
  // put back after.
  float height = place->Object().Position().y;
  EnableStation();
  place->Object().SetPosition({place->Object().Position().x, height});
  if (_passengerEmotionService) _passengerEmotionService->PlayPositiveReaction();
  co_await TowerMovingToPoint(place->HaltX() - TowerPos().x, true);

  _cameraFollowService->StopCameraFollow();
  _levelContext->CurrentLevel->parallax->StopParallax();
  co_await place->Open().With(Token());

  Run(TowerMovingToPoint(0, false), "The train's way out");
  Task<> fanfare = _audioService->PlayFinalTrainMovement();
  if (!co_await fanfare.With(Token()).Completed())
    fanfare.End();  // no victory's music for a player who has left
}

}  // namespace Game::inline Stops
