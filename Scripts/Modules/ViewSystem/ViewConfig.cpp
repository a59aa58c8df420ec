#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"

#include "Features/Levels/FinalCurtainUI.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/PlayerTower/KestrowGamePanel.hpp"
#include "Scripts/Features/Panels/PausePanel/ConfirmLeavePopUp.hpp"

namespace Game::inline ViewSystem {

// Each layer from the back to the front.
ShippedViewConfig::ShippedViewConfig() {
  Views = {
      {ViewName::PreLevelPanel, ViewHolderType::Panel, BuildItem<KestrowPreLevelPanel>},
      {ViewName::KestrowGamePanel, ViewHolderType::Panel, BuildItem<KestrowGamePanel>},

      {ViewName::ConfirmLeavePopUp, ViewHolderType::Popups, BuildItem<ConfirmLeavePopUp>},

      {ViewName::FinalCurtain, ViewHolderType::Overlay, BuildItem<FinalCurtainUI>},
  };
  MultipleInstanceViewData = {};
}

}  // namespace Game::inline ViewSystem
