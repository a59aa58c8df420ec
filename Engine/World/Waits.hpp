#pragma once
#include <functional>
#include <vector>

#include "Engine/Core/Task.hpp"

namespace Engine {

class Clock;

// The moments of a frame at which waiting tasks go on.
enum class Moment { Step, Frame, LateFrame, EndOfFrame };

// Goes on in the next frame, after the components' frame hooks.
Wait NextFrame();
// Goes on in the next physics step, before it is simulated.
Wait NextStep();
// Goes on when this frame has been drawn.
Wait EndOfFrame();
// Goes on so many frames later, also while the game is paused; 0 is over at once.
Wait Frames(int count);
// Seconds of game time; 0 lasts one frame.
Wait Seconds(float seconds);
// The same in real time, which runs while the game is paused.
Wait RealSeconds(float seconds);
// Asked at once, then once a frame until it holds. What it throws reaches whoever waits.
Wait Until(std::function<bool()> condition, Moment moment = Moment::Frame);

// What the world's tasks wait for, in the order in which they began to wait.
class Waits {
 public:
  explicit Waits(const Clock& clock) : _clock(clock) {}
  ~Waits();

  // `isOver` is asked at each such moment. A wait that nobody waits for any more is forgotten.
  Wait Add(Moment moment, std::function<bool()> isOver);
  Wait AddAfter(double seconds, bool unscaled);
  void Resume(Moment moment);
  int Count() const;

 private:
  struct Entry {
    Owner<WaitCore> wait;
    std::function<bool()> isOver;
  };
  const Clock& _clock;
  std::vector<Entry> _entries[4];
};

}  // namespace Engine
