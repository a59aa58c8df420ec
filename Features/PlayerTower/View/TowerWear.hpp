#pragma once
#include "Features/Passengers/Views/IPassengerEmotionService.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

class Tower;

// Cracks, planks, fire and frightened faces tell how much the train can still take.
class TowerWear final : public Component {
 public:
  Ref<class Tower> tower;  // set by the template

 protected:
  void EveryFrame() override;

 private:
  InGame<IPassengerEmotionService> _crew;
  int _stage = -1;  // as it was shown last, with so many blocks
  size_t _blocks = 0;
};

}  // namespace Game::inline PlayerTower
