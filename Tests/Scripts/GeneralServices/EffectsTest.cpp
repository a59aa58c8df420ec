/*
 * Runs an EffectsService built from four rows inside a World and checks which rows are accepted,
 * how its players are reused and when they end. The fixture finishes the service's asynchronous
 * Initialize before a test body starts, so the copies are ready and the complaints about faulty
 * rows are already recorded. From there a test takes a player, plays it and lets the world run
 * until it is given back.
 */
#include <gtest/gtest.h>

#include <set>

#include "Engine/Core/Console.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/GeneralServices/Effects/EffectsService.hpp"

namespace Game {
namespace {

struct UIFactory : IUIFactory {
  Task<> Initialize() override { return {}; }
  SceneObject& UIScreenSpaceRoot() const override { return root; }
  SceneObject& UIOverlayRoot() const override { return root; }
  SceneObject& GetHolder(ViewName) const override { return root; }
  BaseUIItem& Create(Container&, ViewName) override { throw std::logic_error("no views here"); }
  // Reads World::Current() while the factory is constructed, so a World has to exist by then; the
  // fixture declares its world ahead of the container.
  SceneObject& root = World::Current().Scenes().Permanent().AddRoot("interface");
};

struct EffectsTest : testing::Test {
  EffectsTest() {
    container.Bind<UIFactory, IUIFactory>();
    Container::Scope scope(&container);
    effects = std::make_unique<EffectsService>(EffectsConfig{{{EffectName::SimpleTap, "hit", 0, 4},
                                                              {EffectName::SimpleTap, "smoke"},
                                                              {EffectName::Heal, "smoke", 0.5f},
                                                              {EffectName::Aim, "no-such-file"}}});
    Engine::Run(effects->Initialize(), "effects");
  }
  World world;
  ConsoleRecorder console;
  Container container{"test"};
  std::unique_ptr<EffectsService> effects;
};

TEST_F(EffectsTest, FaultyRowsAreLoggedAndLeftOut) {
  EXPECT_TRUE(console.Has("[Effects] SimpleTap has two rows"));
  EXPECT_TRUE(console.Has("no-such-file"));
  // Counted before the GetEffect call below, which logs a line of its own.
  EXPECT_EQ(console.Lines().size(), 2u);
  EXPECT_FALSE(effects->GetEffect(EffectName::Aim));
  EXPECT_TRUE(console.Has("[Effects] Aim is missing in EffectsConfig"));
  EXPECT_EQ(effects->GetEffect(EffectName::SimpleTap)->duration, 0);
}

TEST_F(EffectsTest, CopiesAreMadeInAdvanceAndUsedAgain) {
  int objects = world.Scenes().ObjectCount();
  std::set<EffectPlayer*> taken;
  for (int round = 0; round < 3; ++round) {
    for (int i = 0; i < 4; ++i) {
      EffectPlayer* effect = effects->GetEffect(EffectName::SimpleTap);
      // The scale is spoiled on purpose: a reused copy has to come back at 1, which is checked at
      // the end.
      effect->Object().SetLocalScale(3);
      effect->Play();
      taken.insert(effect);
    }
    // One second lets the four end and return. Twelve requests in three rounds thus meet the same
    // four objects, and the object count does not grow.
    world.Run(1);
  }
  EXPECT_EQ(taken.size(), 4u);
  EXPECT_EQ(world.Scenes().ObjectCount(), objects);
  EXPECT_EQ(effects->GetEffect(EffectName::SimpleTap)->Object().LocalScale(), Vec2(1, 1));
  EXPECT_FALSE(taken.contains(effects->GetUIEffect(EffectName::SimpleTap)));
}

TEST_F(EffectsTest, EndsInGameTimeAndPlayingAgainStartsItAnew) {
  EffectPlayer* effect = effects->GetEffect(EffectName::Heal);
  int released = 0;
  Connection connection = effect->Released.Connect([&](EffectPlayer&) { ++released; });
  effect->Play();
  world.Clock().SetTimeScale(0);
  world.Run(1);
  world.Clock().SetTimeScale(1);
  // Heal lasts 0.5 s. The second at time scale 0 does not count, and the second Play at 0.4 s
  // starts from zero, so 0.8 s of game time pass without an end; it comes in the last run, between
  // 0.4 and 0.6 s after the restart.
  world.Run(0.4f);
  effect->Play();
  world.Run(0.4f);
  EXPECT_EQ(released, 0);
  world.Run(0.2f);
  EXPECT_EQ(released, 1);
}

TEST_F(EffectsTest, OneOfTheInterfaceLivesASecondAndAnInactiveOneNotAtAll) {
  EffectPlayer* effect = effects->GetUIEffect(EffectName::SimpleTap);
  effect->Play(true);
  world.Run(0.9f);
  EXPECT_TRUE(effect->Object().IsActive());
  world.Run(0.2f);
  EXPECT_FALSE(effect->Object().IsActive());

  SceneObject& hidden = world.Scenes().Permanent().AddRoot("hidden");
  hidden.SetActive(false);
  effect = effects->GetEffect(EffectName::SimpleTap);
  effect->Object().SetParent(&hidden);
  effect->Play();
  // No frame has run since Play, so the effect left its inactive parent within that call.
  EXPECT_NE(effect->Object().Parent(), &hidden);
}

}  // namespace
}  // namespace Game
