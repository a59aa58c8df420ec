#pragma once

namespace Game::inline Passengers {

// Who can ride on the train. Saves and tables hold the names and numbers.
enum class PassengerType {
  Random = -1,
  none = 0,
  mainHero = 1,
  repairman = 2,
  shooter = 3,
  gunsmith = 4,
  medic = 5,
  armored = 6,
  aviator = 7,
  gangster = 8,
  angel = 9,
  barman = 10,
  mysterious = 11,
  devil = 12,
  leprechaun = 13,
  dronePilot = 14,
  gorgon = 15,
  thor = 16,
  vampire = 17,
  alchemist = 18,
  cowboy = 19,
  defender = 20,
  wizard = 21,
  diver = 22,
  ninja = 23,
};

}  // namespace Game::inline Passengers
