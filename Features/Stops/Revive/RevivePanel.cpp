/*
 * Lays out the revive window in code and keeps Refs to its two buttons and the progress map. The
 * controller fills the map and connects the buttons through these Refs, so Build has to run before
 * the window is used.
 */
#include "Features/Stops/Revive/RevivePanel.hpp"

#include "Scripts/Features/Panels/DriverCab.hpp"
#include "Scripts/GeneralServices/Ads/IAdsService.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/PressGuard.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Stops {

void RevivePanel::Build() {
  showDuration = 0.8f, hideDuration = 0.14f;  // it comes slowly, over the last smoke of the train
  AddBackdrop(*this, 0.86f);
  UIRect& screen = AddBox(Object(), "screen").FillX().Height(1500);
  AddGlow(screen, Paint::Red, {{0, 0.5f}, {0.5f, 0.22f}, {1, 0}}).Top(-200).Size({1240, 1240});
  AddDriverCab(screen, "face-fear").Top(666);
  UIPicture& sign = AddSign(screen, Text(Localization::Revive::TITLE)).Width(860).Top(612);
  // Connected for each showing, so the sign drops in again every time and not just at the first.
  OnShowing.Always([&sign] { DropIn(sign.Object()); });

  UIPicture& map = AddPicture(screen, "panel-window").Top(790).Size({760, 220});
  levelProgressBaseUI = AddBox(map, "map").Size({470, 120}).Object().Add<LevelProgressBaseUI>();
  levelProgressBaseUI->Build();

  RewardButton = AddRewardAction(screen, Text(Localization::Revive::REVIVE), 70);
  RewardButton->SetKey(MirvexAdKeys::LEVEL_REVIVE);
  // Ends at 1070 + 190 = 1260, which leaves 50 units above the refusal at 1310. That one ends at
  // 1450, inside the screen's 1500.
  RewardButton->Top(1070).Size({700, 190});
  GuardPresses(*RewardButton);
  noThankButton = AddButton(screen, ButtonKind::Neutral, Text(Localization::Revive::NO_THANKS))
                      .Top(1310)
                      .Size({500, 140});
}

}  // namespace Game::inline Stops
