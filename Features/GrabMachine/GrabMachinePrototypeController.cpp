/*
 * Swings the claw and runs a grab as one coroutine. EveryFrame moves the claw between two ends
 * until TriggerDrop starts GrabCycle, whose _isGrabbing flag halts the swing until Reset. The
 * cycle goes down to the balls, closes the fingers, lifts, carries the claw to the release point,
 * opens and returns to the left end, raising the events on its way. SetPlace alone writes _x and
 * _depth, together with the drawing, so the two agree.
 */
#include "Features/GrabMachine/GrabMachinePrototypeController.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Physics/Physics.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"
#include "packages/builds/BuildEnvironmentConfig.hpp"

namespace Game::inline GrabMachine {
namespace {

constexpr float ClawPixel = 1 / ScreenFit::PixelsPerUnit;
constexpr LayerMask Grabbable = GameLayers({"grabBall"});
constexpr int ClawOrder = 200;  // in front of the balls

// units, and units a second
constexpr float RestY = -414 * ClawPixel, CableLength = 150 * ClawPixel;
// The release point lies left of the whole swing, so the claw gets there only by the carrying move
// of a grab.
constexpr float SwingMinX = 440 * ClawPixel, SwingMaxX = 890 * ClawPixel, ReleaseX = 208 * ClawPixel;
constexpr float SwingSpeed = 2.4f, CarrySpeed = 2 * SwingSpeed;
constexpr float DropDistance = 3.8f, DescentSpeed = 3.4f, RiseSpeed = 3.6f, DescentSkin = 0.02f;
constexpr float PressDistance = 0.3f, PressSpeed = 1.5f;
constexpr float CatchRadius = 0.05f;  // a ball that reaches so near to the middle of the claw is caught
// seconds
constexpr float CloseSeconds = 0.35f, HoldSeconds = 0.3f, ClawOpenSeconds = 0.25f, ShortestRise = 0.5f;
constexpr float InnerDelay = 0.25f;  // the part of closing and opening by which the second pair lags
// degrees
constexpr float OpenAngle = 18, GripAngle = 4, ClosedAngle = -14;

// The bends of the right outer finger, from its joint.
constexpr Vec2 FingerBends[] = {{52, -64}, {48, -116}, {14, -148}};
constexpr float FingerRadius = 12 * ClawPixel;

// Eases in and out: 0.25 gives 0.156, 0.5 gives 0.5. The clamp also takes the negative values that
// Lagging yields.
float SmoothClawStep(float part) {
  part = Clamp01(part);
  return part * part * (3 - 2 * part);
}
// Stays at or below 0 for the first quarter, then catches up: 0.25 gives 0, 0.625 gives 0.5, 1
// gives 1.
float Lagging(float part) { return (part - InnerDelay) / (1 - InnerDelay); }

// Calls `show` in each frame with the part of the time that is over, until that is 1 or it answers false.
Task<> DuringGameTime(float seconds, std::function<bool(float part)> show) {
  // With no seconds to run, `show` is not called at all, so a move of no length leaves everything
  // as it is.
  for (float elapsed = 0; elapsed < seconds;) {
    co_await NextFrame();
    const float passed = World::Current().Clock().FrameSeconds();
    elapsed += passed;
    // Frames in which game time stands still are passed over. The last call gets exactly 1, so
    // moves end on their target.
    if (passed > 0 && !show(Clamp01(elapsed / seconds))) co_return;
  }
}

}  // namespace

GrabMachinePrototypeController::GrabMachinePrototypeController(GrabMachineEvents& events, SceneObject& balls)
    : _events(events), _ballsContainer(balls) {}

void GrabMachinePrototypeController::Created() {
  _carriage = PartOf(Object(), "carriage");
  _cable = PartOf(Object(), "cable");
  _claw = PartOf(Object(), "claw");
  _catchZone = PartOf(*_claw, "catch");
  auto addOutline = [this](SceneObject& part, const Shape& shape) {
    // A layer other than the balls' keeps the claw's own outlines out of its casts and overlaps,
    // which look for Grabbable.
    part.SetLayer("grabMachine");
    _colliders.emplace_back(part.Add<Collider>())->SetShape(shape);
  };
  addOutline(*_claw, Shape::Box(Vec2{0, -40} * ClawPixel, Vec2{150, 100} * ClawPixel));
  for (auto [name, side] : {std::pair("left", -1.0f), {"right", 1.0f}}) {
    _joints.push_back({PartOf(*_claw, std::string("inner-") + name), side, true});
    // The outer finger must be pushed last, since the outlines below go to _joints.back(). Inner
    // fingers get none.
    _joints.push_back({PartOf(*_claw, std::string("outer-") + name), side, false});
    auto bend = [side](size_t i) { return Vec2{FingerBends[i].x * side, FingerBends[i].y} * ClawPixel; };
    // Three bends make two thick segments, mirrored for the left side by the sign of x.
    for (size_t i = 1; i < std::size(FingerBends); ++i)
      addOutline(*_joints.back().object, {{bend(i - 1), bend(i)}, 2, FingerRadius});
  }
  // The inner fingers keep their drawn order while the rest goes up by 200, past the balls' 100,
  // so a ball appears between the fingers.
  for (SceneObject* part : {_claw.Get(), _carriage.Get()})
    for (SpriteRenderer* sprite : part->FindAllBelow<SpriteRenderer>(Search::WithInactive))
      if (!sprite->Object().Name.starts_with("inner")) sprite->SetOrder(sprite->Order() + ClawOrder);
  // Needs the parts, joints and colliders gathered above.
  Reset();
}

// A ball still in the claw goes back to the others with its physics on. This way raises no
// BallReleased.
void GrabMachinePrototypeController::Disabled() {
  ReleaseBall();
  Reset();
}

void GrabMachinePrototypeController::Reset() {
  _isGrabbing = false;
  _movingRight = true;
  SetPlace(SwingMinX, 0);
  SetSolid(false);
  for (const ClawJoint& joint : _joints) joint.SetAngle(OpenAngle);
}

void GrabMachinePrototypeController::SetPlace(float x, float depth) {
  _x = x, _depth = depth;
  const float railY = _carriage->LocalPosition().y;
  _carriage->SetLocalPosition({x, railY});
  _claw->SetLocalPosition({x, RestY - depth});
  _cable->SetLocalPosition({x, railY});
  // The cable is stretched from the rail to the claw: where that distance is 300 pixels, the scale
  // is 300 / 150 = 2.
  _cable->SetLocalScale({1, (railY - RestY + depth) / CableLength});
}

// Only on its way down does the claw push balls, so it lifts none but the one that it holds.
void GrabMachinePrototypeController::SetSolid(bool solid) {
  for (const Ref<Collider>& collider : _colliders) collider->SetEnabled(solid);
}

void GrabMachinePrototypeController::EveryFrame() {
  if (_isGrabbing) return;
  if (BuildEnvironmentConfig::Instance().IsDevelopment() && _input->WentDown(Key::Enter))
    return TriggerDrop();
  const float end = _movingRight ? SwingMaxX : SwingMinX;
  SetPlace(MoveTowards(_x, end, SwingSpeed * World::Current().Clock().FrameSeconds()), 0);
  // MoveTowards does not overshoot but returns the end itself, so the exact comparison holds.
  if (_x == end) _movingRight = !_movingRight;
}

void GrabMachinePrototypeController::TriggerDrop() {
  if (!_isGrabbing && IsActive()) StartRoutine(GrabCycle(), "A grab");
}

Task<> GrabMachinePrototypeController::GrabCycle() {
  // Set before the first wait, so that neither the swing nor a second drop can interfere.
  _isGrabbing = true;
  _events.GrabCycleStarted();
  _events.ClawMovementStarted();
  SetSolid(true);
  co_await DescendUntilBlocked();
  _events.ClawMovementCompleted();

  Ref<GrabMachineBall> target = DetectTarget();
  _events.ClawGrabStarted();
  co_await CloseClaws(target);
  // The closing fingers are still solid and may have pushed a ball into the middle, so an empty
  // claw looks once more.
  if (!target) target = DetectTarget();
  SetSolid(false);
  // Both branches last HoldSeconds, so a miss takes as long as a catch.
  if (target)
    co_await Hold(*target);
  else
    co_await Seconds(HoldSeconds);

  _events.ClawMovementStarted();
  // A copy, because SetPlace changes _depth in each frame of the rise.
  const float bottom = _depth;
  // From the full depth of 3.8 this takes 3.8 / 3.6 = 1.06 seconds; from 0.9 it would be 0.25, so
  // the shortest rise of 0.5 applies.
  co_await DuringGameTime(std::max(bottom / RiseSpeed, ShortestRise), [this, bottom](float part) {
    return SetPlace(_x, bottom * (1 - SmoothClawStep(part))), true;
  });
  _events.ClawMovementCompleted();
  co_await MoveHorizontal(ReleaseX, CarrySpeed);

  if (_held) ReleaseBall(), _events.BallReleased();
  _events.ClawReleaseStarted();
  co_await OpenClaws();
  co_await MoveHorizontal(SwingMinX, SwingSpeed);
  // Comes before the last event, so its listeners find the claw idle and may start the next grab.
  Reset();
  _events.GrabCycleCompleted();
}

Task<> GrabMachinePrototypeController::DescendUntilBlocked() {
  co_await DuringGameTime(DropDistance / DescentSpeed, [this](float part) {
    // The way to the eased depth, cut short by what lies below. Halfway in time that depth is 1.9:
    // from 1.8 the claw needs 0.1, and with a ball 0.06 below it may go only 0.04, which ends the
    // descent.
    const float needed = DropDistance * SmoothClawStep(part) - _depth, allowed = MaxDescentDistance(needed);
    SetPlace(_x, _depth + allowed);
    return allowed == needed;
  });
  // It presses a little into what it has met.
  const float met = _depth, way = std::min(PressDistance, DropDistance - met);
  // Goes down without a cast, so it pushes the balls. A full press takes 0.3 / 1.5 = 0.2 seconds;
  // met at 3.7, only 0.1 is left of the drop, and at the full depth nothing.
  co_await DuringGameTime(way / PressSpeed,
                          [this, met, way](float part) { return SetPlace(_x, met + way * part), true; });
}

float GrabMachinePrototypeController::MaxDescentDistance(float wanted) const {
  // Each hit shortens the next cast, so the nearest obstacle of all outlines decides. One closer
  // than the skin gives 0, never a move upwards.
  for (const Ref<Collider>& collider : _colliders)
    if (auto hit = World::Current().Physics().Cast(*collider, {0, -1}, wanted, Grabbable))
      wanted = std::max(0.0f, hit->distance - DescentSkin);
  return wanted;
}

GrabMachineBall* GrabMachinePrototypeController::DetectTarget() const {
  const Vec2 middle = _catchZone->Position().XY();
  std::vector<Collider*> found;
  // With balls of radius 0.6, one is found when its centre is within about 0.65 of the middle. Of
  // several the nearest wins.
  World::Current().Physics().Overlap(Shape::Circle(middle, CatchRadius), Grabbable, found);
  auto nearest = std::ranges::min_element(
      found, {}, [middle](Collider* ball) { return Distance(ball->Object().Position().XY(), middle); });
  return nearest == found.end() ? nullptr : (*nearest)->Object().Find<GrabMachineBall>();
}

// A finger stops at the target, and without one at any ball.
Task<> GrabMachinePrototypeController::CloseClaws(Ref<GrabMachineBall> target) {
  std::vector<bool> locked(_joints.size());
  co_await DuringGameTime(CloseSeconds, [&](float part) {
    for (size_t i = 0; i < _joints.size(); ++i) {
      if (locked[i]) continue;
      const ClawJoint& joint = _joints[i];
      const float before = joint.Angle();
      // In closing the inner pair lags; in opening it is the outer one.
      joint.SetAngle(Lerp(OpenAngle, ClosedAngle, SmoothClawStep(joint.isInner ? Lagging(part) : part)));
      locked[i] = Touches(joint, target.Get());
      // The step that made contact is taken back, so the finger rests at its last free angle and
      // stays there.
      if (locked[i]) joint.SetAngle(before);
    }
    return true;
  });
}

bool GrabMachinePrototypeController::Touches(const ClawJoint& joint, const GrabMachineBall* target) const {
  std::vector<Collider*> found;
  // Inner fingers have no colliders, so they touch nothing and close all the way.
  for (Collider* collider : joint.object->FindAllBelow<Collider>()) {
    World::Current().Physics().Overlap(*collider, Grabbable, found);
    for (Collider* ball : found)
      if (!target || &ball->Object() == &target->Object()) return true;
  }
  return false;
}

// The fingers tighten, and the ball slips into their middle.
Task<> GrabMachinePrototypeController::Hold(GrabMachineBall& ball) {
  _held = ball;
  // The physics goes off before the ball changes its parent, so that nothing but the claw moves it
  // from here on.
  ball.SetHeld(true);
  ball.Object().SetParent(_catchZone.Get());
  _events.BallGrabbed();
  // Read after the change of parent, so it is the offset from the middle of the catch zone, which
  // then shrinks to 0.
  const Vec2 caught = ball.Object().LocalPosition().XY();
  std::vector<float> angles;
  for (const ClawJoint& joint : _joints) angles.push_back(joint.Angle());
  co_await DuringGameTime(HoldSeconds, [&](float part) {
    part = SmoothClawStep(part);
    _held->Object().SetLocalPosition(caught * (1 - part));
    for (size_t i = 0; i < _joints.size(); ++i) _joints[i].SetAngle(Lerp(angles[i], GripAngle, part));
    return true;
  });
}

Task<> GrabMachinePrototypeController::OpenClaws() {
  // The fingers may start from the grip or from fully closed, so the opening begins at the angles
  // they really have.
  std::vector<float> angles;
  for (const ClawJoint& joint : _joints) angles.push_back(joint.Angle());
  co_await DuringGameTime(ClawOpenSeconds, [&](float part) {
    for (size_t i = 0; i < _joints.size(); ++i)
      _joints[i].SetAngle(
          Lerp(angles[i], OpenAngle, SmoothClawStep(_joints[i].isInner ? part : Lagging(part))));
    return true;
  });
}

Task<> GrabMachinePrototypeController::MoveHorizontal(float x, float speed) {
  const float from = _x;
  // The time follows from the distance, which keeps the speed even. The depth is set to 0, so this
  // may run only once the claw is up.
  co_await DuringGameTime(std::abs(x - from) / speed,
                          [this, from, x](float part) { return SetPlace(Lerp(from, x, part), 0), true; });
}

void GrabMachinePrototypeController::ReleaseBall() {
  // Lets Disabled call this whether or not a ball is held.
  if (!_held) return;
  _held->Object().SetParent(_ballsContainer.Get());
  _held->SetHeld(false);
  _held = nullptr;
}

}  // namespace Game::inline GrabMachine
