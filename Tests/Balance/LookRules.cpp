// Whatever the tables name must have pictures and texts.
#include "Engine/Data/TextFormat.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Features/BlockSelection/BlocksConfig.hpp"
#include "Features/Buffs/BlockWeaponChips.hpp"
#include "Features/Buffs/BuffFactory.hpp"
#include "Features/Cards/EnemyDrops/EnemyDropBalanceConfig.hpp"
#include "Features/EnemiesTowers/EnemyTowerFactory.hpp"
#include "Features/HeroSkins/HeroSkinsConfig.hpp"
#include "Features/Infrastructure/CurrencyRarityConfig.hpp"
#include "Features/Infrastructure/IconService.hpp"
#include "Features/Levels/Sequence/LevelEnemiesConfig.hpp"
#include "Features/Passengers/Balance/PassengerUpgradeBalanceService.hpp"
#include "Features/Passengers/PassengerConfigFactory.hpp"
#include "Features/Shop/ShopConfig.hpp"
#include "Features/Shop/Views/ShopCards.hpp"
#include "Features/Stops/Abandoned/AbandonedChestsBalanceConfig.hpp"
#include "Features/Stops/NewsStand/NewsStandGameView.hpp"
#include "Tests/Balance/Tables.hpp"
#include "Tests/FileTexts.hpp"

namespace Game::BalanceRules {
namespace {

// The game's own services, which see the tables that are checked.
struct Looks : Container {
  // The caller's Tables object is bound as it stands, under its IConfigService interface, so the
  // factories and services below are handed the same object that the checks open their tables
  // from. CheckBuffs relies on this, as it compares rows by address.
  explicit Looks(Tables& tables) : Container("looks") {
    BindExisting<Tables, IConfigService>(tables);
    Bind<FileTexts, ILocalizationService>();
    Bind<IconService, IIconService>();
    Bind<BuffFactory>();
    Bind<PassengerConfigFactory>();
    Bind<PassengerUpgradeBalanceService, IPassengerUpgradeBalanceService>();
  }

