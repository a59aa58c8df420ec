#pragma once
#include "Scripts/Game.hpp"

namespace Game {
inline namespace Passengers {
class MainPlayerOnTower;
}

inline namespace PlayerTower {

class IPlayerOnTowerService {
 public:
  virtual ~IPlayerOnTowerService() = default;

  Ref<MainPlayerOnTower> CurrentMainPlayerOnTower;  // empty in the lobby

  // Lets a new hero board, in place of the present one.
  virtual void CreateNew() = 0;
};

}  // namespace PlayerTower
}  // namespace Game
