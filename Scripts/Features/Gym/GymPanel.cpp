/*
 * Draws the sandbox's overlay: a damage readout with mode toggles on top, and below it a sheet
 * that holds the tabs or, when folded, a quick bar. LateFrame drives it, refitting the sheet when
 * the panel's height changes and calling Refresh on a timer, which also refreshes the current tab.
 * Tabs are made by GetTab when first needed and share the panel's toast and preferences. The
 * preferences are loaded first in Created and saved in Destroyed, and applying a preset rewrites
 * them and discards the mobs tab.
 */
#include "Scripts/Features/Gym/GymPanel.hpp"

#include <fmt/format.h>

#include "Engine/Data/Enum.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Features/Gym/GymBuffsTab.hpp"
#include "Scripts/Features/Gym/GymPresetsTab.hpp"
#include "Scripts/Features/Gym/GymTrainTab.hpp"

namespace Game::inline Gym {
namespace {

constexpr double RefreshInterval = 0.25;                    // seconds
constexpr float NormalSheet = 0.45f, ExpandedSheet = 0.8f;  // of the screen's height
constexpr size_t NamedSkips = 3;                            // in a toast

}  // namespace

void GymPanel::Created() {
  _prefs = GymPanelPrefs::Load(*_preferences);
  BuildHud();
  BuildSheet();
  // Has to exist before the first tab, which takes a reference to it, and before SetSheet, which
  // positions it.
  _toast = GymToast::Add(Object());
  // Applied before ShowTab, as the preset may change the preferences that the tabs are built from.
  if (const GymPreset* starred = _presetService->GetAutoload()) ApplyPreset(*starred, true);
  ShowTab(_prefs.Tab);
  SetSheet(GymSheetMode::Normal);
  Refresh();
}

void GymPanel::LateFrame() {
  if (Object().Get<UIRect>().Size().y != _fittedHeight) FitSheet();
  // Unscaled time keeps the readout going when the game's clock is slowed or stopped.
  if (World::Current().Clock().UnscaledTime() >= _nextRefresh) Refresh();
}

void GymPanel::Destroyed() {
  _debug->CoverButton(this, false);
  _prefs.Save(*_preferences);
}

// ---- the readout

void GymPanel::BuildHud() {
  GymElement& hud = GymUi::Box(Object(), {"gym-hud"}).Top();
  GymElement& top = GymUi::Box(hud, {"gym-hud__top"});
  GymElement& card = GymUi::Box(top, {"gym-dps"});
  _dps = GymUi::Text(card, "0", {"gym-dps__value"});
  GymUi::Text(card, "DPS", {"gym-dps__unit"});
  GymElement& lines = GymUi::Box(card, {"gym-dps__lines"});
  _total = GymUi::Text(lines, "", {"gym-dps__line"});
  _targets = GymUi::Text(lines, "", {"gym-dps__line"});
  GymUi::Btn(card, "Reset", [this] { _gym->DamageMeter()->Reset(); }, {"gym-dps__reset"});
  GymConfirmButton::Add(top, "Exit", "Sure?", [this] { _gym->ExitToClassic(); }, {"gym-exit"});

  GymElement& modes = GymUi::Box(hud, {"gym-hud__toggles"});
  AddToggle(modes, "God mode", &GymService::GodMode, &GymService::SetGodMode);
  AddToggle(modes, "Hero fire", &GymService::HeroFireEnabled, &GymService::SetHeroFireEnabled);
  AddToggle(modes, "Freeze mobs", &GymService::TargetsFrozen, &GymService::SetTargetsFrozen);
  AddToggle(modes, "Immortal mobs", &GymService::TargetsInvulnerable, &GymService::SetTargetsInvulnerable);
}

void GymPanel::AddToggle(UIParent row, const char* label, bool (GymService::*isOn)() const,
                         void (GymService::*set)(bool)) {
  // The state is kept by the service, not the button. Refresh follows at once, or the button would
  // show the old state for up to a quarter of a second.
  auto flip = [this, isOn, set] {
    GymService& gym = *_gym;
    (gym.*set)(!(gym.*isOn)());
    Refresh();
  };
  _toggles.push_back({GymUi::Btn(row, label, flip, {"gym-toggle"}), isOn});
}

void GymPanel::Refresh() {
  // Counted from this call, so a refresh after a toggle also puts off the next timed one.
  _nextRefresh = World::Current().Clock().UnscaledTime() + RefreshInterval;
  GymService& gym = *_gym;
  GymDamageMeter& meter = *gym.DamageMeter();  // the panel ends before the session does
  _dps->SetText(GymUi::Number(meter.Dps()));
  _total->SetText("Total " + GymUi::Short(meter.TotalDamage()));
  const int count = gym.AliveTargets(), seconds = int(meter.Elapsed());
  const std::string targets = count == 0   ? "no targets"
                              : count == 1 ? "1 target"
                                           : fmt::format("{} targets", count);
  // 125 seconds are shown as 2:05.
  _targets->SetText(fmt::format("{} · {}:{:02}", targets, seconds / 60, seconds % 60));
  for (const Toggle& toggle : _toggles) toggle.button->SetClass(GymUi::On, (gym.*toggle.isOn)());
  GetTab(_prefs.Tab).Refresh();
}

// ---- the sheet

void GymPanel::BuildSheet() {
  using enum GymSheetMode;
  _sheet = GymUi::Box(Object(), {"gym-sheet"}).FillX().Bottom();
  _sheet->Object().Get<UIPicture>().TakesHits = true;
  _body = GymUi::Box(*_sheet, {"gym-sheet__body"});
  BuildQuickBar();
  GymElement& bar = GymUi::Box(*_sheet, {"gym-tabbar"});
  // ShowTab finds a tab's button by the tab's number, so the members of GymTabId have to run from
  // 0 in the order they are listed.
  for (const EnumMember& tab : MembersOf<GymTabId>()) {
    auto show = [this, id = GymTabId(tab.value)] {
      if (_sheetMode == Collapsed) SetSheet(Normal);
      ShowTab(id);
    };
    _tabButtons.push_back(GymUi::Btn(bar, tab.name, show, {"gym-tabbar__tab"}));
  }
  auto addModeButton = [&](GymSheetMode mode) -> GymElement& {
    // A second tap on the same button goes back to Normal.
    auto toggle = [this, mode] { SetSheet(_sheetMode == mode ? Normal : mode); };
    return GymUi::IconBtn(bar, GymIconKind::ChevronUp, 20, toggle, {"gym-tabbar__icon"}).Name(EnumName(mode));
  };
  _expand = addModeButton(Expanded);
  _collapse = addModeButton(Collapsed);
}

void GymPanel::BuildQuickBar() {
  _quickBar = GymUi::Box(*_sheet, {"gym-quickbar"});
  GymElement& boosters = GymUi::Box(*_quickBar, {"gym-quickbar__row"});
  for (BoosterType type : GymBoosterService::Available)
    GymUi::Btn(boosters, EnumName(type), [this, type] { ActivateBooster(type); },
               {"gym-btn", "gym-btn--booster", "gym-quickbar__item"});
  GymElement& spawns = GymUi::Box(*_quickBar, {"gym-quickbar__row"});
  _quickSpawn = GymUi::Btn(spawns, "Spawn", [this] { GetMobsTab().SpawnSelected(); },
                           {"gym-btn", "gym-btn--quick-spawn", "gym-quickbar__item--wide"});
  GymUi::Btn(spawns, "Kill all", [this] { GetMobsTab().KillAll(); },
             {"gym-btn", "gym-btn--danger", "gym-quickbar__item"});
}

void GymPanel::SetSheet(GymSheetMode mode) {
  _sheetMode = mode;
  const bool collapsed = mode == GymSheetMode::Collapsed;
  _body->SetVisible(!collapsed);
  _quickBar->SetVisible(collapsed);
  GymUi::SetIcon(*_expand,
                 mode == GymSheetMode::Expanded ? GymIconKind::ChevronsDown : GymIconKind::ChevronsUp);
  GymUi::SetIcon(*_collapse, collapsed ? GymIconKind::ChevronUp : GymIconKind::ChevronDown);
  if (collapsed) {
    // The text is copied when the sheet folds. GetMobsTab is asked even if that tab was never
    // opened, because the quick bar acts through it.
    _quickSpawn->SetText(GetMobsTab().SpawnLabel());
    _quickSpawn->SetAvailable(GetMobsTab().CanSpawn());
  }
  // Comes after the visibility changes, since the folded height is measured from the sheet's
  // content.
  FitSheet();
}

// An expanded sheet covers the road, and leaves the camera where it is.
void GymPanel::FitSheet() {
  _fittedHeight = Object().Get<UIRect>().Size().y;
  const bool collapsed = _sheetMode == GymSheetMode::Collapsed,
             expanded = _sheetMode == GymSheetMode::Expanded;
  // On a panel 2000 high the normal sheet takes 900 and the expanded one 1600, while a folded one
  // is as high as its content.
  const float height = collapsed ? _sheet->Object().Get<Layout>().ContentLength(false)
                                 : _fittedHeight * (expanded ? ExpandedSheet : NormalSheet);
  _sheet->Height(height);
  // A folded sheet has the toast just above it; otherwise 0 sends it up under the readout.
  _toast->SetRaised(collapsed ? height : 0);
  _debug->CoverButton(this, expanded);
  if (!expanded) _gym->FitCameraAbove(height / _fittedHeight);
}

// ---- tabs

GymTab& GymPanel::GetTab(GymTabId id) {
  Ref<GymTab>& tab = _tabs[size_t(id)];
  if (!tab) {
    tab = CreateTab(id, GymUi::Box(*_body, {"gym-tab"}).Object());
    // A tab can be made while another is on view, as when the quick bar needs the mobs tab, and
    // must then stay hidden.
    tab->Object().SetActive(id == _prefs.Tab);
  }
  return *tab;
}

GymTab& GymPanel::CreateTab(GymTabId id, SceneObject& root) {
  if (id == GymTabId::Train) return root.Add<GymTrainTab>(*_toast, _prefs);
  if (id == GymTabId::Buffs)
    return root.Add<GymBuffsTab>(*_toast, _prefs, [this](BoosterType type) { ActivateBooster(type); });
  if (id == GymTabId::Presets)
    return root.Add<GymPresetsTab>(*_toast, _prefs,
                                   [this](const GymPreset& preset) { ApplyPreset(preset, false); });
  // Any id not handled above ends up as the mobs tab.
  auto& mobs = root.Add<GymMobsTab>(*_toast, _prefs);
  // Picking a mob shrinks an expanded sheet, which would otherwise cover the road where the mob
  // appears.
  mobs.OnPicked.Always([this] {
    if (_sheetMode == GymSheetMode::Expanded) SetSheet(GymSheetMode::Normal);
  });
  return mobs;
}

void GymPanel::ShowTab(GymTabId id) {
  // Set before GetTab, which compares against it to decide whether a new tab starts out active.
  _prefs.Tab = id;
  GymTab& shown = GetTab(id);
  for (size_t i = 0; i < _tabs.size(); ++i) {
    if (_tabs[i]) _tabs[i]->Object().SetActive(i == size_t(id));
    _tabButtons[i]->SetClass(GymUi::On, i == size_t(id));
  }
  shown.Refresh();
}

void GymPanel::ResetTab(GymTabId id) {
  // The slot is emptied before the object goes, so the next GetTab builds a fresh tab. A tab that
  // was never made is left alone.
  if (Ref<GymTab> tab = std::exchange(_tabs[size_t(id)], nullptr)) tab->Object().Destroy();
}

// ---- what the tabs ask for

void GymPanel::ActivateBooster(BoosterType type) {
  if (GymRefusal refusal = _gym->RefuseIfFallen()) return _toast->Error(*refusal);
  _boosterService->Activate(type);
  _toast->Ok("Booster " + EnumName(type), "No unlock, no cooldown");
}

void GymPanel::ApplyPreset(const GymPreset& preset, bool isAutoload) {
  std::vector<std::string> skipped = _presetService->Apply(preset, _prefs);
  // The mobs tab reads its controls from the preferences only while it is built, so it is thrown
  // away to pick up the preset's values. It is made again now if it is on view, or else when next
  // needed.
  ResetTab(GymTabId::Mobs);
  if (_prefs.Tab == GymTabId::Mobs) ShowTab(GymTabId::Mobs);

  const std::string what = isAutoload ? "Autoloaded «" + preset.Name + "»" : "«" + preset.Name + "» applied";
  if (const size_t count = skipped.size(); count > 0) {
    // Shortens the list to the names shown, while count keeps the full number: with five skipped,
    // the toast says 5, names three and ends in dots. The min keeps resize from adding empty names
    // to a shorter list.
    skipped.resize(std::min(count, NamedSkips));
    _toast->Error(fmt::format("{}, {} skipped", what, count),
                  fmt::format("Not found: {}{}", fmt::join(skipped, ", "), count > NamedSkips ? "..." : ""));
  } else {
    _toast->Ok(what, preset.SpawnDummy ? "Dummy spawned" : "");
  }
  if (preset.SpawnDummy) GetMobsTab().SpawnDummySelected(false);  // last: its failure is the news then
}

}  // namespace Game::inline Gym
