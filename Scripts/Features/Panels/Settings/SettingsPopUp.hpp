#pragma once
#include "Engine/UI/UIText.hpp"
#include "Scripts/Features/Panels/Settings/PublisherLinks.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Panels {

// The player's switches, and links to the publisher's pages.
class SettingsPopUp final : public LocalizedWindow {
 public:
  Ref<BaseButton> VibrationButton, SoundButton, MusicButton;
  Ref<PublisherLinks> Links;

  void Build();
  void SetTitle(std::string_view title) { _title->SetText(title); }

 private:
  Ref<UIText> _title;
};

}  // namespace Game::inline Panels
