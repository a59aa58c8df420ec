#pragma once

#include "Features/Cards/Choice/ICardChoicePanelController.hpp"
#include "Features/RunBoosters/BoosterCardRoller.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline RunBoosters {

// Points a newcomer at his first booster card. The lesson of the first battle starts it, and records it as
// passed.
class BoosterCardTutorial final {
 public:
  // Waits for that card. Over when it was tapped, the overlay was closed, or the tutorial is no longer
  // pending.
  Task<> Run(CancelToken token);
  Task<> HighlightCard(Ref<BaseButton> card, CancelToken token);

 private:
  Container& _container = *Container::Current();
  InGame<ICardChoicePanelController> _cardChoicePanel;
  Inject<BoosterCardRoller> _boosterCardRoller;
};

}  // namespace Game::inline RunBoosters
