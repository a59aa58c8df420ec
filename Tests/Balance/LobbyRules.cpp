// What the tables of all that lasts beyond a run must keep to.
#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/DailyRewards/DailyRewardsConfig.hpp"
#include "Features/Enemies/Balance/EnemyBalanceConfig.hpp"
#include "Features/Energy/EnergyConfig.hpp"
#include "Features/HeroSkins/HeroSkinsConfig.hpp"
#include "Features/Infrastructure/CurrencyRarityConfig.hpp"
#include "Features/Levels/Sequence/LevelEnemiesConfig.hpp"
#include "Features/Levels/Sequence/LevelSequenceConfig.hpp"
#include "Features/Passengers/Balance/PassengerBalanceConfig.hpp"
#include "Features/Passengers/Balance/PassengerUpgradeBalanceConfig.hpp"
#include "Features/Passengers/Weapons/PassengerWeapon.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerLevelingConfig.hpp"
#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceConfig.hpp"
#include "Features/PlayerWeapon/PlayerWeaponInstaller.hpp"
#include "Features/PlayerWeapon/PlayerWeaponService.hpp"
#include "Features/Reactor/ReactorBalanceConfig.hpp"
#include "Features/Rewards/LevelRewardConfig.hpp"
#include "Features/Shop/ShopConfig.hpp"
#include "Features/Stops/Passengers/PassengerUnlockLevelsData.hpp"
#include "Features/Stops/StageKinds.hpp"
#include "Features/Stops/StopStageConfigs.hpp"
#include "Scripts/Features/Conversion/ConversionConfig.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationService.hpp"
#include "Tests/Balance/Tables.hpp"
#include "Tests/MirvexExtensions/FakeBackend.hpp"

