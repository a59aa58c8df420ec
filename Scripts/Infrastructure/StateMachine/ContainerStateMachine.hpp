#pragma once
#include "Scripts/Infrastructure/StateMachine/StateMachine.hpp"

namespace Game {

// A machine whose states get their services from the container that the machine lives in.
class ContainerStateMachine : public StateMachine {
 public:
  template <class T>
  T& Resolve() {
    return _container.Get<T>();
  }

 protected:
  template <class T>
  void Add() {
    Container::Scope scope(&_container);
    AddState(std::make_unique<T>());
  }

 private:
  Container& _container = *Container::Current();
};

}  // namespace Game
