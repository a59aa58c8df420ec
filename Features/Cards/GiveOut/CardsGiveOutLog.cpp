/*
 * Holds the wording in which the give-out reports its decisions: line templates that DrawBalanced
 * fills for each draw, and functions for the stages that are settled without one.
 */
#include "Features/Cards/GiveOut/CardsGiveOutLog.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Data/TextFormat.hpp"
#include "Features/Buffs/BuffBalanceConfigList.hpp"

namespace Game::inline Cards::GiveOutLog {

// DrawBalanced puts the last string straight after "=> PICKED", so it has to bring its own colon
// or space.
const DrawLog WeaponOffer = {"STAGE 0 — WEAPON OFFER SHOW (total decisions this run: {0})",
                             "{1}: chosen {3} time(s), base weight {4:0.##}, final weight {6:0.##}", ": {1}"};
const DrawLog RarityTemplate = {
    "STAGE 1 — RARITY TEMPLATE PICK (total give-outs this run: {0})",
    "template #{0}: shown {3} time(s), base weight {4:0.##}, final weight {6:0.##}",
    " template #{0}: shown {3} time(s), final weight {6:0.##}"};
// Strategies show both {4} and {5} because their weights are normalized to percent before the
// draw; in the other two draws both values are the same.
const DrawLog Strategy = {
    "STAGE 2 — STRATEGY PICK (total strategy shows this run: {0}, strategies offered: {1}, base weights sum: "
    "{2:0.##})",
    "strategy #{0} ({1}): player took {2} card(s), shown {3} time(s), base weight {4:0.##}, normalized "
    "weight {5:0.##}, final weight {6:0.##}",
    " strategy #{0} ({1}): player took {2} card(s), final weight {6:0.##}"};

void RarityIsGiven(int rarity, size_t cards) {
  Console::Message("STAGE 1 — RARITY TEMPLATE PICK: skipped, rarity preselected = {} (x{} cards)", rarity,
                   cards);
}

void OnlyNewWeapons(size_t cards, bool isGuaranteed) {
  Console::Message("STAGE 1 — RARITY TEMPLATE PICK: skipped, new-weapon offer (all {} cards at rarity 0){}",
                   cards, isGuaranteed ? " [guaranteed first offer]" : "");
  Console::Message(
      "STAGE 2 — STRATEGY PICK: forced strategy #{} ({}) — new-weapon offer, building {} card(s)",
      CardStrategy::Weapon, CardStrategy::Name(CardStrategy::Weapon), cards);
}

// A warning and not a message, since the card now comes from BuildFallbackTowerBuff, which may
// find nothing either.
void NoStrategy(int rarity) {
  Console::Warning("BuildCardsForRarities: no strategy options for rarity {}, fallback to AllTowerBuff",
                   rarity);
}

}  // namespace Game::inline Cards::GiveOutLog
