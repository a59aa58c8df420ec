/*
 * Shows the cards of three guns together, then one hand of chip cards for each kind in
 * BlockWeaponKinds. The cards are built here and handed to the choice panel as a fixed list, so no
 * draw decides what is seen.
 */
#include "Features/Cards/Choice/ICardChoicePanelController.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Tests/Features/Weapons/Arming.hpp"
#include "Tests/Play/Screens/Visit.hpp"

namespace Game {

// The cards of guns and of all chips.
void VisitGuns(Visit& visit) {
  visit.StartRun();
  visit.player.Wait(1);
  InGame<ILevelStagesController>()->ExitAndCleanUp();  // no level-up or depot comes with cards of its own
  // The player must leave the cards alone, because lookAt ends each choice itself.
  visit.player.TakesCards = false;
  auto& choice = *InGame<ICardChoicePanelController>();
  auto lookAt = [&](const std::string& screen, const CardList& cards) {
    choice.SetCertainCardsList(cards);
    choice.ShowPanel(CardChoicePoint::expLevelUp);
    visit.LookAt(screen, 1.5f);
    choice.End();
  };

  InGame<IBlockWeaponService>()->CreateNewBlockWeaponAndAttach(BlockWeaponType::Rocket);
  CardList cards;
  for (BlockWeaponType type :
       {BlockWeaponType::Rocket, BlockWeaponType::Boomerang, BlockWeaponType::CryoFlame}) {
    auto card = std::make_shared<BlockWeaponCardData>();
    card->inTypeIndex = int(type);
    // The list is empty only for the first gun, so the rocket gets rarity 3 and the other two get
    // 0.
    card->rarityIndex = cards.empty() ? 3 : 0;
    cards.push_back(card);
  }
  lookAt("cards-guns", cards);

  for (const BlockWeaponKind& kind : BlockWeaponKinds()) {
    cards.clear();
    for (const BlockWeaponBuffBalanceConfig* row : ChipsOf(kind.BlockWeaponType)) {
      auto card = std::make_shared<BlockWeaponBuffCardData>();
      card->inTypeIndex = int(kind.BlockWeaponType);
      // The size before the push serves as the index: 0 for the first chip, 1 for the second. It
      // holds as long as ChipsOf lists the rows in the order that buffIndex counts.
      card->buffIndex = int(cards.size());
      card->rarityIndex = row->rarityIndex;
      cards.push_back(card);
    }
    lookAt("cards-chips-" + EnumName(kind.BlockWeaponType), cards);
  }
}

}  // namespace Game
