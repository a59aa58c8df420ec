/*
 * Builds an editor that saves the present set-up, and below it a scrolling list with a card for
 * each stored preset. Created makes both halves, gives them their first state and fills the list.
 * Describe turns a preset into short facts, which serve the editor's summary as well as the chips
 * on the cards. Saving, starring, overwriting and deleting go to the preset service and then build
 * the whole list anew, while applying is left to the callback given to the constructor.
 */
#include "Scripts/Features/Gym/GymPresetsTab.hpp"

#include "Engine/Data/Enum.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/Features/Gym/GymMobsTab.hpp"

namespace Game::inline Gym {
namespace {

constexpr size_t LongestPresetName = 40;
constexpr float CardRoom = 948;  // layout pixels inside a card

std::string WithCount(size_t count, std::string_view thing) {
  return fmt::format("{} {}{}", count, thing, count == 1 ? "" : "s");
}
std::string Quoted(const GymPreset& preset) { return "«" + preset.Name + "»"; }

// One fact for each key, in the order in which the keys first appear.
template <class Item>
void AddGrouped(std::vector<GymPresetsTab::Fact>& facts, const std::vector<Item>& items, auto key,
                auto describe, std::string_view slotClass) {
  // The first item with a key stands for its whole group and the later ones only raise the count,
  // so guns of types A, B, A give two facts, A with ×2 and then B. The text comes from that first
  // item, including the evo shown for a gun.
  for (const Item& item : items) {
    // Compares addresses, not values: an item goes on only if it is itself the first match for its
    // key.
    if (&*std::ranges::find(items, std::invoke(key, item), key) != &item) continue;
    const auto count = std::ranges::count(items, std::invoke(key, item), key);
    facts.push_back({describe(item) + (count > 1 ? fmt::format(" ×{}", count) : ""), slotClass});
  }
}

// In as many rows as they need.
void AddFactChips(UIParent card, const std::vector<GymPresetsTab::Fact>& facts) {
  GymElement* row = &GymUi::Box(card, {"gym-preset__chips"});
  for (const auto& [text, slotClass] : facts) {
    GymElement& chip = GymUi::Box(*row, {"gym-pchip"});
    if (!slotClass.empty()) GymUi::SlotMark(chip, slotClass).AddClasses({"gym-slot--small"});
    GymUi::Text(chip, text, {"gym-pchip__text"});
    // A chip is measured in place, after its text is in. It stays if the row still fits the card,
    // or if it is alone there: a chip wider than the card would gain nothing from another row and
    // would leave an empty one behind. Otherwise it moves, already built, to a new row.
    if (row->Object().ChildCount() == 1 || row->Object().Get<Layout>().ContentLength(true) <= CardRoom)
      continue;
    row = &GymUi::Box(card, {"gym-preset__chips"});
    chip.Object().SetParent(&row->Object(), Keep::LocalPlace);
  }
}

}  // namespace

// Ids under common/ share one name; others keep what follows their last slash, so a/b gives b.
// Without a slash rfind gives npos, which plus one wraps to zero, and the whole id is kept.
std::string GymPresetsTab::PassengerName(std::string_view id) {
  return std::string(id.starts_with("common/") ? "Common" : id.substr(id.rfind('/') + 1));
}

std::vector<GymPresetsTab::Fact> GymPresetsTab::Describe(const GymPreset& preset) {
  std::vector<Fact> facts{{WithCount(preset.Wagons.size(), "wagon")}};
  AddGrouped(
      facts, preset.Guns, &GymPresetGun::Type,
      [](const GymPresetGun& gun) { return fmt::format("{} evo {}", EnumName(gun.Type), gun.Evo); },
      "gym-slot--gun");
  AddGrouped(facts, preset.Passengers, std::identity(), PassengerName, "gym-slot--seat");
  // From here on a mode is mentioned only where it departs from the plain set-up. Hero fire is the
  // one told when it is off.
  if (!preset.Buffs.empty()) facts.push_back({WithCount(preset.Buffs.size(), "buff")});
  if (preset.GodMode) facts.push_back({"God mode"});
  if (!preset.HeroFire) facts.push_back({"Hero fire off"});
  if (preset.FreezeMobs) facts.push_back({"Freeze mobs"});
  if (preset.ImmortalMobs) facts.push_back({"Immortal mobs"});
  facts.push_back({GymMobsTab::SpawnSummary(preset.Mob, preset.Level, preset.Stage, preset.CountIndex)});
  if (preset.SpawnDummy) facts.push_back({"+ dummy"});
  return facts;
}

void GymPresetsTab::Created() {
  GymElement& pad = GymUi::Box(Object(), {"gym-pad"});
  _openEditor =
      GymUi::Btn(pad, "+ Save current setup", [this] { OpenEditor(); }, {"gym-btn", "gym-btn--block"});
  _editor = GymUi::Box(pad, {"gym-save"});
  BuildEditor();
  _list = GymUi::VerticalList(Object()).Content();
  // The first state is set only now, since SetDummy needs the check box, ShowEditor the button and
  // the editor, and Rebuild the list.
  SetDummy(true);
  ShowEditor(false);
  Rebuild();
}

// ---- the editor

void GymPresetsTab::BuildEditor() {
  GymUi::Text(*_editor, "Preset name", {"gym-caption"});
  _nameField = AddTextField(*_editor, "", 36).FillX().Height(96);
  _nameField->MostCharacters = LongestPresetName;
  _summary = GymUi::Text(*_editor, "", {"gym-note"});
  GymElement& check = GymUi::Btn(*_editor, "", [this] { SetDummy(!_spawnDummy); }, {"gym-check"});
  _dummyBox = GymUi::Box(check, {"gym-check__box"});
  // GymUi::Box switches hits off on its picture, so the check box has to switch them on again.
  _dummyBox->Object().Get<UIPicture>().TakesHits = true;
  GymUi::Icon(*_dummyBox, GymIconKind::Check, 14);
  GymUi::Text(check, "Spawn dummy after apply", {"gym-caption"});
  GymElement& row = GymUi::Box(*_editor, {"gym-row"});
  GymUi::Btn(row, "Cancel", [this] { ShowEditor(false); }, {"gym-btn", "gym-equal"});
  GymUi::Btn(row, "Save preset", [this] { SavePreset(); }, {"gym-btn", "gym-btn--apply", "gym-equal"});
}

void GymPresetsTab::ShowEditor(bool show) {
  _editor->SetVisible(show);
  _openEditor->SetVisible(!show);
}

void GymPresetsTab::SetDummy(bool spawnDummy) {
  _spawnDummy = spawnDummy;
  _dummyBox->SetClass(GymUi::On, spawnDummy);
  // Child 0 is the check icon, the only thing BuildEditor puts into the box. Anything added before
  // it would be hidden in its place.
  _dummyBox->Object().Child(0).SetActive(spawnDummy);
}

void GymPresetsTab::OpenEditor() {
  // Only a suggestion: with three presets stored it reads Preset 4, and the user may type over it.
  _nameField->SetText(fmt::format("Preset {}", _presets->Presets().size() + 1));
  std::string summary;
  // This capture has no name and is never added; it serves the summary alone. SavePreset captures
  // afresh.
  for (const Fact& fact : Describe(_presets->Capture("", _prefs, _spawnDummy)))
    summary += (summary.empty() ? "Will save: " : " · ") + fact.text;
  _summary->SetText(summary);
  ShowEditor(true);
}

void GymPresetsTab::SavePreset() {
  // A name of nothing but blanks is trimmed to an empty one and replaced by a plain word, so a
  // card has a title to show.
  const std::string name(Trim(_nameField->Text()));
  _presets->Add(_presets->Capture(name.empty() ? "Preset" : name, _prefs, _spawnDummy));
  // Reads the name back from the front of the list, so it counts on Add putting the newest preset
  // first.
  _toast.Ok(Quoted(_presets->Presets().front()) + " saved", "Stored locally on this machine");
  ShowEditor(false);
  Rebuild();
}

// ---- the cards. Each keeps a copy of its preset, and is made anew after any change.

void GymPresetsTab::Rebuild() {
  _list->Object().DestroyChildren();
  for (const GymPreset& preset : _presets->Presets()) Card(preset);
  if (_presets->Presets().empty())
    GymUi::Text(*_list, "No presets yet — set up the train and tap «Save current setup»", {"gym-empty"});
  GymUi::Text(*_list,
              "A starred preset applies automatically every time you enter GYM. Presets are stored locally "
              "on this machine.",
              {"gym-note"});
}

void GymPresetsTab::Card(const GymPreset& preset) {
  const bool isAuto = _presets->IsAutoload(preset);
  GymElement& card = GymUi::Box(*_list, {"gym-preset"});
  card.SetClass("gym-preset--auto", isAuto);
  GymElement& top = GymUi::Box(card, {"gym-row"});
  GymUi::IconBtn(top, GymIconKind::Star, 18, [this, preset] { ToggleAutoload(preset); }, {"gym-star"})
      .SetClass(GymUi::On, isAuto);
  GymUi::Texts(top, preset.Name, (isAuto ? "autoload · saved " : "saved ") + preset.SavedAt);
  GymUi::Btn(top, "Apply", [this, preset] { _apply(preset); }, {"gym-btn", "gym-btn--apply"});
  AddFactChips(card, Describe(preset));
  GymElement& row = GymUi::Box(card, {"gym-row"});
  GymConfirmButton::Add(row, "Update from current", "Overwrite? Tap again",
                        [this, preset] { Overwrite(preset); }, {"gym-btn", "gym-btn--small", "gym-equal"});
  GymConfirmButton::Add(row, "Delete", "Sure? Tap again", [this, preset] { Delete(preset); },
                        {"gym-btn", "gym-btn--small", "gym-btn--danger", "gym-equal"});
}

void GymPresetsTab::ToggleAutoload(const GymPreset& preset) {
  // Read before the change, as both the new value and the wording of the toast follow from the old
  // one.
  const bool wasStarred = _presets->IsAutoload(preset);
  _presets->SetAutoload(preset, !wasStarred);
  _toast.Ok(wasStarred ? "Autoload off" : Quoted(preset) + " will load on GYM enter");
  // Comes last, here and in the two methods below: it destroys the card whose button holds the
  // copy that `preset` refers to, so the reference must not be read afterwards.
  Rebuild();
}

void GymPresetsTab::Overwrite(const GymPreset& preset) {
  _presets->Overwrite(preset, _prefs);
  _toast.Ok(Quoted(preset) + " updated", "Current train, buffs and modes");
  Rebuild();
}

void GymPresetsTab::Delete(const GymPreset& preset) {
  _presets->Delete(preset);
  _toast.Ok(Quoted(preset) + " deleted");
  Rebuild();
}

}  // namespace Game::inline Gym
