#pragma once
#include "Engine/Data/Json.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Features/Gym/GymService.hpp"

namespace Game::inline Gym {

enum class GymTabId { Mobs = 0, Train = 1, Buffs = 2, Presets = 3 };
enum class GymTrainSection { Wagons = 0, Guns = 1, Passengers = 2, Hp = 3 };

// What the panel's controls remember from one session to the next.
struct GymPanelPrefs {
  GymTabId Tab = GymTabId::Mobs;
  int Level = 1, Stage = 1, CountIndex = 0, RoadIndex = 0;
  std::string MobFilter = "all", Mob;
  GymTrainSection TrainSection = GymTrainSection::Wagons;
  std::string WagonFilter = "all";
  int Evo = 0;
  std::string BuffFilter = "all";

  static GymPanelPrefs Load(Preferences& preferences);
  void Save(Preferences& preferences) const;
};
BOOST_DESCRIBE_STRUCT(GymPanelPrefs, (),
                      (Tab, Level, Stage, CountIndex, RoadIndex, MobFilter, Mob, TrainSection, WagonFilter,
                       Evo, BuffFilter))

struct GymPresetGun {
  BlockWeaponType Type = BlockWeaponType::None;
  int Evo = 0;
};
BOOST_DESCRIBE_STRUCT(GymPresetGun, (), (Type, Evo))

struct GymPresetBuff {
  GymBuffKind Kind = GymBuffKind::Tower;
  std::string BuffId;
  BlockWeaponType WeaponType = BlockWeaponType::None;
  enum PassengerType PassengerType = PassengerType::none;
  int Rarity = 0;

  bool Matches(const GymBuffEntry& entry) const;
  std::string Describe() const;
};
BOOST_DESCRIBE_STRUCT(GymPresetBuff, (), (Kind, BuffId, WeaponType, PassengerType, Rarity))

// A set-up of the sandbox. It names everything by id, so the tables may have lost some of it since.
struct GymPreset {
  std::string Id, Name, SavedAt;
  std::vector<int> Wagons;  // without the main block
  std::vector<GymPresetGun> Guns;
  std::vector<std::string> Passengers;  // without the hero
  std::vector<GymPresetBuff> Buffs;
  bool GodMode = false, HeroFire = true, FreezeMobs = false, ImmortalMobs = false;
  int Level = 1, Stage = 1, CountIndex = 0, RoadIndex = 0;
  std::string Mob;
  bool SpawnDummy = false;
};
BOOST_DESCRIBE_STRUCT(GymPreset, (),
                      (Id, Name, SavedAt, Wagons, Guns, Passengers, Buffs, GodMode, HeroFire, FreezeMobs,
                       ImmortalMobs, Level, Stage, CountIndex, RoadIndex, Mob, SpawnDummy))

struct GymPresetsData {
  std::vector<GymPreset> Presets;  // newest first
  std::string AutoloadId;
};
BOOST_DESCRIBE_STRUCT(GymPresetsData, (), (Presets, AutoloadId))

// Keeps the presets in the preferences, captures them from the running sandbox and applies them to it.
class GymPresetService {
 public:
  const std::vector<GymPreset>& Presets() { return Data().Presets; }
  bool IsAutoload(const GymPreset& preset) { return !preset.Id.empty() && preset.Id == Data().AutoloadId; }
  const GymPreset* GetAutoload();

  GymPreset Capture(std::string name, const GymPanelPrefs& prefs, bool spawnDummy) const;

  // ---- each saves. A preset is found by its id.
  void Add(GymPreset preset);
  void Overwrite(const GymPreset& preset, const GymPanelPrefs& prefs);
  void Delete(const GymPreset& preset);
  void SetAutoload(const GymPreset& preset, bool enabled);

  // As far as it goes; gives what was skipped. The dummy is the caller's.
  std::vector<std::string> Apply(const GymPreset& preset, GymPanelPrefs& prefs);

 private:
  GymPresetsData& Data();
  void Fill(GymPreset& preset, const GymPanelPrefs& prefs) const;
  void Save();

  Inject<Preferences> _preferences;
  Inject<IPassengerHolder> _passengerHolder;
  InGame<GymService> _gym;
  InGame<ITowerPersistentDataService> _train;
  std::optional<GymPresetsData> _data;
};

}  // namespace Game::inline Gym
