#include "Tests/Pilot/Restarts.hpp"

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <unistd.h>

#include "Engine/Data/Json.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Cards/CardChoicePoint.hpp"
#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponService.hpp"
#include "Features/Stops/AdBreak/AdBreakBalanceConfig.hpp"
#include "Features/Weapons/Core/Weapon.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/Progress/IPersistent.hpp"
#include "Scripts/Modules/Progress/PassengerUpgradeModel.hpp"
#include "Scripts/Modules/Progress/PlayerStuffModel.hpp"
#include "Scripts/Modules/Progress/ShopModel.hpp"
#include "Scripts/Modules/Progress/TutorialModel.hpp"
#include "Tests/Play/Stops.hpp"

namespace Game {
namespace {

namespace fs = std::filesystem;
using Belongings = OrderedMap<std::string, std::string>;

constexpr double LongestStart = 10;  // seconds
constexpr double LongestFlight = 2;  // seconds until experience has filled its bar
const std::string HerosDamage = "the hero's damage";
const std::string Coins = EnumName(CurrencyType::SoftCurrency);

int Stage() { return InGame<ILevelProgressService>()->CurrentStageIndex(); }
float DirtIn(HeadlessGame& game) {
  auto& guns = game.Services().Get<IPlayerWeaponService>();
  return guns.GetDirtinessDamageMultiplier(guns.CurrentWeaponType());
}
int EnergyIn(HeadlessGame& game) {
  return game.Services().Get<ICommonProgress>().Model().EnergyData.currentEnergy;
}

bool IsOfTheRun(ProgressType type) {
  return type == ProgressType::Battle || type == ProgressType::Blocks || type == ProgressType::Buffs;
}

// With the loot that the train hasn't picked up yet.
Belongings WalletIn(Container& services) {
  Belongings all;
  const auto& loot = services.Get<IBattleProgress>().Model().LootOnRoad;
  for (BaseCurrencyService* currency : services.All<BaseCurrencyService>()) {
    const int64_t* lying = loot.Find(currency->CurrencyType());
    all[EnumName(currency->CurrencyType())] = std::to_string(currency->Amount() + (lying ? *lying : 0));
  }
  return all;
}

// What outlasts a run, but the energy, which returns by itself.
Belongings LastingIn(Container& services) {
  Belongings all = WalletIn(services);
  all["the level"] = std::to_string(services.Get<IGeneralProgressService>().LevelShowNumber());
  for (IPersistent* record : services.All<IPersistent>())
    if (!IsOfTheRun(record->ProgressType()) && record->ProgressType() != ProgressType::Currency)
      all["the record " + EnumName(record->ProgressType())] = record->Write();
  CommonModel common = services.Get<ICommonProgress>().Model();
  common.EnergyData = {};
  common.IsInventoryPageUnlocked = false;  // follows from the level, in the next lobby
  common.IsStorePageUnlocked = false;
  std::erase(common.PendingToolbarUnlocks, PageId::Store);
  common.CoinsForAdsData.dayTicks = 0;  // follows from the calendar

  // What a restart may add but never takes has an entry of its own, since only those of the save are
  // compared: a stop that begins anew may discover a passenger, and a lesson that is due may begin.
  if (std::exchange(common.IsPassengersPageUnlocked, false)) all["the passengers' page"] = "open";
  if (std::erase(common.PendingToolbarUnlocks, PageId::Passengers))
    all["the passengers' tab"] = "to be shown";
  all["the record Common"] = ToJson(common);
  all["the record Tutorial"] = "";
  for (const std::string& lesson : services.Get<ITutorialProgress>().Model().passedTutorials)
    all["the lesson " + lesson] = "passed";
  PassengerUpgradeModel collection = services.Get<IPassengerUpgradeProgress>().Model();
  for (const auto& [kind, passenger] : std::exchange(collection.Passengers, {}))
    all["the passenger " + EnumName(kind)] = ToJson(passenger);
  collection.InGameRarityCounts.clear();  // each draw of a stop counts
  all["the record PassengerUpgrade"] = ToJson(collection);
  if (!IsAtStop()) all["the collection"] = services.Get<IPassengerUpgradeProgress>().Write();

  // Offers come and go by the clock and with each lobby. What was bought stays.
  const ShopModel& shop = services.Get<IShopProgress>().Model();
  all["the record Shop"] = ToJson(ShopModel{.noAdsUntilUtcTicks = shop.noAdsUntilUtcTicks,
                                            .starterPackPurchased = shop.starterPackPurchased,
                                            .dailyPackFreeClaimed = shop.dailyPackFreeClaimed,
                                            .grantedTransactions = shop.grantedTransactions});
  return all;
}

// Sums differ in their last bits with the order of their parts. The nudge takes round numbers off the edge
// between two roundings.
std::string Rounded(float value) { return fmt::format("{:.5}", value * 1.0000023); }

// The records hold the health at the start of the stage. The rest is what the game has made of them.
void AddRun(Container& services, Belongings& all) {
  for (IPersistent* record : services.All<IPersistent>())
    if (IsOfTheRun(record->ProgressType()))
      all["the record " + EnumName(record->ProgressType())] = record->Write();
  BattleModel battle = services.Get<IBattleProgress>().Model();
  // It falls with each hit, and is saved at his weak points.
  battle.LastBossSavedHp =
      FromJson<BattleModel>(services.Get<Preferences>().GetText("Battle"), "the save").LastBossSavedHp;
  if (!battle.AbandonedFightInProgress)
    battle.AbandonedPlaceIndex = -1;  // a stop that begins anew draws anew
  if (!battle.RerolledOffers.contains(int(CardChoicePoint::abandonedPlace)))
    battle.AbandonedCardsRarity = -1;  // it is asked for by that offer only
  battle.LootOnRoad.clear();
  all["the health at the stage's start"] = Rounded(std::exchange(battle.TowerSavedHp, 0));
  all["the record Battle"] = ToJson(battle);
  all["the stage"] = std::to_string(Stage());
  // A level whose card is still offered is saved as the full bar before it.
  const IExpService& experience = *InGame<IExpService>();
  const bool isCardOffered = battle.ExpData.expAmount > 0 && experience.progress() < 1;
  all["the run's level"] = std::to_string(experience.LevelIndex() - int(isCardOffered));
  std::string buffs;
  for (const BuffPtr& buff : InGame<IBuffService>()->GetExistBuffs())
    buffs += fmt::format("{}/{} ", buff->ID(), buff->RuntimeData->LevelIndex);
  all["the buffs"] = buffs;

  // The final stop pays skins, whose bonus reaches a train only when it is built. Nobody fights there.
  if (Stage() == InGame<ILevelProgressService>()->LastStageIndex()) return;
  Tower& train = *InGame<ITowerHolder>()->Tower;
  const HealthComponent& health = train.TowerHealthable->HealthComponent();
  all["the train"] = fmt::format("health {} defence {} block {}", Rounded(health.FullHealth()),
                                 Rounded(health.Def()), Rounded(health.BlockChance()));
  // The blocks of a lost train are switched off.
  const auto* hero = train.Object().FindBelow<MainPlayerOnTower>(Search::WithInactive);
  std::string weapons;
  for (const Ref<Weapon>& weapon : train.AllWeapons()) {
    weapons += weapon->Object().Name;
    const WeaponStats& stats = weapon->Stats;
    const bool isHeros = hero && hero->weapon.Get() == weapon.Get();
    (isHeros ? all[HerosDamage] : weapons) += " " + Rounded(stats.AttackPower.Value());
    for (const Stat* stat : {&stats.CritChance, &stats.CritDamageScale, &stats.ReloadTime, &stats.AttackTime,
                             &stats.Radius, &stats.AttacksPerSecond, &stats.FireCounts})
      weapons += " " + Rounded(stat->Value());
    weapons += "; ";
  }
  all["the weapons"] = weapons;
}

Belongings BelongingsIn(HeadlessGame& game, Place place) {
  Belongings all = LastingIn(game.Services());
  if (place == Place::Road) AddRun(game.Services(), all);
  return all;
}

std::string Difference(const std::string& what, const std::string& was, const std::string& is) {
  size_t same = size_t(std::ranges::mismatch(was, is).in1 - was.begin());
  size_t from = same > 40 ? same - 40 : 0;
  return fmt::format("{}: '{:.100}' has become '{:.100}'", what, was.substr(from), is.substr(from));
}

// Says yes when the game offers to go on with a run, and stops in the first frame at that place.
bool Reach(HeadlessGame& game, Place place) {
  while (game.Now() < LongestStart) {
    for (const Tappable& button : FindTappable()) {
      // A pop-up or a lesson may stand before START.
      if (place == Place::Lobby && PlaceIn(game) == Place::Lobby) return true;
      if (place == Place::Road && button.text == "Confirm") game.TapAt(button.place);
    }
    for (int frame = 0; frame < 15; ++frame) {
      if (place == Place::Road && PlaceIn(game) == place) return true;
      game.Wait(Clock::FrameLength / 2);
    }
  }
  return false;
}

// They pay for an ad that comes some time after a start.
void EndAdBreaks(HeadlessGame& game) {
  auto& breaks = game.Services().Get<IConfigService>().Get<AdBreakBalanceConfig>();
  const_cast<AdBreakBalanceConfig&>(breaks).showOnlyAfterStage = INT_MAX;
}

// What a battle may have paid.
Belongings WonIn(Container& services) {
  Belongings all = WalletIn(services);
  all.erase(EnumName(CurrencyType::Tickets));  // choices of cards may cost some
  size_t parts = 0;
  for (const PlayerWeaponData& gun : services.Get<IPlayerStuffProgress>().Model().playerWeapons)
    parts += gun.AppliedPartIDs.size() + gun.NotAppliedPartIDs.size();
  all["the parts of guns"] = std::to_string(parts);
  return all;
}

}  // namespace

// Tells of each stage that is over, when the experience of its last raiders has reached the bar.
class Restarts::StageWatch {
 public:
  explicit StageWatch(HeadlessGame& game) : _game(game) {
    auto& progress = *InGame<ILevelProgressService>();
    _connections += InGame<IEnemyRuntimeRegistry>()->OnEnemyKilled.Connect(
        [this](Healthable& raider) { _raiders.insert(raider.HealthComponent().FullHealth()); });
    _connections += progress.OnStageCompleted.Connect([this](auto& stage) { _completed = stage.stageIndex; });
    _connections += progress.OnStageStarted.Connect([this](auto&) {
      StageEnd end{std::exchange(_raiders, {}), WonIn(_game.Services())};
      if (int stage = std::exchange(_completed, -1); stage >= 0)
        _ended = {stage, std::move(end)}, _endedAt = Now();
    });
  }

