/*
 * Fills the catalogue of passenger configs from a factory and answers lookups in it by type or by
 * id. Initialize has to run before the lookups, since until then the hero is null and the lists
 * are empty. Lookups hand out the shared entries themselves, so an upgrade written here shows
 * wherever the same entry is held. Social passengers from GetSocialPassengers are the exception:
 * they are copies with nicknames of their own.
 */
#include "Features/Passengers/PassengerHolder.hpp"

#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Passengers {
namespace {

// How saves called the first social passengers before their table had ids.
constexpr std::string_view LegacySocialIds[] = {
    "social/0_shotgun shooter PassengerViewConfig 1",
    "social/0_shotgun shooter PassengerViewConfig 2",
    "social/0_shotgun shooter PassengerViewConfig 3",
};

}  // namespace

void PassengerHolder::Initialize() {
  _mainHero = _factory->CreateMainPlayer();
  _commons = _factory->CreateCommons();
  _specials = _factory->CreateSpecials();
  _socials = _factory->CreateSocials();
  // Made after _socials is filled, because the handler is told how many indexes there are to draw
  // from.
  _socialRerollHandler = ListIndexesRerollHandler(int(_socials.size()));
}

PassengerHolder::Entry PassengerHolder::Find(const std::vector<Entry>& entries, PassengerType type) {
  auto found =
      std::ranges::find(entries, type, [](const Entry& entry) { return entry->ConfigData->passengerType; });
  return found != entries.end() ? *found : nullptr;
}

PassengerHolder::Entry PassengerHolder::GetByType(PassengerType type) const {
  if (type == PassengerType::mainHero) return _mainHero;
  for (auto* entries : {&_commons, &_specials, &_socials})
    if (Entry found = Find(*entries, type)) return found;
  return nullptr;
}

PassengerHolder::Entry PassengerHolder::GetById(std::string_view id) const {
  if (_mainHero && _mainHero->Id == id) return _mainHero;
  for (auto* entries : {&_commons, &_specials, &_socials})
    for (const Entry& entry : *entries)
      if (entry->Id == id) return entry;
  auto legacy = size_t(std::ranges::find(LegacySocialIds, id) - std::begin(LegacySocialIds));
  // The place in the old table is the index into the socials: the id ending in "2" is found at 1
  // and gives _socials[1]. An unknown id gives 3, the table's size, and so null.
  return legacy < std::size(LegacySocialIds) && legacy < _socials.size() ? _socials[legacy] : nullptr;
}

std::vector<PassengerHolder::Entry> PassengerHolder::GetSocialPassengers() {
  std::vector<Entry> copies;
  if (_socials.empty()) return copies;
  for (int i = GetRandom(2, 3); i > 0; --i)
    copies.push_back(CreateNamedCopy(*_socials[size_t(_socialRerollHandler.Draw())]));
  return copies;
}

PassengerHolder::Entry PassengerHolder::CreateNamedCopy(const PassengerConfig& social) const {
  auto copy = std::make_shared<PassengerConfig>(social);
  // The copy needs its own data before the nickname is written, or the name would land in the
  // catalogue's entry.
  copy->ConfigData = social.ConfigData->Clone();
  if (auto* data = dynamic_cast<SocialPassengerConfigData*>(copy->ConfigData.get()))
    data->nickName = _names->GetRandomName();
  return copy;
}

PassengerHolder::Entry PassengerHolder::GetRandomSpecial(bool includeExisting) const {
  if (includeExisting || !_towerPersistentDataService) return GetRandom(_specials);
  std::vector<Entry> others = _specials;
  for (auto& passenger : _towerPersistentDataService->GetCurrentPassengers(false))
    std::erase_if(others,
                  [&](auto& one) { return one->ConfigData->passengerType == passenger->passengerType; });
  // When every special type is already on the tower, a repeated one is better than a draw from an
  // empty list.
  return GetRandom(others.empty() ? _specials : others);
}

void PassengerHolder::UpdatePassengerUpgrade(PassengerType type, const PassengerUpgradeState& state) {
  // Only commons and specials are searched, so a type found in neither changes nothing and is
  // logged.
  Entry found = GetCommon(type) ? GetCommon(type) : GetSpecial(type);
  if (found)
    found->ConfigData->SetUpgrade(state);
  else
    Log::Gameplay::Error("Passenger not found");
}

void PassengerHolder::ResetPassengers() {
  for (auto* entries : {&_commons, &_specials})
    for (const Entry& entry : *entries) entry->ConfigData->ResetData();
  // Called last, so that whoever it reaches finds both lists already reset.
  OnPassengersReset();
}

}  // namespace Game::inline Passengers
