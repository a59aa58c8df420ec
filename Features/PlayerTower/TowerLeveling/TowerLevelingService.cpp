/*
 * Sells upgrades of the train's three stats and keeps level, counters and percents in the player's
 * save. The table of bands gives prices, limits and bonuses; the band follows from the level. Walk
 * works out a purchase in advance without changing anything, while Upgrade carries it out one step
 * at a time, so both must follow the same rules for limits and new ranks. The counters cover the
 * current band only and return to zero with a new rank, whereas the percents keep growing.
 */
#include "Features/PlayerTower/TowerLeveling/TowerLevelingService.hpp"

#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"

namespace Game::inline PlayerTower {
namespace {

using Row = TowerLevelingConfigRow;

constexpr int RewardedMilestonesPerBand = 2;

// What belongs to one stat in the save and in the table.
struct StatFields {
  int TowerLevelingData::* upgrades;
  float TowerLevelingData::* percent;
  int Row::* perUpgrade;
  int Row::* final;
};
// Indexed by TowerStatType, so the rows must stay in the order Attack, Defense, Health.
constexpr StatFields Stats[] = {
    {&TowerLevelingData::AttackUpgrades, &TowerLevelingData::AttackPercent, &Row::atk, &Row::atkFinal},
    {&TowerLevelingData::DefenseUpgrades, &TowerLevelingData::DefensePercent, &Row::def, &Row::defFinal},
    {&TowerLevelingData::HealthUpgrades, &TowerLevelingData::HealthPercent, &Row::hp, &Row::hpFinal},
};
const StatFields& FieldsOf(TowerStatType stat) { return Stats[int(stat)]; }

TowerMilestoneReward RewardOf(const Row& band, int indexFrom1) {
  if (indexFrom1 == 1)
    return TowerMilestoneReward::FromConfig(band.firstMilestoneRewardBooster, band.firstMilestoneRewardSkin,
                                            band.firstMilestoneRewardCoins);
  if (indexFrom1 == 2)
    return TowerMilestoneReward::FromConfig(band.secondMilestoneRewardBooster, band.secondMilestoneRewardSkin,
                                            band.secondMilestoneRewardCoins);
  return {};
}

}  // namespace

// A saved level below 1 counts as 1.
int TowerLevelingService::CurrentLevel() const { return std::max(1, Data().Level); }

int TowerLevelingService::CurrentRank() const {
  auto& levels = Config().levels;
  if (levels.empty()) return 1;
  int level = CurrentLevel();
  // One rank for each band already begun. With bands from 1, 16 and 31 of 15 upgrades each, level
  // 62 gives 3 + (62 - 31) / 15 = 5, unless there are fewer titles.
  auto rank = int(std::ranges::count_if(levels, [&](auto& row) { return row.level <= level; }));
  // The last band repeats.
  const Row& last = *std::ranges::max_element(levels, {}, &Row::level);
  if (level >= last.level && last.upgradesCountForRank > 0)
    rank += (level - last.level) / last.upgradesCountForRank;
  auto titles = int(Config().ranks.size());
  return std::max(1, titles > 0 ? std::min(rank, titles) : rank);
}

std::string TowerLevelingService::GetRankTitle(int rank) const {
  std::string title = SafeGet(Config().ranks, rank - 1);
  if (title.empty()) return title;
  // Without a hyphen find returns npos, which min turns into the full length: the whole title is
  // then the name and nothing is appended.
  size_t nameEnd = std::min(title.find('-'), title.size());
  std::string name = title.substr(0, nameEnd);
  return _texts->Localize(GetTowerRankLocalizationKey(name), name) + title.substr(nameEnd);
}

int TowerLevelingService::UpgradesInBand() const {
  return Data().AttackUpgrades + Data().DefenseUpgrades + Data().HealthUpgrades;
}
int TowerLevelingService::UpgradesForRank() const {
  const Row* band = GetBand();
  // Zero without a table, which BandProgress turns into a progress of 0.
  return band ? band->upgradesCountForRank : 0;
}
int TowerLevelingService::UpgradesPerMilestone() const {
  const Row* band = GetBand();
  return band ? band->maxUpgrades : 0;
}

TowerMilestoneReward TowerLevelingService::GetMilestoneReward(int indexFrom1) const {
  const Row* band = GetBand();
  return band ? RewardOf(*band, indexFrom1) : TowerMilestoneReward();
}

std::vector<TowerMilestoneReward> TowerLevelingService::GetReachedMilestoneRewards() const {
  // Sorts a copy, so the rewards come in level order and the table keeps its own.
  std::vector<Row> bands = Config().levels;
  std::ranges::stable_sort(bands, {}, &Row::level);
  std::vector<TowerMilestoneReward> rewards;
  for (const Row& band : bands)
    for (int i = 1; i <= RewardedMilestonesPerBand; ++i) {
      // With 5 upgrades per stat, a band from level 16 has its milestones at levels 21 and 26. If
      // the first is not reached, neither is the second.
      if (band.maxUpgrades <= 0 || CurrentLevel() < band.level + i * band.maxUpgrades) break;
      if (auto reward = RewardOf(band, i); reward.HasReward()) rewards.push_back(reward);
    }
  return rewards;
}

int TowerLevelingService::GetStatUpgrades(TowerStatType stat) const {
  return Data().*FieldsOf(stat).upgrades;
}
float TowerLevelingService::GetStatTotalPercent(TowerStatType stat) const {
  return Data().*FieldsOf(stat).percent;
}
float TowerLevelingService::GetStatPerUpgradePercent(TowerStatType stat) const {
  const Row* band = GetBand();
  return band ? float(band->*FieldsOf(stat).perUpgrade) : 0;
}

int64_t TowerLevelingService::GetUpgradePrice(TowerStatType stat, int count) const {
  // Covers only the upgrades the stat may still have, so the sum can be for fewer than the count
  // asked for.
  return Walk(stat, count, false).cost;
}
int TowerLevelingService::GetAffordableUpgrades(TowerStatType stat, int count) const {
  return Walk(stat, count, true).count;
}

// Each upgrade costs what the band of its level says, also beyond a new rank.
TowerLevelingService::Walked TowerLevelingService::Walk(TowerStatType stat, int count,
                                                        bool limitToBalance) const {
  // With 5 per stat and 15 per rank, take a stat at 3 and the others at 5. Two upgrades complete
  // the band, the counters start again at 0, and five more fit at the next band's price. A request
  // for 10 thus ends at 7.
  Walked walked;
  int inStat = GetStatUpgrades(stat), inBand = UpgradesInBand();
  for (; walked.count < count; ++walked.count) {
    const Row* band = GetBandForLevel(CurrentLevel() + walked.count);
    if (!band || inStat >= band->maxUpgrades) break;
    // Nothing is spent during the walk, so the balance is compared with the whole sum so far.
    if (limitToBalance && !_coins->HasEnoughCurrency(walked.cost + band->price)) break;
    walked.cost += band->price;
    bool newRank = inBand + 1 >= band->upgradesCountForRank;
    inStat = newRank ? 0 : inStat + 1;
    inBand = newRank ? 0 : inBand + 1;
  }
  return walked;
}

int TowerLevelingService::Upgrade(TowerStatType stat, int count) {
  std::optional<TowerRankUpData> rankUp;
  int bought = 0;
  for (; bought < count; ++bought) {
    const Row* band = GetBand();
    if (!band || IsStatMaxed(stat) || !_coins->HasEnoughCurrency(band->price)) break;
    _coins->Spend(band->price);
    // Taken before ApplyUpgrade raises the level, from which the rank is computed.
    int rank = CurrentRank();
    ApplyUpgrade(stat, *band);
    // Must come before TryRankUp, which clears the counters that milestones are read from. Both
    // get the band of the old level, as the new level may already belong to the next one.
    HandleMilestoneReward(*band);
    // A later rank replaces an earlier one, so a purchase across several ranks reports just the
    // last.
    if (auto data = TryRankUp(*band, rank)) rankUp = data;
  }
  if (bought == 0) return 0;

  _progress->SaveData();
  OnTowerLevelingUpgraded();
  if (rankUp) OnRankUp(*rankUp);
  return bought;
}

void TowerLevelingService::ApplyUpgrade(TowerStatType stat, const Row& band) {
  const StatFields& fields = FieldsOf(stat);
  Data().*fields.upgrades += 1;
  // The percent is added at today's rate and stored, so later changes to the table don't alter it
  // by themselves.
  Data().*fields.percent += float(band.*fields.perUpgrade);
  Data().Level = CurrentLevel() + 1;
}

void TowerLevelingService::HandleMilestoneReward(const Row& band) {
  for (int i = 1; i <= RewardedMilestonesPerBand; ++i)
    if (UpgradesInBand() == i * band.maxUpgrades) OnMilestoneReached(RewardOf(band, i));
}

std::optional<TowerRankUpData> TowerLevelingService::TryRankUp(const Row& band, int previousRank) {
  // All three stats must be full; the bonus for the band then goes to each of them at once.
  for (const StatFields& stat : Stats)
    if (Data().*stat.upgrades < band.maxUpgrades) return {};
  // A copy, because the loop below changes the saved data and the result needs the old percents.
  TowerLevelingData before = Data();
  for (const StatFields& stat : Stats) {
    Data().*stat.upgrades = 0;
    Data().*stat.percent += float(band.*stat.final);
  }
  const TowerLevelingData& after = Data();
  return TowerRankUpData{previousRank,         CurrentRank(),         before.AttackPercent,
                         after.AttackPercent,  before.DefensePercent, after.DefensePercent,
                         before.HealthPercent, after.HealthPercent};
}

void TowerLevelingService::ResetTowerLeveling() {
  // Clears level, counters and percents together. No coins are returned here.
  Data() = TowerLevelingData();
  _progress->SaveData();
  OnTowerLevelingUpgraded();
}

void TowerLevelingService::RaiseBoughtPercents() {
  const std::vector<Row>& bands = Config().levels;
  // The level at which the current rank began: level 48 with 2 upgrades in the band gives 46.
  const int64_t startOfRank = int64_t(CurrentLevel()) - UpgradesInBand();
  for (const StatFields& stat : Stats) {
    const Row* current = GetBand();
    float percent = current ? float(Data().*stat.upgrades) * float(current->*stat.perUpgrade) : 0;
    for (size_t i = 0; i < bands.size(); ++i) {
      const Row& band = bands[i];
      const bool isLast = i + 1 == bands.size();
      // A band ends where the next row starts, so this loop relies on rows in ascending order. The
      // last one repeats up to the start of the current rank.
      const int64_t end = isLast ? startOfRank : std::min<int64_t>(startOfRank, bands[i + 1].level);
      if (end <= band.level || band.upgradesCountForRank <= 0) break;
      // Whole ranks only. With bands from 1 and 16 of 15 upgrades and a current rank from 46, the
      // first band counts once and the last (46 - 16) / 15 = 2 times.
      const auto ranks = float((end - band.level) / band.upgradesCountForRank);
      percent += ranks * float(band.maxUpgrades * band.*stat.perUpgrade + band.*stat.final);
    }
    // Percents can only rise here: if the table has become less generous, the saved value stays.
    Data().*stat.percent = std::max(Data().*stat.percent, percent);
  }
  _progress->SaveData();
}

const Row* TowerLevelingService::GetBandForLevel(int level) const {
  // Picks the highest start that is not above the level, whatever the order of rows. A level below
  // all starts gets the first row, and an empty table gives null, which callers must check.
  const Row* band = nullptr;
  for (const Row& row : Config().levels)
    if (row.level <= level && (!band || row.level > band->level)) band = &row;
  if (!band && !Config().levels.empty()) band = &Config().levels.front();
  return band;
}

}  // namespace Game::inline PlayerTower
