#pragma once
#include "Features/Cards/Choice/ICardChoicePanelController.hpp"
#include "Features/ProgressMap/LevelProgressBaseUI.hpp"
#include "Scripts/GeneralServices/Ads/RewardButton.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Cards {

// Three cards below each other, and what else can be done. It can't be closed: the player takes something.
class CardChoicePanelView final : public LocalizedWindow {
 public:
  Ref<RerollButton> rerollButton;
  Ref<RewardButton> takeAllButton;
  Ref<BaseButton> claimButton;  // takes the first card
  Ref<BaseButton> skillsButton;
  Ref<SceneObject> cards;
  Ref<LevelProgressBaseUI> levelProgress;

  void Build();

  // For the next showing.
  void SetGround(CardsGround ground);
  void SetTitle(std::string_view title, std::string_view line);
  // Room for so many cards.
  void ClearCards(size_t count);

 private:
  Ref<UIPicture> _shade;
  Ref<UIText> _title, _line;
};

}  // namespace Game::inline Cards
