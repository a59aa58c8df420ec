/*
 * Declares the maker of stations that StagesFactory reaches through IStopFactory.
 */
#pragma once
#include "Features/Stops/Stage/IStopFactory.hpp"

namespace Game::inline Stops {

class StopFactory final : public IStopFactory {
 public:
  StopComponent& Create(LevelData& levelData, const Template& station) override;
};

}  // namespace Game::inline Stops