  IIconService& Icons() { return Get<IIconService>(); }
  // A text counts as present when Localize returns something, so the name checks work only while a
  // key without a text yields an empty string.
  bool HasText(std::string_view key) { return !Get<ILocalizationService>().Localize(key).empty(); }
};

// Every placeholder of its text has a value.
void CheckBuff(const FileFaults& file, const std::string& at, const BuffPtr& buff, Looks& looks) {
  auto& texts = looks.Get<ILocalizationService>();
  std::string description = buff->GetDescription(texts);
  file.Need(!buff->GetName(texts).empty(), at, "has no name");
  // A '{' left in the finished description betrays a placeholder that got no value: "+{0}% damage"
  // fails, "+15% damage" passes. The faulty text is added to the message to show which one it was.
  file.Need(!description.empty() && description.find('{') == description.npos, at,
            "has no description that its values fill: " + description);
  file.Need(Pictures::Has(buff->Preview) && Pictures::Has(buff->BuffTypePreview), at, "has no picture");
}

void CheckBuffs(const OpenTable<BuffBalanceConfigList>& buffs, Looks& looks) {
  auto& factory = looks.Get<BuffFactory>();
  // Rows that the factory doesn't list are skipped. The count compares addresses, so the factory
  // must point into this very table: with a copy of it nothing would match, and no buff would be
  // checked. A listed buff is created at each of its available rarities, as its text and values
  // may differ there.
  for (auto& [at, buff] : Each(buffs->TowerBuffs, "TowerBuffs"))
    if (std::ranges::count(factory.GetTowerBuffs(), &buff))
      for (int rarity : buff.AvailableLevelIndexes())
        CheckBuff(buffs, at, factory.Create(buff, rarity), looks);
  // A chip row has one rarityIndex of its own, so a single card is built for it, without the loop
  // over rarities that tower buffs need.
  for (auto& [gun, chips] : buffs->BlockWeaponBuffs)
    for (auto& [at, chip] : Each(chips, "BlockWeaponBuffs." + EnumName(gun)))
      if (std::ranges::count(factory.GetChips(gun), &chip)) CheckBuff(buffs, at, factory.Create(chip), looks);
}

void CheckBlockLooks(const OpenTable<BlocksConfig>& blocks, Looks& looks) {
  // The three lists share one check. Each path begins with the name of its list, so a fault still
  // tells where the row stands.
  for (auto& rows : {Each(blocks->Blocks, "Blocks"), Each(blocks->SpecialBlocks, "SpecialBlocks"),
                     Each(blocks->PremiumBlocks, "PremiumBlocks")})
    for (auto& [at, block] : rows) {
      blocks.Need(Pictures::Has(looks.Icons().GetBlockViewSprite(block.BlockType)), at, "has no picture");
      blocks.Need(looks.HasText(ToLocalizationKey(block.BlockType)), at, "has no name");
    }
}

// Whoever pays for a level reads by how much it makes the passenger better, in whole numbers or tenths of a
// second.
void CheckPaidLevels(const OpenTable<PassengerUpgradeBalanceConfig>& upgrades, Looks& looks) {
  auto& levels = looks.Get<IPassengerUpgradeBalanceService>();
  // Ten steps are compared for each special passenger, state 0 with 1 up to state 9 with 10. The
  // states count from 0 and the message from 1, so the step from 0 to 1 is reported as level 2.
  for (auto& entry : looks.Get<PassengerConfigFactory>().CreateSpecials())
    for (int from = 0; from < 10; ++from) {
      const PassengerType kind = entry->ConfigData->passengerType;
      const PassengerUpgradeState before = levels.GetUpgradeState(kind, from),
                                  after = levels.GetUpgradeState(kind, from + 1);
      if (after.StatPercent == 0) continue;  // nobody sells levels of him
      auto isSeen = [](const PassengerUpgradeStatViewData& stat) {
        const bool isTime = stat.ValueFormat == PassengerUpgradeStatValueFormat::Seconds;
        // The difference is formatted before it is judged, because a gain that rounds away is no
        // gain to the reader: 0.04 seconds gives "0" and isn't seen, 0.3 seconds gives "0.3" and
        // is. The absolute value lets a time that gets shorter count as well.
        return FormatNumber(std::abs(stat.NextValue - stat.CurrentValue), isTime ? "0.#" : "0") != "0";
      };
      // One visible stat is enough. A passenger without any stats to show fails too, since any_of
      // is false for an empty list.
      upgrades.Need(
          std::ranges::any_of(entry->ConfigData->GetUpgradeStats(before, after), isSeen), "levels",
          fmt::format("level {} of {} changes no number that the player sees", from + 2, EnumName(kind)));
    }
}

void CheckPassengerLooks(const OpenTable<PassengerBalanceConfig>& passengers, Looks& looks) {
  auto& factory = looks.Get<PassengerConfigFactory>();
  // The table and the looks are compared both ways: here each special look needs a row, and at the
  // end each row needs a passenger that the factory made.
  for (const PassengerViewConfig& look : PassengerViewConfigsList::Get().specials)
    passengers.Need(passengers->gamePassengers.contains(look.PassengerType), "gamePassengers",
                    "lacks " + EnumName(look.PassengerType));
  std::set<PassengerType> seen;
  // The main player is wrapped in a vector of one so that he passes through the same loop as the
  // other two groups.
  for (auto& entries :
       {std::vector{factory.CreateMainPlayer()}, factory.CreateCommons(), factory.CreateSpecials()})
    for (auto& entry : entries) {
      const PassengerConfigData& data = *entry->ConfigData;
      seen.insert(data.passengerType);
      std::string at = "gamePassengers." + EnumName(data.passengerType);
      // Only too few values are a fault. With a ValuesCount of 2, one value is reported and three
      // are accepted.
      passengers.Need(data.values.size() >= data.ValuesCount(), at + ".base_values",
                      fmt::format("needs {} values", data.ValuesCount()));
      passengers.Need(!data.description.empty(), at, "has no description");
    }
  for (auto& [kind, row] : passengers->gamePassengers)
    passengers.Need(seen.contains(kind), "gamePassengers." + EnumName(kind), "nobody looks like this");
}

void CheckNewsStand(const OpenTable<NewsStandBalanceConfig>& news, Looks& looks) {
  // The board is laid out for the number of reward rows, so adding or removing a row can also
  // change which scratchCounts fit below.
  const NewsStandBoard board = NewsStandGameView::Board(int(news->rewards.size()));
  NewsStandStatsData stats;
  // A fixed seed makes the draw the same in each run, so a fault comes from the table and not from
  // luck.
  Random dice(1);
  news.Need(!NewsStandOutcomeGenerator::DrawCard(news.table, board, stats, dice).empty(), "rewards",
            "the board has a bar without a prize");
  for (auto& [at, row] : Each(news->rewards, "rewards")) {
    // The icon of RewardDataType::None serves as the mark for "no picture": a prize that gets the
    // same icon has none of its own.
    news.Need(looks.Icons().GetFortuneWheelRewardIcon(GetRewardDataType(row.reward)) !=
                  looks.Icons().GetFortuneWheelRewardIcon(RewardDataType::None),
              at, "its prize has no picture");
    news.Need(row.weight > 0, at, "never wins");
  }
  for (auto& [at, row] : Each(news->scratchCounts, "scratchCounts"))
    news.Need(row.count >= 1 && row.count <= board.cells, at, "the board hasn't so many cells");
}

}  // namespace

void CheckLooks(Tables& tables) {
  Looks looks(tables);
  IIconService& icons = looks.Icons();

  auto currencies = tables.Open<CurrencyRarityConfig>();
  for (auto& [currency, rarity] : currencies->Rarities) {
    std::string at = "Rarities." + EnumName(currency);
    currencies.Need(Pictures::Has(icons.GetCurrencyIconForReward(currency)), at, "has no picture");
    // Sentences speak only of what can be bought.
    currencies.Need(!IsSoldInShop(currency) || looks.HasText(ToLocalizationKey(currency)), at, "has no name");
  }

  auto drops = tables.Open<EnemyDropBalanceConfig>();
  for (auto& [at, row] : Each(drops->Rewards, "Rewards"))
    drops.Need(Pictures::Has(icons.GetRewardIcon(RewardCellParser::Parse(row))), at, "has no picture");

  auto waves = tables.Open<LevelEnemiesConfig>();
  const auto barricades = BarricadeTemplates();
  for (auto& [path, design] : Each(waves->Levels, "Levels"))
    for (auto& [at, battle] : Each(design.Stages, path + ".Stages"))
      waves.Need(battle.Barricade == BarricadeType::None || barricades.contains(battle.Barricade), at,
                 "its barricade can't be built");

  CheckBuffs(tables.Open<BuffBalanceConfigList>(), looks);
  CheckBlockLooks(tables.Open<BlocksConfig>(), looks);
  CheckPassengerLooks(tables.Open<PassengerBalanceConfig>(), looks);
  CheckPaidLevels(tables.Open<PassengerUpgradeBalanceConfig>(), looks);
  CheckNewsStand(tables.Open<NewsStandBalanceConfig>(), looks);

  auto skins = tables.Open<HeroSkinsConfig>();
  for (auto& [at, skin] : Each(skins->Items, "Items"))
    skins.Need(icons.GetHeroSkinView(skin.Id), at, "has no pictures");

  auto chests = tables.Open<AbandonedChestsBalanceConfig>();
  // The picture itself is the key that must be unique, so two rows with different chestRarity
  // values clash if they lead to the same icon.
  chests.NeedUnique(
      chests->rarities,
      [&](const auto& chest) { return icons.GetEnemyDropIcon(EnemyDropType::chest, chest.chestRarity); },
      "rarities");

  auto shop = tables.Open<ShopConfig>();
  for (ShopSection section : {ShopSection::Gems, ShopSection::Energy, ShopSection::Tickets})
    shop.Need(shop->GetAll(section).size() <= ProductPictures(section).size(), "Products",
              "the page has no picture for each product of the section " + EnumName(section));
}

}  // namespace Game::BalanceRules
