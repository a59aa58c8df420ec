#pragma once
#include <map>

#include "Engine/Graphics/Pictures.hpp"
#include "Features/Bosses/BossViewConfig.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"
#include "Features/Enemies/Configs/FactionSkinsConfig.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"
#include "Scripts/Modules/Kinds/BoosterType.hpp"

namespace Game::inline Gym {

// A kind of enemy in one of its looks.
struct GymEnemy {
  std::string Key;  // presets and the panel's preferences hold it
  std::string Name, Group;
  const EnemyConfig* Config = nullptr;
  std::string SkinId;  // empty for the common look
};

struct GymBoss {
  static constexpr std::string_view KEY_PREFIX = "boss:";

  std::string Key, Name;
  std::string Group;  // the first of its locations
  std::vector<std::string> Locations;
  const BossViewConfig* View = nullptr;
};

// All that the sandbox can send against the train.
class GymCatalogService {
 public:
  static constexpr const char* COMMON_GROUP = "Common";

  const std::vector<GymEnemy>& Enemies();
  const std::vector<GymBoss>& Bosses();

  // Their pictures stay in memory until ReleasePictures.
  Wait EnsureEnemyLoaded(const EnemyConfig&) { return Hold("figures"); }
  Wait EnsureBossLoaded(const BossViewConfig& view) { return Hold(view.Drawing); }
  void ReleasePictures() { _pictures.clear(); }

 private:
  Wait Hold(const std::string& group) { return _pictures.try_emplace(group, group).first->second.Loaded(); }

  Inject<LevelSequenceService> _levelSequenceService;
  const EnemyConfigList _enemyConfigList = EnemyConfigList::Load();
  const FactionSkinsConfig _factionSkinsConfig = FactionSkinsConfig::Load();
  const BossViewConfigList _bossConfigs = BossViewConfigList::Load();
  std::vector<GymEnemy> _enemies;
  std::vector<GymBoss> _bosses;
  std::map<std::string, PictureGroup> _pictures;
};

// Sets off a booster at once: without cost, slot or cooldown.
class GymBoosterService {
 public:
  static constexpr BoosterType Available[] = {BoosterType::ghost, BoosterType::drones, BoosterType::crystals,
                                              BoosterType::plasmaRain};
  void Activate(BoosterType type);
};

}  // namespace Game::inline Gym
