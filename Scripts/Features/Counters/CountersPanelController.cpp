/*
 * Keeps the visible currency counters in step with the open windows and with running icon flights.
 * Window and gameplay signals, and changes of an override, all lead to Sync, which finds the
 * deciding window, works out its currencies and places, moves or hides each counter. BeginFlight
 * and EndFlight count flights in the same Counter records, so a counter that no window asks for
 * stays until its last flight has ended and Leave has shrunk it. Initialize must run first:
 * without a view, Sync and BeginFlight do nothing.
 */
#include "Scripts/Features/Counters/CountersPanelController.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/Waits.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Counters {
namespace {

constexpr float StaySeconds = 1.5f, ShrinkSeconds = 0.2f;

}  // namespace

// The signals are connected before the view is shown, so a WindowShown raised by that already
// finds Sync listening.
void CountersPanelController::Initialize() {
  _view = _viewService->GetView<CountersPanelView>(_container, ViewName::CountersPanel);
  _connections += _windowRegistry->WindowShown.Connect([this](auto&) { Sync(); });
  _connections += _windowRegistry->WindowHidden.Connect([this](auto&) { Sync(); });
  _connections += _gameContextService->OnGameplayChanged.Connect([this](bool) { Sync(); });
  _view->ShowImmediately();
}

void CountersPanelController::OverrideCounters(ViewName viewName, std::vector<CurrencyType> currencies) {
  _runtimeOverrides[viewName] = std::move(currencies);
  Sync();
}

void CountersPanelController::ClearCountersOverride(ViewName viewName) {
  if (_runtimeOverrides.erase(viewName) > 0) Sync();
}

void CountersPanelController::SetCountersVisible(bool visible) {
  if (_view) _view->SetStripVisible(visible);
}

void CountersPanelController::SetCountersTappable(bool tappable) {
  if (_view) _view->SetStripTappable(tappable);
}

// ---- which counters are there

CountersPanelController::Counter& CountersPanelController::Get(CurrencyType type) {
  // The record and its counter are made on first use. References to records stay valid while
  // others are added, since std::map doesn't move its elements; Leave relies on that across its
  // waits.
  Counter& counter = _counters[type];
  if (!counter.view) counter.view = _view->AddCounter(type);
  return counter;
}

const OpenedWindow* CountersPanelController::DecidingWindow() const {
  auto& windows = _windowRegistry->OpenedWindows();
  // From the last entry backwards. Windows with a negative sibling index are passed over, and so
  // are those that leave the choice to the window behind. The result points into the registry's
  // list, so use it before that list changes.
  for (auto window = windows.rbegin(); window != windows.rend(); ++window) {
    if (_viewStorage->GetSiblingIndex(window->ViewName) < 0) continue;
    if (_viewStorage->Get(window->ViewName).Counters.From != WindowCounters::Behind) return &*window;
  }
  return nullptr;
}

std::vector<CurrencyType> CountersPanelController::GetRequiredCurrencies(const OpenedWindow& window) const {
  // An override beats the row, but only for a window that DecidingWindow has picked: it can't make
  // a window decide that leaves the choice to the one behind.
  if (auto found = _runtimeOverrides.find(window.ViewName); found != _runtimeOverrides.end())
    return found->second;
  const WindowCounters& counters = _viewStorage->Get(window.ViewName).Counters;
  if (counters.From == WindowCounters::Listed) return counters.Currencies;
  if (auto* source = dynamic_cast<const ICountersSource*>(window.Window.Get()))
    return source->CounterCurrencies();
  Console::Error("[Counters] {} is self-managed but has no ICountersSource", EnumName(window.ViewName));
  return {};
}

// A window may lie inside the view whose name it carries.
SceneObject* CountersPanelController::ViewAround(const OpenedWindow& window) const {
  const SceneObject& holder = _uiFactory->GetHolder(window.ViewName);
  // Climbs from the window's object to the direct child of the holder. Null if the window is gone
  // or lies outside the holder, and then the strip stays in its own panel.
  SceneObject* view = window.Window ? &window.Window->Object() : nullptr;
  while (view && view->Parent() != &holder) view = view->Parent();
  return view;
}

