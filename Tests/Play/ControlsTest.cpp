/*
 * Lays a panel with tabs, a text field, a slider, a dropdown and a scroll list over the running
 * lobby, works them by taps, typing and a drag as a player would, and then compares the values
 * they hold.
 */
#include "Scripts/Modules/ViewSystem/Kit/Controls.hpp"

#include <gmock/gmock.h>

#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {
namespace {

TEST(KitControlsTest, APlayerUsesEachOfThem) {
  Player player;
  player.WaitFor("the lobby", [&] { return player.Sees(Localization::MainUI::PLAY); });
  SceneObject& root = player.World().Scenes().Permanent().AddRoot("controls");
  root.SetServices(&player.Services());
  UIPicture& panel =
      AddPicture(AddCanvas(root, "canvas", CanvasKind::Overlay, 20000), "panel-window").Fill(40);
  panel.TakesHits = true;
  UIRect& column = AddColumn(panel, {.spacing = 24}).Fill(60);
  Tabs& tabs = AddTabs(column, {"Arsenal", "Skins"});
  TextField& field = AddTextField(column, "Your name");
  Slider& slider = AddSlider(column, 0, 10, 1);
  Dropdown& dropdown = AddDropdown(column, {"All", "Grip", "Barrel"});
  ScrollView& list = AddScrollList(column);
  int pressed = 0;
  // Each handler copies its row, because the loop variable is gone by the time of the tap, and
  // writes to the shared result by reference.
  for (int row = 1; row <= 30; ++row)
    AddButton(list.Content(), ButtonKind::Neutral, "Row " + std::to_string(row)).OnClicked.Set([&, row] {
      pressed = row;
    });

  player.Tap(Localization::Inventory::SKINS);
  player.Tap("Your name");
  player.Type("Ada");
  player.Press(Key::Enter);
  const Bounds track = slider.Object().Get<UIRect>().AreaInWindow();
  // The drag ends halfway along the track, and half of 0 to 10 is the 5 expected below.
  player.Drag(track.min + Vec2{5, 5}, track.Center());
  player.Tap(Localization::Recycle::ALL_FILTER);
  // The tap before this one opened the list. Options count from 0, so the third one gives 2.
  player.Tap(ToLocalizationKey(PlayerWeaponPartType::Part1));
  player.ScrollTo("Row 28");
  player.Tap("Row 28");

  EXPECT_EQ(tabs.Selected(), 1);
  EXPECT_EQ(field.Text(), "Ada");
  EXPECT_EQ(slider.Value(), 5);
  EXPECT_EQ(dropdown.Value(), 2);
  EXPECT_EQ(pressed, 28);
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace Game
