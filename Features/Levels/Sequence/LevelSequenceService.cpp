/*
 * Turns the tables of levels into one sequence and answers from it which location, design and
 * stages belong to a level number. The first question runs Build, which takes the usable designs
 * from BuildStages and then lines them up by the slots of LevelSequenceConfig. Bad entries are
 * logged and skipped or replaced; only a sequence without locations, designs or a stage table
 * throws. Level numbers start at 1, while the indexes inside start at 0.
 */
#include "Features/Levels/Sequence/LevelSequenceService.hpp"

#include "Features/Levels/Sequence/EnemyStageData.hpp"
#include "Features/Levels/Sequence/LevelEnemiesConfig.hpp"
#include "Features/Levels/Sequence/LevelSequenceConfig.hpp"
#include "Features/Levels/Sequence/LevelStagesConfig.hpp"
#include "Features/Stops/StageKinds.hpp"

namespace Game::inline Levels {
namespace {

// The lobby makes a card for every level up to the saved one, and a damaged save may name any number.
constexpr int HighestLevel = 99'999;

// The battles of LevelEnemiesConfig by their design and their place on its route.
using EnemyStages = std::map<std::pair<int, int>, const LevelEnemyStage*>;

// The values point into the config, so the map must not outlive it. emplace keeps the entry that
// is already there, which is why the first duplicate wins.
EnemyStages FindEnemyStages(const LevelEnemiesConfig& config) {
  EnemyStages found;
  for (const LevelEnemies& level : config.Levels)
    for (const LevelEnemyStage& stage : level.Stages)
      if (!found.emplace(std::pair(level.Id, stage.Stage), &stage).second)
        Log::Config::Error("Level enemies: stage {0} of level design {1} is duplicated, first one is used",
                           stage.Stage, level.Id);
  return found;
}

std::shared_ptr<const IStageConfig> CreateEnemyStage(const EnemyStages& stages, int design, int place) {
  auto found = stages.find({design, place});
  if (found != stages.end())
    return std::make_shared<EnemyStageData>(found->second->Barricade,
                                            EnemySpawnConfig{found->second->Groups});
  Log::Config::Error(
      "Level enemies: stage {0} of level design {1} is missing in level_enemies_config, skipped", place,
      design);
  return nullptr;
}

// Each pointer is followed unchecked: BuildStages puts no null into a route.
bool HasBattle(const LevelSequenceService::Stages& stages) {
  return std::ranges::any_of(stages, [](auto& stage) { return stage->StageType() == StageType::enemy; });
}

}  // namespace

// ---- questions

const std::vector<const LocationConfig*>& LevelSequenceService::Locations() { return Get().locations; }
int LevelSequenceService::LevelDesignsCount() { return int(Get().levelDesigns.size()); }
int LevelSequenceService::LoopLevelDesignsCount() { return int(Get().loopLevelDesignIndexes.size()); }

const LocationConfig& LevelSequenceService::GetLocation(int levelShowNumber) {
  if (levelShowNumber < 1) throw std::out_of_range("levelShowNumber");
  const auto& locations = Get().locations;
  // Locations repeat from the first one: with 3 of them, level 5 gives 4 % 3 = 1, the second.
  // Build throws on an empty list, so this never divides by zero.
  return *locations[size_t(levelShowNumber - 1) % locations.size()];
}

int LevelSequenceService::GetLevelDesignIndex(int levelShowNumber) {
  if (levelShowNumber < 1) throw std::out_of_range("levelShowNumber");
  int index = levelShowNumber - 1, count = LevelDesignsCount();
  if (index < count) return index;
  // Without loop designs, all levels past the end get the last design.
  if (!HasLoop()) return count - 1;
  // With 10 designs and loop indexes 7 and 9, level 11 gives (10 - 10) % 2 = 0 and so index 7,
  // level 12 gives index 9, and level 13 is back at 7.
  return Get().loopLevelDesignIndexes[size_t((index - count) % LoopLevelDesignsCount())];
}

int LevelSequenceService::GetLevelDesignId(int levelShowNumber) {
  return Get().levelDesigns[size_t(GetLevelDesignIndex(levelShowNumber))];
}

const LevelSequenceService::Stages& LevelSequenceService::GetStages(int levelShowNumber) {
  return Get().stages.at(GetLevelDesignId(levelShowNumber));
}

// With 10 designs and no loop, 25 becomes 10; with a loop it stays 25. Zero and below become 1 in
// both cases.
int LevelSequenceService::ClampLevelShowNumber(int levelShowNumber) {
  int number = std::clamp(levelShowNumber, 1, HighestLevel);
  return HasLoop() ? number : std::min(number, LevelDesignsCount());
}

// ---- the sequence

const LevelSequenceService::Sequence& LevelSequenceService::Get() {
  // When Build throws, nothing is stored and the next question tries again. Once stored, the
  // sequence isn't replaced, so references given out stay valid as long as the service.
  if (!_sequence) _sequence = Build();
  return *_sequence;
}

LevelSequenceService::Sequence LevelSequenceService::Build() {
  const auto& config = _configService->Get<LevelSequenceConfig>();

  Sequence built;
  for (LocationType type : config.Locations) {
    if (const LocationConfig* location = _locations.Get(type))
      built.locations.push_back(location);
    else
      Log::Config::Error("Location {0} is missing in {1}, skipped", EnumName(type), "Locations");
  }

  // This must come before the slots, which are checked against the designs that proved usable.
  built.stages = BuildStages();
  for (const LevelDesignSlot& slot : config.LevelDesigns) {
    int design = slot.Id;
    if (!built.stages.contains(design)) {
      bool hasOther = !built.levelDesigns.empty();
      Log::Config::Error("Level design {0} is missing in level_stages_config, replaced with {1}", design,
                         hasOther ? std::to_string(built.levelDesigns.back()) : "");
      // A missing design repeats the one before it, so that later levels keep their numbers: 1,
      // missing, 3 becomes 1, 1, 3. At the very start there is nothing to repeat, so the slot is
      // dropped and the rest move up.
      if (!hasOther) continue;
      design = built.levelDesigns.back();
    }
    // The size is the index that this slot is about to get, so it must be read before push_back.
    if (slot.IsLoop) built.loopLevelDesignIndexes.push_back(int(built.levelDesigns.size()));
    built.levelDesigns.push_back(design);
  }

  if (built.locations.empty() || built.levelDesigns.empty())
    throw std::runtime_error("Level sequence has no locations or level designs.");
  // The enemies table is optional, and this mismatch only warns: the sequence works without
  // battles.
  if (const auto* enemies = _configService->Find<LevelEnemiesConfig>();
      enemies && !enemies->Levels.empty() &&
      std::ranges::none_of(built.stages, [](auto& design) { return HasBattle(design.second); }))
    Log::Config::Warn(
        "level_enemies_config is loaded, but level_stages_config has no enemy stages: enemies from "
        "level_enemies_config are not used. Set the same source for both configs in Config Window");
  return built;
}

std::map<int, LevelSequenceService::Stages> LevelSequenceService::BuildStages() {
  const auto& config = _configService->Get<LevelStagesConfig>();
  if (config.Stages.empty()) throw std::runtime_error("level_stages_config is missing or empty.");
  const auto* enemies = _configService->Find<LevelEnemiesConfig>();
  // Without an enemies table the map is empty, so each enemy stage counts as lacking waves.
  const EnemyStages enemyStages = enemies ? FindEnemyStages(*enemies) : EnemyStages();

  std::map<int, Stages> built;
  for (const LevelStages& design : config.Stages) {
    Stages stages;
    bool lacksWaves = false;
    for (size_t i = 0; i < design.Stages.size(); ++i) {
      StageKey key = design.Stages[i];
      std::shared_ptr<const IStageConfig> stage;
      if (key == StageKey::enemy) {
        // The place is counted in the table's own list, not in the stages built so far, so a
        // skipped stage doesn't shift the battles behind it.
        stage = CreateEnemyStage(enemyStages, design.Id, int(i) + 1);
        lacksWaves |= !stage;
      } else if (!MembersOf<StageKey>().Find(int(key))) {
        Log::Config::Error("Level stages: unknown stage <{0}> of level design {1}, skipped", int(key),
                           design.Id);
      } else if (stage = FindStageConfig(key); !stage) {
        Log::Config::Error("Level stages: stage <{0}> of level design {1} is missing in {2}, skipped",
                           EnumName(key), design.Id, "StageKinds");
      }
      if (stage) stages.push_back(std::move(stage));
    }
    // A single battle without waves drops the whole design, while other bad stages drop only
    // themselves.
    if (lacksWaves)
      Log::Config::Error(
          "Level stages: level design {0} has enemy stages without waves in level_enemies_config, skipped",
          design.Id);
    else if (stages.empty())
      Log::Config::Error("Level stages: level design {0} has no valid stages, skipped", design.Id);
    else if (!built.emplace(design.Id, std::move(stages)).second)
      Log::Config::Error("Level stages: level design {0} is duplicated, first one is used", design.Id);
  }
  return built;
}

}  // namespace Game::inline Levels
