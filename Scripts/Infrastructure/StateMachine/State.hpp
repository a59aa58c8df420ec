#pragma once
#include "Scripts/Infrastructure/StateMachine/StateMachine.hpp"

namespace Game {

// The base of the program's and the game's states.
class State : public Living, public IState, public IHavingStateMachine {
 public:
  void Exit() override {}
  void SetStateMachine(class StateMachine& machine) final { _machine = &machine; }

 protected:
  template <class T>
  void EnterState() {
    _machine->EnterState<T>();
  }
  // For what is started without waiting: it goes on when the state has been left, until the machine stops.
  void StartFlow(Task<> flow, std::string what) { _machine->StartFlow(std::move(flow), std::move(what)); }
  // To be asked after a wait, before anything is changed that only Exit sets back.
  bool IsActive() const { return _machine->ActiveState() == this; }

  // ---- what is left of the start's screen. Without it they do nothing.
  static void ShowProgress();
  static void HideProgress();
  static void SetProgressText(std::string_view text);
  // The same for a step that may hold up the program: the player has seen the text before it begins.
  static Wait Announce(std::string_view text);
  static void SetProgressValue(float value);
  static Task<> HideLoadingScreenIfExist(bool withAnimation);

 private:
  class StateMachine* _machine = nullptr;
};

}  // namespace Game