namespace Game::BalanceRules {
namespace {

using HeroWeapons = OpenTable<PlayerWeaponBalanceConfig>;

// Each of these needs damage percents in all rows of the reactor and a drop weight above 0.
constexpr BoosterType ReactorBoosters[] = {BoosterType::ghost, BoosterType::drones, BoosterType::crystals,
                                           BoosterType::plasmaRain};

// The shop sells all that the wallet holds, and energy.
bool IsInWallet(CurrencyType type) { return IsSoldInShop(type) && type != CurrencyType::Energy; }

// Calls `visit` with the file, the path and the reward of each level and each day.
void ForLastingRewards(Tables& tables, auto visit) {
  // The open table is passed along with each reward, so a fault found in it lands under the right
  // file.
  auto levels = tables.Open<LevelRewardConfig>();
  for (auto& [at, row] : Each(levels->Rewards, "Rewards"))
    visit(levels, at, RewardCellParser::Parse(row.RewardConfig));
  auto days = tables.Open<DailyRewardsConfig>();
  for (auto& [at, row] : Each(days->Days, "Days")) visit(days, at, RewardCellParser::Parse(row.Rewards));
}

// Follows WeaponToOpen from Revolver and notes each weapon on the way. It stops at None, at a type
// without a row and at a weapon met before, so a circle can't run for ever. If the second weapon
// opened Revolver again, the insert would fail, next would stay at Revolver and the chain would be
// reported. A chain that ends properly but leaves a weapon out fails by its count.
void CheckWeaponChain(const HeroWeapons& weapons) {
  std::set<PlayerWeaponType> reached;
  PlayerWeaponType next = PlayerWeaponType::Revolver;
  while (next != PlayerWeaponType::None) {
    auto weapon = std::ranges::find(weapons->Weapons, next, &PlayerWeaponBaseBalanceConfig::Type);
    if (weapon == weapons->Weapons.end() || !reached.insert(next).second) break;
    next = weapon->BaseParams.WeaponToOpen;
  }
  weapons.Need(next == PlayerWeaponType::None && reached.size() == AllOfKind<PlayerWeaponType>().size(),
               "Weapons", "the chain must start at Revolver, reach all weapons and end");
  for (auto& [at, weapon] : Each(weapons->Weapons, "Weapons")) {
    const PassengerWeaponBaseParams& base = weapon.BaseParams;
    // A weapon that opens none may have any NewWeaponRank.
    weapons.Need(
        base.WeaponToOpen == PlayerWeaponType::None ||
            std::ranges::count(weapons->Ranks, base.NewWeaponRank, &PlayerWeaponRankBalanceConfig::Rank),
        at, "NewWeaponRank is no rank");
    weapons.Need(base.SlotLevelCoef > 0, at, "SlotLevelCoef must be above 0");
  }
}

// How many numbers such a buff needs. A chance alone, without the damage that it brings, does nothing.
size_t ValuesCount(PlayerWeaponPartBufType buff) {
  using enum PlayerWeaponPartBufType;
  // A buff that isn't named here needs one value, so a new one with more must be added.
  return buff == ExplosionBullet || buff == Bleeding ? 3 : buff == RicocheteBullet ? 2 : 1;
}

// Looks first at the parts and weights as a whole, then at each weapon with the parts of its type.
void CheckWeaponParts(const HeroWeapons& weapons) {
  weapons.NeedUnique(weapons->Parts, &PlayerWeaponPartBalanceConfig::ID, "Parts");
  // Rarities with a weight above 0 in at least one row. The weights 70, 30, 0 add 0 and 1, so each
  // weapon must then have parts of these two.
  std::set<int> drawnRarities;
  for (auto& [at, row] : Each(weapons->PartRarityWeights, "PartRarityWeights")) {
    weapons.Need(SumsTo100(row.Weights), at, "must sum to 100");
    for (size_t rarity = 0; rarity < row.Weights.size(); ++rarity)
      if (row.Weights[rarity] > 0) drawnRarities.insert(int(rarity));
  }
  for (auto& [at, weapon] : Each(weapons->Weapons, "Weapons")) {
    const auto& defaults = weapon.BaseParams.DefaultPartsIDs;
    std::set<PlayerWeaponPartType> filled;
    // Begins with all drawn rarities. Each part of this weapon strikes its own off, and what is
    // left gets reported after the loop.
    std::set<int> missingRarities = drawnRarities;
    std::map<PlayerWeaponPartBufType, PlayerWeaponPartType> slotOfBuff;
    for (auto& [partAt, part] : Each(weapons->Parts, "Parts")) {
      if (part.WeaponType != weapon.Type) continue;
      // A default ID fills a slot only if a part of this very weapon has it.
      if (std::ranges::count(defaults, part.ID)) filled.insert(part.PartType);
      missingRarities.erase(part.Rarity);
      // Emptiness is tested first, since an empty list has no first entry to read.
      weapons.Need(!part.Bufs.empty() && part.Bufs.begin()->first == PlayerWeaponPartBufType::DMG, partAt,
                   "its first buff must be DMG");
      weapons.Need(!part.Bufs.Find(PlayerWeaponPartBufType::BreakArmor), partAt,
                   "BreakArmor does nothing, since no raider has armour");
      for (auto& [buff, values] : part.Bufs) {
        weapons.Need(values.size() == ValuesCount(buff), partAt,
                     fmt::format("{} needs {} values", EnumName(buff), ValuesCount(buff)));
        // emplace keeps the slot that was seen first and returns it in either case. If a buff with
        // three values was met in one slot and comes again in another, the two differ and the
        // later part is reported. Buffs with a single value may stand in several slots.
        if (values.size() > 1)
          weapons.Need(slotOfBuff.emplace(buff, part.PartType).first->second == part.PartType, partAt,
                       EnumName(buff) + " has several values, so it may stand in one slot only");
      }
    }
    size_t slots = MembersOf<PlayerWeaponPartType>().size();
    // Both counts are needed. Were there four slots, four IDs of which two share a slot would have
    // the right number, but fill only three.
    weapons.Need(defaults.size() == slots && filled.size() == slots, at, "needs one default part a slot");
    for (int rarity : missingRarities) weapons.Add(at, fmt::format("has no part of rarity {}", rarity));
  }
}

void CheckWeaponRanks(const HeroWeapons& weapons) {
  // A copy, because the row -1 is taken out for the rules on order. The loop at the end goes
  // through the table itself, so that row must keep to the percentages too.
  auto ranks = weapons->Ranks;
  // erase_if returns how many rows it removed, so both none and two are faults.
  weapons.Need(std::erase_if(ranks, [](auto& row) { return row.Rank == -1; }) == 1, "Ranks",
               "needs one row -1");
  weapons.NeedCountFrom1(ranks, &PlayerWeaponRankBalanceConfig::Rank, "Ranks");
  // Equal neighbours are allowed: 2, 2, 5 passes, while 2, 5, 4 falls. Emptiness is tested before
  // the first row is read.
  weapons.Need(!ranks.empty() && ranks[0].MaxSlot > 1 &&
                   std::ranges::is_sorted(ranks, {}, &PlayerWeaponRankBalanceConfig::MaxSlot),
               "Ranks", "MaxSlot must start above 1 and never fall");
  for (auto& [at, rank] : Each(weapons->Ranks, "Ranks"))
    weapons.Need(rank.DirtinessReduction >= 0 && rank.DirtinessReduction <= 100, at,
                 "DirtinessReduction must be 0 to 100");
}

// What a clean gun does in a second, its reloads included.
float DamageASecond(const IPlayerWeaponService& guns, PlayerWeaponType type) {
  // The gun is put into a passenger's weapon to use its estimate. The values come from the service
  // as it stands at the call, so parts and ranks gained before count in the damage.
  PassengerWeapon gun(type);
  gun.Stats.AttackPower = Stat(guns.GetFinalDamage(type));
  gun.Stats.ReloadTime = Stat(guns.GetBaseReloadTime(type));
  gun.MagazineSize = guns.GetBaseMagazineSize(type);
  gun.TimeBetweenBullets = guns.GetBaseTimeBetweenBullets(type);
  return gun.EstimateDps();
}

// Betters each gun, with the tuned parts that everybody has by then, until it opens the next one.
void CheckWeaponSteps(Tables& tables, const HeroWeapons& weapons) {
  // A gun that does 100 damage a second must open one that does at least 120.
  constexpr float LeastStep = 1.2f;
  constexpr int Plenty = 1'000'000;  // gears and blueprints
  FakeBackend backend;
  Container services("hand guns");
  services.BindExisting<FakeBackend, MirvexBackend>(backend);
  services.Bind<Mirvex>();
  services.Bind<LocalizationService, ILocalizationService>();
  // The weapon service gets its configs from the tables under test, so spoilt texts reach it as
  // well.
  services.BindExisting<Tables, IConfigService>(tables);
  services.Bind<IPlayerStuffProgress>();
  services.Bind<ICurrencyProgress>();
  services.Bind<GearsCurrencyService>();
  services.Bind<BlueprintsCurrencyService>();
  PlayerWeaponInstaller::Install(services);
  // Filled before the first upgrade, so that prices don't decide how far a gun gets.
  services.Get<GearsCurrencyService>().SetAmount(Plenty);
  services.Get<BlueprintsCurrencyService>().SetAmount(Plenty);
  auto& guns = services.Get<PlayerWeaponService>();
  guns.Initialize();

  // The order of the chain matters: each round betters the gun that the round before has opened.
  for (PlayerWeaponType old : guns.GetWeaponChain()) {
    for (const PlayerWeaponPartBalanceConfig& part : weapons->Parts)
      if (part.WeaponType == old && part.Rarity == 1) guns.AddWeaponPart(part.ID);
    guns.EquipBestParts(old);
    // The slots are raised before each attempt at a rank. A refused rank ends the loop, which
    // would otherwise never end, since the rank no longer changes.
    while (guns.GetWeaponRank(old) < guns.GetWeaponToOpenRank(old)) {
      guns.MaxEnhanceSlots(old);
      if (!guns.TryUpgradeRank(old)) break;
    }
    PlayerWeaponType opened;
    // Without a newly opened gun there is nothing to compare, as with the last one of the chain.
    if (!guns.TryOpenNewWeapon(old, opened)) continue;
    // The new gun is measured as it opens, before its own round betters it, against the old one at
    // its best here.
    const float step = DamageASecond(guns, opened) / DamageASecond(guns, old);
    weapons.Need(step >= LeastStep, EnumName(opened),
                 fmt::format("does {:.2f} times the damage a second of {}, which opens it, but {} are needed",
                             step, EnumName(old), LeastStep));
  }
}

// Strictly rising. The search looks for a neighbour that isn't greater than the one before, so 1,
// 2, 3 passes and 1, 2, 2 doesn't. A list with no entry or one passes too.
bool Rises(const auto& list, auto number) {
  return std::ranges::adjacent_find(list, std::greater_equal(), number) == list.end();
}

// Gathers the skins that rewards, train milestones and shop products give, then demands that each
// skin of the table was given once. The multiset keeps repeats, which a set would hide.
void CheckSkinSources(Tables& tables) {
  auto skins = tables.Open<HeroSkinsConfig>();
  std::multiset<std::string> given;
  // An empty ID means that no skin is given. An unknown one is reported at the place that gives
  // it.
  auto give = [&](const FileFaults& file, const std::string& at, const std::string& id) {
    if (id.empty()) return;
    file.Need(std::ranges::count(skins->Items, id, &HeroSkinItemConfig::Id), at, "unknown skin " + id);
    given.insert(id);
  };
  ForLastingRewards(tables, [&](const FileFaults& file, const std::string& at, const RewardData& reward) {
    for (const std::string& id : reward.SkinIds) give(file, at, id);
  });
  auto train = tables.Open<TowerLevelingConfig>();
  for (auto& [at, band] : Each(train->levels, "levels"))
    for (auto& id : {band.firstMilestoneRewardSkin, band.secondMilestoneRewardSkin}) give(train, at, id);
  auto shop = tables.Open<ShopConfig>();
  for (auto& [at, product] : Each(shop->Products, "Products")) give(shop, at, product.SkinId);
  for (auto& [at, skin] : Each(skins->Items, "Items")) {
    // The count is 0 for a skin that nothing gives, and 2 for one that both a daily reward and the
    // shop give. Both are faults.
    skins.Need(given.count(skin.Id) == 1, at, "needs exactly one source");
    skins.Need(skin.Rarity >= 0 && skin.Rarity <= 4, at, "Rarity must be 0 to 4");
  }
}

void CheckShop(Tables& tables) {
  auto shop = tables.Open<ShopConfig>();
  // CheckShopConfig works on a copy, so whatever it changes there, the rules below see the table
  // as it is written.
  ShopConfig mended = shop.table;
  for (const std::string& fault : CheckShopConfig(mended)) shop.Add("the text", fault);

  // Products that belong to an offer or to a node of the cascade. Two offers must not share one,
  // which the insert finds out.
  std::set<std::string> offered;
  for (auto& [at, offer] : Each(shop->Offers, "Offers"))
    if (!offer.InternalId.empty())
      shop.Need(offered.insert(offer.InternalId).second, at, "its product stands in another offer too");
  // Added after the offers, so a node may name the product of an offer, or that of another node,
  // without a fault.
  for (const ShopCascadeNodeConfig& node : shop->CascadeNodes) offered.insert(node.InternalId);
  for (auto& [at, product] : Each(shop->Products, "Products"))
    if (offered.contains(product.InternalId))
      shop.Need(product.PriceType == ShopPriceType::Money && product.Section == ShopSection::Offers, at,
                "an offer's product must cost money and have the section Offers");

  const ShopProductConfig* noAds = shop->GetOfferProduct(ShopOfferType::NoAds);
  // The order of the tests matters: the product is null if there is none, and the offer's row is
  // asked for only once a product was found.
  shop.Need(
      noAds && noAds->AmountOf(CurrencyType::Tickets) > 0 && shop->Row(ShopOfferType::NoAds).EffectHours == 0,
      "Offers", "NoAds must grant tickets and have EffectHours 0");
  for (ShopSection section : {ShopSection::Energy, ShopSection::Tickets})
    shop.Need(!shop->GetAll(section).empty(), "Products", "none in the section " + EnumName(section));
  shop.Need(shop->DailyPackTutorialLevel >= shop->UnlockLevel, "DailyPackTutorialLevel",
            "is below UnlockLevel");
}

// Chance decides which of them come, so none may be a worse catch.
void CheckSocialPassengers(Tables& tables, const OpenTable<PassengerBalanceConfig>& passengers) {
  const auto guns = tables.Open<PlayerWeaponBalanceConfig>();
  float usual = 0;
  for (auto& [at, row] : Each(passengers->socialPassengers, "socialPassengers")) {
    // Need returns whether the rule was kept, so a row without a weapon is reported and then left
    // out of the comparison.
    if (!passengers.Need(row.PlayerWeaponType != PlayerWeaponType::None, at, "has no weapon")) continue;
    auto found = std::ranges::find(guns->Weapons, row.PlayerWeaponType, &PlayerWeaponBaseBalanceConfig::Type);
    if (found == guns->Weapons.end() || row.base_values.empty()) continue;  // other rules tell
    const PassengerWeaponBaseParams& gun = found->BaseParams;
    // Damage of a whole magazine, divided by the time to fire it and reload. With 10 damage, 6
    // bullets, 0.5 seconds between them and a reload of 3 seconds, that is 60 / 6, or 10 a second.
    const auto shots = float(gun.BaseBulletCount);
    const float damage =
        row.base_values[0] * shots / (shots * gun.BaseTimeBetweenBullets + gun.BaseReloadTime);
    // The first row that gets this far sets the measure and so agrees with itself. The others may
    // be off by a twentieth in either direction: beside 10 a second, 10.4 passes and 10.6 doesn't.
    if (usual == 0) usual = damage;
    passengers.Need(std::abs(damage - usual) <= usual / 20, at,
                    fmt::format("does {:.1f} damage a second, but the first one {:.1f}", damage, usual));
  }
}

}  // namespace

// Such rewards may hold what the wallet keeps, energy and weapon parts. Anything else is reported
// at its row, as HP is in a daily reward.
void CheckRewards(Tables& tables) {
  ForLastingRewards(tables, [](const FileFaults& file, const std::string& at, const RewardData& reward) {
    file.Need(reward.CardsRewards.empty() && reward.PassengerCardRewards.empty(), at, "must hold no cards");
    for (auto& [currency, amount] : reward.GroupCurrency())
      file.Need(IsInWallet(currency) || currency == CurrencyType::Energy ||
                    currency == CurrencyType::PlayerWeaponPart,
                at, EnumName(currency) + " can't be given outside a run");
  });
  auto levels = tables.Open<LevelRewardConfig>();
  levels.NeedCountFrom1(levels->Rewards, &LevelRewardData::Level, "Rewards");
  levels.Need(std::ranges::any_of(levels->Rewards, &LevelRewardData::IsCycled), "Rewards", "none is cycled");
  auto days = tables.Open<DailyRewardsConfig>();
  days.NeedCountFrom1(days->Days, &DailyRewardDayConfig::Day, "Days");
  auto rarities = tables.Open<CurrencyRarityConfig>();
  // Goes through the currencies and not through the table, so a currency that was added without a
  // rarity is noticed.
  for (CurrencyType currency : AllOfKind<CurrencyType>())
    rarities.Need(rarities->Rarities.contains(currency), "Rarities", "lacks " + EnumName(currency));
}

void CheckHeroWeapons(Tables& tables) {
  auto weapons = tables.Open<PlayerWeaponBalanceConfig>();
  CheckWeaponChain(weapons);
  CheckWeaponParts(weapons);
  CheckWeaponRanks(weapons);
  CheckWeaponSteps(tables, weapons);
  weapons.Need(
      weapons->Rarities.size() == 5 && Rises(weapons->Rarities, &PlayerWeaponRarityBalanceConfig::RarityCoef),
      "Rarities", "needs five rows with rising RarityCoef");
  const auto& dirt = weapons->DirtinessParams;
  // Range must rise strictly up to 100: 20, 50, 100 passes, while 20, 20, 100 and 20, 50 fail.
  // Emptiness is tested before the last row is read.
  weapons.Need(!dirt.empty() && dirt.back().Range == 100 && Rises(dirt, &PlayerWeaponDirtinessParam::Range),
               "DirtinessParams", "must rise and end at 100");
  for (auto& [at, step] : Each(dirt, "DirtinessParams"))
    weapons.Need(step.DebuffPercent > -100, at, "leaves no damage");
}

void CheckTrainAndSkins(Tables& tables) {
  auto train = tables.Open<TowerLevelingConfig>();
  // The level at which the next band has to begin, which is the level of the band before plus its
  // upgrades. A band from level 1 with maxUpgrades 5 has 15 upgrades, so the next one starts at
  // 16.
  int start = 1;
  for (auto& [at, band] : Each(train->levels, "levels")) {
    train.Need(band.level == start, at, fmt::format("must start at level {}", start));
    train.Need(band.upgradesCountForRank == 3 * band.maxUpgrades, at,
               "upgradesCountForRank must be three times maxUpgrades");
    // Counts on from the level in the table and not from the expected one, so a single wrong level
    // disturbs the next band at most.
    start = band.level + band.upgradesCountForRank;
    // The last band is known by its address, so band must refer to the row in the table and not to
    // a copy.
    if (&band == &train->levels.back())
      train.Need(band.firstMilestoneRewardSkin.empty() && band.secondMilestoneRewardSkin.empty() &&
                     band.firstMilestoneRewardBooster == BoosterType::none &&
                     band.secondMilestoneRewardBooster == BoosterType::none,
                 at, "the last band repeats, so its milestones may pay only coins");
  }
  // A multiset ignores the order of the rows but keeps repeats, so the buttons 0, 1, 1, 2 are a
  // fault.
  std::multiset<int> buttons;
  for (const TowerLevelingMultiplierData& row : train->multipliers) buttons.insert(row.button);
  train.Need(buttons == std::multiset{0, 1, 2} &&
                 std::ranges::count_if(train->multipliers, &TowerLevelingMultiplierData::isMax) == 1,
             "multipliers", "needs the buttons 0, 1 and 2, exactly one of them isMax");
  CheckSkinSources(tables);
}

void CheckBoostersAndReactor(Tables& tables) {
  auto boosters = tables.Open<BoosterBalanceConfig>();
  // The boosters whose numbers stand in a list. Others may have any values, since no count is
  // known for them here.
  const std::map<BoosterType, size_t> counts = {
      {BoosterType::drones, DronesBoosterParams::ValuesCount},
      {BoosterType::crystals, CrystalsBoosterParams::ValuesCount},
      {BoosterType::plasmaRain, PlasmaRainBoosterParams::ValuesCount}};
  // Begins with the boosters that are there from the start and takes in each gift of the train
  // below. A booster that is given twice, or was there already, fails at the insert.
  std::set<BoosterType> unlocked;
  for (auto& [at, row] : Each(boosters->boosters, "boosters")) {
    boosters.Need(row.boosterType != BoosterType::heal, at, "heal must have no row");
    if (row.unlockedByDefault) unlocked.insert(row.boosterType);
    // The length is compared before the first value is read, so a list that is too short is
    // reported and not read past its end.
    if (auto count = counts.find(row.boosterType); count != counts.end())
      boosters.Need(row.values.size() == count->second && row.values[0] == row.value, at,
                    fmt::format("needs {} values, the first equal to value", count->second));
  }
  boosters.Need(!unlocked.empty(), "boosters", "none is unlocked from the start");
  boosters.Need(boosters->GetCrystalsParams().IsValid() && boosters->GetPlasmaRainParams().IsValid() &&
                    boosters->GetDronesParams().IsValid(),
                "boosters", "tick intervals and the radius and count of drones must be above 0");

  auto train = tables.Open<TowerLevelingConfig>();
  // A gift without a row isn't noted as unlocked, since IsConfigured is asked before the insert.
  for (auto& [at, band] : Each(train->levels, "levels"))
    for (BoosterType gift : {band.firstMilestoneRewardBooster, band.secondMilestoneRewardBooster})
      if (gift != BoosterType::none)
        train.Need(boosters->IsConfigured(gift) && unlocked.insert(gift).second, at,
                   EnumName(gift) + " has no row or is unlocked already");

  auto reactor = tables.Open<ReactorBalanceConfig>();
  reactor.NeedCountFrom1(reactor->levels, &ReactorLevelData::level, "levels");
  for (BoosterType booster : ReactorBoosters) {
    // The levels and the rows that repeat after them keep to the same rule, so one loop serves
    // both lists.
    for (auto& rows : {Each(reactor->levels, "levels"), Each(reactor->cycleRows, "cycleRows")})
      for (auto& [at, row] : rows)
        reactor.Need(row.damagePercents.contains(booster), at, "lacks " + EnumName(booster));
    // The pointer is null for a booster without a weight, which counts as a fault just like a
    // weight of 0.
    const int* weight = reactor->dropWeights.Find(booster);
    reactor.Need(weight && *weight > 0, "dropWeights." + EnumName(booster), "must be above 0");
  }
  for (auto& [at, summon] :
       {std::pair("summonX1", reactor->summonX1), std::pair("summonX10", reactor->summonX10)})
    reactor.Need(summon.count > 0 && summon.price > 0 && summon.gemsPrice > 0, at,
                 "count and prices must be above 0");
  const ReactorMigrationData& migration = reactor->migration;
  // Empty lists must be caught here, since the two loops below would pass over them in silence.
  reactor.Need(!migration.levels.empty() && !migration.rewards.empty(), "migration",
               "needs levels and rewards");
  for (auto& [at, row] : Each(migration.levels, "migration.levels"))
    reactor.Need(row.boosterLevels.contains(BoosterType::plasmaRain), at, "lacks plasmaRain");
  for (auto& [at, row] : Each(migration.rewards, "migration.rewards"))
    reactor.Need(row.cards.contains(BoosterType::plasmaRain), at, "lacks plasmaRain");
}

void CheckPassengers(Tables& tables) {
  auto passengers = tables.Open<PassengerBalanceConfig>();
  for (auto& [kind, row] : passengers->gamePassengers) {
    std::string path = "gamePassengers." + EnumName(kind);
    passengers.Need(row.rarity >= 0 && row.rarity <= 2, path, "rarity must be 0 to 2");
    // An index must not occur twice within one passenger, but different passengers may use the
    // same ones.
    passengers.NeedUnique(row.ability_values, &PassengerAbilityValue::rarityIndex, path + ".ability_values");
    for (auto& [at, ability] : Each(row.ability_values, path + ".ability_values"))
      passengers.Need(ability.rarityIndex >= 1, at, "rarityIndex must be at least 1");
  }
  passengers.NeedUnique(passengers->socialPassengers, &PassengerBalanceData::id, "socialPassengers");
  CheckSocialPassengers(tables, passengers);

  auto upgrades = tables.Open<PassengerUpgradeBalanceConfig>();
  // One weight for each rarity from 0 to 2, the range that the passengers above must keep to.
  upgrades.Need(upgrades->rarityWeights.summon.size() == 3 && upgrades->rarityWeights.inGame.size() == 3,
                "rarityWeights", "both lists need three entries");
  upgrades.NeedCountFrom1(upgrades->levels, &PassengerLevelData::level, "levels");
  const PassengerSingleParams& summons = upgrades->singleParams;
  upgrades.Need(summons.summonX1Count != summons.summonX10Count, "singleParams",
                "the two summons count alike");
  // If the least of the four prices is above 0, so are the others.
  upgrades.Need(std::min({summons.summonX1Price, summons.summonX10Price, summons.summonX1PriceGems,
                          summons.summonX10PriceGems}) > 0,
                "singleParams", "all prices must be above 0");
  for (auto& [at, row] : Each(upgrades->cycleRows, "cycleRows"))
    upgrades.Need(row.cooldownPercent == 0, at, "must leave the cooldown alone");

  auto unlocks = tables.Open<PassengerUnlockLevelsData>();
  unlocks.NeedUnique(unlocks->passengers, &PassengerUnlockLevel::passengerType, "passengers");
  // Every unlocked passenger must have its balance row. The loop after this one asks the opposite
  // question: whether the passengers that the stops name have their unlock level.
  for (auto& [at, row] : Each(unlocks->passengers, "passengers"))
    unlocks.Need(row.level >= 1 && passengers->gamePassengers.contains(row.passengerType), at,
                 "needs a level of at least 1 and a row in passenger_balance_config");
  // The cast isn't checked at run time. It relies on the stage kind passengersStop holding configs
  // of this type and no other. A config that names no passenger needs no unlock row.
  for (auto& [key, config] : FindStageKind(StageType::passengersStop)->configs)
    if (PassengerType kind = static_cast<const PassengersStopStageConfig&>(*config).passengerType;
        kind != PassengerType::none)
      unlocks.Need(std::ranges::count(unlocks->passengers, kind, &PassengerUnlockLevel::passengerType),
                   "passengers", "lacks " + EnumName(kind));
}

void CheckShopAndEconomy(Tables& tables) {
  CheckShop(tables);

  auto energy = tables.Open<EnergyConfig>();
  // If a start costs 5 energy, the first amount must be at least 15 and fit under the maximum.
  energy.Need(energy->StartEnergyAmount >= 3 * energy->EnergyForStart &&
                  energy->StartEnergyAmount <= energy->MaxEnergyDefault,
              "StartEnergyAmount", "must pay three starts and not be above the maximum");

  auto conversion = tables.Open<ConversionConfig>();
  // A currency may be the target of one pair only, though it may be the source of several.
  conversion.NeedUnique(conversion->Pairs, &ConversionPairConfig::TargetCurrency, "Pairs");
  bool sellsTokens = false;
  for (auto& [at, pair] : Each(conversion->Pairs, "Pairs")) {
    conversion.Need(IsInWallet(pair.SourceCurrency) && IsInWallet(pair.TargetCurrency) &&
                        pair.SourceCurrency != pair.TargetCurrency,
                    at, "needs two different currencies of the wallet");
    // Even the smallest exchange must bring one whole unit. At a price of 0.25 a Minimum of 4
    // passes, while 3 would bring 0.75 and is a fault.
    conversion.Need(pair.IsPositive() && float(pair.Minimum) * pair.Price >= 1, at,
                    "Minimum, Step and Minimum x Price must be at least 1");
    sellsTokens |=
        pair.SourceCurrency == CurrencyType::Gem && pair.TargetCurrency == CurrencyType::PassengerTokens;
  }
  conversion.Need(sellsTokens, "Pairs", "none leads from Gem to PassengerTokens");
}

// The lessons of the first two visits to the lobby show only what the enemies and rewards before can pay.
void CheckFirstPurchases(Tables& tables) {
  auto rewards = tables.Open<LevelRewardConfig>();
  const auto& designs = tables.Open<LevelSequenceConfig>().table.LevelDesigns;
  const auto& bands = tables.Open<TowerLevelingConfig>().table.levels;
  const auto& passengers = tables.Open<PassengerUpgradeBalanceConfig>().table;
  // The sums below read the first two rows without asking again. If one is lacking, this single
  // fault is given and the rest is left out.
  if (!rewards.Need(
          rewards->Rewards.size() >= 2 && designs.size() >= 2 && !bands.empty() && !passengers.levels.empty(),
          "Rewards[0]", "the first purchases can't be added up: a table lacks its first row"))
    return;

  // Grows with each level played and is never reduced, since pay compares without subtracting. Two
  // things that are bought with one currency at the same level must therefore be asked for in one
  // sum.
  OrderedMap<CurrencyType, int> income;
  bool hasGoodPart = false;
  // Takes the level as an index from 0. It adds the level's reward, and for each group of enemies
  // in the level's design their number times what one of them brings: 10 enemies with 3 Gold add
  // 30 SoftCurrency. Enemies without a balance row add nothing.
  auto playLevel = [&](size_t level) {
    const RewardData reward = RewardCellParser::Parse(rewards->Rewards[level].RewardConfig);
    for (auto& [currency, amount] : reward.GroupCurrency()) income[currency] += amount;
    // A part of level 1 still counts after level 2, since the flag is never reset.
    hasGoodPart |= std::ranges::any_of(reward.CurrencyRewards, [](auto& entry) { return entry.Rarity > 0; });
    const auto& enemies = tables.Open<EnemyBalanceConfig>().table.DataByType;
    for (const LevelEnemies& design : tables.Open<LevelEnemiesConfig>().table.Levels)
      for (const LevelEnemyStage& battle : design.Stages)
        for (const EnemiesGroup& group : battle.Groups)
          if (auto* enemy = enemies.Find(group.EnemyType); enemy && design.Id == designs[level].Id) {
            income[CurrencyType::SoftCurrency] += group.Count * enemy->Gold;
            income[CurrencyType::PassengerTokens] += group.Count * enemy->PassengerToken;
            income[CurrencyType::ReactorTokens] += group.Count * enemy->ReactorToken;
          }
  };
  // Levels count from 1 here and rows from 0, so a shortage at level 1 is reported under
  // Rewards[0]. If the first reward gave a single gear and nothing else did, the line would begin
  // with "by level 1 there are 1 Gears".
  auto pay = [&](int level, CurrencyType currency, int64_t price, std::string_view what) {
    rewards.Need(income[currency] >= price, fmt::format("Rewards[{}]", level - 1),
                 fmt::format("by level {} there are {} {}, but {} are needed for {}", level, income[currency],
                             EnumName(currency), price, what));
  };

  playLevel(0);
  // Both purchases come out of the same coins, so their prices are added up. With a train price of
  // 100 and 50 coins for the passenger, 350 are needed.
  pay(1, CurrencyType::SoftCurrency, 3 * bands[0].price + passengers.levels[0].coins,
      "three train upgrades and a passenger's first");
  // The cost is rounded to the nearest whole gear, so 19.6 asks for 20.
  pay(1, CurrencyType::Gears, std::lround(tables.Open<PlayerWeaponBalanceConfig>()->RankParams.BaseCostValue),
      "a weapon slot");
  pay(1, CurrencyType::ReactorTokens, tables.Open<ReactorBalanceConfig>()->summonX1.price, "a summon");
  // Must follow the payments of level 1, which would otherwise be met with the income of level 2.
  playLevel(1);
  // What level 1 has brought in tokens counts as well, since the income is the sum of both levels.
  pay(2, CurrencyType::PassengerTokens, passengers.singleParams.summonX1Price, "a summon");
  rewards.Need(hasGoodPart, "Rewards[1]",
               "by level 2 there must be a weapon part that is better than a common one");
}

}  // namespace Game::BalanceRules
