#pragma once
#include "Scripts/Game.hpp"

namespace Game {
inline namespace Passengers {
class BlockPassengerView;
class MainPlayerOnTower;
}  // namespace Passengers

inline namespace PlayerTower {

// The hero on the train.
class IPlayerOnTowerService {
 public:
  virtual ~IPlayerOnTowerService() = default;

  Ref<MainPlayerOnTower> CurrentMainPlayerOnTower;  // empty in the lobby

  // Lets a new hero board, in place of the present one.
  virtual void CreateNew() = 0;
  // Takes over a hero who is on board already, such as that of a saved train.
  virtual void Keep(BlockPassengerView& hero) = 0;
};

}  // namespace PlayerTower
}  // namespace Game
