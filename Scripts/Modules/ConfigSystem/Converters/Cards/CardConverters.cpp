/*
 * Builds three tables for card offers: the rarity table with its weights and scripted offers, the
 * reroll points and the take-all levels. The rarity table joins six sheets, where the three
 * give-out sheets share ParseGiveOut and the two scripted ones share ParseScriptedOffers. Values a
 * sheet doesn't give mostly stay at the defaults of the config types.
 */
#include "Features/Cards/CardsRarityBalanceConfig.hpp"
#include "Features/Cards/GiveOut/RerollConfig.hpp"
#include "Features/Cards/TakeAllConfig.hpp"
#include "Scripts/Extensions/NumberConvertExtensions.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

// The first card decides whether a row is an offer: if its text gives a negative rarity, the row
// is dropped.
CardsGiveOutBalanceData ParseGiveOut(const Sheet& sheet) {
  CardsGiveOutBalanceData data;
  for (const SheetRow& row : sheet.Required()) {
    CardsTemplatesWeights offer;
    for (const char* card : {"card1", "card2", "card3"})
      offer.rarities.push_back(RarityParser::ParseToInt(row[card].Text));
    row["weight"].ReadInto(offer.weight);
    if (offer.rarities.front() >= 0) data.cardsTemplates.push_back(offer);
  }
  // Searched over the sheet as a whole, apart from the offers, so a row dropped above can still
  // supply it.
  data.coef = LastPositive(sheet, "coef");
  return data;
}

void ParseCardsBaseParams(const Sheet& sheet, CardsRarityBalanceConfig& table) {
  // Read as a float like the other weights and turned back into an int after the loop. It starts
  // from the table's own value, so a sheet without "max_boosters" writes the default back.
  float maxBoosters = float(table.maxBoosters);
  // The fields refer to the table and to the local maxBoosters, and SetIn writes through them.
  // Both must outlive the loop.
  const SheetFields fields = {
      {"typesCoef", table.cardTypesWeightCoef}, {"current_strategy", table.currentStrategyWeight},
      {"other", table.otherStrategyWeight},     {"weapon_show_if_slot_exists", table.weaponShowWeight},
      {"booster_chance", table.boosterChance},  {"max_boosters", maxBoosters}};
  for (const SheetRow& row : sheet.Required()) {
    SheetParam param{row["type"].Text, row["weight"]};
    if (!param.SetIn(fields)) param.Value.As<float>();  // a bad weight fails under any name
  }
  table.maxBoosters = ConvertFloatToInt(maxBoosters);
}

// The member pointer picks the field that keyColumn fills, so one parser serves offers keyed by
// stage and by experience level. The sheet isn't Required: with no rows the list is empty.
std::vector<ScriptedCardsOffer> ParseScriptedOffers(const Sheet& sheet, std::string_view keyColumn,
                                                    int ScriptedCardsOffer::* key) {
  constexpr int MostCards = 3;
  std::vector<ScriptedCardsOffer> offers;
  for (const SheetRow& row : sheet) {
    if (!row.Find("level", Lookup::Noted).Exists || !row.Find(keyColumn, Lookup::Noted).Exists) {
      Log::Config::Error("Scripted cards: sheet needs 'level' and '{0}' columns", keyColumn);
      // A lacking column ends the reading of this sheet but not of the table, which keeps the
      // offers gathered so far.
      break;
    }
    ScriptedCardsOffer offer;
    row.Read({{"level", offer.level}, {"spin", offer.spin}, {keyColumn, offer.*key}}, Lookup::Optional);
    // A spin of 0 or less counts as the first one, so 0 and -2 both become 1.
    offer.spin = std::max(offer.spin, 1);
    for (int i = 1; i <= MostCards; ++i)
      if (SheetCell card = row.Optional(FillText("card_{0}", i)); !card.IsEmpty()) {
        // Card and value are added together, so equal indexes belong together even across a gap:
        // with card_2 empty, card_3 and value_3 both land at index 1.
        offer.cards.push_back(card.Text);
        offer.values.push_back(row.Optional(FillText("value_{0}", i)).Text);
      }
    if (offer.level >= 1 && offer.*key >= 1 && !offer.cards.empty()) offers.push_back(offer);
  }
  return offers;
}

CardsRarityBalanceConfig ParseCardsRarity(const Sheet& params, const Sheet& exp, const Sheet& chest,
                                          const Sheet& tickets, const Sheet& ticketsScripted,
                                          const Sheet& expScripted) {
  CardsRarityBalanceConfig table;
  table.expCards = ParseGiveOut(exp);
  table.chestCards = ParseGiveOut(chest);
  table.ticketsCards = ParseGiveOut(tickets);
  ParseCardsBaseParams(params, table);
  table.ticketsScripted = ParseScriptedOffers(ticketsScripted, "stage", &ScriptedCardsOffer::stage);
  table.expScripted = ParseScriptedOffers(expScripted, "exp_level", &ScriptedCardsOffer::expLevel);
  return table;
}

RerollConfig ParseReroll(const Sheet& sheet) {
  RerollConfig table;
  int limit = 0;
  for (const SheetRow& row : sheet.Required()) {
    // The first limit of at least 1 wins and later rows are not asked: cells "", 3, 5 give 3. Text
    // that is no number counts as 0, and if nothing fits the default stays.
    if (limit < 1) limit = row.Exact("limit_per_level").TryInt().value_or(0);
    RerollPointSetting& setting = table.points.emplace_back();
    row.Read({{"point", setting.point}, {"reroll_enabled", setting.rerollEnabled}});
  }
  if (limit >= 1) table.limitPerLevel = limit;
  return table;
}

TakeAllConfig ParseTakeAll(const Sheet& sheet) {
  TakeAllConfig table;
  std::vector<int> cooldown;
  ReadKeys(sheet, {{"ExpFirstTimeLevel", table.expFirstTimeLevel},
                   {"CooldownExpLevel", cooldown},
                   {"OpenLevelShowNumer", table.openLevelShowNumber}});  // spelt so in the sheets
  // Makes both indexes below valid whatever the sheet held: an empty list gives 0 and 0, and a
  // third number is cut off.
  cooldown.resize(2);
  table.cooldownExpLevelMin = cooldown[0];
  table.cooldownExpLevelMax = cooldown[1];
  return table;
}

}  // namespace

// The sources stand in the order of ParseCardsRarity's parameters. Those are all of type Sheet, so
// a swap of two lines would still compile and fill the wrong fields.
SheetConverter CardsRarityBalanceConverter() {
  return {ParseCardsRarity,
          {{"cards_base_params", SheetConst::CARDS_GIVEOUT},
           {"cards_exp", SheetConst::CARDS_GIVEOUT},
           {"cards_chest", SheetConst::CARDS_GIVEOUT},
           {"cards_tickets", SheetConst::TICKETS},
           {"cards_tickets_scripted", SheetConst::TICKETS, SheetKind::Optional},
           {"cards_exp_scripted", SheetConst::FEATURE, SheetKind::Optional}}};
}
SheetConverter RerollConverter() { return {ParseReroll, {{"reroll", SheetConst::CARDS_GIVEOUT}}}; }
SheetConverter TakeAllConverter() { return {ParseTakeAll, {{"take_all", SheetConst::CARDS_GIVEOUT}}}; }

}  // namespace Game::inline ConfigSystem
