#pragma once
#include "Scripts/Modules/Kinds/PassengerType.hpp"

namespace Game::inline Passengers {

// The panel that shows who is on board and when his ability comes next.
class IPassengersAbilityInfoService {
 public:
  virtual ~IPassengersAbilityInfoService() = default;

  virtual void RefreshView(bool animLastAdded) = 0;
  virtual void StartUpdateProgressView() = 0;
  virtual void StopUpdateProgressView() = 0;
  virtual void RemoveAbilityView(PassengerType type) = 0;
};

}  // namespace Game::inline Passengers
