/*
 * Builds one enclosed physical scene and refills it with balls for each session. Created lays
 * colliders over pixel coordinates of the drawing and adds a trigger low in the chute and a
 * camera. StartSession clears what was there, wakes the object, points the camera at the given
 * texture and puts balls at the pattern's points. A ball that reaches the trigger goes to
 * OnBallEnteredChute, which reports the landing and then either burns trash or announces the
 * prize.
 */
#include "Features/GrabMachine/GrabMachineRig.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Physics/TriggerArea.hpp"
#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"
#include "packages/logging/Log.hpp"

namespace Game::inline GrabMachine {
namespace {

constexpr Vec2 RigPlace{0, -100};
constexpr int ChuteEffectsOrder = 300;
constexpr float TrashBurnDelay = 0.08f;  // seconds

// in pixels of the drawing
constexpr float LeftWall = 100, RightWall = 980, SandTop = 1130, WallThickness = 400;
constexpr float ChuteRight = 304, ChuteWall = 14, ChuteTop = 812;
constexpr float ChuteCounts = 1000;  // a ball that gets down here is out of sight and out of reach
constexpr float ChuteBottom = 2800;  // all balls fit in
// A ripple in the sand, which keeps the lowest row from rolling to the chute.
constexpr Vec2 Ripple{409, SandTop};
constexpr float RippleRadius = 18;

// The drawing counts y downwards and the scene upwards, hence the flipped sign: {540, 730} becomes
// {540, -730} before the division. It suits positions only, since a size would get a negative
// height.
constexpr Vec2 InRig(Vec2 pixels) { return Vec2{pixels.x, -pixels.y} / ScreenFit::PixelsPerUnit; }

}  // namespace

void GrabMachineRig::Created() {
  SceneObject& root = Object();
  root.SetPosition(RigPlace);
  _figure = AddFigure(root, "game-grab");
  for (const char* part : {"front", "cabinet", "flap", "button", "roof", "lights-a", "lights-b"})
    PartOf(*_figure, part).SetActive(false);  // the window draws them
  _balls = root.AddChild("balls");
  _controller = _figure->Add<GrabMachinePrototypeController>(_events, *_balls);

  AddArea("left wall", {LeftWall - WallThickness, 0}, {LeftWall, ChuteBottom});
  AddArea("right wall", {RightWall, 0}, {RightWall + WallThickness, ChuteBottom});
  // The floor begins at ChuteRight, so between x = 100 and x = 304 there is a gap 204 pixels wide
  // through which balls drop.
  AddArea("sand", {ChuteRight, SandTop}, {RightWall, ChuteBottom});
  AddArea("chute wall", {ChuteRight, ChuteTop}, {ChuteRight + ChuteWall, SandTop});
  AddArea("chute bottom", {LeftWall, ChuteBottom}, {ChuteRight, ChuteBottom + WallThickness});
  // Both corners are the same point, so the box has no size until the circle replaces it. Its
  // centre lies on the sand's surface, which leaves a bump 18 pixels high.
  AddArea("ripple", Ripple, Ripple)
      .Get<Collider>()
      .SetShape(Shape::Circle({}, RippleRadius / ScreenFit::PixelsPerUnit));

  SceneObject& chute = AddArea("chute", {LeftWall, ChuteCounts}, {ChuteRight - 40, ChuteBottom});
  // Without this the area would be a solid plug in the chute and would hold the balls up at its
  // upper edge.
  chute.Get<Collider>().SetTrigger(true);
  chute.Add<TriggerArea>(GameLayers({"grabBall"})).OnEnter.Always([this](Collider& ball) {
    OnBallEnteredChute(ball.Object().Get<GrabMachineBall>());
  });
  _trashBurnParticles = AddEffect(PartOf(*_figure, "chute"), "grab-trash", ChuteEffectsOrder);
  _prizeParticles = AddEffect(PartOf(*_figure, "chute"), "grab-prize", ChuteEffectsOrder);

  SceneObject& camera = root.AddChild("camera");
  camera.SetLocalPosition(InRig(GlassMiddle));
  _camera = camera.Add<TextureCamera>(GlassSize.y / ScreenFit::PixelsPerUnit);
}

SceneObject& GrabMachineRig::AddArea(std::string name, Vec2 from, Vec2 to) {
  SceneObject& area = Object().AddChild(std::move(name));
  area.SetLayer("grabMachine");
  // The object sits at the middle of the area and the box is centred on it. For the chute wall,
  // {304, 812} to {318, 1130} gives the middle {311, 971} and the size {14, 318}.
  area.SetLocalPosition(InRig((from + to) / 2));
  area.Add<Collider>().SetShape(Shape::Box({}, (to - from) / ScreenFit::PixelsPerUnit));
  return area;
}

void GrabMachineRig::StartSession(const SpawnPresetGroup& pattern, std::vector<RewardData> prizes,
                                  std::shared_ptr<RenderTexture> texture) {
  // This has to come before the activation, because it switches the object off as well as removing
  // the balls of the last session.
  StopSession();
  Object().SetActive(true);
  _camera->Target = std::move(texture);
  auto prize = prizes.begin();
  for (const SpawnPreset& preset : pattern.points) {
    // Trash takes no prize, so prizes go in order to the other points. With the points trash, A, B
    // and a single prize, A gets it and B stays without a ball.
    RewardData reward = preset.isTrash || prize == prizes.end() ? RewardData{} : std::move(*prize++);
    if (!preset.isTrash && reward.IsEmpty()) {
      Log::Rewards::Warn("[BallSpawner] No reward rolled for priority point {0}", preset.point);
      continue;
    }
    constexpr float MostTilt = 35;  // degrees, so that its prize can be read
    SceneObject& ball = Instantiate(GrabMachineBallTemplate, {.Parent = _balls.Get()});
    ball.Get<GrabMachineBall>().SetReward(std::move(reward));
    ball.SetPosition(PartOf(*_figure, preset.point).Position());
    ball.SetAngle(World::Current().Dice().Number(-MostTilt, MostTilt));
  }
}

void GrabMachineRig::StopSession() {
  Object().SetActive(false);  // which ends a grab, and the claw lets go
  _camera->Target = nullptr;
  _balls->DestroyChildren();
}

void GrabMachineRig::OnBallEnteredChute(GrabMachineBall& ball) {
  _events.BallLanded();
  if (ball.IsTrash()) {
    _trashBurnParticles->Play();
    return ball.Object().DestroyAfter(TrashBurnDelay);
  }
  _prizeParticles->Play();
  // A prize ball isn't destroyed here: it lies in the chute until StopSession clears the balls,
  // and Balls() still finds it.
  _events.RewardCaptured(ball.Reward());
}

}  // namespace Game::inline GrabMachine
