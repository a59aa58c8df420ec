#pragma once
#include "Engine/Core/Random.hpp"
#include "Engine/UI/Seen.hpp"
#include "Tests/Play/HeadlessGame.hpp"

namespace Game {

// Whatever a cat on the table might do: taps, drags, wheel, keys, another window, another size, another day.
class Mischief {
 public:
  Mischief(HeadlessGame& game, uint64_t seed) : _game(game), _dice(seed) {}

  // It rests from time to time, so that sensible play gets further.
  bool IsAwake();
  void DoSomething(const std::vector<Tappable>& buttons);
  // Whether a line of the log only answers what it has typed into the developers' menu.
  static bool HasAskedFor(std::string_view line);

 private:
  Vec2 Anywhere();
  void Drag();
  void LookAway();
  void Resize();
  void PutDebugMenuAway();

  HeadlessGame& _game;
  Random _dice;
  bool _isAwake = true;
  double _moodUntil = 0;
};

}  // namespace Game
