/*
 * Builds the same figure twice under one root, once with a tree of joints and once without, and
 * checks that a part with a picture stands at the same place in both and has the order that the
 * drawing gives it.
 */
#include <gtest/gtest.h>

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/Figures.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

TEST(FigureTest, PartsStandWhereTheDrawingHasThem) {
  World world;
  SceneObject& root = world.Scenes().Permanent().AddRoot("raider");
  root.SetPosition({500, 3});
  SceneObject &plain = AddFigure(root, "raider-axe"), &jointed = AddFigure(root, "raider-axe", "raider");
  ASSERT_TRUE(jointed.FindChild("torso/arm-front/weapon"));
  for (const FigurePart& part : Figures::Find("raider-axe").parts) {
    auto find = [&](SceneObject& figure) {
      for (auto* sprite : figure.FindAllBelow<SpriteRenderer>())
        if (sprite->Object().Name == part.name) return sprite;
      // The cast gives both returns the same type, which the lambda needs; null means that no
      // sprite has the part's name.
      return static_cast<SpriteRenderer*>(nullptr);
    };
    if (!part.picture) continue;
    ASSERT_TRUE(find(plain) && find(jointed)) << part.name;
    EXPECT_EQ(find(jointed)->Order(), part.order);
    EXPECT_LT(Distance(find(plain)->Object().Position().XY(), find(jointed)->Object().Position().XY()), 1e-4)
        << part.name;
  }
}

}  // namespace
}  // namespace Engine
