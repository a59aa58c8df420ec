#include "Features/Rewards/Window/GeneralRewardWindow.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Rewards {
namespace {

constexpr float Middle = 60;  // of the prizes, above that of the screen

}  // namespace

void GeneralRewardWindow::Build() {
  AddScreen(*this, Text(Localization::Common::REWARD));
  AddRays(*this, Paint::Brass.WithAlpha(0.2f), 18).CenterY(Middle).Size({2300, 2300});
  AddGlow(*this, Paint::Brass, {{0, 0.4f}, {0.6f, 0.16f}, {1, 0}}).CenterY(Middle).Size({1240, 1240});
  rewards = AddRewards(*this).CenterY(Middle);
  confirmButton = AddButton(*this, ButtonKind::Primary, Text(Localization::Common::CLAIM), 70);
  confirmButton->Size({640, 184}).Bottom(300);
  CloseButtons = {confirmButton};
}

}  // namespace Game::inline Rewards
