/*
 * Puts the localized word for the given state on the button.
 */
#include "Features/LevelHud/NextStageButton.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"

namespace Game::inline LevelHud {
namespace {

std::string_view TextKey(NextStageButtonState state) {
  switch (state) {
    case NextStageButtonState::Fight:
      return Localization::Game::FIGHT;
    case NextStageButtonState::Continue:
      return Localization::Common::CONTINUE;
  }
  // Reached just by a value outside the enum. With no default case, compilers can warn when a new
  // state lacks its text.
  throw std::out_of_range("state");
}

}  // namespace

void NextStageButton::SetView(NextStageButtonState state) {
  TextOn(*this).SetText(_localizationService->Localize(TextKey(state)));
}

}  // namespace Game::inline LevelHud
