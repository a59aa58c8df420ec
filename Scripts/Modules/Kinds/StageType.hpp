#pragma once

namespace Game::inline Kinds {

// What happens at a stage. Levels name them by StageKey; saves and tables hold these numbers.
enum class StageType {
  none = 0,
  enemy = 1,
  block = 2,
  boss = 3,
  passengersStop = 5,
  adaptiveStopPoint = 7,  // becomes one of two others when the train gets there
  fortuneWheel = 10,
  slotMachine = 11,
  abandonedPlace = 12,
  final = 13,
  flipCoinStop = 14,
  dropPassenger = 16,
  blockOnRoad = 18,
  ticketStop = 19,
  deathPoint = 20,
  grabMachine = 21,
  newsStand = 22,
};

// How level designs name their stages.
enum class StageKey {
  none = 0,
  abandoned_or_flip_coin = 1,
  abandoned_place = 2,
  abandoned_enemy = 3,
  block_on_road = 4,
  block_on_road_unlocked = 5,
  block = 6,
  death_point = 7,
  flip_coin = 8,
  fortune_wheel = 9,
  grab_machine = 10,
  news_stand = 11,
  slot_machine = 12,
  special_passenger_adaptive = 13,
  special_passenger_unlocked_adaptive = 14,
  ticket = 15,
  social_passengers = 16,
  enemy = 17,  // a battle of the level's own table of enemies
  passenger_angel = 100,
  passenger_barman = 101,
  passenger_diver = 102,
  passenger_drone_pilot = 103,
  passenger_gorgon = 104,
  passenger_leprechaun = 105,
  passenger_mysterious = 106,
  passenger_ninja = 107,
  passenger_repairman = 108,
  passenger_thor = 109,
  passenger_wizard = 110,
  boss = 200,
};

// How a tower that bars the road looks: five for each of three places, and two that are built higher.
enum class BarricadeType {
  None = 0,
  AmericanRanchBarrier = 1,
  AmericanRanchLog = 2,
  AmericanRanchGrid = 3,
  AmericanRanchWall = 4,
  AmericanRanchFence = 5,
  FrostHollowBarrier = 6,
  FrostHollowLog = 7,
  FrostHollowGrid = 8,
  FrostHollowWall = 9,
  FrostHollowFence = 10,
  SaltFlatsBarrier = 11,
  SaltFlatsLog = 12,
  SaltFlatsGrid = 13,
  SaltFlatsWall = 14,
  SaltFlatsFence = 15,
  EnemyTower = 16,
  EnemyTowerWithShooter = 17,
};

}  // namespace Game::inline Kinds
