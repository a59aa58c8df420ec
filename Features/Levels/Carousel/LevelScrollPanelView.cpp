/*
 * Builds the carousel with an arrow at each side, and puts a hint and a way back among the actions
 * its owner hands in. Both start hidden; LevelScrollPanelController sets the buttons' handlers and
 * calls ShowBackButton after each change of the highlight.
 */
#include "Features/Levels/Carousel/LevelScrollPanelView.hpp"

#include "Features/Levels/Carousel/LevelPreviewItem.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"

namespace Game::inline Levels {
namespace {

// Half of the card's width of 700.
constexpr float ArrowsAside = 350;  // from the middle: on the edges of the card

}  // namespace

void LevelScrollPanelView::Build(UIParent actions) {
  AddGlow(Object(), Paint::Brass.WithAlpha(0.42f), {{0, 1}, {0.62f, 0.4f}, {1, 0}}).Size({1040, 660});
  scrollView = AddBox(Object(), "levels").Object().Add<LevelScrollView>();
  scrollView->Build();
  leftButton = AddIconButton(Object(), ButtonKind::Neutral, "icons/back").CenterX(-ArrowsAside);
  rightButton = AddIconButton(Object(), ButtonKind::Neutral, "icons/next").CenterX(ArrowsAside);

  _lockedHint =
      AddText(actions, Style::Caption.Sized(38), _localizationService->Localize(Localization::Levels::LOCKED))
          .Size({900, 56})
          .Inactive();
  std::string back = _localizationService->Localize(Localization::Levels::BACK_TO_CURRENT_ROUTE);
  backToActualButton = AddPriceButton(actions, ButtonKind::Neutral, "icons/next", back).Size({640, 140});
  _backButtonArrow = *backToActualButton->Object().Get<Button>().Content().FindBelow<UIPicture>();
  backToActualButton->Object().SetActive(false);
}

void LevelScrollPanelView::ShowBackButton(bool visible, bool isToTheRight) {
  backToActualButton->Object().SetActive(visible);
  // Only a level past the player's own gets the hint; from an earlier one the way back leads right
  // and the hint stays hidden.
  _lockedHint->Object().SetActive(visible && !isToTheRight);
  _backButtonArrow->Turn(isToTheRight ? 0 : 180);
}

}  // namespace Game::inline Levels
