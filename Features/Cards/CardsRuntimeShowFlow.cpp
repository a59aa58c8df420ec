/*
 * Shows choices of cards one after another while the game is paused. Show and Offer put a request
 * into one queue, and the first request starts Flow, which works until the queue is empty; later
 * ones just join it. For each request Flow runs CardsShowFlow, which plays the chest if there is
 * one, hands the wishes to the choice panel and waits for it to close. The end of gameplay calls
 * Clear, which empties the queue and cuts off the choice in progress.
 */
#include "Features/Cards/CardsRuntimeShowFlow.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Enum.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/LevelHud/PassengersAbilityPanel.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"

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

// The flag _isProcess stays set here, because Flow itself lowers it once it has unwound. Requests
// dropped from the queue get no answer through isTaken.
void CardsRuntimeShowFlow::Clear() {
  _queue.clear();
  if (!_isProcess) return;
  // Cancels the token that Flow took for the current request, which is how Flow later knows not to
  // answer it.
  _offers.Renew();
  _chestPanelController->Hide();
  _cardChoicePanelController->End();
}

Wait CardsRuntimeShowFlow::Show(CardChoicePoint point, int chestRarityIndex, int cardsRarityIndex,
                                Vec3 chestPlace) {
  if (_isRunOver) return {};  // experience may land after the end
  CardsOffer offer{.point = point, .chestPlace = chestPlace, .cardsRarityIndex = cardsRarityIndex};
  // A level-up leaves the chest rarity unset, and CardsShowFlow takes an unset value to mean that
  // no chest flies in.
  if (point != CardChoicePoint::expLevelUp) offer.chestRarityIndex = chestRarityIndex;
  _queue.push_back({offer});
  // The caller that starts the flow waits for the whole queue, including requests added meanwhile.
  // A caller that finds it running gets an empty Wait and does not wait for its own cards.
  if (!_isProcess) return Flow();
  Console::Message("CARDS SHOW FLOW QUEUE");
  return {};
}

Result<bool> CardsRuntimeShowFlow::Offer(CardsOffer offer) {
  if (_isRunOver) return Promised<bool>().Get();
  _queue.push_back({std::move(offer)});
  // Taken before Run, because Flow pops the request and back() would then no longer refer to it.
  Result<bool> isTaken = _queue.back().isTaken->Get();
  if (!_isProcess) Run(Flow(), "The choices of cards");
  return isTaken;
}

// One pause for all that are asked for meanwhile.
Task<> CardsRuntimeShowFlow::Flow() {
  // Lowers the flag however the coroutine ends, also by an exception. As the first local it is
  // destroyed last, so a new flow can't start before the pause and the hidden panels are restored.
  struct Process {
    bool& isRunning;
    explicit Process(bool& running) : isRunning(running) { isRunning = true; }
    ~Process() { isRunning = false; }
  } process(_isProcess);
  GamePause pause(*_timeScaleService);
  _boostersPanelController->Hide();
  ScopeGuard boostersBack([this] { _boostersPanelController->Show(); });
  Ref<PassengersAbilityPanel> abilities;  // where they are shown, which they aren't at stops
  if (_gameUIHolder && _gameUIHolder->GamePanel) abilities = _gameUIHolder->GamePanel->PassengersAbilityPanel;
  if (abilities && !abilities->IsShown()) abilities = nullptr;
  if (abilities) abilities->HideImmediately();
  // After the end of the run the abilities stay hidden.
  ScopeGuard abilitiesBack([this, &abilities] {
    if (abilities && !_isRunOver) abilities->ShowImmediately();
  });
  bool isFirst = true;
  while (!_queue.empty()) {
    CardsRuntimeShowData request = _queue.front();
    _queue.pop_front();
    // Withdrawn while it waited. It is skipped before isFirst is used up, so the next request
    // still fades in.
    if (request.token.IsCancelled()) continue;
    const CancelToken run = _offers.Token();
    bool isTaken = false;
    try {
      // Joins two reasons to stop: Clear, through the run token, and the caller's own token.
      CancelSource ends(run);
      ends.CancelWith(request.token);
      Task<bool> choice = CardsShowFlow(request, std::exchange(isFirst, false), ends.Token());
      // False when the choice was cut off. End then closes the panel and drops the wishes set for
      // it, so that they don't leak into the next request.
      if (co_await choice.Completed())
        isTaken = co_await choice;
      else
        _cardChoicePanelController->End();
    } catch (const std::exception& error) {
      Log::Gameplay::Error("A choice of cards failed: {0}", error.what());
      _cardChoicePanelController->End();
    }
    _chestPanelController->Hide();
    // A failed choice, or one that its caller cancelled, is answered with false. After Clear there
    // is no answer.
    if (!run.IsCancelled()) request.isTaken->Set(isTaken);
  }
}

Task<bool> CardsRuntimeShowFlow::CardsShowFlow(CardsOffer offer, bool isFirst, CancelToken token) {
  co_await Until([this] { return !IsPausePanelOpen(); }).With(token);
  if (offer.chestRarityIndex)
    co_await _chestPanelController->ChestFlightFlow(offer.chestPlace, *offer.chestRarityIndex).With(token);
  ICardChoicePanelController& panel = *_cardChoicePanelController;
  // A chest brings its own ground. Otherwise the first request of a flow fades in, and those after
  // it appear at once, as the game is already covered.
  panel.SetGround(offer.chestRarityIndex ? CardsGround::OfChest
                  : isFirst              ? CardsGround::FadesIn
                                         : CardsGround::AtOnce);
  // Each wish is set anew before ShowPanel, which reads them while it makes the first offer.
  panel.SetRarityIndex(offer.cardsRarityIndex);
  panel.SetCertainCardType(offer.type);
  panel.SetCertainCardsList(offer.cards);
  if (offer.point == CardChoicePoint::expLevelUp)
    panel.SetScriptedOffers(GetExpScriptedOffers(), "exp");
  else
    panel.SetScriptedOffers(offer.scripted, EnumName(offer.point));

  bool isTaken = false;
  // The panel raises this before it ends the showing, so the flag is final when ShowPanel's wait
  // is over. It stays false if the panel closes for lack of cards.
  Connection chosen = panel.OnCardChosen.Connect([&isTaken](const CardPtr&) { isTaken = true; });
  co_await panel.ShowPanel(offer.point, offer.chestRarityIndex ? RerollRevealDelay : 0).With(token);
  co_return isTaken;
}

bool CardsRuntimeShowFlow::IsPausePanelOpen() const {
  return std::ranges::count(_windowRegistry->OpenedWindows(), ViewName::PausePanel, &OpenedWindow::ViewName) >
         0;
}

std::vector<ScriptedCardsOffer> CardsRuntimeShowFlow::GetExpScriptedOffers() const {
  std::vector<ScriptedCardsOffer> offers = _configs->Get<CardsRarityBalanceConfig>().expScripted;
  // Filters a copy, so the config keeps its rows. The table counts run levels from 1: a LevelIndex
  // of 2 keeps the rows with expLevel 3.
  std::erase_if(offers, [level = _generalProgressService->LevelShowNumber(),
                         expLevel = _expService->LevelIndex() + 1](const ScriptedCardsOffer& offer) {
    return offer.level != level || offer.expLevel != expLevel;
  });
  return offers;
}

}  // namespace Game::inline Cards
