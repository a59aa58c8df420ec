/*
 * Keeps named set-ups of the sandbox as one list in the preferences, read on first use and written
 * back whole after a change. Capturing copies the running sandbox and the panel's choices into a
 * preset. Applying goes the other way: it resets the train, adds the pieces one by one, collects
 * those that were refused and then sets modes and choices. The loaded list is the working copy, so
 * changes go there first and are then saved.
 */
#include "Features/Gym/GymPresetService.hpp"

#include <fmt/chrono.h>
#include <random>

#include "Engine/Data/Enum.hpp"
#include "Scripts/GeneralServices/Debugging/DataUtility.hpp"

namespace Game::inline Gym {
namespace {

constexpr const char *PresetsKey = "gym_presets", *PanelPrefsKey = "gym_panel_prefs";

// Not from the game's dice, which give the same numbers at each start.
std::string NewPresetId() {
  std::random_device chance;
  // Each draw is padded to eight hex digits, 255 giving 000000ff, so ids keep one length.
  return fmt::format("{:08x}{:08x}{:08x}{:08x}", chance(), chance(), chance(), chance());
}

// Gives a pointer into the gym's own config lists, the common ones searched before the premium
// ones, or null when the id is in neither.
const BlockCachedConfig* FindWagon(const GymService& gym, int id) {
  for (const auto* configs : {&gym.GetWagonConfigs(), &gym.GetPremiumWagonConfigs()})
    for (const BlockCachedConfig& config : *configs)
      if (config.BlockDataConfig.ID == id) return &config;
  return nullptr;
}

}  // namespace

GymPanelPrefs GymPanelPrefs::Load(Preferences& preferences) {
  auto prefs = DataUtility::Get(preferences, PanelPrefsKey, GymPanelPrefs());
  // The stored value may be a number the enum doesn't have, say 7; it then falls back to value 0,
  // the first tab or section.
  if (!MembersOf<GymTabId>().Find(int(prefs.Tab))) prefs.Tab = {};
  if (!MembersOf<GymTrainSection>().Find(int(prefs.TrainSection))) prefs.TrainSection = {};
  return prefs;
}

void GymPanelPrefs::Save(Preferences& preferences) const {
  DataUtility::Save(preferences, *this, PanelPrefsKey);
}

// Rarity is left out of the comparison: it says how the buff is given, not which one it is.
bool GymPresetBuff::Matches(const GymBuffEntry& entry) const {
  return Kind == entry.Kind && BuffId == entry.BuffId && WeaponType == entry.WeaponType &&
         PassengerType == entry.PassengerType;
}

std::string GymPresetBuff::Describe() const {
  if (Kind == GymBuffKind::PassengerAbility) return EnumName(PassengerType) + " ability";
  return Kind == GymBuffKind::PassengerStat ? EnumName(PassengerType) + " stats" : BuffId;
}

// ---- the stored list

GymPresetsData& GymPresetService::Data() {
  if (!_data) _data = DataUtility::Get(*_preferences, PresetsKey, GymPresetsData());
  return *_data;
}

void GymPresetService::Save() { DataUtility::Save(*_preferences, Data(), PresetsKey); }

// The pointer leads into the stored list, so adding or deleting a preset can invalidate it. It's
// null when no preset has the stored id.
const GymPreset* GymPresetService::GetAutoload() {
  auto starred =
      std::ranges::find_if(Presets(), [this](const GymPreset& preset) { return IsAutoload(preset); });
  return starred == Presets().end() ? nullptr : &*starred;
}

void GymPresetService::Add(GymPreset preset) {
  Data().Presets.insert(Presets().begin(), std::move(preset));
  Save();
}

void GymPresetService::Overwrite(const GymPreset& preset, const GymPanelPrefs& prefs) {
  if (auto stored = std::ranges::find(Data().Presets, preset.Id, &GymPreset::Id); stored != Presets().end())
    Fill(*stored, prefs);
  Save();
}

void GymPresetService::Delete(const GymPreset& preset) {
  // This must come before the erase: the argument may be an element of this very list and would
  // then refer to its neighbour or past the end.
  if (IsAutoload(preset)) Data().AutoloadId.clear();
  if (auto stored = std::ranges::find(Presets(), preset.Id, &GymPreset::Id); stored != Presets().end())
    Data().Presets.erase(stored);
  Save();
}

void GymPresetService::SetAutoload(const GymPreset& preset, bool enabled) {
  // There is room for one id, so starring a preset unstars the one before.
  Data().AutoloadId = enabled ? preset.Id : "";
  Save();
}

// ---- from and to the sandbox

GymPreset GymPresetService::Capture(std::string name, const GymPanelPrefs& prefs, bool spawnDummy) const {
  GymPreset preset{.Id = NewPresetId(), .Name = std::move(name), .SpawnDummy = spawnDummy};
  Fill(preset, prefs);
  return preset;
}

void GymPresetService::Fill(GymPreset& preset, const GymPanelPrefs& prefs) const {
  const GymService& gym = *_gym;
  // Assigning a new value empties the lists, else overwriting would append to the old wagons and
  // guns. Id, name and the dummy choice are what survives from the preset itself.
  preset = {.Id = preset.Id,
            .Name = preset.Name,
            .SavedAt = fmt::format("{:%d.%m %H:%M}", fmt::localtime(std::time(nullptr))),
            .GodMode = gym.GodMode(),
            .HeroFire = gym.HeroFireEnabled(),
            .FreezeMobs = gym.TargetsFrozen(),
            .ImmortalMobs = gym.TargetsInvulnerable(),
            .Level = prefs.Level,
            .Stage = prefs.Stage,
            .CountIndex = prefs.CountIndex,
            .RoadIndex = prefs.RoadIndex,
            .Mob = prefs.Mob,
            .SpawnDummy = preset.SpawnDummy};
  // The main block is left out because the reset in Apply builds it anew.
  for (const auto& block : _train->Blocks())
    if (!block->isMain) preset.Wagons.push_back(block->blockID);
  for (const auto& gun : _train->GetAllBlockWeapons())
    preset.Guns.push_back({gun->BlockWeaponType, gym.GetWeaponEvo(gun->BlockWeaponType)});
  for (const auto& passenger : _train->GetCurrentPassengers(false))
    preset.Passengers.push_back(passenger->passengerConfigId.value_or(""));
  for (auto [entry, rarity] : gym.Buffs().GivenBuffs())
    preset.Buffs.push_back({entry->Kind, entry->BuffId, entry->WeaponType, entry->PassengerType, rarity});
}

std::vector<std::string> GymPresetService::Apply(const GymPreset& preset, GymPanelPrefs& prefs) {
  GymService& gym = *_gym;
  std::vector<std::string> skipped;
  // Comes first because the pieces are added to a bare train, and because a fallen one would
  // refuse them until rebuilt.
  gym.ResetTrainFull();
  // The attempt is made inside the condition: a piece is skipped when its id is unknown, or when
  // the attempt gives a refusal. The loops below work alike, and one failure doesn't stop the
  // rest.
  for (int id : preset.Wagons)
    if (const BlockCachedConfig* config = FindWagon(gym, id); !config || gym.TryAddWagon(*config))
      skipped.push_back(fmt::format("wagon #{}", id));
  for (const GymPresetGun& gun : preset.Guns)
    if (std::ranges::count(gym.GetAllWeaponTypes(), gun.Type) == 0 || gym.TryAddWeapon(gun.Type, gun.Evo))
      skipped.push_back(EnumName(gun.Type));
  for (const std::string& id : preset.Passengers)
    if (auto config = _passengerHolder->GetById(id); !config || gym.TryAddPassenger(config))
      skipped.push_back(id);
  const std::vector<GymBuffEntry>& catalog = gym.Buffs().GetBuffCatalog();
  for (const GymPresetBuff& buff : preset.Buffs) {
    auto entry =
        std::ranges::find_if(catalog, [&](const GymBuffEntry& known) { return buff.Matches(known); });
    if (entry == catalog.end() || gym.TryGiveBuff(*entry, buff.Rarity)) skipped.push_back(buff.Describe());
  }
  gym.SetGodMode(preset.GodMode);
  gym.SetHeroFireEnabled(preset.HeroFire);
  gym.SetTargetsFrozen(preset.FreezeMobs);
  gym.SetTargetsInvulnerable(preset.ImmortalMobs);
  // Changes the caller's prefs in memory and doesn't save them. A preset holds no mob filter, so
  // that one returns to its default.
  prefs.Level = preset.Level, prefs.Stage = preset.Stage;
  prefs.CountIndex = preset.CountIndex, prefs.RoadIndex = preset.RoadIndex;
  prefs.Mob = preset.Mob, prefs.MobFilter = "all";
  return skipped;
}

}  // namespace Game::inline Gym
