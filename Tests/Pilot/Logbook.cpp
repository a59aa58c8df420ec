/*
 * Writes a record of each run while the game goes on, and lists what the tables ship. Follow goes
 * by the place: on the road it begins a run if there is none and reads it at each look, at the
 * result it adds the outcome, and anywhere else it closes the run. What can be read at any time is
 * read anew at each look; what would be over between two looks, such as a kill, comes by events
 * that are connected for the run alone. Shipped uses the same kinds and names as the runs'
 * meetings, so that the two can be compared.
 */
#include "Tests/Pilot/Logbook.hpp"

#include <fmt/format.h>

#include "Engine/Data/Enum.hpp"
#include "Features/Aim/TapAimService.hpp"
#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/Bosses/BaseBoss.hpp"
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Enemies/Balance/EnemyBalanceConfig.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"
#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/HeroSkins/HeroSkinsConfig.hpp"
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Levels/IEndAttemptService.hpp"
#include "Features/Levels/Locations/LocationConfig.hpp"
#include "Features/Levels/Sequence/LevelSequenceConfig.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"
#include "Features/Passengers/Balance/PassengerBalanceConfig.hpp"
#include "Features/Passengers/IPassengerService.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Rewards/LevelRunRewardsService.hpp"
#include "Features/Stops/Passengers/PassengerUnlockLevelsData.hpp"
#include "Features/Stops/StageKinds.hpp"
#include "Features/Weapons/Balance/WeaponParamConfig.hpp"
#include "Scripts/GeneralServices/GameModes/IGameModesService.hpp"
#include "Scripts/Infrastructure/StateMachine/GameDefeatState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameLoopState.hpp"
#include "Scripts/Infrastructure/StateMachine/GamePreLevelState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameStateMachine.hpp"
#include "Scripts/Infrastructure/StateMachine/GameTotalWinState.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Tests/Pilot/LobbyErrands.hpp"
#include "Tests/Pilot/PassengerErrand.hpp"
#include "Tests/Play/Stops.hpp"

