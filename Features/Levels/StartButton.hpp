#pragma once
#include "Engine/UI/UIText.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline Levels {

// The one button of the lobby that begins a run.
class StartButton final : public BaseButton {
 public:
  Ref<UIText> buttonTitle;  // set by its template

  void Localize(std::string_view title) { buttonTitle->SetText(title); }
};

}  // namespace Game::inline Levels
