/*
 * Declares the controller behind ISettingsPopUpProvider. Show connects the window and opens it,
 * and Refresh copies the settings to the switches, both at opening and after each click.
 */
#pragma once
#include "Scripts/Features/Panels/Settings/ISettingsPopUpProvider.hpp"
#include "Scripts/Features/Panels/Settings/SettingsPopUp.hpp"
#include "Scripts/GeneralServices/Settings/GeneralSettingsService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Panels {

class SettingsPopUpController final : public ISettingsPopUpProvider {
 public:
  Task<> Show(std::string title) override;

 private:
  void Refresh();

  Inject<IViewService> _viewService;
  Inject<GeneralSettingsService> _generalSettingsService;
  Ref<SettingsPopUp> _view;
};

}  // namespace Game::inline Panels
