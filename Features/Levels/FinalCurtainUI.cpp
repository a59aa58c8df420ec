#include "Features/Levels/FinalCurtainUI.hpp"

#include "Engine/UI/Build.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline Levels {
namespace {

// Seconds.
constexpr float WinShowTime = 0.6f;
constexpr float DefeatShowTime = 1;
constexpr float HideTime = 0.5f;

}  // namespace

void FinalCurtainUI::Build() {
  hideDuration = HideTime;
  AddShade(Object(), Paint::Navy);
}

Task<> FinalCurtainUI::ShowWinCurtainAsync() {
  showDuration = WinShowTime;
  co_await ShowAsync();
}

Task<> FinalCurtainUI::ShowDefeatCurtainAsync() {
  showDuration = DefeatShowTime;
  co_await ShowAsync();
}

}  // namespace Game::inline Levels
