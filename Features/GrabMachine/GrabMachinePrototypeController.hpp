#pragma once
#include "Engine/Input/Input.hpp"
#include "Features/GrabMachine/GrabMachineBall.hpp"
#include "Features/GrabMachine/GrabMachineEvents.hpp"

namespace Game::inline GrabMachine {

// The claw, on the machine's drawing. It swings by itself; a drop runs one grab, on game time.
class GrabMachinePrototypeController final : public Component {
 public:
  GrabMachinePrototypeController(GrabMachineEvents& events, SceneObject& balls);

  bool IsBusy() const { return _isGrabbing; }
  void TriggerDrop();
  float X() const { return _carriage->Position().x; }  // in the world

 protected:
  void Created() override;
  void EveryFrame() override;
  void Disabled() override;

 private:
  // A finger. Its angles count outwards from how it is drawn.
  struct ClawJoint {
    Ref<SceneObject> object;
    float side = 1;
    bool isInner = false;  // those pass behind the balls, and touch nothing

    float Angle() const { return object->LocalAngle() * side; }
    void SetAngle(float degrees) const { object->SetLocalAngle(degrees * side); }
  };

  Task<> GrabCycle();
  Task<> DescendUntilBlocked();
  float MaxDescentDistance(float wanted) const;
  GrabMachineBall* DetectTarget() const;
  Task<> CloseClaws(Ref<GrabMachineBall> target);
  bool Touches(const ClawJoint& joint, const GrabMachineBall* target) const;
  Task<> Hold(GrabMachineBall& ball);
  Task<> OpenClaws();
  Task<> MoveHorizontal(float x, float speed);
  void ReleaseBall();
  void SetPlace(float x, float depth);
  void SetSolid(bool solid);
  void Reset();

  GrabMachineEvents& _events;
  Ref<SceneObject> _ballsContainer, _carriage, _cable, _claw, _catchZone;
  std::vector<ClawJoint> _joints;
  std::vector<Ref<Collider>> _colliders;
  Ref<GrabMachineBall> _held;
  float _x = 0, _depth = 0;  // units: from the drawing's left edge, and below the height of rest
  bool _isGrabbing = false, _movingRight = true;
  Inject<Input> _input;
};

}  // namespace Game::inline GrabMachine
