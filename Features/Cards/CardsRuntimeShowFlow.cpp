#include "Features/Cards/CardsRuntimeShowFlow.hpp"

#include "Engine/Core/Console.hpp"

namespace Game::inline Cards {
namespace {

constexpr float RerollRevealDelay = 0.5f;  // seconds, after a chest

}  // namespace

CardsRuntimeShowFlow::CardsRuntimeShowFlow() {
  _gameplayChanged = _gameContextService->OnGameplayChanged.Connect([this](bool isInGameplay) {
    _isRunOver = !isInGameplay;
    if (_isRunOver) Clear();
  });
}

void CardsRuntimeShowFlow::Clear() {
  _queue.clear();
  if (!_isProcess) return;
  _offers.Renew();
  _chestPanelController->Hide();
  _cardChoicePanelController->End();
}

Wait CardsRuntimeShowFlow::Show(CardChoicePoint point, int chestRarityIndex, int cardsRarityIndex,
                                Vec3 chestPlace) {
  if (_isRunOver) return {};  // experience may land after the end
  _queue.push_back({point, chestRarityIndex, cardsRarityIndex, chestPlace});
  if (!_isProcess) return Flow();
  Console::Message("CARDS SHOW FLOW QUEUE");
  return {};
}

// One pause for all that are asked for meanwhile.
Task<> CardsRuntimeShowFlow::Flow() {
  struct Process {
    bool& isRunning;
    explicit Process(bool& running) : isRunning(running) { isRunning = true; }
    ~Process() { isRunning = false; }
  } process(_isProcess);
  GamePause pause(*_timeScaleService);
  while (!_queue.empty()) {
    CardsRuntimeShowData request = _queue.front();
    _queue.pop_front();
    try {
      co_await CardsShowFlow(request, _offers.Token());
    } catch (const std::exception& error) {
      Log::Gameplay::Error("A choice of cards failed: {0}", error.what());
      _cardChoicePanelController->End();
    }
    _chestPanelController->Hide();
  }
}

Task<> CardsRuntimeShowFlow::CardsShowFlow(CardsRuntimeShowData request, CancelToken token) {
  co_await Until([this] { return !IsPausePanelOpen(); }).With(token);
  _cardChoicePanelController->SetRarityIndex(request.cardsRarityIndex);
  if (request.point == CardChoicePoint::expLevelUp) {
    _cardChoicePanelController->SetScriptedOffers(GetExpScriptedOffers(), "exp");
    co_await _cardChoicePanelController->ShowPanel(request.point).With(token);
    co_return;
  }
  co_await _chestPanelController->ChestFlightFlow(request.chestPlace, request.chestRarityIndex).With(token);
  co_await _cardChoicePanelController->ShowPanel(request.point, RerollRevealDelay).With(token);
}

bool CardsRuntimeShowFlow::IsPausePanelOpen() const {
  return std::ranges::count(_windowRegistry->OpenedWindows(), ViewName::PausePanel, &OpenedWindow::ViewName) >
         0;
}

std::vector<ScriptedCardsOffer> CardsRuntimeShowFlow::GetExpScriptedOffers() const {
  std::vector<ScriptedCardsOffer> offers = _configs->Get<CardsRarityBalanceConfig>().expScripted;
  std::erase_if(offers, [level = _generalProgressService->LevelShowNumber(),
                         expLevel = _expService->LevelIndex() + 1](const ScriptedCardsOffer& offer) {
    return offer.level != level || offer.expLevel != expLevel;
  });
  return offers;
}

}  // namespace Game::inline Cards
