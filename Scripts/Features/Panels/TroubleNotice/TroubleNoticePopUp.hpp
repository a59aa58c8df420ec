#pragma once
#include "Engine/UI/UIText.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Panels {

// Tells that something is wrong with the player's saves or his installation.
class TroubleNoticePopUp final : public LocalizedWindow {
 public:
  void Build();
  void SetNotice(std::string_view notice) { _notice->SetText(notice); }

 private:
  Ref<UIText> _notice;
};

}  // namespace Game::inline Panels
