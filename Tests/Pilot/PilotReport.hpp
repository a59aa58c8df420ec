#pragma once
#include <algorithm>

#include "Scripts/Game.hpp"

namespace Game {

// Names of things by their kind: "gun", "chip", "boss" ...
using PilotThings = OrderedMap<std::string, std::vector<std::string>>;

// One run, from the lobby to its end.
struct PilotRun {
  int level = 0;
  int route = 0;                    // its design
  float startedAt = 0;              // minutes of play, of all runs
  int waits = 0;                    // before it, for energy
  std::vector<std::string> popUps;  // lessons and windows that came by themselves before it
  int upgrades = 0;                 // bought until then, for train, guns, passengers and boosters
  int trainLevel = 0;
  std::string weapon;  // which the hero carried
  int weaponRank = 0;
  std::string result = "abandoned";  // or "victory", or "defeat"
  float gameSeconds = 0;
  float healthLeft = 0;  // 0 to 1
  int runLevel = 0;
  int kills = 0;
  float bossSeconds = 0;             // from the end of his entrance
  float bossCost = 0;                // of the train's health, 0 to 1
  std::vector<std::string> enemies;  // the kinds that he met, also "carrier" and "shield"
  std::string firstGun;              // on the train
  std::vector<std::string> cards;
  std::vector<std::string> stops;           // each with what it paid
  int blocks = 0;                           // of the train in the end, with the locomotive
  std::vector<std::string> guns, chips;     // that it had in the end
  OrderedMap<std::string, int> boosters;    // how often each was fired
  std::vector<std::string> passengers;      // on board in the end
  OrderedMap<std::string, int> collection;  // their levels, from 1
  OrderedMap<std::string, int64_t> rewards;
  PilotThings met;  // each once

  void Meet(const std::string& kind, const std::string& name) {
    if (std::vector<std::string>& names = met[kind]; std::ranges::count(names, name) == 0)
      names.push_back(name);
  }
};
BOOST_DESCRIBE_STRUCT(PilotRun, (),
                      (level, route, startedAt, waits, popUps, upgrades, trainLevel, weapon, weaponRank,
                       result, gameSeconds, healthLeft, runLevel, kills, bossSeconds, bossCost, enemies,
                       firstGun, cards, stops, blocks, guns, chips, boosters, passengers, collection, rewards,
                       met))

struct PilotLesson {
  std::string id;
  int level = 0;
  bool followed = false;  // his last tap in it did what the lesson is about
};
BOOST_DESCRIBE_STRUCT(PilotLesson, (), (id, level, followed))

struct PilotReport {
  std::vector<PilotRun> levels;
  std::vector<std::string> purchases, claims;  // "level 5: starter_pack"
  std::vector<PilotLesson> lessons;
  PilotThings shipped;  // what the tables have of each kind
  std::vector<std::string> errors;
  std::vector<std::string> unseen;  // windows that `random` never opened
  std::string stateHash;

  // Each is told once.
  void AddError(const std::string& error) {
    if (std::ranges::find(errors, error) == errors.end()) errors.push_back(error);
  }
};
BOOST_DESCRIBE_STRUCT(PilotReport, (),
                      (levels, purchases, claims, lessons, shipped, errors, unseen, stateHash))

}  // namespace Game
