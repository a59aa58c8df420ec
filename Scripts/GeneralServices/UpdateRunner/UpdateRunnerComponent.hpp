#pragma once
#include "Engine/Scene/Component.hpp"
#include "Scripts/GeneralServices/UpdateRunner/IUpdateRunnerService.hpp"

namespace Game::inline UpdateRunner {

// Subscribers in the order in which they came. Whoever joins during a tick is still ticked in it; when one
// leaves that has already been ticked, the next one misses this tick.
template <class T>
class TickList {
 public:
  void Add(T& subscriber) {
    Ref<T> ref(subscriber);
    if (!ref) throw std::logic_error("only services, components and other Living objects can be ticked");
    _list.push_back(std::move(ref));
  }
  void Remove(T& subscriber) {
    auto found = std::find(_list.begin(), _list.end(), &subscriber);
    if (found != _list.end()) _list.erase(found);
  }
  void Tick(void (T::*tick)()) {
    std::erase(_list, nullptr);
    for (size_t i = 0; i < _list.size(); ++i)
      if (T* subscriber = _list[i].Get()) (subscriber->*tick)();
  }

 private:
  std::vector<Ref<T>> _list;
};

class UpdateRunnerComponent final : public Component {
 public:
  TickList<IUpdatableState> UpdateActions;
  TickList<IFixedUpdatableState> FixedUpdateActions;

 protected:
  void EveryFrame() override { UpdateActions.Tick(&IUpdatableState::Update); }
  void PhysicsStep() override { FixedUpdateActions.Tick(&IFixedUpdatableState::FixedUpdate); }
};

}  // namespace Game::inline UpdateRunner
