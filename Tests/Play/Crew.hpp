#pragma once
#include "Features/BlockSelection/IBlockConfigService.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/Passengers/IPassengerService.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {

// Adds a wagon with three seats to the train of the running game, and seats these kinds there.
inline void SeatInNewWagon(std::initializer_list<PassengerType> kinds) {
  constexpr int ThreeSeats = 33;
  InGame<TowerBuilderService>()->CreateNewBlock(
      *InGame<ITowerHolder>()->Tower, *InGame<IBlockConfigService>()->GetBlockConfigByID(ThreeSeats), false);
  for (PassengerType kind : kinds)
    InGame<IPassengerService>()->CreateNewPassenger(InGame<IPassengerHolder>()->GetByType(kind));
}

inline PassengerConfigData& CatalogueData(PassengerType kind) {
  return *InGame<IPassengerHolder>()->GetByType(kind)->ConfigData;
}

}  // namespace Game
