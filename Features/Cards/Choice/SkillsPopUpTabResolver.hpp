#pragma once
#include <span>

#include "Scripts/Modules/Kinds/SkillsPopUpTab.hpp"
#include "Scripts/Modules/RewardSystem/CardType.hpp"

namespace Game::inline Cards {

// Where the skills open beside an offer: at the buffs if it has one and no gun, otherwise at the train.
struct SkillsPopUpTabResolver {
  static SkillsPopUpTab Resolve(std::span<const CardType> cards) {
    bool hasBuff = false;
    for (CardType card : cards) {
      if (card == CardType::BlockWeapon) return SkillsPopUpTab::Train;
      hasBuff |= card == CardType::AllTowerBuff || card == CardType::BlockWeaponBuff ||
                 card == CardType::PassengerBuff || card == CardType::PassengerAbilityBuff;
    }
    return hasBuff ? SkillsPopUpTab::Skills : SkillsPopUpTab::Train;
  }
};

}  // namespace Game::inline Cards