  // To be asked after each step. Tells of each stage once.
  std::optional<std::pair<int, StageEnd>> TakeEnded() {
    if (!_ended || Now() < _endedAt + LongestFlight) return {};
    _ended->second.level = InGame<IExpService>()->LevelIndex();
    return std::exchange(_ended, {});
  }

 private:
  double Now() const { return _game.App().World().Clock().GameTime(); }

  HeadlessGame& _game;
  Raiders _raiders;
  int _completed = -1;
  std::optional<std::pair<int, StageEnd>> _ended;
  double _endedAt = 0;
  Connections _connections;
};

Restarts::Restarts(const PilotOptions& options)
    : _options(options),
      _folder(fs::temp_directory_path() / fmt::format("armoured-train-restarts-{}", getpid())) {
  fs::remove_all(_folder);
  fs::create_directories(_folder);
}

Restarts::~Restarts() { fs::remove_all(_folder); }

PilotReport Restarts::Record(Pilot& pilot) {
  std::optional<StageWatch> watch;
  while (!pilot.IsDone()) {
    pilot.Step();
    if (PlaceIn(pilot.Game()) != Place::Road) {
      watch.reset();
    } else if (!watch) {
      watch.emplace(pilot.Game());
      EndAdBreaks(pilot.Game());
      _dirtAtStart = DirtIn(pilot.Game());
    } else if (auto ended = watch->TakeEnded()) {
      _ends[{pilot.Runs().Ended().size(), ended->first}] = std::move(ended->second);
    }
    KeepIfNew(pilot);
  }
  return pilot.Finish();
}

void Restarts::KeepIfNew(Pilot& pilot) {
  HeadlessGame& game = pilot.Game();
  Place place = PlaceIn(game);
  size_t run = pilot.Runs().Ended().size();
  int level = game.Services().Get<IGeneralProgressService>().LevelShowNumber();
  // A newcomer only passes through his first lobby.
  if (place == Place::Elsewhere || (place == Place::Lobby && run == 0) || level < _options.firstLevel) return;

  Moment moment{.name = fmt::format("level {}, {}", level, EnumName(place)),
                .saves = _folder / std::to_string(_moments.size()),
                .calendar = game.App().World().Clock().UtcTicks(),
                .energy = EnergyIn(game)};
  if (place == Place::Road) {
    moment.name += fmt::format(", stage {}", Stage());
    moment.battle = {run, IsAtStop() ? -1 : Stage()};  // whether a stop has an ambush is drawn anew
    if (Stage() > 0) moment.goesOnIn = Place::Road;    // a run that ends in its first stage isn't continued
  }
  moment.belongings = BelongingsIn(game, moment.goesOnIn);
  // Dirt weakens the hero's gun when that is built, so a restart feels a step that the run has crossed.
  if (DirtIn(game) != _dirtAtStart) moment.belongings.erase(HerosDamage);

  auto isNew = [&](auto& entry) {  // coins come with every raider
    const std::string* before = _moments.back().belongings.Find(entry.first);
    return entry.first != Coins && (!before || *before != entry.second);
  };
  if (!_moments.empty() && _moments.back().name == moment.name &&
      std::ranges::none_of(moment.belongings, isNew))
    return;
  game.CopySaves(moment.saves);
  _moments.push_back(std::move(moment));
}

void Restarts::TryAll(PilotReport& report) {
  for (const Moment& moment : _moments)
    for (const std::string& error : Try(moment))
      report.AddError(fmt::format("after a restart ({}): {}", moment.name, error));
  fmt::print(stderr, "{} restarts\n", _moments.size());
}

void Restarts::Compare(const StageEnd& before, const StageEnd& now, std::vector<std::string>& errors) {
  if (now.raiders != before.raiders)
    errors.push_back(Difference("the raiders", fmt::to_string(before.raiders), fmt::to_string(now.raiders)));
  for (auto& [what, was] : before.won)
    if (now.won.at(what) != was)
      errors.push_back(Difference("at the stage's end, " + what, was, now.won.at(what)));
  if (now.level > before.level)
    errors.push_back(fmt::format("the run has come to level {}, not {}", now.level, before.level));
}

std::vector<std::string> Restarts::Try(const Moment& moment) {
  PilotOptions options = _options;
  options.dataFolder = moment.saves;
  options.pictures = options.recording = "";
  Pilot pilot(options);
  HeadlessGame& game = pilot.Game();
  game.App().World().Clock().SetCalendar(moment.calendar);
  if (!Reach(game, moment.goesOnIn)) return {"the game doesn't lead to the " + EnumName(moment.goesOnIn)};

  std::vector<std::string> errors;
  Belongings now = BelongingsIn(game, moment.goesOnIn);
  for (auto& [what, was] : moment.belongings)
    if (now[what] != was) errors.push_back(Difference(what, was, now[what]));
  if (int gained = EnergyIn(game) - moment.energy; gained != 0 && gained != 1)  // one may have been due
    errors.push_back(fmt::format("the energy has changed by {}", gained));

  if (moment.goesOnIn == Place::Road) {
    StageWatch watch(game);
    EndAdBreaks(game);
    std::optional<std::pair<int, StageEnd>> ended;
    while (!ended && PlaceIn(game) == Place::Road && !pilot.IsDone()) pilot.Step(), ended = watch.TakeEnded();
    if (auto before = _ends.find(moment.battle); ended && before != _ends.end())
      Compare(before->second, ended->second, errors);
  }
  std::ranges::copy(pilot.Finish().errors, std::back_inserter(errors));
  return errors;
}

}  // namespace Game
