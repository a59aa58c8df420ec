/*
 * Presents newly unlocked cards one after another in a single window. Show queues the rarity
 * indexes in `_waiting`, and ShowNextOrHide takes one from the front at each press of the claim
 * button. When the queue is empty the next press hides the window, which lets the waiting Show
 * finish.
 */
#include "Features/Passengers/Collection/NewCardUnlockedPopUp.hpp"

#include "Scripts/Modules/RewardSystem/CardData.hpp"
#include "Scripts/Modules/ViewSystem/HideAtExit.hpp"

namespace Game::inline Passengers {

void NewCardUnlockedPopUp::Build() {
  showDuration = hideDuration = 0.15f;
  AddBackdrop(*this, 0.97f);
  AddGlow(*this, Paint::Brass.WithAlpha(0.3f)).Size({1200, 1200}).CenterY(60);
  AddRays(*this, Paint::Brass.WithAlpha(0.25f), 18).Size({1600, 1600}).CenterY(60);
  UIPicture& sign =
      AddSign(*this, Text(Localization::Passengers::UNLOCKED_UPGRADE_CARD)).Width(780).CenterY(420);
  OnShowing.Always([&sign] { DropIn(sign.Object()); });
  cardRoot = AddBox(*this, "new card").Size({984, 444}).CenterY(60).Object();
  cardRoot->Add<UIGroup>().BlocksHits = false;  // the card is only looked at
  AddText(*this, Style::Caption.Sized(40), Text(Localization::Passengers::CARDS_ONLY_IN_GAME_MODE))
      .FillX(48, 48)
      .Height(60)
      .CenterY(-232);
  claimButton = AddButton(*this, ButtonKind::Primary, Text(Localization::Common::CLAIM), 62)
                    .Size({520, 160})
                    .CenterY(-386);
  // Escape acts as a press of claim, so it moves on by one card and doesn't skip the rest.
  escapeButton = claimButton;
}

Task<> NewCardUnlockedPopUpController::Show(PassengerType type, std::vector<int> rarityIndexes) {
  // With nothing queued, ShowNextOrHide would ask to hide a window that was never shown.
  if (rarityIndexes.empty()) co_return;
  _type = type;
  _waiting.assign(rarityIndexes.begin(), rarityIndexes.end());
  _view = _viewService->GetView<NewCardUnlockedPopUp>(*_container, ViewName::NewCardUnlockedPopUp);
  const HideAtExit hiding(*_view);
  _view->claimButton->OnClicked.Set([this] { ShowNextOrHide(); });
  // Makes the first card before the window appears. For indexes 1 and 2 this call shows 1, the
  // first press shows 2 and the second press closes.
  ShowNextOrHide();
  _view->Show();
  co_await _view->UntilClosed();
}

void NewCardUnlockedPopUpController::ShowNextOrHide() {
  _view->cardRoot->DestroyChildren();
  if (_waiting.empty()) return _view->Hide();
  PassengerAbilityBuffCardData card;
  card.inTypeIndex = int(_type);
  card.rarityIndex = _waiting.front();
  _waiting.pop_front();
  card.buffInstance = _passengerBuffService->GetAbilityBuff(_type, card.rarityIndex);
  // Type, rarity and buff must be set by now, as the face is made from this card. A face is
  // required: value() throws if there is none.
  CardFace face = _cardFaceService->GetFace(card).value();
  face.mark = _localizationService->Localize(Localization::Common::NEW_MARK);
  face.isNew = true;
  PlaySpawnAnimation(AddCardPlate(*_view->cardRoot, face).Object());
}

}  // namespace Game::inline Passengers
