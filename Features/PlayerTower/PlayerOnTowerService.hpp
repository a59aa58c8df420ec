#pragma once
#include "Features/Levels/ITowerHolder.hpp"
#include "Features/PlayerTower/IPlayerOnTowerService.hpp"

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
