#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Infrastructure/StateMachine/IState.hpp"
#include "Scripts/Infrastructure/StateMachine/ITransition.hpp"

namespace Game {

// Has one state of each class, and one of them is active. A change leaves the active one and starts the enter
// routine of the next without waiting for it, so changes may nest: nothing of the old state may be touched
// after EnterState.
class StateMachine : public Living {
 public:
  Event<> OnStateChanged;          // just before each EnterState without data
  CancelSource CancellationToken;  // ends all flows of the machine

  ~StateMachine() override { CancellationToken.Cancel(); }

  // A second state of one class is a programming error.
  void AddState(std::unique_ptr<IExitableState> state);
  bool RemoveState(IExitableState& state);  // the active one is left first
  template <class T>
  T* TryGetState() const {
    return dynamic_cast<T*>(Find(typeid(T)));
  }
  IExitableState* ActiveState() const { return _activeState; }

  // The active state may be entered again. For a state that isn't there, the active one is left all the same.
  template <class T>
  void EnterState() {
    OnStateChanged();
    ChangeState(typeid(T));
  }
  template <class T>
  void EnterState(IPayloadStateData& data) {
    ChangeState(typeid(T), &data);
  }
  void ReloadState();

  // Lets a flow go on by itself. It may outlive its state, but ends with StopMachine. What it throws is
  // logged under this name.
  void StartFlow(Task<> flow, std::string what);
  virtual void SetupNewToken() { CancellationToken.Renew(); }
  // Ends all flows and leaves the active state, which stays the active one.
  virtual void StopMachine();

  // Others may wait until whoever made the machine has finished everything around it.
  bool Initialized() const { return _initialized; }
  void ConfirmInitialization() { _initialized = true; }
  void ResetInitialization() { _initialized = false; }

  // ---- ticks, for machines that have them
  void AddTransition(std::unique_ptr<ITransition> transition) {
    _transitions.push_back(std::move(transition));
  }
  void UpdateMachine();
  void UpdateFixedMachine();

 protected:
  // The enter routine of the active state has failed, which is logged already.
  virtual void OnStateFailed(const std::exception_ptr&) {}

 private:
  void ChangeState(const std::type_info& type, IPayloadStateData* data = nullptr);
  void ExitActiveState();
  IExitableState* Find(const std::type_info& type) const;
  IExitableState* GetPermittedStateForTransition() const;
  Task<> Watch(Task<> flow, std::string what, IExitableState* entered = nullptr);

  std::vector<std::unique_ptr<IExitableState>> _states;
  std::vector<std::unique_ptr<ITransition>> _transitions;
  IExitableState* _activeState = nullptr;
  bool _initialized = false;
};

}  // namespace Game
