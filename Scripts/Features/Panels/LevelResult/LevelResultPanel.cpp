/*
 * Builds the last screen of a run: a victory and a defeat side, and one column with the texts, the
 * rewards and the buttons. Both sides are made once in Build, and SetResult switches one of them
 * on. Handlers added to OnShowing play the stars and the signs anew each time the window is shown.
 * SetResult and SetRewards fill objects that Build makes, so they need it to have run.
 */
#include "Scripts/Features/Panels/LevelResult/LevelResultPanel.hpp"

#include "Features/Global/UI/SharedControls/Confetti.hpp"
#include "Scripts/Features/Panels/DriverCab.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Panels {
namespace {

constexpr float PanelTop = 1000;
constexpr Vec2 LightPlace{0, 560};  // its middle, from the upper edge

void AddStars(BaseWindow& window, UIParent parent) {
  struct Star {
    Vec2 place;
    float size, angle;
  };
  int number = 0;
  for (const Star& star : {Star{{-234, 250}, 168, 14}, Star{{0, 200}, 216, 0}, Star{{234, 250}, 168, -14}}) {
    UIPicture& picture = AddPicture(parent, "icons/star").Size({star.size, star.size});
    // The place is the middle of the star, so half the size is taken off: 250 - 84 = 166 for the
    // outer ones, 200 - 108 = 92 for the middle one.
    picture.CenterX(star.place.x).Top(star.place.y - star.size / 2).Turn(star.angle);
    // The number is copied, since it goes on counting: the stars get 2, 3 and 4 from left to
    // right.
    window.OnShowing.Always([&picture, number] { PopIn(picture.Object(), number + 2); });
    ++number;
  }
}

// The driver over the title. Gives the sign.
UIPicture& AddVerdict(UIParent parent, std::string_view face, std::string_view sign, std::string_view title) {
  AddDriverCab(parent, face).Top(866);
  return AddSign(parent, title, sign).Width(712).Top(796).Scale(1.25f);
}

UIPicture& AddVictory(BaseWindow& window, UIParent parent, std::string_view title) {
  constexpr Color WinLight = Color::Hex(0xD6FFF6);
  // Half of each size is taken from the height of the light, so glow and rays share a middle: -60
  // + 620 and -590 + 1150 are both 560.
  AddGlow(parent, Paint::Teal, {{0, 0.6f}, {0.5f, 0.3f}, {1, 0}}).Top(LightPlace.y - 620).Size({1240, 1240});
  AddRays(parent, WinLight.WithAlpha(0.4f), 16).Top(LightPlace.y - 1150).Size({2300, 2300});
  AddConfetti(parent);
  AddStars(window, parent);
  return AddVerdict(parent, "face-celebration", "sign-victory", title);
}

}  // namespace

// Needs no window, unlike the victory, because nothing in it waits for the showing.
UIPicture& AddDefeat(UIParent parent, std::string_view title) {
  AddGlow(parent, Paint::Red, {{0, 0.5f}, {0.5f, 0.22f}, {1, 0}}).Top(LightPlace.y - 540).Size({1080, 1080});
  return AddVerdict(parent, "face-sadness", "sign-defeat", title);
}

void LevelResultPanel::Build() {
  showDuration = 0.22f, hideDuration = 0.14f;
  AddBackdrop(*this, 0.93f);
  BuildSide(_winObject, true);
  BuildSide(_defeatObject, false);

  UIRect& column = AddColumn(*this, {.spacing = 56, .align = {0.5f, 1}}).Top(PanelTop);
  UIPicture& panel = AddPicture(column, "panel-window");
  panel.Object().Add<Layout>(
      LayoutRule{.kind = LayoutRule::Column, .spacing = 20, .padding = {52, 56, 52, 64}, .align = {0.5f, 1}});
  // The width is fixed and the height follows the content, so without rewards the panel gets
  // shorter and the buttons below it move up.
  panel.Rect().FitContent(false, true).Width(984);
  _routeText = AddText(panel, Style::Name.Sized(60), "").FillX(24, 24);
  _stopsText = AddText(panel, Style::Label.Sized(44), "").FillX(24, 24);

  _rewards = AddColumn(panel, {.spacing = 24, .padding = {0, 20, 0, 0}}).FillX().Object();
  AddSection(*_rewards, Text(Localization::LevelResult::REWARDS));
  _rewardsLayout = AddRewards(*_rewards);

  UIRect& actions = AddRow(column, {.spacing = 24});
  SkillsButton = AddIconButton(actions, ButtonKind::Neutral, "icons/info", 170).Name("skills");
  ConfirmButton =
      AddButton(actions, ButtonKind::Primary, Text(Localization::Common::CONFIRM), 70).Size({640, 184});
  escapeButton = ConfirmButton;
}

void LevelResultPanel::BuildSide(Ref<SceneObject>& side, bool isWon) {
  side = AddBox(*this, isWon ? "victory" : "defeat").Object();
  UIPicture& sign = isWon ? AddVictory(*this, *side, Text(Localization::LevelResult::COMPLETE))
                          : AddDefeat(*side, Text(Localization::LevelResult::DEFEAT));
  // Set for both sides, though SetResult leaves only one of them active.
  OnShowing.Always([&sign] { DropIn(sign.Object()); });
}

void LevelResultPanel::SetResult(bool isWon, std::string_view route, std::string_view stops) {
  _winObject->SetActive(isWon);
  _defeatObject->SetActive(!isWon);
  _routeText->SetText(route);
  _stopsText->SetText(stops);
}

void LevelResultPanel::SetRewards(const RewardItems& items) {
  // Turns off the heading along with the rewards, as both stand in this column.
  _rewards->SetActive(!items.empty());
  _rewardsLayout->Setup(items);
  _rewardsLayout->Play();
}

}  // namespace Game::inline Panels
