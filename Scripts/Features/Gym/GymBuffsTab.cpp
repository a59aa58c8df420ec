/*
 * Lists the buff catalog with a button per rarity that gives the buff, lists the buffs now active,
 * and offers boosters. Created builds the tab once, with BuildRows making one row for each catalog
 * entry; from then on ApplyFilter shows or hides those rows, and Refresh updates their counts and
 * warnings. ShowActive switches between the two lists. The active list is torn down and made again
 * by RebuildActive, which Refresh calls when the number of active buffs differs from the one last
 * shown.
 */
#include "Scripts/Features/Gym/GymBuffsTab.hpp"

#include "Engine/Data/Enum.hpp"

namespace Game::inline Gym {
namespace {

constexpr const char *TowerFilter = "tower", *GunFilter = "gun", *PassengerFilter = "passenger";

}  // namespace

// A weapon's title loses everything up to the first "] ", so "[A] B" becomes "B", and a name
// without it stays whole. Filter has to be one of the ids that BuildRows gives to the chips, or
// the row shows up under All alone.
GymBuffsTab::Description GymBuffsTab::Describe(const GymBuffEntry& entry) {
  const std::string& name = entry.DisplayName;
  switch (entry.Kind) {
    case GymBuffKind::Weapon: {
      const size_t tagEnd = name.find("] ");
      return {tagEnd == name.npos ? name : name.substr(tagEnd + 2), "gun · " + EnumName(entry.WeaponType),
              GunFilter};
    }
    case GymBuffKind::PassengerStat:
      return {EnumName(entry.PassengerType) + " · stats", "passenger", PassengerFilter};
    case GymBuffKind::PassengerAbility:
      return {EnumName(entry.PassengerType) + " · ability", "passenger", PassengerFilter};
    case GymBuffKind::Tower:
      break;
  }
  // Splits a name such as "A (B)": bracket is 1, base is "A", and inner is the 5 - 1 - 3 = 1
  // character "B", the three left out being the space and both brackets. That gives the title "B"
  // over "tower · A", while "A (Passenger)" is titled "A".
  const size_t bracket = name.find(" (", 1);
  const std::string base = name.substr(0, bracket);
  const std::string inner = bracket == name.npos ? "" : name.substr(bracket + 2, name.size() - bracket - 3);
  if (inner.empty() || inner == "Passenger") return {base, "tower", TowerFilter};
  return {inner, "tower · " + base, TowerFilter};
}

void GymBuffsTab::Created() {
  GymElement& pad = GymUi::Box(Object(), {"gym-pad"});
  GymElement& boosters = GymUi::Box(pad, {"gym-row"});
  for (BoosterType type : GymBoosterService::Available)
    GymUi::Btn(boosters, EnumName(type), [this, type] { _activateBooster(type); },
               {"gym-btn", "gym-btn--booster", "gym-equal"});
  GymElement& filters = GymUi::Box(pad, {"gym-row"});
  GymUi::Search(filters, "Search", [this](std::string query) { _query = std::move(query), ApplyFilter(); });
  _chips = GymChips::Add(filters, [this](const std::string& id) { _prefs.BuffFilter = id, ApplyFilter(); });

  _catalogList = GymUi::VerticalList(Object());
  // Fills both the catalog list and the chips, so it has to come after they are made.
  BuildRows();
  _empty = GymUi::Text(_catalogList->Content(), "Nothing found", {"gym-empty"});
  _activeList = GymUi::VerticalList(Object());

  GymElement& actions = GymUi::Box(Object(), {"gym-actions"});
  GymUi::Btn(actions, "All tower buffs", [this] { GiveAllTower(); }, {"gym-btn"});
  _activeToggle =
      GymUi::Btn(actions, "Active", [this] { ShowActive(!_showActive); }, {"gym-btn", "gym-grow"});

  // Doesn't notify, as ApplyFilter follows anyway. A stored id that has no chip falls back to All
  // here, and the preference keeps its old value.
  _chips->Select(_prefs.BuffFilter, false);
  ApplyFilter();
  ShowActive(false);
}

void GymBuffsTab::BuildRows() {
  // All rows go in before the first button is made, because the handlers below keep the address of
  // their row and a later push_back could move it. Entry points into the catalog, which must
  // therefore outlive the tab.
  for (const GymBuffEntry& entry : _gym->Buffs().GetBuffCatalog()) _rows.push_back({Describe(entry), &entry});
  for (BuffRow& row : _rows) {
    row.Root = GymUi::Box(_catalogList->Content(), {"gym-item", "gym-item--static"});
    GymUi::Texts(*row.Root, row.Title, row.Sub);
    row.Warning = GymUi::Text(*row.Root, row.Entry->Kind == GymBuffKind::Weapon ? "no gun" : "no passenger",
                              {"gym-tag", "gym-tag--warn"});
    row.Count = GymUi::Text(*row.Root, "", {"gym-tag", "gym-tag--count"});
    GymElement& rarities = GymUi::Box(*row.Root, {"gym-rarities"});
    for (int rarity : row.Entry->Rarities)
      GymUi::Btn(rarities, std::to_string(rarity), [this, &row, rarity] { Give(row, rarity); },
                 {"gym-rarity"});
  }
  _chips->AddChip(GymChips::All, "All", _rows.size());
  for (auto [id, label] :
       {std::pair(TowerFilter, "Tower"), {GunFilter, "Guns"}, {PassengerFilter, "Passengers"}})
    _chips->AddChip(id, label, size_t(std::ranges::count(_rows, id, &BuffRow::Filter)));
}

void GymBuffsTab::ApplyFilter() {
  const std::string& filter = _chips->Selected();
  bool isAnyVisible = false;
  for (const BuffRow& row : _rows) {
    // An empty query is found in every row. DisplayName is searched as well, so the tag cut from a
    // weapon's title still finds it. The row's text is lowered here but the query is not, so it
    // has to arrive in lower case.
    const bool visible =
        (filter == GymChips::All || filter == row.Filter) &&
        GymUi::Lower(row.Title + " " + row.Sub + " " + row.Entry->DisplayName).find(_query) !=
            std::string::npos;
    row.Root->SetVisible(visible);
    isAnyVisible |= visible;
  }
  _empty->SetVisible(!isAnyVisible);
}

void GymBuffsTab::ShowActive(bool show) {
  _showActive = show;
  // Forgets the last count, so that Refresh rebuilds the active list on opening even if the count
  // is the same as before.
  _shownActiveCount.reset();
  _catalogList->Object().Parent()->SetActive(!show);
  _activeList->Object().Parent()->SetActive(show);
  Refresh();
}

void GymBuffsTab::Refresh() {
  const std::vector<BuffPtr>& active = _gym->Buffs().GetActiveBuffs();
  for (const BuffRow& row : _rows) {
    const auto count = std::ranges::count_if(
        active, [&](const BuffPtr& buff) { return GymBuffs::IsSameBuff(*row.Entry, *buff); });
    row.Count->SetText(fmt::format("×{}", count));
    row.Count->SetVisible(count > 0);
    row.Warning->SetVisible(!_gym->Buffs().IsBuffTargetOnTrain(*row.Entry));
  }
  _activeToggle->SetText(_showActive ? "Back to catalog" : fmt::format("Active · {}", active.size()));
  if (_showActive && _shownActiveCount != active.size()) RebuildActive(active);
}

void GymBuffsTab::RebuildActive(const std::vector<BuffPtr>& active) {
  _shownActiveCount = active.size();
  UIRect& list = _activeList->Content();
  list.Object().DestroyChildren();
  GymUi::Text(list, "Active buffs", {"gym-group"});
  if (active.empty()) GymUi::Text(list, "No active buffs", {"gym-empty"});

  // Buffs share a group when both ID and level are equal. A buff with a passenger goes by the
  // passenger's level instead of its own.
  auto groupOf = [](const BuffPtr& buff) {
    return std::pair(buff->ID(),
                     buff->Passenger() ? buff->Passenger()->levelIndex : buff->RuntimeData->LevelIndex);
  };
  for (const BuffPtr& buff : active) {
    const auto group = groupOf(buff);
    // Only the first buff of a group gets a row. Of A, B, A, the third finds the address of the
    // first and is skipped, and the count below shows A as ×2.
    if (&*std::ranges::find(active, group, groupOf) != &buff) continue;
    auto row = std::ranges::find_if(
        _rows, [&](const BuffRow& known) { return GymBuffs::IsSameBuff(*known.Entry, *buff); });
    const bool isKnown = row != _rows.end();
    GymElement& item = GymUi::Box(list, {"gym-item", "gym-item--static"});
    // A buff that matches no catalog row is still listed, under its ID.
    GymUi::Texts(item, isKnown ? row->Title : group.first,
                 fmt::format("{} · rarity {}", isKnown ? row->Sub : "unknown", group.second));
    GymUi::Text(item, fmt::format("×{}", std::ranges::count(active, group, groupOf)),
                {"gym-tag", "gym-tag--count"});
  }
}

void GymBuffsTab::Give(const BuffRow& row, int rarity) {
  // This doesn't hold the buff back: it is given anyway, and the toast shows the warning in place
  // of the subtitle.
  const char* noEffect = row.Entry->Kind == GymBuffKind::Weapon
                             ? "The gun is not on the train — no visible effect"
                             : "The passenger is not on board — no visible effect";
  _toast.Report(_gym->TryGiveBuff(*row.Entry, rarity), fmt::format("{} · rarity {}", row.Title, rarity),
                _gym->Buffs().IsBuffTargetOnTrain(*row.Entry) ? row.Sub : noEffect);
}

void GymBuffsTab::GiveAllTower() {
  int given = 0;
  // Goes over the rows that the filter hides too. An empty refusal means success and negates to 1.
  // The first rarity is reported as the lowest, which needs Rarities in rising order; an entry
  // without any is given at 0.
  for (const BuffRow& row : _rows)
    if (row.Entry->Kind == GymBuffKind::Tower)
      given += !_gym->TryGiveBuff(*row.Entry, row.Entry->Rarities.empty() ? 0 : row.Entry->Rarities.front());
  _toast.Report(_gym->RefuseIfFallen(), "Gave all tower buffs",
                fmt::format("{} buffs, lowest rarity", given));
}

}  // namespace Game::inline Gym
