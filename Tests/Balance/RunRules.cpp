// What the tables of a run must keep to.
#include "Engine/Graphics/Figures.hpp"
#include "Features/BlockSelection/BlockSlotLayout.hpp"
#include "Features/BlockSelection/BlocksConfig.hpp"
#include "Features/BlockSelection/BlocksProbabilityConfig.hpp"
#include "Features/Bosses/BossBalance.hpp"
#include "Features/Bosses/BossViewConfig.hpp"
#include "Features/Buffs/AllTowerBuffKinds.hpp"
#include "Features/Buffs/BlockWeaponChips.hpp"
#include "Features/Buffs/BuffBalanceConfigList.hpp"
#include "Features/Cards/CardsRarityBalanceConfig.hpp"
#include "Features/Cards/EnemyDrops/EnemyDropBalanceConfig.hpp"
#include "Features/Cards/GiveOut/RerollConfig.hpp"
#include "Features/Enemies/Balance/EnemyBalanceConfig.hpp"
#include "Features/Experience/ExpLevelConfig.hpp"
#include "Features/GrabMachine/GrabMachinePatterns.hpp"
#include "Features/Levels/Locations/LocationConfig.hpp"
#include "Features/Levels/Sequence/LevelEnemiesValidator.hpp"
#include "Features/Levels/Sequence/LevelSequenceConfig.hpp"
#include "Features/Stops/Abandoned/AbandonedChestsBalanceConfig.hpp"
#include "Features/Stops/FlipCoin/FlipCoinBalanceConfig.hpp"
#include "Features/Stops/FortuneWheel/FortuneWheelBalanceConfig.hpp"
#include "Features/Stops/SlotMachine/SlotMachineBalanceConfig.hpp"
#include "Features/Stops/StageKinds.hpp"
#include "Features/Stops/StopStageConfigs.hpp"
#include "Features/Weapons/Balance/WeaponParamConfig.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"
#include "Tests/Balance/Tables.hpp"

