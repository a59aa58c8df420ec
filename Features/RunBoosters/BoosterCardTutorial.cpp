/*
 * Checks once a frame whether the booster card of the due offer is on screen, then highlights it
 * and waits for the tap.
 */
#include "Features/RunBoosters/BoosterCardTutorial.hpp"

#include "Scripts/Modules/Tutorial/TutorialHighlightUtility.hpp"
#include "Scripts/Modules/Tutorial/TutorialPanelController.hpp"

namespace Game::inline RunBoosters {

Task<> BoosterCardTutorial::Run(CancelToken token) {
  // The panel is tested anew each frame, so the wait also ends when the panel is gone.
  while (!token.IsCancelled() && _cardChoicePanel && _boosterCardRoller->IsTutorialPending()) {
    BaseButton* card = _boosterCardRoller->IsTutorialOfferDue()
                           ? _cardChoicePanel->TryGetShownCard(CardType::Booster)
                           : nullptr;
    if (card) co_return co_await HighlightCard(card, token);
    co_await NextFrame().With(token).Completed();
  }
}

// The overlay goes with its controller, however this ends.
Task<> BoosterCardTutorial::HighlightCard(Ref<BaseButton> card, CancelToken token) {
  CancelSource highlight(token);
  OverlayTutorialPanelController overlay(_container);
  // Closing the overlay cancels this inner source, which ends the highlight below without
  // cancelling the caller's token.
  overlay.CloseRequested.Always([&highlight] { highlight.Cancel(); });
  overlay.Show();
  co_await TutorialHighlightUtility::HighlightClick(overlay, card, highlight.Token());
}

}  // namespace Game::inline RunBoosters
