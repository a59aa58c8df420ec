#pragma once
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline ViewSystem {

// A window that has words on it.
class LocalizedWindow : public BaseWindow {
 protected:
  // In the player's language. The key is one of Localization.
  std::string Text(std::string_view key) const { return _localizationService->Localize(key); }
  ILocalizationService& Texts() const { return *_localizationService; }

 private:
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline ViewSystem
