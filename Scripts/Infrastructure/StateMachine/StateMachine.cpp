/*
 * Owns the states and switches between them. Each change goes through ChangeState, which leaves
 * the old state, marks the new one active and hands its enter routine to Watch. Watch also runs
 * the free flows, ties them to the machine's token and logs what they throw. UpdateMachine looks
 * for a permitted transition before it updates the active state.
 */
#include "Scripts/Infrastructure/StateMachine/StateMachine.hpp"

#include <algorithm>

#include "Engine/Core/Console.hpp"
#include "Scripts/GeneralServices/UpdateRunner/IFixedUpdatableState.hpp"
#include "Scripts/GeneralServices/UpdateRunner/IUpdatableState.hpp"

namespace Game {

void StateMachine::AddState(std::unique_ptr<IExitableState> state) {
  // The reference stays valid after the move below, which passes on the pointer and not the
  // object.
  IExitableState& added = *state;
  if (Find(typeid(added)))
    throw std::logic_error("the machine has a " + TypeName(typeid(added)) + " already");
  _states.push_back(std::move(state));
  if (auto* having = dynamic_cast<IHavingStateMachine*>(&added)) having->SetStateMachine(*this);
}

bool StateMachine::RemoveState(IExitableState& state) {
  // Left and forgotten before it is erased, so that _activeState never points to a destroyed
  // state.
  if (&state == _activeState) {
    ExitActiveState();
    _activeState = nullptr;
  }
  return std::erase_if(_states, [&](auto& other) { return other.get() == &state; }) > 0;
}

IExitableState* StateMachine::Find(const std::type_info& type) const {
  for (auto& state : _states)
    if (IExitableState& found = *state; typeid(found) == type) return &found;
  return nullptr;
}

void StateMachine::ChangeState(const std::type_info& type, IPayloadStateData* data) {
  ExitActiveState();
  IExitableState* state = Find(type);
  if (!state) return Console::Warning("State with type ({} is missing in the state machine)", TypeName(type));
  // Set before Enter is called, so that the routine already finds itself active and may change the
  // state again.
  _activeState = state;
  Task<> enter =
      data ? dynamic_cast<IPayloadState&>(*state).Enter(*data) : dynamic_cast<IState&>(*state).Enter();
  Engine::Run(Watch(std::move(enter), TypeName(type), state), "a state machine's watch");
}

void StateMachine::ExitActiveState() {
  if (!_activeState) return;
  try {
    _activeState->Exit();
  } catch (...) {
    // Logged and not passed on, so a failing Exit can't block the change to the next state.
    Log::App::Error("A state could not be left", std::current_exception());
  }
}

void StateMachine::ReloadState() {
  if (!_activeState) return;
  IExitableState& state = *_activeState;
  // Enters without data and doesn't raise OnStateChanged.
  ChangeState(typeid(state));
}

void StateMachine::StartFlow(Task<> flow, std::string what) {
  Engine::Run(Watch(std::move(flow), std::move(what)), "a state machine's watch");
}

Task<> StateMachine::Watch(Task<> flow, std::string what, IExitableState* entered) {
  // Ends the flow however Watch itself ends, even if it is destroyed while waiting.
  struct End {
    Task<>& flow;
    ~End() { flow.End(); }
  } end{flow};
  try {
    co_await flow.With(CancellationToken.Token()).Completed();
  } catch (...) {
    Log::App::Error(what + " failed", std::current_exception());
    // A state that has been left meanwhile may still fail, but that is only logged: it must not
    // pull the machine out of its new state. Free flows have no entered state and never get here.
    if (entered && entered == _activeState) OnStateFailed(std::current_exception());
  }
}

void StateMachine::StopMachine() {
  // Cancelled before Exit, so the flows are told to stop before the state cleans up.
  CancellationToken.Cancel();
  ExitActiveState();
}

void StateMachine::UpdateMachine() {
  if (IExitableState* next = GetPermittedStateForTransition()) {
    auto* source = dynamic_cast<IPayloadStateDataSource*>(_activeState);
    bool withData = source && dynamic_cast<IPayloadState*>(next);
    // The data belong to the state being left. They are fetched before its Exit, and the reference
    // holds because the machine keeps the state.
    ChangeState(typeid(*next), withData ? &source->GetPayloadData() : nullptr);
  }
  // After a transition this is the new state, which thus gets its first Update in the same tick.
  if (auto* state = dynamic_cast<IUpdatableState*>(_activeState)) state->Update();
}

void StateMachine::UpdateFixedMachine() {
  if (auto* state = dynamic_cast<IFixedUpdatableState*>(_activeState)) state->FixedUpdate();
}

// The first one that is permitted decides, even when its state is missing.
IExitableState* StateMachine::GetPermittedStateForTransition() const {
  if (!_activeState) return nullptr;
  IExitableState& active = *_activeState;
  // The order of AddTransition is the priority: if two from the active state are permitted, the
  // one added first wins and the other isn't asked.
  for (auto& transition : _transitions)
    if (transition->FromState() == typeid(active) && transition->GetPermission())
      return Find(transition->ToState());
  return nullptr;
}

}  // namespace Game
