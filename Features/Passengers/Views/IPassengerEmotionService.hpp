#pragma once

namespace Game::inline Passengers {

class BlockPassengerView;

// How everybody on the train takes what happens on the road.
class IPassengerEmotionService {
 public:
  virtual ~IPassengerEmotionService() = default;

  virtual void SetTowerMoveState(bool state) = 0;
  virtual void PlayPositiveReaction() = 0;
  virtual void PlayNegativeReaction() = 0;
  virtual void PlayStopBeforePickupReaction() = 0;
  virtual void PlayPassengerPickedUp(const BlockPassengerView* pickedPassenger) = 0;
  virtual void PlayTotalFearReaction() = 0;
  // They take aim, and lower their weapons again.
  virtual void PlayStartAttackFlow() = 0;
  virtual void PlayFinishAttackFlow() = 0;
};

}  // namespace Game::inline Passengers
