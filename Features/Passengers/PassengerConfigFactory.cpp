/*
 * Builds the catalogue entries by pairing each look with its balance row and the localized skill
 * text. The hero, commons and specials share one path: Create makes the ID and CreatePassengerData
 * picks the data class, fills it and checks it. Socials go the other way round, one entry per
 * balance row, all with the same look. Gaps in the balance are logged and bridged with defaults or
 * a skipped entry, so one bad row does not stop the rest.
 */
#include "Features/Passengers/PassengerConfigFactory.hpp"

#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"

namespace Game::inline Passengers {
namespace {

// Saves hold these words.
constexpr std::string_view MainSource = "main", CommonSource = "common", SpecialSource = "special",
                           SocialSource = "social";

// Source and name are joined by a slash, as in "common/" plus the look's name. As saves hold the
// result, renaming a look or a source word cuts saved passengers off from their entry.
std::string CreateId(std::string_view source, std::string_view name) {
  return std::string(source) + "/" + std::string(name);
}

// The class chosen decides how the row's values are read, so a type must be listed here if its
// values mean anything beyond power, cooldown and step of cards. Types not listed get the single
// value class; none is an error of the caller and throws.
std::shared_ptr<PassengerConfigData> MakeData(PassengerType type) {
  switch (type) {
    case PassengerType::mainHero:
    case PassengerType::shooter:
      return std::make_shared<ShooterPassengerConfigData>();
    case PassengerType::repairman:
      return std::make_shared<RepairmanPassengerConfigData>();
    case PassengerType::angel:
      return std::make_shared<AngelPassengerConfigData>();
    case PassengerType::barman:
    case PassengerType::dronePilot:
    case PassengerType::thor:
    case PassengerType::wizard:
      return std::make_shared<CooldownAttackPassengerConfigData>();
    case PassengerType::mysterious:
      return std::make_shared<MysteriousPassengerConfigData>();
    case PassengerType::devil:
      return std::make_shared<DevilPassengerConfigData>();
    case PassengerType::gorgon:
      return std::make_shared<CooldownAttackWithEffectPassengerConfigData>();
    case PassengerType::defender:
      return std::make_shared<DefenderPassengerConfigData>();
    case PassengerType::diver:
      return std::make_shared<GeyserPassengerConfigData>();
    case PassengerType::ninja:
      return std::make_shared<NinjaPassengerConfigData>();
    case PassengerType::none:
      throw std::invalid_argument("nobody has no data");
    default:
      return std::make_shared<SingleValuePassengerConfigData>();
  }
}

// Only reports, since ValueAt already answers 0 for what is missing. A ninja with 3 of 4 values
// still works, but his small shurikens show 0 percent. It has to run after Construct, which sets
// the values; surplus values pass without a word.
void CheckValues(const PassengerConfigData& data, std::string_view who) {
  if (data.values.size() < data.ValuesCount())
    Log::Gameplay::Error("[PassengerConfigFactory] {0} has {1} of {2} values, the others are 0.", who,
                         data.values.size(), data.ValuesCount());
}

}  // namespace

// The list must have a main player look, as it is dereferenced unchecked.
PassengerConfigFactory::Entry PassengerConfigFactory::CreateMainPlayer() const {
  return Create(MainSource, *PassengerViewConfigsList::Get().mainPlayer);
}

// Unlike specials, a common without a balance row is kept and gets the fields of a default row.
std::vector<PassengerConfigFactory::Entry> PassengerConfigFactory::CreateCommons() const {
  std::vector<Entry> entries;
  for (const PassengerViewConfig& look : PassengerViewConfigsList::Get().classics)
    entries.push_back(Create(CommonSource, look));
  return entries;
}

std::vector<PassengerConfigFactory::Entry> PassengerConfigFactory::CreateSpecials() const {
  std::vector<Entry> entries;
  for (const PassengerViewConfig& look : PassengerViewConfigsList::Get().specials) {
    // Checked before Create, which would otherwise quietly fall back to a default row.
    if (Balance().gamePassengers.contains(look.PassengerType))
      entries.push_back(Create(SpecialSource, look));
    else
      Log::Gameplay::Error(
          "[PassengerConfigFactory] No game passengers sheet row for '{0}' (passenger_type column), "
          "passenger '{1}' is skipped.",
          look.PassengerType, look.name);
  }
  return entries;
}

// The entry keeps the address of the look, not a copy, so the list of looks must outlive the
// entries and must not move its elements.
PassengerConfigFactory::Entry PassengerConfigFactory::Create(std::string_view source,
                                                             const PassengerViewConfig& look) const {
  return std::make_shared<PassengerConfig>(
      PassengerConfig{CreateId(source, look.name), &look, CreatePassengerData(look)});
}

std::shared_ptr<PassengerConfigData> PassengerConfigFactory::CreatePassengerData(
    const PassengerViewConfig& look) const {
  const PassengerBalanceData* found = Balance().gamePassengers.Find(look.PassengerType);
  PassengerBalanceData row = found ? *found : PassengerBalanceData();
  auto data = MakeData(look.PassengerType);
  // Only guns need these two fields, and the cast also catches classes derived from the shooter.
  // An unset weapon stays None here, whereas socials get a replacement.
  if (auto* shooter = dynamic_cast<ShooterPassengerConfigData*>(data.get())) {
    shooter->PlayerWeaponType = row.PlayerWeaponType;
    shooter->WeaponPartIDs = row.weaponPartIDs;
  }
  data->passengerType = look.PassengerType;
  std::string key = ToSkillDescriptionLocalizationKey(look.PassengerType);
  data->Construct(row.base_values, _localizationService->Localize(key, row.description), row.rarity,
                  row.damageStatName);
  // Ability entries are checked and sorted inside this call; if they break its rules, the
  // passenger is still made, only without ability cards.
  data->SetAbilityValues(row.ability_values);
  CheckValues(*data, look.name);
  return data;
}

// Names are drawn at random on each call, so building the socials again gives the same IDs other
// nicknames. These passengers get no ability values.
std::vector<PassengerConfigFactory::Entry> PassengerConfigFactory::CreateSocials() {
  std::vector<Entry> entries;
  const auto& rows = Balance().socialPassengers;
  const PassengerViewConfig* look = PassengerViewConfigsList::Get().socialView;
  // Tested before the look, so that a balance without socials needs no look and logs no error.
  if (rows.empty()) return entries;
  if (!look) {
    Log::Gameplay::Error("[PassengerConfigFactory] There is no look for social passengers.");
    return entries;
  }
  for (size_t i = 0; i < rows.size(); ++i) {
    const PassengerBalanceData& row = rows[i];
    auto data = std::make_shared<SocialPassengerConfigData>();
    data->passengerType = look->PassengerType;
    data->Construct(row.base_values,
                    _localizationService->Localize("ui/passengers/socialSkillDescription", row.description),
                    row.rarity, row.damageStatName);
    data->nickName = _names->GetRandomName();
    data->WeaponPartIDs = row.weaponPartIDs;
    data->PlayerWeaponType = row.PlayerWeaponType;
    // A social passenger is a shooter and needs a gun, so None is replaced after the row's weapon
    // has been copied.
    if (row.PlayerWeaponType == PlayerWeaponType::None) {
      data->PlayerWeaponType = PlayerWeaponType::Shotgun;
      Log::Gameplay::Error(
          "[PassengerConfigFactory] No WEAPON set for social passenger '{0}', falling back to {1}.", row.id,
          data->PlayerWeaponType);
    }
    if (row.id.empty())
      Log::Gameplay::Error(
          "[PassengerConfigFactory] Social passenger row {0} has no ID (outdated passenger_balance_config?), "
          "falling back to row index.",
          i);
    CheckValues(*data, "a social passenger");
    // The row index stands in for an empty ID: row 3 becomes "social/3", and such an ID changes
    // when rows are reordered.
    entries.push_back(std::make_shared<PassengerConfig>(
        PassengerConfig{CreateId(SocialSource, row.id.empty() ? std::to_string(i) : row.id), look, data}));
  }
  return entries;
}

}  // namespace Game::inline Passengers
