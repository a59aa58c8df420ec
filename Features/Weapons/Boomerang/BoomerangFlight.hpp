#pragma once
#include "Engine/Scene/Layers.hpp"
#include "Engine/Tween/Curve.hpp"
#include "Engine/Tween/Tween.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Weapons {

struct BoomerangFlightSettings {
  float maxDistance = 6;                     // units
  float outboundSpeed = 6, returnSpeed = 6;  // units a second
  Curve minimumDistanceByHeight{0};
  // By the progress of a leg, in flight distances: forwards (X) and sideways (Y).
  Curve moveX{{0, 0}, {1, 1, Ease::Linear}}, moveY{0};
  Curve returnX{{0, 1}, {1, 0, Ease::Linear}}, returnY{0};
  float randomXVariation = 0.08f, randomYVariation = 0.12f;
};

struct BoomerangGroundSettings {
  float checkLength = 30;  // units above and below the boomerang in which a road is looked for
  LayerMask mask;          // empty: the three roads
  float allowedPenetration = 0.05f, clearance = 0.02f;
};

// One leg of a flight, measured so that it can be flown at an even speed.
class BoomerangTrajectory {
 public:
  // `forward` and `side` are where the values 1 of the curves lead. The curves must outlive it.
  BoomerangTrajectory(const Curve& x, const Curve& y, Vec2 forward, Vec2 side);

  Vec2 Evaluate(float progress) const;  // from the start of the flight
  float Length() const { return _arcLengths.back(); }
  float ProgressAtDistance(float fraction) const;  // of its length
  float GetDuration(float speed) const { return std::max(Length() / std::max(speed, 0.01f), 0.001f); }

 private:
  static constexpr size_t Steps = 256;

  const Curve *_x, *_y;
  Vec2 _forward, _side;
  std::array<float, Steps + 1> _arcLengths{};
};

// Moves a boomerang out and back. The train carries the path along; it never leads behind the launch or into
// the road.
class BoomerangFlightController {
 public:
  static constexpr float MaxLaunchOffsetX = 4.1f;  // units that a boomerang flies forwards at most

  struct Launch {
    Ref<SceneObject> boomerang, firePoint, tower;  // the train may be missing
    bool isReflected = false;
    float speedScale = 1;
    std::function<void(Vec2 direction)> onMoved;
    std::function<void()> onReturnStarted, onFinished;
  };

  // ---- set by the template
  BoomerangFlightSettings Flight;
  BoomerangGroundSettings Ground;

  // The tween uses this controller: kill it before the next start.
  Tween Start(Launch launch);
  // A flight ends where its line meets the road.
  float GetGroundLimitedFlightDistance(Vec2 origin, Vec2 direction, float forwardScale) const;

 private:
  Tween Fly(const BoomerangTrajectory& leg, float speed);
  void Place(const BoomerangTrajectory& leg, float progress) const;
  float ClampHeight(Vec2 position) const;
  LayerMask GetGroundMask() const;

  Launch _launch;
  std::optional<BoomerangTrajectory> _outbound, _return;
  Vec2 _origin, _towerStart;
};

}  // namespace Game::inline Weapons