namespace Game::BalanceRules {
namespace {

// This goes by the spelling of the enum name, in lower case. Renaming a StageKey can therefore
// take a stop out of the rule in CheckRoutes that a block comes before passengers.
bool IsPassengerStop(StageKey key) { return EnumName(key).find("passenger") != std::string::npos; }

// Entries are counted, not amounts, so one currency entry of 500 is one reward. Another kind of
// reward list in RewardData would have to be added here, or the "exactly one reward" rules would
// overlook it.
size_t CountOfRewards(const RewardData& data) {
  return data.CurrencyRewards.size() + data.CardsRewards.size() + data.PassengerCardRewards.size() +
         data.SkinIds.size();
}

bool Gives(const RewardDataConfig& cells, CurrencyType currency) {
  return RewardCellParser::Parse(cells).GroupCurrency().contains(currency);
}

void CheckLocations(const OpenTable<LevelSequenceConfig>& sequence) {
  LocationsConfig places = LocationsConfig::Load();
  BossViewConfigList bosses = BossViewConfigList::Load();
  // Need hands back its condition besides noting the fault, so place->Boss is read only when the
  // location was found. The same pattern guards pointers and indexes in the checks below.
  for (auto& [at, type] : Each(sequence->Locations, "Locations"))
    if (const LocationConfig* place = places.Get(type); sequence.Need(place, at, "isn't in Locations.json"))
      sequence.Need(std::ranges::count(bosses.Bosses, place->Boss, &BossViewConfig::Drawing), at,
                    "its boss isn't in Bosses.json");
}

bool CanBePlayed(StageKey key) {
  if (key == StageKey::enemy) return true;
  // A key without a config leaves kind null and ends as not playable. Battles are let through
  // above, before this look-up.
  StageKind::Config config = FindStageConfig(key);
  const StageKind* kind = config ? FindStageKind(config->StageType()) : nullptr;
  // An adaptive stop turns into one of another kind.
  return kind && (kind->controller || kind->type == StageType::adaptiveStopPoint);
}

// The lessons of the first battles need this route.
void CheckFirstRoute(Tables& tables, int designId) {
  auto routes = tables.Open<LevelStagesConfig>();
  // The vector counts from 0 and battle.Stage from 1, so stops[5] here and Stage 6 below are the
  // same stop. The size is tested first because a shorter route has no stops[5]. A design that
  // isn't in the table is reported by the LevelDesigns check of CheckRoutes.
  for (auto& [at, design] : Each(routes->Stages, "Stages"))
    if (const auto& stops = design.Stages; design.Id == designId)
      routes.Need(stops.size() >= 6 && stops[0] == StageKey::enemy && stops[5] == StageKey::enemy, at,
                  "the first and the sixth stop of level 1 must be battles");
  auto waves = tables.Open<LevelEnemiesConfig>();
  for (auto& [path, design] : Each(waves->Levels, "Levels"))
    for (auto& [at, battle] : Each(design.Stages, path + ".Stages"))
      if (design.Id == designId && battle.Stage == 6)
        waves.Need(std::ranges::count(battle.Groups, EnemyBalanceType::ShooterBow, &EnemiesGroup::EnemyType),
                   at, "the sixth stop of level 1 needs a ShooterBow");
}

void CheckBuffValues(const OpenTable<BuffBalanceConfigList>& buffs) {
  using enum AllTowerBuffType;
  // Cooldown buffs come in two conventions. For these three a shorter cooldown is written below
  // zero, such as -20, and for the four in the next set above zero, such as 20. A row under the
  // wrong sign would lengthen the cooldown.
  const std::set negative = {blockWeaponCooldown, specialPassengerCooldown, socialPassengerCooldown};
  const std::set positive = {ghostCooldown, dronesCooldown, crystalsCooldown, plasmaRainCooldown};
  for (auto& [path, buff] : Each(buffs->TowerBuffs, "TowerBuffs"))
    for (auto& [at, values] : Each(buff.valuesPerLevel, path + ".valuesPerLevel")) {
      AllTowerBuffType type = buff.allTowerBuffType;
      const AllTowerBuffKind* kind = AllTowerBuffKind::Find(type);
      // The type belongs to the whole row, so the loop is left at once; going on would repeat the
      // same fault for each rarity.
      if (!buffs.Need(kind, path, "is no buff of the game")) break;
      size_t count = kind->valuesCount;
      if (values.empty()) continue;  // not offered at this rarity
      // After this line the list is neither empty nor of the wrong length, so the sign checks can
      // read values[0].
      if (!buffs.Need(values.size() == count, at, fmt::format("needs {} values", count))) continue;
      buffs.Need(!negative.contains(type) || values[0] < 0, at, "must be negative to shorten the cooldown");
      buffs.Need(!positive.contains(type) || values[0] > 0, at, "must be positive to shorten the cooldown");
    }
  // CheckScriptedOffers bars heal from the scripted offers, but that is no reason to drop its row.
  buffs.Need(std::ranges::count(buffs->TowerBuffs, heal, &AllTowerBuffBalanceConfig::allTowerBuffType),
             "TowerBuffs", "the wheel needs a row for heal");
}

// A first offer must be full, whatever the train carries.
void CheckPlainBuffs(const OpenTable<BuffBalanceConfigList>& buffs, const std::set<int>& rarities) {
  // The rarities are those that checkOffers gathered from the templates. They can include -1, the
  // empty place, which needs no buffs and passes.
  for (int rarity : rarities) {
    // A plain buff has no condition at all: it needs no raiders and has neither of the two
    // usefulness tests. A type that the game doesn't know isn't counted here, and CheckBuffValues
    // looks for such types.
    auto isPlain = [&](const AllTowerBuffBalanceConfig& buff) {
      const AllTowerBuffKind* kind = AllTowerBuffKind::Find(buff.allTowerBuffType);
      return kind && !kind->needsRaiders && !kind->isUseful && !kind->isUsefulWith &&
             buff.IsAvailableAt(rarity);
    };
    // Three is the number of places in a template. Even an offer with the rarities 1, 1, 1 can
    // then be filled with three different buffs.
    buffs.Need(rarity < 0 || std::ranges::count_if(buffs->TowerBuffs, isPlain) >= 3, "TowerBuffs",
               fmt::format("rarity {} needs three buffs without a prerequisite", rarity));
  }
}

void CheckScriptedOffers(const OpenTable<CardsRarityBalanceConfig>& cards) {
  using enum AllTowerBuffType;
  const std::set neverOffered = {heal, totalDamage, softCoinsProfit, specialPassengerDmg};
  for (auto& offers :
       {Each(cards->expScripted, "expScripted"), Each(cards->ticketsScripted, "ticketsScripted")})
    for (auto& [path, offer] : offers) {
      cards.Need(offer.values.size() == offer.cards.size(), path, "needs a value for each card");
      // Lists of different length are reported once above, and the loop then stays within the
      // shorter one: with three cards and two values, the first two pairs are still checked.
      for (size_t i = 0; i < std::min(offer.cards.size(), offer.values.size()); ++i) {
        std::string at = fmt::format("{}.cards[{}]", path, i);
        // The result of TryParse isn't read. What decides is whether the reward ends up with
        // exactly one card, which also makes CardsRewards[0] valid below.
        RewardData given;
        RewardCellParser::TryParse(offer.cards[i], offer.values[i], given);
        if (!cards.Need(given.CardsRewards.size() == 1, at, "is no card")) continue;
        // The cast gives null for a card that is no tower buff, and such a card passes.
        auto* buff = dynamic_cast<const AllTowerBuffCardData*>(given.CardsRewards[0].get());
        cards.Need(!buff || !neverOffered.contains(buff->buffType()), at, "must never be offered");
      }
    }
}

// Some cards have a number of their own, which must be what the chip does.
bool CardTellsTheTruth(BlockWeaponBuffType chip, const std::vector<float>& values) {
  using enum BlockWeaponBuffType;
  // The number on the card is stored a second time in the row, so both copies must be changed
  // together: 50, 2, 50 passes and 50, 2, 40 doesn't. Up to values[3] is read without a test of
  // the length, so the caller has to compare it with the chip's valuesCount first.
  if (chip == cryoFlameTotalFreeze) return values[2] == values[0];
  if (chip == flameFireGround) return values[3] == values[1];
  return chip != PlasmaGunBlowBullet || values[0] == 100;  // the burst hits as hard as the bullet
}

void CheckChipValues(const OpenTable<BuffBalanceConfigList>& buffs) {
  using enum BlockWeaponBuffType;
  // For the chips in both sets the number that matters is the last of the list, which is why
  // values.back() is tested below and not values[0].
  const std::set negative = {cryoFlameSlow, laserRicochet};
  const std::set keptPower = {sawExtraSaw, sawPiercing, boomerangExtraBullet};
  for (auto& [gun, chips] : buffs->BlockWeaponBuffs)
    for (auto& [path, chip] : Each(chips, "BlockWeaponBuffs." + EnumName(gun))) {
      const BlockWeaponChip* kind = BlockWeaponChips::Find(chip);
      // A chip that exists but stands under another gun is a fault too. The row is skipped then,
      // as kind may be null and its valuesCount is needed further down.
      if (!buffs.Need(kind && kind->gun == gun, path, "is no chip of this gun")) continue;
      buffs.Need(chip.rarityIndex >= 1 && chip.rarityIndex <= 3, path, "guns evolve at rarity 1 to 3 only");
      for (auto& [at, values] : Each(chip.valuesPerLevel, path + ".valuesPerLevel")) {
        // Lightning has one value more for each jump.
        bool isLightning = chip.BlockWeaponBuffType == electrogunChainLightning;
        // Lightning may have more values than its valuesCount but not fewer. A list of the wrong
        // length is skipped, because CardTellsTheTruth reads fixed places in it.
        if (!buffs.Need(
                values.size() == kind->valuesCount || (isLightning && values.size() > kind->valuesCount), at,
                fmt::format("needs {} values", kind->valuesCount)))
          continue;
        buffs.Need(!negative.contains(chip.BlockWeaponBuffType) || values.back() < 0, at,
                   "its percent must be negative");
        // This holds for the smallest value of each list, whatever it means to the chip: -99
        // passes, -100 is a fault.
        buffs.Need(std::ranges::min(values) > -100, at, "-100 % leaves nothing, and less heals raiders");
        buffs.Need(!keptPower.contains(chip.BlockWeaponBuffType) || values.back() > 0, at,
                   "keeps no power, which disarms the gun");
        buffs.Need(CardTellsTheTruth(chip.BlockWeaponBuffType, values), at,
                   "its card promises another number than the chip has");
      }
    }
}

void CheckGuns(Tables& tables) {
  auto guns = tables.Open<WeaponParamConfig>();
  // Rows are gathered by gun in table order, so the rows of different guns may be mixed without
  // harm to the checks.
  std::map<BlockWeaponType, std::vector<WeaponData>> evolutions;
  for (auto& [at, row] : Each(guns->Data, "Data")) {
    const WeaponUpgradeAttackConfig& attack = row.AttackConfig;
    auto& earlier = evolutions[row.BlockWeaponType];
    // The row is compared with the one before it of the same gun, and the first with 0. Powers of
    // 10, 15, 15 fail at the third row, because equal isn't a rise. This must come before
    // push_back, or the row would be compared with itself.
    guns.Need(attack.StartAttackPower > (earlier.empty() ? 0 : earlier.back().AttackConfig.StartAttackPower),
              at, "the attack power must rise with each evolution");
    earlier.push_back(row);
    // The row is already in the list here, so the size is its own number: the first row of a gun
    // sees 1.
    guns.Need(row.Number == int(earlier.size()), at, "a gun's rows must be numbered from 1 in their order");
    if (row.BlockWeaponType == BlockWeaponType::Rocket)
      guns.Need(attack.AttackTime == 0 && attack.Radius > 0, at, "a rocket needs AttackTime 0 and a Radius");
    else
      guns.Need(attack.AttacksPerSecond > 0, at, "AttacksPerSecond must be above 0");
  }
  // The index operator creates an empty list for a gun without rows, so such a gun is reported as
  // well, with 0 rows instead of four.
  for (BlockWeaponType gun : AllOfKind<BlockWeaponType>())
    guns.Need(evolutions[gun].size() == 4, "Data", EnumName(gun) + " needs four rows");
}

void CheckBlocks(Tables& tables) {
  auto blocks = tables.Open<BlocksConfig>();
  std::set<int> ids;
  // The set of IDs is shared by the main block and all three lists, so an ID must be unique across
  // them: 7 in Blocks and again in PremiumBlocks is reported at the second place.
  auto check = [&](const std::string& at, const BlockDataConfig& block) {
    blocks.Need(block.ID > 0 && ids.insert(block.ID).second, at, "needs an ID of its own, above 0");
    blocks.Need(BlockSlotLayout::Of(block.SlotType) != BlockSlotLayoutType::None, at, "has no known layout");
  };
  // Without a MainBlock in the table a default one is checked in its place, so the rules below run
  // either way and need no case for an empty optional.
  BlockDataConfig main = blocks->MainBlock.value_or(BlockDataConfig());
  check("MainBlock", main);
  // The order counts as well: Weapon before Passenger is a fault.
  blocks.Need(main.SlotType == std::vector{BlockSlotType::Passenger, BlockSlotType::Weapon}, "MainBlock",
              "needs the slots Passenger and Weapon");
  for (auto& [at, block] : Each(blocks->Blocks, "Blocks")) check(at, block);
  for (auto& [at, block] : Each(blocks->SpecialBlocks, "SpecialBlocks")) check(at, block);
  for (auto& [at, block] : Each(blocks->PremiumBlocks, "PremiumBlocks")) check(at, block);
  for (BlockType type : {BlockType::Block_Barman, BlockType::Block_Thor, BlockType::Block_Gorgon})
    blocks.Need(std::ranges::count(blocks->SpecialBlocks, type, &BlockDataConfig::BlockType), "SpecialBlocks",
                "lacks " + EnumName(type));

  auto weights = tables.Open<BlocksProbabilityConfig>();
  auto number = [](auto& row) { return row.first; };
  weights.NeedCountFrom1(weights->BaseWeights, number, "BaseWeights");
  weights.NeedCountFrom1(weights->PremiumBaseWeights, number, "PremiumBaseWeights");
  // These are the rarities for which at least one regular block has a passenger seat. Special and
  // premium blocks don't count, because BaseWeights is held against the regular list.
  std::set<BlockRarityType> withSeat;
  for (const BlockDataConfig& block : blocks->Blocks)
    if (std::ranges::count(block.SlotType, BlockSlotType::Passenger)) withSeat.insert(block.RarityType);
  // A rarity with a weight of 0 or less can stay without a seat. If no Blocks row of some rarity
  // has a Passenger slot, any weight above 0 for it is reported, with its row and rarity in the
  // path.
  for (auto& [row, rarities] : weights->BaseWeights)
    for (auto& [rarity, weight] : rarities)
      weights.Need(weight <= 0 || withSeat.contains(rarity),
                   fmt::format("BaseWeights.{}.{}", row, EnumName(rarity)),
                   "no regular block of this rarity has a passenger seat");
}

void CheckSlotMachine(Tables& tables) {
  auto slots = tables.Open<SlotMachineBalanceConfig>();
  // The names must be gathered before the outcomes and spins are read, as both refer to reward
  // rows by name. A faulty reward row isn't added, so whatever names it is reported too.
  std::set<std::string> names;
  for (auto& [at, row] : Each(slots->rewards, "rewards"))
    if (auto& cells = row.reward.Rewards;
        slots.Need(cells.size() == 1 && ParseEnum<CurrencyType>(cells.begin()->first), at,
                   "must hold one currency under its plain name"))
      names.insert(cells.begin()->first);
  for (auto& [at, outcome] : Each(slots->outcomes, "outcomes"))
    slots.Need(names.contains(outcome.reward), at, "names no reward row");
  for (auto& [path, spin] : Each(slots->scriptedSpins, "scriptedSpins")) {
    slots.Need(spin.reels.size() == 3, path, "needs three reels");
    for (auto& [at, reel] : Each(spin.reels, path + ".reels"))
      slots.Need(names.contains(reel), at, "names no reward row");
  }
}

void CheckGrabMachine(Tables& tables) {
  auto grab = tables.Open<GrabMachineBalanceConfig>();
  for (auto& [path, list] : Each(grab->priorities, "priorities")) {
    bool hasCoins = false;
    // The flag gathers over the whole list, so any one entry may bring the coins, wherever it
    // stands.
    for (auto& [at, entry] : Each(list.rewards, path + ".rewards")) {
      grab.Need(CountOfRewards(RewardCellParser::Parse(entry.reward)) == 1, at, "needs exactly one reward");
      hasCoins |= Gives(entry.reward, CurrencyType::SoftCurrency);
    }
    grab.Need(hasCoins, path, "one entry must be SoftCurrency");
  }

  auto patterns = tables.Open<GrabMachinePatternBalanceConfig>();
  // Multisets keep duplicates, so a pattern that is listed twice makes the two sides differ, which
  // plain sets would hide. The names from the table are normalized first, while those of the
  // preset groups are taken as they are and must already have that form.
  std::multiset<std::string> listed, known;
  for (const GrabMachinePatternData& row : patterns->patterns)
    listed.insert(GrabMachinePatternSelector::NormalizeName(row.Name));
  std::set<int> priorities;
  for (const SpawnPresetGroup& group : SpawnPresetGroups()) {
    known.emplace(group.name);
    for (int priority : group.Priorities()) priorities.insert(priority);
  }
  patterns.Need(listed == known, "patterns", "must name each pattern of the machine once");
  // This looks from the presets to the table: each priority that a group uses needs its one list.
  // A list for a priority that no group uses isn't reported.
  for (int priority : priorities)
    grab.Need(std::ranges::count(grab->priorities, priority, &GrabMachinePriorityBalance::priority) == 1,
              "priorities", fmt::format("needs one list for priority {}", priority));
}

}  // namespace

// The sequence names the level designs, level_stages_config gives their stops and the enemy table
// their battles. The checks follow that chain, so a fault in an early table can bring further ones
// after it.
void CheckRoutes(Tables& tables) {
  auto sequence = tables.Open<LevelSequenceConfig>();
  auto routes = tables.Open<LevelStagesConfig>();
  CheckLocations(sequence);
  for (auto& [at, slot] : Each(sequence->LevelDesigns, "LevelDesigns"))
    sequence.Need(std::ranges::count(routes->Stages, slot.Id, &LevelStages::Id) == 1, at,
                  "must stand in level_stages_config once");
  // Finding a looping design also proves that LevelDesigns isn't empty, so its first entry can be
  // read for the first route.
  if (sequence.Need(std::ranges::any_of(sequence->LevelDesigns, &LevelDesignSlot::IsLoop), "LevelDesigns",
                    "none loops"))
    CheckFirstRoute(tables, sequence->LevelDesigns[0].Id);

  for (auto& [at, design] : Each(routes->Stages, "Stages")) {
    const std::vector<StageKey>& stops = design.Stages;
    for (auto& [stopAt, stop] : Each(stops, at + ".Stages"))
      routes.Need(CanBePlayed(stop), stopAt, "is no stop that the game can play");
    // The size is tested first, because back() must not be called on an empty route.
    routes.Need(stops.size() >= 2 && stops.back() == StageKey::boss, at,
                "needs stops, and a boss after them");
    // Both searches give the end of the route when they find nothing. A route without passenger
    // stops therefore passes, while one with a passenger stop and no block fails.
    routes.Need(std::ranges::find(stops, StageKey::block) <= std::ranges::find_if(stops, IsPassengerStop), at,
                "a block must come before the first passenger stop");
    routes.Need(std::ranges::count(stops, StageKey::block) <= 4, at, "has more than four blocks");
  }
  // With a multiset one abandoned place and two coin stops are a fault; a plain set would take
  // them for the right pair.
  std::multiset<StageType> choice;
  // The cast isn't checked at run time, so abandoned_or_flip_coin has to stay configured as an
  // AdaptiveStageConfig.
  auto eitherStop =
      std::static_pointer_cast<const AdaptiveStageConfig>(FindStageConfig(StageKey::abandoned_or_flip_coin));
  for (auto& stop : eitherStop->Stages) choice.insert(stop->StageType());
  routes.Need(choice == std::multiset{StageType::abandonedPlace, StageType::flipCoinStop}, "Stages",
              "abandoned_or_flip_coin must lead to one stop of each kind");

  auto waves = tables.Open<LevelEnemiesConfig>();
  for (auto& fault : LevelEnemiesValidator::Validate(routes.table, waves.table, FactionSkinsConfig::Load()))
    waves.Add("Levels", fault);
  // Designs and their battles are looked up by Id and Stage, so a second row with the same key
  // would be ambiguous. A Stage number has to be unique within its design only.
  waves.NeedUnique(waves->Levels, &LevelEnemies::Id, "Levels");
  for (auto& [at, design] : Each(waves->Levels, "Levels"))
    waves.NeedUnique(design.Stages, &LevelEnemyStage::Stage, at + ".Stages");
}

void CheckWaves(Tables& tables) {
  auto drops = tables.Open<EnemyDropBalanceConfig>();
  drops.Need(drops->Rewards.size() >= 3 && Gives(drops->Rewards[0], CurrencyType::HP), "Rewards",
             "needs three rows, of which the first heals");
  // This cast is unchecked as well and relies on the boss key having a BossStageConfig.
  auto boss = std::static_pointer_cast<const BossStageConfig>(FindStageConfig(StageKey::boss));
  drops.Need(!std::ranges::count(boss->EnemySpawnConfig.EnemiesGroups, EnemyDropType::blow,
                                 &EnemiesGroup::EnemyDropType),
             "Rewards", "nobody in a boss's swarm may carry a blow");

  auto waves = tables.Open<LevelEnemiesConfig>();
  for (auto& [designAt, design] : Each(waves->Levels, "Levels")) {
    // The carriers are summed over all battles of a design, whereas the enemies and the group
    // index start anew in each battle.
    int healingCarriers = 0;
    for (auto& [battleAt, battle] : Each(design.Stages, designAt + ".Stages")) {
      int enemies = 0, index = 0;
      for (auto& [at, group] : Each(battle.Groups, battleAt + ".Groups")) {
        waves.Need(index > 0 || group.SpawnDelayType == SpawnDelayType::DelayAfterPreviousSpawn, at,
                   "the first group can't wait for a death");
        // The parent must come strictly earlier: the group at index 2 may wait for 0 or 1, but not
        // for itself or for 3. Groups can thus never wait for each other in a circle.
        if (group.SpawnDelayType == SpawnDelayType::SpawnAfterParentDead)
          waves.Need(group.ParentGroupIndex >= 0 && group.ParentGroupIndex < index, at,
                     "its parent must be an earlier group");
        waves.Need(group.EnemyType != EnemyBalanceType::None && group.Count >= 1, at, "brings nobody");
        // 0 passes as a Speed that was left out. 1.2 passes too, while 0.5 and 1 are faults.
        waves.Need(group.Speed == 0 || group.Speed > 1, at,
                   "a Speed up to 1 means a random one: leave it out");
        // The cast keeps the comparison signed; otherwise a negative index would turn into a huge
        // number and be reported.
        waves.Need(group.RewardIndex() < int(drops->Rewards.size()), at,
                   "its reward isn't in the drop table");
        // Some guns come only with the first level-up, and need a free slot then.
        waves.Need(battle.Stage != 1 || group.EnemyDropType != EnemyDropType::chest, at,
                   "the first battle must bring no chest");
        // Enemies are counted, not groups, so a single group with a Count of 2 is enough for the
        // design.
        if (group.EnemyDropType == EnemyDropType::Slot_1) healingCarriers += group.Count;
        enemies += group.Count, ++index;
      }
      waves.Need(enemies >= 1 && enemies <= 100, battleAt, "needs 1 to 100 enemies");
    }
    // One buff lives on healing drops.
    waves.Need(healingCarriers >= 2, designAt, "needs two carriers of Slot_1");
  }
}

void CheckEnemiesAndBosses(Tables& tables) {
  auto enemies = tables.Open<EnemyBalanceConfig>();
  EnemyConfigList views = EnemyConfigList::Load();
  // The loop runs over the enum and not over the table, so a kind that was added without a row is
  // reported.
  for (EnemyBalanceType kind : AllOfKind<EnemyBalanceType>()) {
    auto* row = enemies->DataByType.Find(kind);
    enemies.Need(row && row->StartHealth > 0, "DataByType." + EnumName(kind), "needs health above 0");
    const EnemyConfig* view = views.GetConfig(kind);
    // The rest is skipped on a fault, because view may be null.
    if (!enemies.Need(view && !view->Skins.empty(), "DataByType." + EnumName(kind),
                      "has no skin in Enemies.json"))
      continue;
    for (const std::string& skin : view->Skins)
      enemies.Need(Figures::Has(skin), "DataByType." + EnumName(kind), "lacks the drawing " + skin);
  }
  auto barricades = tables.Open<BarricadeBalanceConfig>();
  for (EnemyBarricadeType kind : AllOfKind<EnemyBarricadeType>()) {
    auto* row = barricades->DataByType.Find(kind);
    barricades.Need(row && row->StartHealth > 0, "DataByType." + EnumName(kind), "needs health above 0");
  }

  // Health and damage growth follow the same rules. The name passed in begins the path, so the
  // faults of the two can be told apart.
  auto checkGrowth = [&](const EnemyBalanceGrowthConfig& growth, const std::string& name) {
    std::string path = name + ".GrowthData";
    enemies.NeedCountFrom1(growth.GrowthData, &EnemyBalanceGrowthData::Level, path);
    enemies.Need(std::ranges::any_of(growth.GrowthData, &EnemyBalanceGrowthData::IsCycled), path,
                 "none is cycled");
    for (auto& [at, row] : Each(growth.GrowthData, path))
      enemies.NeedCountFrom1(
          row.MultipliersByStage, [](auto& stage) { return stage.first; }, at + ".MultipliersByStage");
    // The list is tested for emptiness before its first row is read.
    enemies.Need(!growth.LevelUpData.empty() && growth.LevelUpData[0].Level == 1, name + ".LevelUpData",
                 "must start at level 1");
  };
  checkGrowth(enemies->HealthGrowth, "HealthGrowth");
  checkGrowth(enemies->DamageGrowth, "DamageGrowth");

  auto bosses = tables.Open<BossConfig>();
  const std::string path = "BossBalanceConfig.BossBalanceData";
  // The level goes through the config's own look-up instead of an index into the list, so the
  // answer is for the row the config picks for that level. No row counts as not cycled.
  auto isCycled = [&](int level) {
    const BossBalanceData* row = bosses->BossBalanceConfig.GetBossBalanceData(level);
    return row && row->IsCycled;
  };
  bosses.NeedCountFrom1(bosses->BossBalanceConfig.BossBalanceData, &BossBalanceData::Level, path);
  bosses.Need(!isCycled(1), path + "[0]", "must not be cycled: it would count double");
  int level = 0;
  // The level is the place in the sequence, counted from 1, and it rises for designs that don't
  // loop too. If only the third design loops, level 3 must get a cycled row.
  for (const LevelDesignSlot& slot : tables.Open<LevelSequenceConfig>().table.LevelDesigns)
    if (++level; slot.IsLoop)
      bosses.Need(isCycled(level), path, fmt::format("level {} loops, but gets no cycled row", level));
}

void CheckRunLevelsAndCards(Tables& tables) {
  auto experience = tables.Open<ExpLevelConfig>();
  for (auto& [at, row] : Each(experience->levels, "levels")) {
    experience.Need(row.needExp > 0, at, "needExp must be above 0");
    // The two marks must agree in both directions: a row with level -1 and no isCycle fails, and
    // so does a row with isCycle and level 5.
    experience.Need(row.isCycle == (row.level == -1), at, "the cycle row, and no other, has level -1");
  }
  experience.Need(std::ranges::count_if(experience->levels, &ExpLevelData::isCycle) == 1, "levels",
                  "needs exactly one cycle row");

  auto cards = tables.Open<CardsRarityBalanceConfig>();
  // checkOffers fills this set from all three kinds of offer, and CheckPlainBuffs reads it, so
  // that call has to come after them.
  std::set<int> rarities;
  auto checkOffers = [&](const CardsGiveOutBalanceData& offers, const std::string& name) {
    cards.Need(!offers.cardsTemplates.empty(), name, "has no templates");
    for (auto& [at, row] : Each(offers.cardsTemplates, name + ".cardsTemplates")) {
      // 0, 2, -1 passes, an offer with its last place empty. -1, 0, 1 fails, because the first
      // place must be filled. The size is tested first, which guards the reads after it.
      cards.Need(row.rarities.size() == 3 && row.rarities[0] >= 0 && std::ranges::min(row.rarities) >= -1, at,
                 "needs three rarities, the first at least 0; -1 is an empty place");
      rarities.insert(row.rarities.begin(), row.rarities.end());
      cards.Need(!row.weight.empty(), at, "has no weight for the first level");
    }
  };
  checkOffers(cards->expCards, "expCards");
  checkOffers(cards->chestCards, "chestCards");
  checkOffers(cards->ticketsCards, "ticketsCards");

  CheckScriptedOffers(cards);

  CheckBuffValues(tables.Open<BuffBalanceConfigList>());
  CheckPlainBuffs(tables.Open<BuffBalanceConfigList>(), rarities);
  CheckChipValues(tables.Open<BuffBalanceConfigList>());

  auto reroll = tables.Open<RerollConfig>();
  // The points are taken from the enum, so a new CardChoicePoint needs a row of its own, and a
  // second row for the same point is a fault.
  for (CardChoicePoint point : AllOfKind<CardChoicePoint>())
    reroll.Need(std::ranges::count(reroll->points, point, &RerollPointSetting::point) == 1, "points",
                "must list " + EnumName(point) + " once");
}

void CheckGunsAndBlocks(Tables& tables) {
  CheckGuns(tables);
  CheckBlocks(tables);
}

void CheckChanceStops(Tables& tables) {
  auto wheel = tables.Open<FortuneWheelBalanceConfig>();
  wheel.Need(wheel->rewards.size() == 6, "rewards", "needs six segments");
  wheel.Need(SumsTo100(wheel->rewards, &FortuneWheelRewardWeight::weight), "rewards", "must sum to 100");
  const std::set onWheel = {CardType::Block,        CardType::PremiumBlock, CardType::BlockWeapon,
                            CardType::AllTowerBuff, CardType::Currency,     CardType::Passenger};
  for (auto& [at, segment] : Each(wheel->rewards, "rewards")) {
    RewardData prize = RewardCellParser::Parse(segment.Reward);
    // The prize must be one entry of any kind. The loop below looks at cards alone, so a segment
    // with a plain currency passes it without a step.
    wheel.Need(CountOfRewards(prize) == 1, at, "needs exactly one reward");
    for (auto& card : prize.CardsRewards)
      wheel.Need(onWheel.contains(card->cardType()), at, "the wheel can't show such a card");
  }

  auto coin = tables.Open<FlipCoinBalanceConfig>();
  coin.Need(!coin->reward.Rewards.empty(), "reward", "is empty");
  // The weights are shares of 100, so changing one means changing another. Leaving out a result is
  // a fault even if the rest reach 100.
  coin.Need(SumsTo100(coin->results, &FlipCoinResultWeight::weight), "results", "must sum to 100");
  for (FlipCoinResult result : AllOfKind<FlipCoinResult>())
    coin.Need(std::ranges::count(coin->results, result, &FlipCoinResultWeight::result) == 1, "results",
              "must list " + EnumName(result) + " once");

  CheckSlotMachine(tables);
  CheckGrabMachine(tables);

  auto chests = tables.Open<AbandonedChestsBalanceConfig>();
  // CheckLooks puts a second rule on these rows, a different picture for each, so a new row has to
  // meet both.
  chests.Need(chests->rarities.size() >= 3, "rarities", "needs at least three rows");
  for (auto& [at, chest] : Each(chests->rarities, "rarities"))
    chests.Need(chest.cardsRarity >= 0 && chest.cardsRarity <= 4, at, "cardsRarity must be 0 to 4");
}

}  // namespace Game::BalanceRules