void CountersPanelController::Sync() {
  if (!_view || _view->Object().IsBeingDestroyed()) return;
  const OpenedWindow* window = DecidingWindow();
  std::vector<CurrencyType> required = window ? GetRequiredCurrencies(*window) : std::vector<CurrencyType>();
  // Before the size is used below, so that width and spacing fit the counters really shown.
  if (!_shopService->IsUnlocked()) std::erase(required, CurrencyType::Tickets);
  const WindowCounters look = window ? _viewStorage->Get(window->ViewName).Counters : WindowCounters();
  _view->SetLayoutMode(look, _gameContextService->IsInGameplay(), required.size());
  _view->LieAbove(window && !required.empty() ? ViewAround(*window) : nullptr);

  // First the counters that are no longer asked for. One with no flight and no running Leave is
  // hidden. One still in use moves aside if others need the strip: with a gem flight running, a
  // new window that lists only Energy sends the gem counter below. If nothing is required, it
  // stays where it is.
  for (auto& [type, counter] : _counters) {
    bool wasRequired = std::exchange(counter.isRequired, Contains(required, type));
    if (counter.isRequired) continue;
    if (counter.flights == 0 && counter.leaving.IsOver())
      counter.view->Object().SetActive(false);
    else if (wasRequired && !required.empty())
      _view->PutAside(*counter.view);  // the strip belongs to the new window
  }
  for (size_t i = 0; i < required.size(); ++i) {
    Counter& counter = Get(required[i]);
    counter.isRequired = true;
    // Otherwise a Leave begun earlier would still shrink and hide a counter that is needed again.
    counter.leaving.End();
    _view->PutInStrip(*counter.view, i, look.ViewMode);
  }
}

// ---- flights

CounterUI* CountersPanelController::FindShown(CurrencyType type) {
  // Uses find, not Get, so that asking doesn't create a counter.
  auto found = _counters.find(type);
  CounterUI* counter = found == _counters.end() ? nullptr : found->second.view.Get();
  return counter && counter->IsActive() ? counter : nullptr;
}

CounterUI* CountersPanelController::BeginFlight(CurrencyType type) {
  if (!_view) return nullptr;
  Counter& counter = Get(type);
  ++counter.flights;
  SceneObject& object = counter.view->Object();
  // Read before End stops the task. A counter still in its waiting time is left where it is; one
  // with tweens running is put aside afresh, which restores its scale.
  bool isShrinking = !counter.leaving.IsOver() && HasTweens(object);
  counter.leaving.End();
  if (!object.IsActive() || isShrinking) _view->PutAside(*counter.view);
  return counter.view.Get();
}

void CountersPanelController::EndFlight(CurrencyType type) {
  auto found = _counters.find(type);
  // With two flights, the first end leaves 1 and returns, and the second reaches 0 and goes on. An
  // end without a beginning is ignored, so the count can't drop below zero.
  if (found == _counters.end() || found->second.flights == 0 || --found->second.flights > 0) return;
  if (found->second.isRequired || !_view) return;
  found->second.leaving = Leave(found->second);
  Run(found->second.leaving, "The end of a counter that came for a flight");
}

Task<> CountersPanelController::Leave(Counter& counter) {
  // Real time and an unscaled tween, so the game's time scale doesn't hold it up. The view is
  // checked again after each wait, as it may be gone by then. Flights aren't checked here: whoever
  // needs the counter again must end this task.
  co_await RealSeconds(StaySeconds);
  if (!counter.view) co_return;
  co_await TweenScale(counter.view->Object(), 0, ShrinkSeconds).Ease(Ease::InBack).Unscaled();
  if (counter.view) counter.view->Object().SetActive(false);
}

}  // namespace Game::inline Counters
