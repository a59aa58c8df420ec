#pragma once
#include "Engine/Graphics/RenderTexture.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Features/GrabMachine/GrabMachinePatterns.hpp"
#include "Features/GrabMachine/GrabMachinePrototypeController.hpp"

namespace Game::inline GrabMachine {

// What is behind the machine's glass: walls, claw, balls and chute, and the camera that films them. It stands
// far below the road, and is active during a session only.
class GrabMachineRig final : public Component {
 public:
  // What the camera sees, in pixels of the drawing "game-grab" from its upper left corner.
  static constexpr Vec2 GlassMiddle{540, 730}, GlassSize{900, 880};

  explicit GrabMachineRig(GrabMachineEvents& events) : _events(events) {}

  // With one prize for each point that isn't trash. A point with an empty one stays empty.
  void StartSession(const SpawnPresetGroup& pattern, std::vector<RewardData> prizes,
                    std::shared_ptr<RenderTexture> texture);
  void StopSession();

  GrabMachinePrototypeController& Claw() const { return *_controller; }
  // Those in the chute too.
  std::vector<GrabMachineBall*> Balls() const { return Object().FindAllBelow<GrabMachineBall>(); }

 protected:
  void Created() override;

 private:
  SceneObject& AddArea(std::string name, Vec2 from, Vec2 to);
  void OnBallEnteredChute(GrabMachineBall& ball);

  GrabMachineEvents& _events;
  Ref<SceneObject> _figure, _balls;
  Ref<GrabMachinePrototypeController> _controller;
  Ref<TextureCamera> _camera;
  Ref<ParticleSystem> _trashBurnParticles, _prizeParticles;
};

}  // namespace Game::inline GrabMachine
