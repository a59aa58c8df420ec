#pragma once
#include "Engine/Storage/Preferences.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/Progress/ILocalSaveService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Panels {

// Tells the player at once what is wrong with his saves or his installation, and not when the next start has
// lost his progress.
class TroubleWatcher final : public IInitializable {
 public:
  void Initialize() override;

 private:
  Task<> Watch();
  Task<> Tell(std::string_view key, std::string detail = "");

  Inject<Preferences> _preferences;
  Inject<ILocalSaveService> _saves;
  Inject<IViewService> _viewService;
  Inject<ILocalizationService> _localizationService;
  Inject<TimeScaleService> _timeScale;
};

}  // namespace Game::inline Panels
