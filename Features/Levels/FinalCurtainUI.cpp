#include "Features/Levels/FinalCurtainUI.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/UI/Build.hpp"
#include "Engine/World/Waits.hpp"
#include "Scripts/Features/Panels/LevelResult/LevelResultPanel.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline Levels {
namespace {

// Seconds.
constexpr float WinShowTime = 0.25f;
constexpr float DefeatShowTime = 0.25f;
constexpr float HideTime = 0.25f;
constexpr float ReadingTime = 2;
constexpr float TurnSeconds = 1.6f;  // of the loading sign

// Pixels of the layout by which the driver stands lower than above the panel of a result. There she hides the
// loading sign.
constexpr float DefeatLower = 420;

}  // namespace

void FinalCurtainUI::Build() {
  hideDuration = HideTime;
  AddShade(Object(), Paint::Navy);
  UIPicture& wheel = AddPicture(Object(), "train-wheel").Size({220, 220}).Inactive();
  TweenSpin(wheel.Object(), -360, TurnSeconds).Ease(Ease::Linear).Forever().Unscaled();
  _loadingObject = wheel.Object();
}

Task<> FinalCurtainUI::ShowWinCurtainAsync() {
  showDuration = WinShowTime;
  co_await ShowAsync();
}

Task<> FinalCurtainUI::ShowDefeatCurtainAsync() {
  showDuration = DefeatShowTime;
  co_await ShowAsync();
}

Task<> FinalCurtainUI::ShowDefeatAsync() {
  Ref<SceneObject> defeat = AddBox(*this, "defeat").FillY(-DefeatLower, DefeatLower).Object();
  OnHidden.Set([defeat] {
    if (defeat) defeat->Destroy();
  });
  DropIn(AddDefeat(*defeat, Text(Localization::LevelResult::DEFEAT)).Object());
  co_await ShowDefeatCurtainAsync();
  co_await RealSeconds(ReadingTime);
}

}  // namespace Game::inline Levels
