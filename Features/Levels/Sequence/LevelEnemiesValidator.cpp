/*
 * Compares the three level tables and collects a line of text for each mismatch, without stopping
 * at the first. Waves from the enemies table are gathered as unclaimed, then the enemy stages of
 * the routes claim them by design and place. Whatever is left at the end belongs to no battle.
 */
#include "Features/Levels/Sequence/LevelEnemiesValidator.hpp"

#include "Engine/Data/TextFormat.hpp"

namespace Game::inline Levels {
namespace {

using Errors = std::vector<std::string>;

void ValidateSkins(const LevelEnemies& level, const FactionSkinsConfig& skins, Errors& errors) {
  for (const LevelEnemyStage& stage : level.Stages) {
    for (size_t i = 0; i < stage.Groups.size(); ++i) {
      const EnemiesGroup& group = stage.Groups[i];
      // A group may leave its skin open; only a named one must exist and suit the enemy's type.
      if (group.Skin.empty()) continue;
      std::string place = FillText("level {0}, stage {1}, group {2}", level.Id, stage.Stage, int(i) + 1);
      auto skin = std::ranges::find(skins.Skins, group.Skin, &FactionSkin::Id);
      if (skin == skins.Skins.end())
        errors.push_back(FillText("{0}: unknown skin <{1}>", place, group.Skin));
      else if (skin->EnemyType != group.EnemyType)
        errors.push_back(FillText("{0}: skin <{1}> is for {2}, not {3}", place, group.Skin,
                                  EnumName(skin->EnemyType), EnumName(group.EnemyType)));
    }
  }
}

}  // namespace

Errors LevelEnemiesValidator::Validate(const LevelStagesConfig& stages, const LevelEnemiesConfig& enemies,
                                       const FactionSkinsConfig& skins) {
  Errors errors;
  // Each pair is kept once, so a wave that is listed twice gives a single line when unused.
  std::vector<std::pair<int, int>> unclaimed;  // waves by design and stage
  for (const LevelEnemies& level : enemies.Levels) {
    for (const LevelEnemyStage& stage : level.Stages)
      if (std::pair wave(level.Id, stage.Stage); std::ranges::count(unclaimed, wave) == 0)
        unclaimed.push_back(wave);
    ValidateSkins(level, skins, errors);
  }
  for (const LevelStages& level : stages.Stages) {
    for (int place = 1; place <= int(level.Stages.size()); ++place) {
      StageKey key = level.Stages[size_t(place - 1)];
      // Tables can hold numbers that aren't in StageKey, and EnumName has no name for them, so the
      // number itself is printed.
      if (!MembersOf<StageKey>().Find(int(key)))
        errors.push_back(FillText("level {0}, stage {1}: unknown stage <{2}>", level.Id, place, int(key)));
      else if (key == StageKey::enemy && std::erase(unclaimed, std::pair(level.Id, place)) == 0)
        errors.push_back(FillText("level {0}, stage {1}: enemy stage has no waves", level.Id, place));
    }
  }
  // If design 3 has waves for stages 2 and 4 but an enemy stage only at place 2, the pair (3, 4)
  // is reported here.
  for (auto& [level, stage] : unclaimed)
    errors.push_back(FillText("level {0}, stage {1}: waves are not used by any enemy stage", level, stage));
  return errors;
}

}  // namespace Game::inline Levels
