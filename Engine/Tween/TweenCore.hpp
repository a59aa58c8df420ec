#pragma once
#include <array>
#include <cstddef>
#include <cstdint>
#include <memory>

#include "Engine/Core/Pooled.hpp"
#include "Engine/Core/Wait.hpp"
#include "Engine/Scene/SceneObject.hpp"
#include "Engine/Tween/Ease.hpp"

namespace Engine {

// The times of Clock, and that of the physics steps.
enum class TweenClock : uint8_t { Game, Unscaled, Watched, Steps };

// Each round starts again from the first value, runs back, or goes onwards from the last value.
enum class Loop : uint8_t { Restart, BackAndForth, Onwards };

// A function of any kind, kept in pooled memory.
class TweenCall {
 public:
  template <class F>
  void Set(F function) {
    struct Held final : Base {
      explicit Held(F function) : function(std::move(function)) {}
      void Call() override { function(); }
      F function;
    };
    _held = std::make_unique<Held>(std::move(function));
  }
  void Clear() { _held.reset(); }
  void operator()() const {
    if (_held) _held->Call();
  }

 private:
  struct Base : Pooled {
    virtual ~Base() = default;
    virtual void Call() = 0;
  };
  std::unique_ptr<Base> _held;
};

// An object with which a tween ends.
struct TweenTie {
  Owner<Life> life;
  SceneObject* object = nullptr;  // the scene object that it is, or is on
  uint32_t activation = 0;        // nonzero: it ends with this activity of the object

  template <class T>
  static TweenTie To(T& thing) {
    Life* life = Lives::Of(thing);
    if (!life) throw std::logic_error("a tween can't be tied to what has no life of its own");
    return {Owner<Life>(life), ObjectOf(thing)};
  }

 private:
  static SceneObject* ObjectOf(SceneObject& object) { return &object; }
  template <class T>
  static SceneObject* ObjectOf(T& thing) {
    if constexpr (std::is_base_of_v<Component, T>) return &thing.Object();
    if constexpr (std::is_polymorphic_v<T>)
      if (auto* component = dynamic_cast<Component*>(&thing)) return &component->Object();
    return nullptr;
  }
};

// What a Tween handle stands for. Game code uses the handle; a new kind of tween derives from this class.
class TweenCore : public WaitCore {
 public:
  // ---- set by the handle before it starts
  double length = 0;  // seconds of one round; with `bySpeed` units a second
  float delay = 0;
  int rounds = 1;  // -1: for ever
  Loop loop = Loop::Restart;
  TweenClock clock = TweenClock::Game;
  bool bySpeed = false;
  bool relative = false;  // the goal is a change, added to the value at the start
  Easing easing;
  Owner<Life> target;
  size_t id = 0;
  std::array<TweenTie, 3> ties;
  TweenCall onStart, onStep, onDone;

  // ---- at any time
  float speed = 1;
  bool paused = false;

  void Tie(TweenTie tie);
  bool HasEnded() const { return _ended; }
  void Kill();
  void Complete();

 protected:
  // Reads the value at the start. When `onwards`, the goal keeps its distance from it.
  virtual void Begin(bool onwards) = 0;
  virtual void Show(float progress) = 0;
  virtual float Distance() const { return 1; }
  // Between two rounds: back to the first value, or ready to go on from the last.
  virtual void GoBack();
  virtual void GoOnwards() { Begin(true); }
  // Ended for good: lets go of what its callbacks hold.
  virtual void Forget();

 private:
  friend class Tweens;
  friend class SequenceCore;
  enum class Bond { Free, Still, Over };

  void Advance(float seconds, bool isNew);
  void Start();
  void FixLength();
  double Total() const;  // of all rounds; infinite for endless ones
  // To a time since the start without the delay, forwards or backwards, through all rounds on the way.
  void GoTo(double time);
  void ShowRound(double fraction);
  void StartAgain(bool onwards);
  void End();
  void TellWaiters();  // not within the call that kills or completes it
  Bond Held() const;

  double _elapsed = 0;  // since it was made, on its clock
  int64_t _madeInFrame = 0;
  int _round = 0;
  bool _read = false;     // has its first value
  bool _started = false;  // in this round of the sequence around it
  bool _onwards = false;
  bool _lengthIsFixed = false;
  bool _inSequence = false;
  bool _ended = false;
};

}  // namespace Engine
