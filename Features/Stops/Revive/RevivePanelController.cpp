/*
 * Shows the revive window and waits until it has closed. The buttons only hide the window; the
 * answer travels through a shared flag that the reward sets.
 */
#include "Features/Stops/Revive/RevivePanelController.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Stops/Revive/RevivePanel.hpp"
#include "Scripts/Modules/ViewSystem/HideAtExit.hpp"

namespace Game::inline Stops {
namespace {

constexpr float NoThanksDelay = 1.5f;  // nobody refuses by a tap that was meant for the battle

}  // namespace

Task<bool> RevivePanelController::ShowRevivePopUp() {
  Ref<RevivePanel> panel = _viewService->GetView<RevivePanel>(*Container::Game(), ViewName::RevivePanel);
  // Shared, because the button's handler can outlive this coroutine and would otherwise write to a
  // local that is gone.
  auto isRevived = std::make_shared<bool>(false);
  panel->noThankButton->OnClicked.Set([panel] { panel->Hide(); });
  panel->RewardButton->OnRewardReceived.Set([this, panel, isRevived] {
    *isRevived = true;
    SaveRevived();
    panel->Hide();
  });
  HideAtExit closing(*panel);

  panel->levelProgressBaseUI->Initialize();
  panel->noThankButton->HideImmediately();
  panel->Show();
  Wait delay = RealSeconds(NoThanksDelay);
  // Ends early if the reward closes the window within the delay or the window is destroyed. The
  // refusal then isn't shown.
  co_await Until([panel, delay] { return !panel || !panel->IsShown() || delay.IsOver(); }, Moment::LateFrame);
  if (panel && panel->IsShown()) panel->noThankButton->Show();
  co_await Until([panel] { return !panel || !panel->IsShown(); }, Moment::LateFrame);
  co_return *isRevived;
}

void RevivePanelController::SaveRevived() {
  const HealthComponent& train = InGame<ITowerHolder>()->Tower->TowerHealthable->HealthComponent();
  // Full health rather than the current one, because the tower itself is healed only after the
  // window has returned its answer.
  _battleProgress->Model().TowerSavedHp = train.FullHealth();
  _battleProgress->SaveData();
}

}  // namespace Game::inline Stops
