/*
 * Plays short battle effects and checks what can be seen of them. The fixture offers one root
 * object in the permanent scene; its tests add components there, let time pass with world.Run and
 * look at particles, text width or whether the object still lives. The critical hit test needs a
 * train on a road instead, as it calls the damage number service and then searches the scenes for
 * the effect.
 */
#include <gtest/gtest.h>

#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Scene/Template.hpp"
#include "Features/Infrastructure/DamageNumbers/DamageNumberObject.hpp"
#include "Features/Infrastructure/DamageNumbers/EnemiesDamageNumbersService.hpp"
#include "Features/Infrastructure/EffectDestroyTimer.hpp"
#include "Features/Infrastructure/HealthView/HealthCounter.hpp"
#include "Scripts/GeneralServices/Effects/EffectPlayer.hpp"
#include "Tests/Features/Levels/TrainOnRoad.hpp"

namespace Game {
namespace {

struct EffectComponentsTest : testing::Test {
  World world;
  SceneObject& root = world.Scenes().Permanent().AddRoot("effect");
};

TEST_F(EffectComponentsTest, OnlyTheNumberOfAMarkedHitSparkles) {
  auto& number = root.Add<DamageNumberObject>();
  number.text = root.Add<DrawnNumber>();
  for (DamageType type : {DamageType::DamageMult, DamageType::AimBoss, DamageType::DamageMult}) {
    DamageData hit(50);
    hit.CurrentDamageType = type;
    number.Play(hit);
    world.Run(0.2f);
    EXPECT_EQ(root.FindBelow<ParticleSystem>()->Count() > 0, type == DamageType::DamageMult);
    // Two seconds let the sparkles of a marked hit die out, or they would still be counted when
    // the unmarked one follows.
    world.Run(2);
  }
}

TEST_F(EffectComponentsTest, ACounterFollowsItsBar) {
  SceneObject& made = Instantiate({"counter", [](SceneObject& object) {
                                     auto& counter = object.Add<HealthCounter>();
                                     counter.healthBarView = AddHealthBar(object, 1);
                                     counter.healthText = object.Add<DrawnNumber>();
                                   }});
  auto& counter = made.Get<HealthCounter>();
  counter.healthBarView->HealthChanged(888, 888);
  const float wide = counter.healthText->WorldBounds().Size().x;
  // The maximum stays the same and only the health drops from three digits to one, so a narrower
  // text shows that it was written anew.
  counter.healthBarView->HealthChanged(8, 888);
  EXPECT_LT(counter.healthText->WorldBounds().Size().x, wide);
}

TEST_F(EffectComponentsTest, AnEffectEndsOnTime) {
  Ref<SceneObject> effect = root;
  root.Add<EffectDestroyTimer>()._timeToDestroy = 1;
  world.Run(0.9f);
  EXPECT_TRUE(effect);
  world.Run(0.2f);
  EXPECT_FALSE(effect);
}

TEST(CriticalHitTest, ItsWordIsWholeAlsoAtTheEdgesOfThePicture) {
  TrainOnRoad road;
  const Bounds picture = road.Get<ICameraService>().MainCamera().Picture();
  auto findWord = [&]() -> EffectPlayer* {
    for (auto& scene : road.world.Scenes().All())
      for (auto& root : scene->Roots())
        for (auto* effect : root->FindAllBelow<EffectPlayer>())
          if (effect->particleSystem->Settings.pictures[0] == "fx-word-crit.word") return effect;
    return nullptr;
  };
  const Bounds drawn = Pictures::Find("fx-word-crit.word").drawn;
  ASSERT_FALSE(drawn.IsEmpty());
  for (Vec2 place : picture.Corners()) {
    auto hit = std::make_shared<DamageData>(10.0f);
    hit->IsCritical = true;
    hit->DamagePosition = place;
    road.Get<EnemiesDamageNumbersService>().OnNumberEffectCalled(hit);
    EffectPlayer* word = findWord();
    ASSERT_TRUE(word);
    // The hit lies exactly on a corner of the view, so a word centred there would be cut off. Its
    // box is in pixels and is divided by PixelsPerUnit to be added to the world position.
    for (Vec2 corner : drawn.Corners())
      EXPECT_TRUE(picture.Contains(word->Object().Position().XY() + corner / ScreenFit::PixelsPerUnit));
    // findWord returns the first match, so a word left from the previous corner could be measured
    // in place of the new one.
    road.world.Run(1);
  }
}

}  // namespace
}  // namespace Game
