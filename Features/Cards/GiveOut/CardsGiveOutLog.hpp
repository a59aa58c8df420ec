#pragma once
#include "Features/Cards/GiveOut/BalancedDraw.hpp"

// What the give-out of cards tells developers of its decisions.
namespace Game::inline Cards::GiveOutLog {

// ---- of each draw
extern const DrawLog WeaponOffer, RarityTemplate, Strategy;

// ---- of what isn't drawn
void RarityIsGiven(int rarity, size_t cards);
void OnlyNewWeapons(size_t cards, bool isGuaranteed);
void NoStrategy(int rarity);

}  // namespace Game::inline Cards::GiveOutLog
