#pragma once
#include "Engine/Tween/Curve.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Weapons {

// Moves a rocket or a drone with tweens. It is made for one flight, which ends with it.
class IRocketFlightStrategy : public Living {
 public:
  virtual void StartMove() = 0;
  virtual void Update() = 0;  // each physics step: turns what flies to where it goes
  virtual void Stop() = 0;
  virtual bool IsCompleted() const = 0;
};

// The shape of a drone's flight. An empty list reads as 0 or as no ease, a short one as its last entry.
struct RocketTrajectoryData {
  std::vector<std::shared_ptr<const Curve>> animationCurves;  // of the dive: sideways, down
  std::vector<Ease> yEases, xEases;                           // of the climb
  std::vector<float> yDurations;                              // units a second: climb, dive
  std::vector<Vec2> customPath;                               // the top of the climb, from its start
};

struct RocketTrajectoryBuilderData {
  Ref<SceneObject> RocketTransform;  // what flies
  Ref<SceneObject> TowerTransform;   // without a train, the start stands for it
  std::function<Vec2()> Target;      // read once, at the start
  // ---- rockets
  Ref<SceneObject> WeaponTransform;  // the muzzle
  // ---- fragments
  float Height = 0, Width = 0;  // y of the top, x of the landing
  std::function<void()> OnAscentEnded;
  // ---- drones
  RocketTrajectoryData TrajectoryData;
  int TowerBlockCount = 1;
};

// What all flights have in common.
class BaseTrajectoryBuilder : public IRocketFlightStrategy {
 public:
  explicit BaseTrajectoryBuilder(RocketTrajectoryBuilderData data) : _data(std::move(data)) {}

  void Update() override;
  void Stop() override;
  bool IsCompleted() const override { return _isCompleted; }

 protected:
  // Gives the start. `turning` is the weight of the last step against the present facing.
  Vec2 Begin(float turning);
  Vec2 TowerPosition() const;

  const RocketTrajectoryBuilderData _data;
  bool _isCompleted = false;

 private:
  Vec2 _previousPosition, _start;
  float _turning = 0;
};

// A rocket leaves along its launcher, curves into its target and flies straight on. The train carries the
// curve along.
class DefaultRocketTrajectoryBuilder final : public BaseTrajectoryBuilder {
 public:
  using BaseTrajectoryBuilder::BaseTrajectoryBuilder;
  void StartMove() override;

 private:
  void FlyOn();
};

// A fragment jumps out of an explosion and falls to a little below the train.
class RocketTrajectoryBuilderAfterHit final : public BaseTrajectoryBuilder {
 public:
  using BaseTrajectoryBuilder::BaseTrajectoryBuilder;
  void StartMove() override;
  void Stop() override;

 private:
  void EndAscent() const;
};

enum class RocketFlightStrategy { DefaultFlight = 0, AfterHitLeft = 1, AfterHitUp = 2, AfterHitRight = 3 };

struct RocketBulletStrategyResolver {
  // Draws the height and width of a fragment's arc.
  static std::unique_ptr<IRocketFlightStrategy> Resolve(RocketFlightStrategy strategy,
                                                        RocketTrajectoryBuilderData data);
};

// A drone climbs from the train to a point above and ahead of it, and dives onto its target.
class BoosterDroneTrajectoryBuilder final : public BaseTrajectoryBuilder {
 public:
  using BaseTrajectoryBuilder::BaseTrajectoryBuilder;
  void StartMove() override;
};

}  // namespace Game::inline Weapons
