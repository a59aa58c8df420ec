#include "Features/Tutorial/TutorialService.hpp"

#include "Engine/Core/Console.hpp"

namespace Game::inline Tutorial {

Task<> TutorialService::RunChain(const Rows& rows) {
  for (const TutorialChain::Row& row : rows) {
    std::string_view id = row.EndsChainWhenPassed;
    bool wasOpen = !id.empty() && !_passed->IsPassed(id);
    bool hasRun = co_await RunSafely(*row.Logic);
    if ((hasRun && row.EndsChainWhenItRan) || (wasOpen && _passed->IsPassed(id))) co_return;
  }
}

void TutorialService::Stop(const Rows& rows) {
  for (const TutorialChain::Row& row : rows) row.Logic->Stop();
}

// A cancelled wait inside the lesson must not end the chain: the lobby's START waits for it.
Task<bool> TutorialService::RunSafely(TutorialLogic& logic) {
  try {
    Task<bool> flow = logic.TutorialFlow();
    co_return co_await flow.Completed() && co_await flow;
  } catch (...) {
    Console::Exception("A lesson", std::current_exception());
    co_return false;
  }
}

}  // namespace Game::inline Tutorial
