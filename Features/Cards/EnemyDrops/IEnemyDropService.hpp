#pragma once
#include "Scripts/Game.hpp"

namespace Game {
inline namespace Enemies {
class BaseEnemy;
}

inline namespace Cards {

class EnemyDrop;

// What raiders carry takes effect here.
class IEnemyDropService {
 public:
  virtual ~IEnemyDropService() = default;

  virtual void OnDropKilled(EnemyDrop& drop) = 0;    // its carrier has died
  virtual bool IsGiving() const = 0;                 // a chest or a reward is on its way to the player
  virtual void SetEnabled(bool state) = 0;           // from the start of a run to its end
  virtual void OnDropChosen(BaseEnemy& target) = 0;  // the player has tapped a carrier
};

}  // namespace Cards
}  // namespace Game
