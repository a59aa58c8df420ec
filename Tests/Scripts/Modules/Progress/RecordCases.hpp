/*
 * Holds the exact JSON text of every kind of save record, once new and once filled. The progress
 * test walks the table: it finds the record by its name, compares what a new one writes, reads the
 * filled text, expects the same text back, and finally reads an empty object and expects the new
 * text again. The comparison goes character by character, so the order of keys, the spacing and
 * the form of numbers are fixed along with the values. A kind of record without a row here, or a
 * row without a record, makes the test fail.
 */
#pragma once
#include <string_view>

namespace Game {

// The text of each save record, new and well filled. Players' saves look like this: a changed line needs a
// migration.
struct RecordCase {
  // The name must be the one that EnumName gives for the record's ProgressType, or the lookup
  // throws. The fresh text is also what reading an empty object must lead to, so a missing key
  // needs the same default as a new record: LevelShowNumber goes back to 1 and AbandonedPlaceIndex
  // to -1, not to 0. The filled text must be in the writer's own form, for an extra space or two
  // swapped keys would be read well and still fail the comparison. The views point into string
  // literals, which last as long as the program.
  std::string_view name, fresh, filled;
};

// Neighbouring literals join into one text; only a comma outside the quotes parts fresh from
// filled. Many filled values test a limit. 5000000000 doesn't fit into 32 bits, and
// 638000000000000001 would lose its last digit as a double, whose steps are 128 wide there. The
// currencies end in 0 to 8, so two swapped fields show. Whole floats keep their ".0". "Part2"
// before "Part1" shows that maps aren't sorted, and null must not turn into an empty text or
// object. In DisplayName the quotes and the line break are escaped, but the ë is not.
inline constexpr RecordCase RecordCases[] = {
    {"Battle",
     R"({"MaxDeathLevelCount":0,"LevelShowNumber":1,"SavedCurrentStageIndex":0,)"
     R"("SavedTrueStageIndex":0,"SavedRoute":[],"PaidStops":[],)"
     R"("LastBossSavedHp":0.0,"TowerSavedHp":0.0,"ResourceSpawnSpeedLevel":1,)"
     R"("GeneralProgressData":{"passedLogicalStagesPersistent":0,"maxReachedLogicalStage":0},)"
     R"("ExpData":{"levelIndex":0,"expAmount":0},"BlockWeaponProgress":{},"DeathBlockIds":[],)"
     R"("DeathStageSpawnIndex":0,"AbandonedFightInProgress":false,"AbandonedPlaceIndex":-1,)"
     R"("AbandonedCardsRarity":-1,)"
     R"("CardsRunState":null,"ReceivedLevelRewards":[],)"
     R"("BattlePayments":{"Stage":-1,"Currencies":{},"Experience":0.0,"Chests":0,"Hearts":0,"Prizes":{}},)"
     R"("LootOnRoad":{},"BoughtTries":0,"RerolledOffers":{}})",
     R"({"MaxDeathLevelCount":1,"LevelShowNumber":12,"SavedCurrentStageIndex":3,)"
     R"("SavedTrueStageIndex":4,"SavedRoute":[1,20,1,2,13],"PaidStops":[1,3],)"
     R"("LastBossSavedHp":100.0,"TowerSavedHp":0.1,"ResourceSpawnSpeedLevel":2,)"
     R"("GeneralProgressData":{"passedLogicalStagesPersistent":40,"maxReachedLogicalStage":43},)"
     R"("ExpData":{"levelIndex":2,"expAmount":5000000000},)"
     R"("BlockWeaponProgress":{"Saw":{"evoIndex":1},"MachineGun":{"evoIndex":0}},)"
     R"("DeathBlockIds":[7,3],"DeathStageSpawnIndex":4,"AbandonedFightInProgress":true,)"
     R"("AbandonedPlaceIndex":0,"AbandonedCardsRarity":2,)"
     R"("CardsRunState":{"firstWeaponOfferGiven":true,"rerollsUsed":2,)"
     R"("rarityStatsByPoint":{"6":{"1":4,"0":9}},"cardTypeStats":{"-1":1,"0":2},)"
     R"("weaponShowStats":{"2":5},"strategyShowStats":{"1":1},"strategyPickStats":{"1":1},)"
     R"("rerollUsedByType":{"4":[1,2]},"pickedPassengerBuffs":{"3":[]},)"
     R"("blockWeaponsRerollUsed":[2],"blockWeaponTypesChipRerollUsed":[1],)"
     R"("chipBuffsRerollUsed":{"1":[4]},"usedChips":{"2":[5,11]},"shownChips":{"2":[5,11,12]},)"
     R"("runBoosters":[3,8]},"ReceivedLevelRewards":[0,2],)"
     R"("BattlePayments":{"Stage":4,"Currencies":{"SoftCurrency":15,"PlayerWeaponPart":1},)"
     R"("Experience":12.5,"Chests":1,"Hearts":2,"Prizes":{"1":2}},"LootOnRoad":{"Gears":8},"BoughtTries":1,)"
     R"("RerolledOffers":{"6":[{"Type":4,"Item":2,"Rarity":3,"Chip":1}]}})"},
    {"PlayerStuff",
     R"({"playerWeapons":[],"appliedWeapon":0,"heroSkins":{},"appliedHeroLook":{"FullSkinId":"",)"
     R"("BodyId":"","HeadId":""},"partRarityRollData":{"WeightsLevel":-1,"RarityCounts":{}}})",
     R"({"playerWeapons":[{"PlayerWeaponType":2,"Rank":1,"Dirtiness":0.25,"IsNew":true,)"
     R"("AppliedPartIDs":["a"],"NotAppliedPartIDs":["b","c"],"SlotLevels":{"Part2":3,"Part1":1}}],)"
     R"("appliedWeapon":2,"heroSkins":{"skin_b":{"IsNew":true},"skin_a":{"IsNew":false}},)"
     R"("appliedHeroLook":{"FullSkinId":"","BodyId":"skin_b","HeadId":"skin_a"},)"
     R"("partRarityRollData":{"WeightsLevel":2,"RarityCounts":{"0":5,"4":1}}})"},
    {"Currency",
     R"({"CoinsLevel":0,"Gems":0,"Gears":0,"Blueprints":0,"Oiler":0,"GrabMachineTokens":0,)"
     R"("PassengerTokens":0,"ReactorTokens":0,"Tickets":0})",
     R"({"CoinsLevel":3000000000,"Gems":3000000001,"Gears":3000000002,"Blueprints":3000000003,)"
     R"("Oiler":3000000004,"GrabMachineTokens":3000000005,"PassengerTokens":3000000006,)"
     R"("ReactorTokens":3000000007,"Tickets":3000000008})"},
    {"Buffs", R"({"currentLevelBuffs":[],"defHpDmgAccrued":[],"maxHpHeartAccrued":[]})",
     R"({"currentLevelBuffs":[{"_id":"x","_buffType":-1,"_inTypeIndex":4,"_levelIndex":2},)"
     R"({"_id":null,"_buffType":4,"_inTypeIndex":0,"_levelIndex":0}],"defHpDmgAccrued":[0.1,100.0,)"
     R"(-3.5],"maxHpHeartAccrued":[12345678.0]})"},
    {"Blocks", R"({"BlocksClassic":{"list":[]}})",
     R"({"BlocksClassic":{"list":[{"isMain":true,"blockID":0,"rarity":0,)"
     R"("blockSlots":[{"passengerConfigId":"hero","passengerType":1,)"
     R"("mysteriousDamageBonusPercent":12.5,"passengerLook":{"FullSkinId":"","BodyId":"",)"
     R"("HeadId":""},"blockSlotType":2,"isUsing":true}]},{"isMain":false,"blockID":7,"rarity":2,)"
     R"("blockSlots":[{"BlockWeaponType":2,"isEnemy":false,"blockSlotType":1,"isUsing":true},)"
     R"({"passengerConfigId":null,"passengerType":0,"mysteriousDamageBonusPercent":0.0,)"
     R"("passengerLook":null,"blockSlotType":2,"isUsing":false},{"blockSlotType":0,)"
     R"("isUsing":false},null]}]}})"},
    {"Tutorial", R"({"passedTutorials":[]})", R"({"passedTutorials":["FirstBattleTap","InventoryTutor"]})"},
    {"Common",
     R"({"IsRateUsShown":false,"HasAutoStartedFirstLevel":false,"IsInventoryPageUnlocked":false,)"
     R"("IsPassengersPageUnlocked":false,"IsBattlePageUnlocked":true,"IsEventsPageUnlocked":false,)"
     R"("IsStorePageUnlocked":false,"IsTowerUpgradePageUnlocked":false,"PendingToolbarUnlocks":[],)"
     R"("EnergyData":{"initialized":false,"currentEnergy":0,"lastRegenTicks":0},)"
     R"("CoinsForAdsData":{"watchesToday":0,"dayTicks":0},"ProfileData":{"DisplayName":null,)"
     R"("WasRenamed":false},"NewsStandStats":{"rewardDrops":{},"scratchCountDrops":{}},)"
     R"("SlotMachineStats":{"outcomeDrops":{},"rewardDrops":{}},)"
     R"("GrabMachinePatternStats":{"patternDrops":{}},"DailyRewardsData":{"currentDayIndex":0,)"
     R"("lastClaimUtcDayTicks":0},"ReactorData":{"Abilities":{},"Equipped":[],"CraftCounts":{},)"
     R"("EquippedInitialized":false,"FreeSummonsUsed":0,"FreeSummonDayUtcTicks":0},)"
     R"("OfferedBoosterCards":[],"MigratedVersion":""})",
     R"({"IsRateUsShown":true,"HasAutoStartedFirstLevel":true,"IsInventoryPageUnlocked":true,)"
     R"("IsPassengersPageUnlocked":true,"IsBattlePageUnlocked":false,"IsEventsPageUnlocked":true,)"
     R"("IsStorePageUnlocked":true,"IsTowerUpgradePageUnlocked":true,"PendingToolbarUnlocks":[1,)"
     R"(100],"EnergyData":{"initialized":true,"currentEnergy":35,)"
     R"("lastRegenTicks":638000000000000001},"CoinsForAdsData":{"watchesToday":2,)"
     R"("dayTicks":638000000000000000},"ProfileData":{"DisplayName":"Zoë \"Bolt\"\n",)"
     R"("WasRenamed":true},"NewsStandStats":{"rewardDrops":{"3":1},"scratchCountDrops":{"2":7}},)"
     R"("SlotMachineStats":{"outcomeDrops":{"jackpot":1},"rewardDrops":{"Gem":2}},)"
     R"("GrabMachinePatternStats":{"patternDrops":{"rows":4}},)"
     R"("DailyRewardsData":{"currentDayIndex":5,"lastClaimUtcDayTicks":638000000000000000},)"
     R"("ReactorData":{"Abilities":{"plasmaRain":{"Level":3,"Cards":2,"IsNew":false},)"
     R"("ghost":{"Level":1,"Cards":0,"IsNew":true}},"Equipped":[8,2],"CraftCounts":{"heal":6},)"
     R"("EquippedInitialized":true,"FreeSummonsUsed":1,"FreeSummonDayUtcTicks":638000000000000000},)"
     R"("OfferedBoosterCards":[6],"MigratedVersion":"1.2.0"})"},
    {"Tower",
     R"({"TowerLevelingData":{"Level":1,"AttackUpgrades":0,"DefenseUpgrades":0,"HealthUpgrades":0,)"
     R"("AttackPercent":0.0,"DefensePercent":0.0,"HealthPercent":0.0}})",
     R"({"TowerLevelingData":{"Level":9,"AttackUpgrades":3,"DefenseUpgrades":2,"HealthUpgrades":3,)"
     R"("AttackPercent":1.1,"DefensePercent":100.0,"HealthPercent":33.333332}})"},
    {"PassengerUpgrade",
     R"({"Passengers":{},"LastRewardSummonDayUtcTicks":0,"RewardSummonsUsedToday":0,)"
     R"("SummonRarityCounts":[],"InGameRarityCounts":[]})",
     R"({"Passengers":{"shooter":{"Level":2,"Cards":5,"IsNew":true},"none":{"Level":0,"Cards":0,)"
     R"("IsNew":false}},"LastRewardSummonDayUtcTicks":638000000000000000,)"
     R"("RewardSummonsUsedToday":1,"SummonRarityCounts":[9,3,1],"InGameRarityCounts":[4,0]})"},
    {"Shop",
     R"({"noAdsUntilUtcTicks":0,"noAdsWithoutTickets":false,"interstitialsShown":0,)"
     R"("noAdsPopupPending":false,"noAdsOfferTriggered":false,"starterPackPurchased":false,)"
     R"("starterPackEndUtcTicks":0,"starterPackLastShownLevel":0,)"
     R"("energyOffer":{"activeUntilUtcTicks":0,"cooldownUntilUtcTicks":0},)"
     R"("gemOffer":{"activeUntilUtcTicks":0,"cooldownUntilUtcTicks":0},"shopVisited":false,)"
     R"("energyAdWatchesUsed":0,"energyAdCooldownEndUtcTicks":0,"dailyPackFreeClaimed":false,)"
     R"("dailyPackWatchesUsed":0,"dailyPackDayUtcTicks":0,"shopTabAdsMutedDayUtcTicks":0,)"
     R"("cascades":[],"ticketsShortageOfferShown":false,"grantedTransactions":[]})",
     R"({"noAdsUntilUtcTicks":638000000000000000,"noAdsWithoutTickets":true,"interstitialsShown":2,)"
     R"("noAdsPopupPending":true,"noAdsOfferTriggered":true,"starterPackPurchased":true,)"
     R"("starterPackEndUtcTicks":638000000000000006,"starterPackLastShownLevel":7,)"
     R"("energyOffer":{"activeUntilUtcTicks":638000000000000000,"cooldownUntilUtcTicks":1},)"
     R"("gemOffer":{"activeUntilUtcTicks":2,"cooldownUntilUtcTicks":638000000000000000},)"
     R"("shopVisited":true,"energyAdWatchesUsed":11,)"
     R"("energyAdCooldownEndUtcTicks":638000000000000012,"dailyPackFreeClaimed":true,)"
     R"("dailyPackWatchesUsed":14,"dailyPackDayUtcTicks":638000000000000015,)"
     R"("shopTabAdsMutedDayUtcTicks":638000000000000016,"cascades":[{"offer":5,"phase":2,)"
     R"("nodeId":"n1","phaseStartUtcTicks":638000000000000000,)"
     R"("phaseEndUtcTicks":638000000000000009,"lastShownLevel":4,"cycleNodes":["n1","n2"],)"
     R"("boughtProducts":["gems_1"]},{"offer":0,"phase":3,"nodeId":null,"phaseStartUtcTicks":0,)"
     R"("phaseEndUtcTicks":0,"lastShownLevel":0,"cycleNodes":[],"boughtProducts":[]}],)"
     R"("ticketsShortageOfferShown":true,"grantedTransactions":["GPA.1","GPA.2"]})"},
};

}  // namespace Game
