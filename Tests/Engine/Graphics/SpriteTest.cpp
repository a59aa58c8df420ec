/*
 * Checks that sprites cover the area they claim, own their materials when asked to, and that
 * trails follow their object. Drawn lets a drawable fill a list and boxes the vertices; no view is
 * set, so they stay in world units and can be compared with WorldBounds. Pictures count 120 pixels
 * to a unit.
 */
#include <gmock/gmock.h>

#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Graphics/Trail.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

// One unit wide and two high, with its pivot in the lower left corner.
const Picture post{
    .name = "post", .uv = {{0, 1}, {1, 0}}, .drawn = {{0, 0}, {120, 240}}, .box = {{0, 0}, {120, 240}}};

class SpriteTest : public testing::Test {
 protected:
  // What its triangles cover.
  Bounds Drawn(Drawable& drawable) {
    DrawList list;
    drawable.Draw(list);
    Bounds all;
    for (const DrawVertex& vertex : list.Vertices()) all.Add(vertex.position);
    return all;
  }

  World world;
  SceneObject& object = world.Scenes().Permanent().AddRoot("sprite");
  SpriteRenderer& sprite = object.Add<SpriteRenderer>(&post);
};

TEST_F(SpriteTest, BoundsAreWhatIsDrawn) {
  object.SetPosition({10, 0});
  struct Case {
    const char* what;
    std::function<void()> change;
    Bounds expected;
  };
  // The changes add up, so their order matters. In the last case the 4 x 1 sprite is scaled to x
  // from 0 to 2 and y from -2 to 0, and turning by 90 degrees takes (x, y) to (-y, x): 0 to 2 both
  // ways, starting at x = 10.
  for (auto& [what, change, expected] : std::initializer_list<Case>{
           {"plain", [] {}, {{10, 0}, {11, 2}}},
           {"sized", [&] { sprite.SetSize({4, 1}); }, {{10, 0}, {14, 1}}},
           {"turned over with its object", [&] { object.SetTurned(true); }, {{6, 0}, {10, 1}}},
           {"turned left", [&] { object.SetTurned(false), object.SetAngle(90); }, {{9, 0}, {10, 4}}},
           {"scaled", [&] { object.SetLocalScale({0.5f, -2}); }, {{10, 0}, {12, 2}}},
       }) {
    change();
    for (const Bounds& bounds : {sprite.WorldBounds(), Drawn(sprite)}) {
      EXPECT_NEAR(bounds.min.x, expected.min.x, 1e-4) << what;
      EXPECT_NEAR(bounds.min.y, expected.min.y, 1e-4) << what;
      EXPECT_NEAR(bounds.max.x, expected.max.x, 1e-4) << what;
      EXPECT_NEAR(bounds.max.y, expected.max.y, 1e-4) << what;
    }
  }
  sprite.SetPicture(nullptr);
  EXPECT_TRUE(sprite.WorldBounds().IsEmpty());
}

TEST_F(SpriteTest, MaterialsAreSharedUntilOneIsAskedForAsItsOwn) {
  SpriteRenderer& other = object.Add<SpriteRenderer>(&post);
  auto shared = std::make_shared<Material>("HitEffect");
  sprite.SetMaterial(shared);
  other.SetMaterial(shared);
  // The first request gives the sprite a material of its own and a later one returns the same;
  // writing to the shared one would change the other sprite as well.
  sprite.OwnMaterial().SetNumber("_HitEffectBlend", 1);
  EXPECT_EQ(sprite.Material()->Number("_HitEffectBlend"), 1);
  EXPECT_EQ(&sprite.OwnMaterial(), sprite.Material().get());
  EXPECT_EQ(other.Material()->Number("_HitEffectBlend"), 0);
}

TEST_F(SpriteTest, TrailsFollowAndForgetWhenUsedAgain) {
  Trail& trail = object.Add<Trail>();
  // Has to span six frames but not a seventh, so that the trail of an object at 20 ends at 14.
  trail.Seconds = 0.105f;
  auto fly = [&](int frames) {
    for (int i = 0; i < frames; ++i) {
      object.Move({1, 0});
      world.Frame();
    }
  };
  fly(20);
  Bounds drawn = Drawn(trail);
  EXPECT_NEAR(drawn.max.x, 20, 0.05);
  EXPECT_NEAR(drawn.min.x, 14, 0.05);  // six frames ago
  object.SetActive(false);
  object.SetPosition({-50, 0});
  object.SetActive(true);
  fly(3);
  // The trail begins with the first frame after the object is back, at -50 + 1.
  EXPECT_NEAR(Drawn(trail).min.x, -49, 0.05);
  trail.Clear();
  fly(2);
  EXPECT_NEAR(Drawn(trail).min.x, -46, 0.05);
  // Ten frames outlast the six that the trail keeps.
  for (int i = 0; i < 10; ++i) world.Frame();  // it stands still
  EXPECT_TRUE(Drawn(trail).IsEmpty());
}

}  // namespace
}  // namespace Engine
