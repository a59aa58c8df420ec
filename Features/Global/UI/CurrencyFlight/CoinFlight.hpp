#pragma once
#include <functional>

#include "Engine/Scene/SceneObject.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline CurrencyFlight {

// What flies. Each has its picture.
enum class CoinType {
  soft = 0,
  hard = 1,
  exp = 3,
  energy = 6,
  tickets = 7,
  expSmall = 8,  // its flight ends when the first one has landed
  heal = 10,
  gear = 11,
  blueprints = 12,
  passengerToken = 13,
  reactorToken = 14,
};

// How the start is given: a place in the world, one on the screen in pixels from the lower left, or none at
// all for the middle of the screen.
enum class PositionType { world = 0, ui = 1, localInHolder = 2 };

// Eight icons, one, or eight again that spread less or more before they set off. Gems, energy, tickets,
// hearts and experience fly as one icon unless the flight is multSmallRange or has a Count.
enum class FlightType { defaultFlight = 0, single = 1, multSmallRange = 2, multBigRange = 3 };

// Icons that fly over the screen to a target, which may move. Money and levels lean on the calls: the first
// arrival is told once, the end once and last, whatever dies on the way, also when nothing could fly.
struct CoinFlight {
  Vec3 SpawnPos;
  enum PositionType PositionType = PositionType::world;
  Ref<SceneObject> Target;  // of the interface or of the world
  enum CoinType CoinType = CoinType::soft;
  enum FlightType FlightType = FlightType::defaultFlight;
  int Count = 0;  // of icons; 0: as the type of the flight says

  std::function<void()> FirstArrivalCallback;
  std::function<void(int arrived, int total)> ArrivalCallback;  // only for icons that really land
  std::function<void()> FinCallback;
};

}  // namespace Game::inline CurrencyFlight
