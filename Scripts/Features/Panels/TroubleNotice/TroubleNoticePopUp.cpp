/*
 * Lays out a notice with a single OK button that closes it.
 */
#include "Scripts/Features/Panels/TroubleNotice/TroubleNoticePopUp.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Panels {

void TroubleNoticePopUp::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Common::TIPS), false);
  // Empty until SetNotice is called, which has to happen before showing.
  _notice = AddNotice(panel, "icons/logbook", "");
  BaseButton& ok = AddButton(AddActions(panel), ButtonKind::Confirm, Text(Localization::Common::OK));
  ok.FillX();
  CloseButtons.push_back(ok);
}

}  // namespace Game::inline Panels
