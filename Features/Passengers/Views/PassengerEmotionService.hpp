/*
 * Declares the service that turns events of the ride into animations, keeping no list of
 * passengers but asking the tower for its views each time.
 */
#pragma once
#include "Features/Passengers/Views/IPassengerEmotionService.hpp"
#include "Features/PlayerTower/ITowerViewService.hpp"

namespace Game::inline Passengers {

class BlockPassengerAnimator;

class PassengerEmotionService final : public IPassengerEmotionService {
 public:
  void SetTowerMoveState(bool state) override;
  void PlayPositiveReaction() override;
  void PlayNegativeReaction() override;
  void PlayStopBeforePickupReaction() override;
  void PlayPassengerPickedUp(const BlockPassengerView* pickedPassenger) override;
  void PlayTotalFearReaction() override;
  void PlayStartAttackFlow() override;
  void PlayFinishAttackFlow() override;

 private:
  // Leaves out views without an animator. The pointers are for immediate use, as the views own
  // nothing to this list.
  std::vector<BlockPassengerAnimator*> Everybody() const;

  Inject<ITowerViewService> _towerViewService;
};

}  // namespace Game::inline Passengers
