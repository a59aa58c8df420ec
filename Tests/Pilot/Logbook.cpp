#include "Tests/Pilot/Logbook.hpp"

#include <fmt/format.h>

#include "Engine/Data/Enum.hpp"
#include "Features/Aim/TapAimService.hpp"
#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/Bosses/BaseBoss.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Enemies/Balance/EnemyBalanceConfig.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"
#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Levels/IEndAttemptService.hpp"
#include "Features/Levels/Locations/LocationConfig.hpp"
#include "Features/Levels/Sequence/LevelSequenceConfig.hpp"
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
  GameStateMachine* machine = game.Services().Get<IGameModesService>().GameStateMachine();
  State* state = machine ? machine->TryGetState<State>() : nullptr;
  return state && machine->ActiveState() == state;
}

}  // namespace

Place PlaceIn(HeadlessGame& game) {
  if (IsIn<GamePreLevelState>(game)) return Place::Lobby;
  if (IsIn<GameLoopState>(game)) return Place::Road;
  if (IsIn<GameDefeatState>(game) || IsIn<GameTotalWinState>(game)) return Place::Result;
  return Place::Elsewhere;
}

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
  _run = std::exchange(_next, {});
  _run->level = _game.Services().Get<IGeneralProgressService>().LevelShowNumber();
  _run->startedAt = float(_game.Now() / 60);
  _met.insert(std::string(EnumName(InGame<ILevelContext>()->Location->Type)));
  NoteEquipment(*_run);
  _runStart = GameTime();
  _hasLeft = false;
  _inRun += InGame<IEnemyRuntimeRegistry>()->OnEnemyKilled.Connect([this](Healthable&) { ++_run->kills; });
  _inRun += InGame<IEndAttemptService>()->OnEndAttempt.Connect([this] { _hasLeft = true; });
  FollowStops();
}

// Loot of the last battle that is still on its way counts with the stop.
void Logbook::FollowStops() {
  auto& progress = *InGame<ILevelProgressService>();
  _beforeStop = Holdings();
  _inRun += progress.OnStageStarted.Connect([this](auto&) { _beforeStop = Holdings(); });
  _inRun += progress.OnStageCompleted.Connect([this](const StageRuntimeData& stage) {
    if (!IsAtStop()) return;
    _met.insert(std::string(EnumName(stage.stageType)));
    std::string gains;
    for (const auto& [what, count] : Holdings())
      if (int64_t gain = count - _beforeStop[what]; gain > 0) gains += fmt::format(" {} {},", gain, what);
    _run->stops.push_back(EnumName(stage.stageType) + ":" +
                          (gains.empty() ? " nothing" : gains.substr(0, gains.size() - 1)));
  });
}

void Logbook::ReadRoad() {
  NotePassengers(*_run);
  float healthBefore = _run->healthLeft;
  if (const Ref<Tower>& train = InGame<ITowerHolder>()->Tower)
    _run->healthLeft = train->TowerHealthable->HealthComponent().HealthNormalized();
  _run->guns.clear();
  for (BlockWeaponType gun : InGame<ITowerPersistentDataService>()->GetCurrentBlockWeaponTypes())
    _run->guns.push_back(EnumName(gun));
  if (_run->firstGun.empty() && !_run->guns.empty()) _run->firstGun = _run->guns.front();
  _run->chips.clear();
  for (const BuffPtr& buff : InGame<IBuffService>()->GetExistBuffs())
    if (auto* chip = buff->Chip())
      _run->chips.push_back(EnumName(chip->blockWeaponType) + " " + EnumName(chip->BlockWeaponBuffType));
  _run->runLevel = InGame<IExpService>()->LevelIndex() + 1;
  float passed = float(GameTime() - _runStart) - _run->gameSeconds;
  _run->gameSeconds += passed;
  ReadEnemies();
  if (!FindBoss(InGame<TapAimService>()->AllEnemies())) return;
  _met.insert(InGame<ILevelContext>()->Location->Boss);
  _run->bossSeconds += passed;
  _run->bossCost += std::max(healthBefore - _run->healthLeft, 0.0f);
}

void Logbook::ReadEnemies() {
  auto note = [this](const std::string& what) {
    if (std::ranges::count(_run->enemies, what) == 0) _run->enemies.push_back(what);
  };
  for (const Ref<Healthable>& target : InGame<TapAimService>()->AllEnemies()) {
    auto* raider = dynamic_cast<const MovableEnemy*>(target.Get());
    if (!raider) continue;
    note(std::string(EnumName(raider->enemyConfig->EnemyType)));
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
  _met.insert(_run->enemies.begin(), _run->enemies.end());
  _met.insert(_run->guns.begin(), _run->guns.end());
  for (const auto& [booster, count] : _run->boosters) _met.insert(booster);
  for (const auto& [passenger, level] : _run->collection) _met.insert(passenger);
  _ended.push_back(*std::exchange(_run, std::nullopt));
}

std::vector<std::string> Logbook::Unmet() const {
  auto& configs = *InGame<IConfigService>();
  std::vector<std::string> unmet;
  auto expect = [&](const std::string& name) {
    if (!_met.contains(name) && std::ranges::count(unmet, name) == 0) unmet.push_back(name);
  };
  const LocationsConfig places = LocationsConfig::Load();
  for (LocationType place : configs.Get<LevelSequenceConfig>().Locations)
    expect(std::string(EnumName(place))), expect(places.Get(place)->Boss);
  for (const auto& [kind, row] : configs.Get<EnemyBalanceConfig>().DataByType)
    expect(std::string(EnumName(kind)));
  for (const auto& row : configs.Get<WeaponParamConfig>().Data)
    expect(std::string(EnumName(row.BlockWeaponType)));
  for (const StageKind& kind : AllStageKinds())
    if (kind.station) expect(std::string(EnumName(kind.type)));
  for (const BoosterBalanceData& row : configs.Get<BoosterBalanceConfig>().boosters)
    expect(std::string(EnumName(row.boosterType)));
  for (const auto& row : configs.Get<PassengerUnlockLevelsData>().passengers)
    expect(std::string(EnumName(row.passengerType)));
  return unmet;
}

}  // namespace Game
