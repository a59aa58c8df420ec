/*
 * Holds the train's current hero; without a bound passenger service CreateNew does nothing, while
 * Keep works through the tower holder alone.
 */
#pragma once
#include "Features/PlayerTower/IPlayerOnTowerService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game {
inline namespace Passengers {
class IPassengerService;
}

inline namespace PlayerTower {

class PlayerOnTowerService final : public IPlayerOnTowerService {
 public:
  void CreateNew() override;
  void Keep(BlockPassengerView& hero) override;

 private:
  Inject<ITowerHolder> _towerHolder;
  InjectIfBound<IPassengerService> _passengerService;
};

}  // namespace PlayerTower
}  // namespace Game
