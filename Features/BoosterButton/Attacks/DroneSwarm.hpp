#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "Engine/Scene/Template.hpp"
#include "Features/BoosterButton/Attacks/BoosterAttack.hpp"
#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/Weapons/Rocket/RocketFlight.hpp"

namespace Game::inline BoosterButton {

class DroneSwarm;

// Dives onto its point of the road, and explodes there or at the first enemy that it meets.
class KamikazeDrone final : public Component {
 public:
  void Build();
  void Launch(DroneSwarm& swarm, SceneObject& train, Vec2 target, int blockCount);
  void Explode();  // once

 protected:
  void PhysicsStep() override;
  void LateFrame() override;

 private:
  Ref<DroneSwarm> _swarm;
  Ref<SceneObject> _view, _body;
  std::unique_ptr<IRocketFlightStrategy> _strategy;  // until it explodes
  float _lifeTime = 0;
};

// Launches drones one after the other, to points that are spread over the road ahead.
class DroneSwarm final : public BoosterAttack {
 public:
  // From where the swarm stands. `onDroneLaunched` is called for each drone.
  void Launch(SceneObject& train, int blockCount, const DronesBoosterParams& params,
              std::function<void()> onDroneLaunched);
  void OnDroneExploded(KamikazeDrone& drone);

 protected:
  void Released() override;

 private:
  Task<> Spawn(Ref<SceneObject> train, int blockCount, int count, std::function<void()> onDroneLaunched);
  std::vector<Vec2> SpreadTargets(Vec2 train, int count) const;
  void ShowExplosion(Vec2 place) const;
  Task<> RemoveLater(Ref<KamikazeDrone> drone);
  void CompleteIfDone();

  DamagePtr _damageData;
  float _explodeRadius = 0;
  int _activeDrones = 0;
  bool _allSpawned = false;
};

extern const Template DroneSwarmTemplate;

}  // namespace Game::inline BoosterButton
