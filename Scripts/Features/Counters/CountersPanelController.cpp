#include "Scripts/Features/Counters/CountersPanelController.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/Waits.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Counters {
namespace {

constexpr float StaySeconds = 1.5f, ShrinkSeconds = 0.2f;

}  // namespace

void CountersPanelController::Initialize() {
  _view = _viewService->GetView<CountersPanelView>(_container, ViewName::CountersPanel);
  _connections += _windowRegistry->WindowShown.Connect([this](auto&) { Sync(); });
  _connections += _windowRegistry->WindowHidden.Connect([this](auto&) { Sync(); });
  _connections += _gameContextService->OnGameplayChanged.Connect([this](bool isInGameplay) {
    if (_view) _view->SetGameplay(isInGameplay);
    Sync();
  });
  _view->SetGameplay(_gameContextService->IsInGameplay());
  _view->ShowImmediately();
}

CountersPanelController::Counter& CountersPanelController::Get(CurrencyType type) {
  Counter& counter = _counters[type];
  if (!counter.view) counter.view = _view->AddCounter(type);
  return counter;
}

std::vector<CurrencyType> CountersPanelController::RequiredCurrencies() const {
  auto& windows = _windowRegistry->OpenedWindows();
  for (auto window = windows.rbegin(); window != windows.rend(); ++window) {
    if (Contains(_config->IgnoredWindows, window->ViewName)) continue;
    for (const CountersConfigItem& item : _config->Items)
      if (Contains(item.ViewNames, window->ViewName)) return item.Currencies;
    break;
  }
  return {};
}

void CountersPanelController::Sync() {
  if (!_view) return;
  std::vector<CurrencyType> required = RequiredCurrencies();
  for (auto& [type, counter] : _counters) {
    counter.isRequired = Contains(required, type);
    if (!counter.isRequired && counter.flights == 0 && counter.leaving.IsOver())
      counter.view->Object().SetActive(false);
  }
  for (size_t i = 0; i < required.size(); ++i) {
    Counter& counter = Get(required[i]);
    counter.isRequired = true;
    counter.leaving.End();
    _view->PutInStrip(*counter.view, i);
  }
}

CounterUI* CountersPanelController::BeginFlight(CurrencyType type) {
  if (!_view) return nullptr;
  Counter& counter = Get(type);
  ++counter.flights;
  SceneObject& object = counter.view->Object();
  bool isShrinking = !counter.leaving.IsOver() && HasTweens(object);
  counter.leaving.End();
  if (!object.IsActive() || isShrinking) _view->PutAside(*counter.view);
  return counter.view.Get();
}

void CountersPanelController::EndFlight(CurrencyType type) {
  auto found = _counters.find(type);
  if (found == _counters.end() || found->second.flights == 0 || --found->second.flights > 0) return;
  if (found->second.isRequired || !_view) return;
  found->second.leaving = Leave(found->second);
  Run(found->second.leaving, "The end of a counter that came for a flight");
}

Task<> CountersPanelController::Leave(Counter& counter) {
  co_await RealSeconds(StaySeconds);
  SceneObject& object = counter.view->Object();
  co_await TweenScale(object, 0, ShrinkSeconds).Ease(Ease::InBack).Unscaled();
  object.SetActive(false);
}

}  // namespace Game::inline Counters
