#include "Tests/Pilot/Logbook.hpp"

#include "Engine/Data/Enum.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Levels/IEndAttemptService.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Rewards/LevelRunRewardsService.hpp"
#include "Scripts/GeneralServices/GameModes/IGameModesService.hpp"
#include "Scripts/Infrastructure/StateMachine/GameDefeatState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameLoopState.hpp"
#include "Scripts/Infrastructure/StateMachine/GamePreLevelState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameStateMachine.hpp"
#include "Scripts/Infrastructure/StateMachine/GameTotalWinState.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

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
  _run.emplace().level = _game.Services().Get<IGeneralProgressService>().LevelShowNumber();
  _runStart = GameTime();
  _hasLeft = false;
  _inRun += InGame<IEnemyRuntimeRegistry>()->OnEnemyKilled.Connect([this](Healthable&) { ++_run->kills; });
  _inRun += InGame<IEndAttemptService>()->OnEndAttempt.Connect([this] { _hasLeft = true; });
}

void Logbook::ReadRoad() {
  if (const Ref<Tower>& train = InGame<ITowerHolder>()->Tower)
    _run->healthLeft = train->TowerHealthable->HealthComponent().HealthNormalized();
  _run->guns.clear();
  for (BlockWeaponType gun : InGame<ITowerPersistentDataService>()->GetCurrentBlockWeaponTypes())
    _run->guns.push_back(EnumName(gun));
  _run->chips.clear();
  for (const BuffPtr& buff : InGame<IBuffService>()->GetExistBuffs())
    if (auto* chip = buff->Chip())
      _run->chips.push_back(EnumName(chip->blockWeaponType) + " " + EnumName(chip->BlockWeaponBuffType));
  _run->runLevel = InGame<IExpService>()->LevelIndex() + 1;
  _run->gameSeconds = float(GameTime() - _runStart);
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
  _ended.push_back(*std::exchange(_run, std::nullopt));
}

}  // namespace Game