namespace Game {
namespace {

template <class State>
bool IsIn(HeadlessGame& game) {
  // There may be no machine yet, or it may lack the state; both count as not being in it.
  GameStateMachine* machine = game.Services().Get<IGameModesService>().GameStateMachine();
  State* state = machine ? machine->TryGetState<State>() : nullptr;
  return state && machine->ActiveState() == state;
}

// Runs and the shipped list both name chips by this, or they wouldn't match.
std::string NameOf(const BlockWeaponBuffBalanceConfig& chip) {
  return EnumName(chip.blockWeaponType) + " " + EnumName(chip.BlockWeaponBuffType);
}

}  // namespace

Place PlaceIn(HeadlessGame& game) {
  if (IsIn<GamePreLevelState>(game)) return Place::Lobby;
  if (IsIn<GameLoopState>(game)) return Place::Road;
  if (IsIn<GameDefeatState>(game) || IsIn<GameTotalWinState>(game)) return Place::Result;
  return Place::Elsewhere;
}

// A result without a run is ignored, and ReadResult may come many times for one run, so it has to
// bear being repeated.
void Logbook::Follow() {
  Place place = PlaceIn(_game);
  if (place == Place::Road) {
    if (!_run) BeginRun();
    ReadRoad();
  } else if (place == Place::Result) {
    if (_run) ReadResult();
  } else {
    EndRun();
  }
}

void Logbook::BeginRun() {
  // What was gathered in _next becomes the start of this run, and _next is empty again for the one
  // after.
  _run = std::exchange(_next, {});
  _run->level = _game.Services().Get<IGeneralProgressService>().LevelShowNumber();
  _run->startedAt = float(_game.Now() / 60);
  _run->Meet("place", EnumName(InGame<ILevelContext>()->Location->Type));
  _run->route = InGame<LevelSequenceService>()->GetLevelDesignId(_run->level);
  // Has to come before the next line, which reads the weapon that it fills in.
  NoteEquipment(*_run);
  _run->Meet("hand gun", _run->weapon);
  for (const HeroSkinItemConfig& skin : InGame<IConfigService>()->Get<HeroSkinsConfig>().Items)
    if (InGame<IHeroSkinService>()->IsOwned(skin.Id)) _run->Meet("skin", skin.Id);
  _runStart = GameTime();
  // Otherwise an attempt that he left earlier would keep a later defeat from being noted.
  _hasLeft = false;
  // These handlers write into _run, so they must not outlive it: EndRun clears the connections
  // before it empties _run.
  _inRun += InGame<IEnemyRuntimeRegistry>()->OnEnemyKilled.Connect([this](Healthable&) { ++_run->kills; });
  _inRun += InGame<IEndAttemptService>()->OnEndAttempt.Connect([this] { _hasLeft = true; });
  // The stranger is named here alone: on board he is somebody else.
  _inRun += InGame<IPassengerService>()->OnNewPassengerCreated.Connect([this](const PassengerConfig& guest) {
    _run->Meet("passenger", EnumName(guest.ConfigData->passengerType));
  });
  FollowStops();
}

// Loot of the last battle that is still on its way counts with the stop.
void Logbook::FollowStops() {
  auto& progress = *InGame<ILevelProgressService>();
  // A first measure for the case that a stop completes before any stage has been seen to start.
  _beforeStop = Holdings();
  _inRun += progress.OnStageStarted.Connect([this](auto&) { _beforeStop = Holdings(); });
  _inRun += progress.OnStageCompleted.Connect([this](const StageRuntimeData& stage) {
    if (!IsAtStop()) return;
    _run->Meet("stop", EnumName(stage.stageType));
    std::string gains;
    // With 100 of a thing before and 130 now, the stop gives 30. What he spent there has a gain
    // below 0 and is left out.
    for (const auto& [what, count] : Holdings())
      if (int64_t gain = count - _beforeStop[what]; gain > 0) gains += fmt::format(" {} {},", gain, what);
    // Each gain ends in a comma, and the last one is cut off.
    _run->stops.push_back(EnumName(stage.stageType) + ":" +
                          (gains.empty() ? " nothing" : gains.substr(0, gains.size() - 1)));
  });
}

void Logbook::ReadRoad() {
  NotePassengers(*_run);
  // Kept before the new health is read, as the boss's cost below is the difference of the two.
  float healthBefore = _run->healthLeft;
  // Without a train the last known health stays.
  if (const Ref<Tower>& train = InGame<ITowerHolder>()->Tower)
    _run->healthLeft = train->TowerHealthable->HealthComponent().HealthNormalized();
  ReadTrain();
  ReadBuffs();
  _run->runLevel = InGame<IExpService>()->LevelIndex() + 1;
  // The time since the last look: all that has passed since the start, less what is already
  // counted. If the run began at 100, has 8 seconds and it is now 110, then 2 are new.
  float passed = float(GameTime() - _runStart) - _run->gameSeconds;
  _run->gameSeconds += passed;
  ReadEnemies();
  // Time and damage below belong to the boss only in looks where one is among the enemies.
  if (!FindBoss(InGame<TapAimService>()->AllEnemies())) return;
  _run->Meet("boss", InGame<ILevelContext>()->Location->Boss);
  _run->bossSeconds += passed;
  // Health that he regains isn't taken off: a fall from 0.8 to 0.7 adds 0.1, a rise to 0.9 adds
  // nothing.
  _run->bossCost += std::max(healthBefore - _run->healthLeft, 0.0f);
}

void Logbook::ReadTrain() {
  const auto& train = *InGame<ITowerPersistentDataService>();
  _run->blocks = train.BlocksCount();
  // The list is filled anew, so at the end it shows the guns of the last look on the road, while
  // the meetings also keep those that he had before.
  _run->guns.clear();
  for (BlockWeaponType gun : train.GetCurrentBlockWeaponTypes()) {
    _run->guns.push_back(EnumName(gun));
    _run->Meet("gun", EnumName(gun));
    // The index counts from 0, so index 2 is grade 3 and gives 2 and 3. A grade passed between two
    // looks is noted too.
    for (int grade = 2; grade <= InGame<IBlockWeaponEvoService>()->GetWeaponEvoLevelIndex(gun) + 1; ++grade)
      _run->Meet("grade", std::to_string(grade));
  }
  // Set once and then left alone, even if that gun is gone later. It is the first in the train's
  // order at the first look that shows any.
  if (_run->firstGun.empty() && !_run->guns.empty()) _run->firstGun = _run->guns.front();
}

void Logbook::ReadBuffs() {
  _run->chips.clear();
  for (const BuffPtr& buff : InGame<IBuffService>()->GetExistBuffs()) {
    if (auto* chip = buff->Chip()) {
      _run->chips.push_back(NameOf(*chip));
      _run->Meet("chip", NameOf(*chip));
    } else if (auto* row = buff->AllTower()) {
      _run->Meet("buff", EnumName(row->allTowerBuffType));
    } else if (auto* card = buff->Passenger()) {
      // Ability cards are told from a passenger's other cards by their class, and are kept under a
      // kind of their own.
      const bool isAbility = dynamic_cast<const PassengerAbilityBuffBalanceConfig*>(card);
      _run->Meet(isAbility ? "ability" : "buff", EnumName(card->PassengerType));
    }
  }
}

void Logbook::ReadEnemies() {
  auto note = [this](const std::string& what) {
    if (std::ranges::count(_run->enemies, what) == 0) _run->enemies.push_back(what);
  };
  for (const Ref<Healthable>& target : InGame<TapAimService>()->AllEnemies()) {
    // Targets of any other class are passed over, as what follows needs the enemy's config.
    auto* raider = dynamic_cast<const MovableEnemy*>(target.Get());
    if (!raider) continue;
    note(std::string(EnumName(raider->enemyConfig->EnemyType)));
    _run->Meet("raider", EnumName(raider->enemyConfig->EnemyType));
    // Not types but marks that such an enemy was there: one that drops something is a carrier, one
    // with a part of its own to aim at is a shield.
    if (raider->DropType != EnemyDropType::none) note("carrier");
    if (raider->AimHealthable) note("shield");
  }
}

void Logbook::ReadResult() {
  if (IsIn<GameTotalWinState>(_game)) {
    _run->result = "victory";
  } else if (!_hasLeft) {
    _run->result = "defeat";
    _run->healthLeft = 0;
  }
  for (auto& [type, amount] : InGame<LevelRunRewardsService>()->Amounts())
    _run->rewards[std::string(EnumName(type))] = amount;
}

void Logbook::EndRun() {
  if (!_run) return;
  _inRun.Clear();
  // The boosters are met at the end, when their counts are complete.
  for (const auto& [booster, count] : _run->boosters) _run->Meet("booster", booster);
  // Moves the run to the ended ones and leaves _run empty, by which Follow knows that the next
  // look on the road begins a new one.
  _ended.push_back(*std::exchange(_run, std::nullopt));
}

PilotThings Logbook::Shipped() const {
  auto& configs = *InGame<IConfigService>();
  PilotThings all;
  // Tables may name a thing in several rows; it is kept once, in the order in which it first
  // comes.
  auto add = [&](const std::string& kind, const std::string& name) {
    if (std::vector<std::string>& names = all[kind]; std::ranges::count(names, name) == 0)
      names.push_back(name);
  };
  for (const auto& row : configs.Get<WeaponParamConfig>().Data) add("gun", EnumName(row.BlockWeaponType));
  // Grade 1 is left out here as in ReadTrain, since every gun has it from the start.
  for (int grade = 2; grade <= 4; ++grade) add("grade", std::to_string(grade));
  const auto& buffs = configs.Get<BuffBalanceConfigList>();
  for (const auto& [gun, chips] : buffs.BlockWeaponBuffs)
    for (const BlockWeaponBuffBalanceConfig& chip : chips) add("chip", NameOf(chip));
  for (const auto& row : configs.Get<PassengerUnlockLevelsData>().passengers)
    add("passenger", EnumName(row.passengerType));
  // Passengers without ability values have no ability to meet.
  for (const auto& [passenger, row] : configs.Get<PassengerBalanceConfig>().gamePassengers)
    if (!row.ability_values.empty()) add("ability", EnumName(passenger));
  for (const AllTowerBuffBalanceConfig& buff : buffs.TowerBuffs) add("buff", EnumName(buff.allTowerBuffType));
  for (const BoosterBalanceData& row : configs.Get<BoosterBalanceConfig>().boosters)
    add("booster", EnumName(row.boosterType));
  // Kinds without a station are no stops and can't be met as such.
  for (const StageKind& kind : AllStageKinds())
    if (kind.station) add("stop", EnumName(kind.type));
  const LocationsConfig places = LocationsConfig::Load();
  // Places come from the sequence of levels, so a location that is configured but not in it isn't
  // listed, nor is its boss.
  for (LocationType place : configs.Get<LevelSequenceConfig>().Locations)
    add("place", EnumName(place)), add("boss", places.Get(place)->Boss);
  for (const auto& [kind, row] : configs.Get<EnemyBalanceConfig>().DataByType) add("raider", EnumName(kind));
  for (const HeroSkinItemConfig& skin : configs.Get<HeroSkinsConfig>().Items) add("skin", skin.Id);
  // None is a member of the enum but no gun, and nobody could ever meet it.
  for (const auto& gun : MembersOf<PlayerWeaponType>())
    if (PlayerWeaponType(gun.value) != PlayerWeaponType::None) add("hand gun", std::string(gun.name));
  return all;
}

}  // namespace Game
