#pragma once
#include "Engine/Audio/Audio.hpp"
#include "Engine/Input/Input.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Engine/World/World.hpp"
#include "Features/Enemies/Factory/IEnemyFactory.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game {

// The game's own services with a train on the road, but without windows, states and rules of a battle: for
// tests, benchmarks and pictures.
class TrainOnRoad {
 public:
  explicit TrainOnRoad(int level = 1);
  ~TrainOnRoad();

  template <class T>
  T& Get() {
    return game.Get<T>();
  }
  Tower& Train();
  void SetTrain(Tower& train);  // another one takes its place
  float TrainHealth();
  void AddWagon(int id);

  MovableEnemy& AddRaider(EnemyBalanceType type, float x, RoadType road = RoadType::Middle, float speed = 2);
  // Raiders move and strike, guns shoot.
  void Fight(float seconds);
  void FightOneFrame();

  World world;
  Preferences preferences{Preferences::InMemory};
  Audio audio;
  Input input;
  Container project{"project"}, game{"game", &project};
  std::vector<Ref<MovableEnemy>> raiders;
};

}  // namespace Game
