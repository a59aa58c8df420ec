#pragma once
#include "Engine/UI/UIText.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Panels {

// Tells that something is wrong with the player's saves or his installation.
class TroubleNoticePopUp final : public BaseWindow {
 public:
  void Build();
  void SetNotice(std::string_view notice) { _notice->SetText(notice); }

 private:
  Inject<ILocalizationService> _localizationService;
  Ref<UIText> _notice;
};

}  // namespace Game::inline Panels
