#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/UpdateRunner/IFixedUpdatableState.hpp"
#include "Scripts/GeneralServices/UpdateRunner/IUpdatableState.hpp"

namespace Game::inline UpdateRunner {

// Ticks objects that aren't components, in the order in which they subscribed. Who has both kinds of tick
// gets only the fixed one; who subscribes twice ticks twice. A subscription ends with its object, at the
// latest.
//
//   _runner->Subscribe(*this);
class IUpdateRunnerService {
 public:
  virtual ~IUpdateRunnerService() = default;

  virtual void Initialize() = 0;  // before the first subscription

  template <class T>
  void Subscribe(T& subscriber) {
    if constexpr (std::is_base_of_v<IFixedUpdatableState, T>)
      Add(static_cast<IFixedUpdatableState&>(subscriber));
    else
      Add(static_cast<IUpdatableState&>(subscriber));
  }
  template <class T>
  void Unsubscribe(T& subscriber) {
    if constexpr (std::is_base_of_v<IFixedUpdatableState, T>)
      Remove(static_cast<IFixedUpdatableState&>(subscriber));
    else
      Remove(static_cast<IUpdatableState&>(subscriber));
  }

 protected:
  virtual void Add(IUpdatableState& subscriber) = 0;
  virtual void Add(IFixedUpdatableState& subscriber) = 0;
  virtual void Remove(IUpdatableState& subscriber) = 0;
  virtual void Remove(IFixedUpdatableState& subscriber) = 0;
};

}  // namespace Game::inline UpdateRunner
