/*
 * Plays particle effects on objects of a world and checks how many particles live, where they are
 * and when the effect counts as over. Time passes only through the world's frames, so each
 * expectation follows from the emitter's numbers and the seconds run so far. Playing a system also
 * plays those on objects below it, which several tests rely on.
 */
#include <gtest/gtest.h>

#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/UI/Build.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

class ParticleTest : public testing::Test {
 protected:
  // The object comes from the world, so the world must stay declared before it.
  ParticleTest() : object(world.Scenes().Permanent().AddRoot("effect")) {}
  World world;
  SceneObject& object;
  // Exactly five particles at 0.1 s, the last of which is gone by 0.6 s at the latest.
  const Emitter puff{.pictures = {"fx-smoke"},
                     .duration = 0.2f,
                     .bursts = {{.at = 0.1f, .count = {5, 5}}},
                     .life = {0.3f, 0.5f}};
};

TEST_F(ParticleTest, PlaysUntilTheLastIsGone) {
  auto& system = object.Add<ParticleSystem>(puff);
  auto& below = object.AddChild("below").Add<ParticleSystem>(Emitter{
      .pictures = {"fx-smoke"}, .duration = 0, .bursts = {{.at = 0, .count = {1, 1}}}, .life = {1, 1}});
  EXPECT_FALSE(system.IsPlaying());
  system.Play();
  world.Run(0.15f);
  EXPECT_EQ(system.Count(), 5);
  // At 0.65 s the five are gone, but the one below lives for a full second and keeps the upper
  // system playing until then.
  world.Run(0.5f);
  EXPECT_EQ(system.Count(), 0);
  EXPECT_TRUE(system.IsPlaying());
  EXPECT_EQ(below.Count(), 1);
  world.Run(0.4f);
  EXPECT_FALSE(system.IsPlaying());
}

TEST_F(ParticleTest, EmitsEvenlyWhateverTheFrames) {
  Emitter smoke = puff;
  smoke.loop = true;
  smoke.rate = 10;
  smoke.life = {100, 100};
  for (float frame : {0.0125f, 0.25f}) {
    auto& system = object.AddChild("smoke").Add<ParticleSystem>(smoke);
    system.Play();
    // Both frame lengths add up to 3.25 s: 260 frames of 0.0125 or 13 of 0.25. The limit lies a
    // little lower so that rounding can't add a frame.
    for (float time = 0; time < 3.245f; time += frame) world.Frame(frame);
    // A rate of 10 gives 32 whole particles in 3.25 s. Bursts of five come at 0.1, 0.3 and so on
    // up to 3.1, which makes 16. The long frame is longer than the 0.2 s loop, so one frame may
    // hold two bursts.
    EXPECT_EQ(system.Count(), 32 + 5 * 16) << frame;
    system.StopEmitting();
    world.Frame();
    // The particles live for 100 s, so ending the emission alone doesn't end the effect; Stop does
    // so at once.
    EXPECT_TRUE(system.IsPlaying());
    system.Stop();
    EXPECT_FALSE(system.IsPlaying());
  }
}

TEST_F(ParticleTest, StaysInItsSpace) {
  Emitter still{
      .pictures = {"fx-smoke"}, .duration = 0, .bursts = {{.at = 0, .count = {1, 1}}}, .life = {9, 9}};
  Emitter own = still;
  own.space = ParticleSpace::Own;
  auto &left = object.Add<ParticleSystem>(still), &carried = object.AddChild("own").Add<ParticleSystem>(own);
  left.Play();
  world.Frame();
  // Moved after the particles were born: those in the default space stay behind at 0, those in
  // their own are carried along to 5.
  object.Move({5, 0});
  auto middle = [](const ParticleSystem& system) {
    Bounds bounds = system.WorldBounds();
    return (bounds.min.x + bounds.max.x) / 2;
  };
  EXPECT_NEAR(middle(left), 0, 1e-4);
  EXPECT_NEAR(middle(carried), 5, 1e-4);
}

TEST_F(ParticleTest, FollowsTheScaleOfTheInterface) {
  ScreenFit::SetCurrent(ScreenFit({540, 1200}));
  SceneObject& canvas = object.AddChild("canvas");
  canvas.Add<Canvas>(CanvasKind::Overlay);
  Emitter flying{.pictures = {"fx-smoke"},
                 .duration = 0,
                 .bursts = {{.at = 0, .count = {1, 1}}},
                 .life = {9, 9},
                 .direction = {0, 0},
                 .speed = {1, 1}};
  auto& system = canvas.AddChild("effect").Add<ParticleSystem>(flying);
  auto& onStage = AddStage(canvas, "stage").AddChild("effect").Add<ParticleSystem>(flying);
  world.Frame();
  system.Play();
  onStage.Play();
  world.Run(1);
  Bounds bounds = system.WorldBounds();
  // The middle of a screen 540 wide is 270, and one unit a second for one second covers 60 of its
  // pixels.
  EXPECT_NEAR((bounds.min.x + bounds.max.x) / 2, 270 + 60, 0.1f);
  EXPECT_NEAR(onStage.WorldBounds().max.x, bounds.max.x, 0.1f);
  ScreenFit::SetCurrent(ScreenFit());
  world.Frame();
  // With the default fit the same particle is twice as wide, although it was born under the
  // smaller one.
  EXPECT_NEAR(system.WorldBounds().max.x - system.WorldBounds().min.x, 2 * (bounds.max.x - bounds.min.x),
              0.1f);
}

TEST_F(ParticleTest, NeverTouchesTheGamesDice) {
  // The lives are picked from a range, yet that must not draw from the world's dice, or an effect
  // would change the course of the game.
  uint64_t before = world.Dice().State();
  object.Add<ParticleSystem>(puff).Play();
  world.Run(0.3f);
  EXPECT_EQ(world.Dice().State(), before);
}

TEST_F(ParticleTest, StandsStillWhilePausedAndEndsWithItsObjectsActivity) {
  auto& system = object.Add<ParticleSystem>(puff);
  system.Play();
  world.Run(0.2f);
  world.Clock().SetTimeScale(0);
  // Two seconds would outlast the longest life of 0.5 s if the particles still aged.
  world.Run(2);
  EXPECT_EQ(system.Count(), 5);
  object.SetActive(false);
  EXPECT_FALSE(system.IsPlaying());
}

}  // namespace
}  // namespace Engine
