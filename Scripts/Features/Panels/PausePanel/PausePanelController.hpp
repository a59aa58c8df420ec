/*
 * Declares the controller behind IPausePanelProvider. Show fetches the panel and connects its
 * buttons to the private handlers, which pass the work on to the settings, the question or the
 * service that ends the attempt.
 */
#pragma once
#include "Features/Levels/IEndAttemptService.hpp"
#include "Features/SkillsPopUp/ISkillsPopUpController.hpp"
#include "Scripts/Features/Panels/PausePanel/IPausePanelProvider.hpp"
#include "Scripts/Features/Panels/PausePanel/PausePanel.hpp"
#include "Scripts/Features/Panels/Settings/ISettingsPopUpProvider.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline PausePanels {

// Goes on, opens the settings, or leaves the run after asking once more.
class PausePanelController final : public IPausePanelProvider {
 public:
  Task<> Show() override;

 private:
  void OnSettingsClicked();
  void OnLeaveClicked();
  void OnConfirmLeaveClicked();

  Inject<IViewService> _viewService;
  Inject<IEndAttemptService> _endAttemptService;
  Inject<ISettingsPopUpProvider> _settingsPopUpProvider;
  Inject<ILocalizationService> _localizationService;
  // InGame because this service is bound with the game scene, apart from the controller.
  InGame<ISkillsPopUpController> _skillsPopUpController;
  // Both views are kept because the click handlers reach them through this object after Show is
  // over.
  Ref<PausePanel> _view;
  Ref<ConfirmLeavePopUp> _confirmLeavePopUp;
};

}  // namespace Game::inline PausePanels
