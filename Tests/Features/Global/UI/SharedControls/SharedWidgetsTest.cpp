/*
 * Checks small widgets inside the running view system: ornaments beside a title, drifting
 * textures, texts that rise and destroy themselves, and a blur that tells its material where it
 * lies. The fixture starts the views first, because the tests build their elements below the
 * overlay root. The widgets do their work while the world runs.
 */
#include "Features/Global/UI/SharedControls/FloatingText.hpp"
#include "Features/Global/UI/SharedControls/HeaderOrnamentsLayout.hpp"
#include "Features/Global/UI/SharedControls/ScrollingTextureUI.hpp"
#include "Features/Global/UI/SharedControls/UIBackdropBlur.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"
#include "Tests/Scripts/Modules/ViewSystem/ViewTest.hpp"

namespace Game {
namespace {

struct SharedWidgetsTest : ViewTest {
  SharedWidgetsTest() { StartViews(); }
  SceneObject& Screen() { return services.Get<IUIFactory>().UIOverlayRoot(); }
};

TEST_F(SharedWidgetsTest, OrnamentsFollowTheWrittenTextAndStayWhenItIsEmpty) {
  UIText& title = AddText(Screen(), Style::Title, "Shop").Width(900);
  auto& ornaments = title.Object().Add<HeaderOrnamentsLayout>();
  ornaments.Right = AddBox(title, "right").Size({40, 40});
  for (const char* text : {"Shop", "A longer title"}) {
    title.SetText(text);
    world.Run(0.05f);
    // The ornament stands 24 beyond half the written width, measured from the middle of the title,
    // whatever the 900 of the box.
    EXPECT_NEAR(ornaments.Right->AreaInParent().min.x, title.WrittenSize().x / 2 + 24, 0.1f);
  }
  Vec2 place = ornaments.Right->AnchoredPosition();
  // An empty text has no width to follow, so the ornament keeps its last place instead of jumping
  // inwards.
  title.SetText("");
  world.Run(0.05f);
  EXPECT_EQ(ornaments.Right->AnchoredPosition(), place);
}

TEST_F(SharedWidgetsTest, TexturesAndFloatingTextsMoveInAPause) {
  // With the clock stopped, only what uses unscaled time can move, which is why the second picture
  // stays at 0.
  world.Clock().SetTimeScale(0);
  UIPicture &drifting = AddPicture(Screen(), "awning"), &resting = AddPicture(Screen(), "awning");
  drifting.Object().Add<ScrollingTextureUI>();
  resting.Object().Add<ScrollingTextureUI>().UseUnscaledTime = false;
  // The texts destroy themselves, so they are held by Ref, which turns false when its object is
  // gone.
  Ref word = AddFloatingText(Screen(), Style::Label), nothing = AddFloatingText(Screen(), Style::Label);
  Engine::Run(word->PlayAnimationWithSelfDestroy("+1", 2), "a word");
  Engine::Run(nothing->PlayAnimationWithSelfDestroy(""), "no word");

  for (int frame = 0; frame < 30; ++frame) world.Frame();
  EXPECT_NEAR(drifting.Shift.x, 240 * 0.05f * 0.5f, 0.5f);
  EXPECT_EQ(resting.Shift.x, 0);
  // Without any text there is nothing to show, and the object is gone while the other word is
  // still rising.
  EXPECT_FALSE(nothing);
  ASSERT_TRUE(word);
  EXPECT_GT(word->Object().LocalPosition().y, 40);
  for (int frame = 0; frame < 20; ++frame) world.Frame();
  EXPECT_FALSE(word);
}

TEST_F(SharedWidgetsTest, ABlurKnowsItsPlaceOnTheBackdrop) {
  UIRect& backdrop = AddBox(Screen(), "backdrop").Size({400, 200});
  UIPicture& glass = AddPicture(backdrop, "panel-shade").Size({100, 100}).Right().Top();
  // The blur writes its numbers into the material, so the picture gets a copy of its own.
  glass.SetMaterial(Material::Plain()->Copy()).Object().Add<UIBackdropBlur>().Backdrop = backdrop;
  world.Run(0.05f);
  // The panel's left edge is at 400 - 100 = 300 of 400, which is 0.75, and its height is 100 of
  // 200.
  EXPECT_NEAR(glass.GetMaterial()->Number("_BackdropX"), 0.75f, 0.001f);
  EXPECT_NEAR(glass.GetMaterial()->Number("_BackdropHeight"), 0.5f, 0.001f);
}

}  // namespace
}  // namespace Game
