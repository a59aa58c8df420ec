#pragma once
#include <memory>

#include "Engine/UI/UIPicture.hpp"
#include "Features/Global/UI/CurrencyFlight/CoinFlight.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/Infrastructure/Pools/SceneObjectPool.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "packages/vibration/VibrationService.hpp"

namespace Game::inline CurrencyFlight {

// Lies over the whole screen and draws what flies there.
class CoinsFlightPanel : public BaseWindow {
 public:
  CoinsFlightPanel();

  void Build() {}
  Wait StartFlying(CoinFlight flight);
  bool IsFlying() const { return !_flights.empty(); }

 protected:
  void OnAwake() override;
  void EveryFrame() override;
  void Disabled() override;

  float _iconScale = 1;

 private:
  struct Flight : CoinFlight {
    int total = 0, landed = 0;
    Vec2 goal;  // where the target is, or was last
    Owner<WaitCore> over{new WaitCore};
  };
  using FlightPtr = std::shared_ptr<Flight>;

  // All places are points of this panel.
  Vec2 PlaceOfStart(const CoinFlight& flight) const;
  Vec2 PlaceOfTarget(const SceneObject& target) const;

  void Launch(const FlightPtr& flight, Vec2 start, float delay);
  void Land(const FlightPtr& flight);
  void End(FlightPtr flight);

  SceneObjectPool<UIPicture> _icons;
  std::vector<FlightPtr> _flights;
  Inject<ICameraService> _cameraService;
  Inject<IVibrationService> _vibrationService;
};

// The same for what is found on the road. It lies below all pop-ups and inside the phone picture, and its
// icons are small enough to leave the fight readable.
class LootFlightPanel final : public CoinsFlightPanel {
 public:
  void Build();
};

}  // namespace Game::inline CurrencyFlight
