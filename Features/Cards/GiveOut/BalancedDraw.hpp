#pragma once
#include "Features/Cards/GiveOut/CardsGiveOutStatistic.hpp"

namespace Game::inline Cards {

struct DrawOption {
  int id = 0;
  std::string name;
  float baseWeight = 0;  // as the table has it
  float weight = 0;      // percent
  int taken = 0;         // by the player; only for the log
};

// The lines that a draw writes for developers. They may use {0} id, {1} name, {2} taken, {3} shown,
// {4} base weight, {5} weight, {6} final weight; the title {0} all draws before, {1} options, {2} the sum of
// the base weights.
struct DrawLog {
  std::string_view title, option, picked;
};

// Draws one option so that what was shown too often comes less: `coef` says how much. No weight falls below
// `leastShare` of itself. Gives the place in the list.
size_t DrawBalanced(const std::vector<DrawOption>& options, const CardsGiveOutStatistic& shown, float coef,
                    const DrawLog& log, float leastShare = 0);

}  // namespace Game::inline Cards
