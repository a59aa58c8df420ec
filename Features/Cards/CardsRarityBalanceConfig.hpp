#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Cards {

// Coefficients say how much the past counts in a draw: 0 is not at all.

// One offer: the rarity of each of its cards, from 0.
struct CardsTemplatesWeights {
  std::vector<int> rarities;
  std::vector<float> weight;  // by the level of the run; the last counts for all that follow
};
BOOST_DESCRIBE_STRUCT(CardsTemplatesWeights, (), (rarities, weight))

struct CardsGiveOutBalanceData {
  float coef = 0;
  std::vector<CardsTemplatesWeights> cardsTemplates;
};
BOOST_DESCRIBE_STRUCT(CardsGiveOutBalanceData, (), (coef, cardsTemplates))

// An offer whose cards are fixed. Tickets are found by level and stage, level-ups by level and run level.
struct ScriptedCardsOffer {
  int level = 0;
  int stage = 0;
  int expLevel = 0;
  int spin = 0;  // which of the choices that follow each other there
  std::vector<std::string> cards, values;
};
BOOST_DESCRIBE_STRUCT(ScriptedCardsOffer, (), (level, stage, expLevel, spin, cards, values))

// Which cards the player can choose from. Weights are percents.
struct CardsRarityBalanceConfig {
  CardsGiveOutBalanceData expCards, chestCards, ticketsCards;
  std::vector<ScriptedCardsOffer> ticketsScripted, expScripted;
  float cardTypesWeightCoef = 0;
  float currentStrategyWeight = 0;
  float otherStrategyWeight = 0;
  float weaponShowWeight = 0;
  float boosterChance = 70;
  int maxBoosters = 3;  // of a run; with as many no more are offered
};
BOOST_DESCRIBE_STRUCT(CardsRarityBalanceConfig, (),
                      (expCards, chestCards, ticketsCards, ticketsScripted, expScripted, cardTypesWeightCoef,
                       currentStrategyWeight, otherStrategyWeight, weaponShowWeight, boosterChance,
                       maxBoosters))

}  // namespace Game::inline Cards
