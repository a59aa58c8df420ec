/*
 * Puts notes on the panel and ends those whose window is no longer in sight. Both kinds of note go
 * through Show, which fetches the panel, checks the owner and records it on the note. From then on
 * the window events decide: an opened window ends the notes that have an owner, and a closed one
 * leads to a new check of each. Notes without an owner just run out, unless ClearTooltips takes
 * them.
 */
#include "Features/InfoTooltip/InfoTooltipService.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline InfoTooltip {

InfoTooltipService::InfoTooltipService() {
  _connections += _windows->WindowShown.Connect([this](const OpenedWindow& opened) { ClearBehind(opened); });
  _connections += _windows->WindowHidden.Connect([this](const OpenedWindow&) { ClearHidden(); });
}

void InfoTooltipService::ShowInfoTooltip(std::string_view localizedText, float yPosition,
                                         const BaseWindow* owner) {
  Show(owner, [&](InfoTooltipPanel& panel) -> auto& { return panel.ShowTooltip(localizedText, yPosition); });
}

void InfoTooltipService::ShowInfoTooltip(float yPosition, const std::vector<StatVisualTooltip>& stats,
                                         const BaseWindow* owner) {
  Show(owner, [&](InfoTooltipPanel& panel) -> auto& { return panel.ShowTooltip(yPosition, stats); });
}

void InfoTooltipService::KeepTooltips() {
  if (!_panel) return;
  for (BaseInfoTooltipView* note : _panel->Notes()) note->Owner.reset();
}

void InfoTooltipService::ClearTooltips() {
  if (_panel) _panel->Clear();
}

// The panel is fetched before the owner is checked, because IsInSight compares windows with the
// panel's place.
void InfoTooltipService::Show(const BaseWindow* owner,
                              const std::function<BaseInfoTooltipView&(InfoTooltipPanel&)>& note) {
  try {
    _panel = _viewService->GetView<InfoTooltipPanel>(ViewName::InfoTooltipPanel);
    if (owner && !IsInSight(*owner)) return;
    _panel->ShowImmediately();
    BaseInfoTooltipView& shown = note(*_panel);
    // The note comes from a pool and may still carry the owner of its last use.
    shown.Owner.reset();
    if (owner) shown.Owner = owner;
  } catch (const std::exception& error) {
    Log::ViewSystem::Error("A note can't be shown: {0}", error.what());
  }
}

// First, the window and each window around it have to be shown. Then the open windows are gone
// through from back to front: one that comes after this window, fills the screen and isn't above
// the notes hides it. A window that isn't in the list passes the second test.
bool InfoTooltipService::IsInSight(const BaseWindow& window) const {
  for (const SceneObject* object = &window.Object(); object; object = object->Parent())
    if (auto* around = object->Find<BaseWindow>(); around && !around->IsShown()) return false;
  bool isInFront = false;
  for (const OpenedWindow& opened : _windows->OpenedWindows()) {
    if (isInFront && FillsScreen(*opened.Window) && !IsAboveNotes(*opened.Window)) return false;
    isInFront |= opened.Window == &window;
  }
  return true;
}

// Windows beside the panel, under the same parent, count as lying above the notes, so they neither
// hide an owner nor end its notes.
bool InfoTooltipService::IsAboveNotes(const BaseWindow& window) const {
  return window.Object().Parent() == _panel->Object().Parent();
}

// Smaller windows end the notes too, not only those that fill the screen.
void InfoTooltipService::ClearBehind(const OpenedWindow& opened) {
  if (!_panel || IsAboveNotes(*opened.Window)) return;
  for (BaseInfoTooltipView* note : _panel->Notes())
    if (note->Owner) note->TryToRelease();
}

void InfoTooltipService::ClearHidden() {
  if (!_panel) return;
  // An owner that no longer exists is tested for before it is used, and its note ends as well.
  for (BaseInfoTooltipView* note : _panel->Notes())
    if (note->Owner && !(*note->Owner && IsInSight(**note->Owner))) note->TryToRelease();
}

}  // namespace Game::inline InfoTooltip
