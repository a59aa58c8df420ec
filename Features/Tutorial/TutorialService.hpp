#pragma once

#include "Features/Tutorial/ITutorialService.hpp"
#include "Scripts/Modules/Tutorial/Lesson.hpp"

namespace Game::inline Tutorial {

// The lessons, in the order in which they are tried.
struct TutorialChain {
  struct Row {
    TutorialLogic* Logic;
    // The rest of the chain waits for the next visit when this lesson ran, or when it made this id passed.
    bool EndsChainWhenItRan = false;
    std::string_view EndsChainWhenPassed = {};
  };
  std::vector<Row> Gameplay, PreLevel;
};

// A new lesson is a row in TutorialInstaller.cpp.
class TutorialService final : public ITutorialService {
 public:
  Task<> CheckGameplayTutor() override { return RunChain(_chain->Gameplay); }
  void StopGameplayTutor() override { Stop(_chain->Gameplay); }
  Task<> CheckPreLevelTutor() override { return RunChain(_chain->PreLevel); }
  void StopPreLevelTutor() override { Stop(_chain->PreLevel); }

 private:
  using Rows = std::vector<TutorialChain::Row>;

  Task<> RunChain(const Rows& rows);
  static void Stop(const Rows& rows);
  Task<bool> RunSafely(TutorialLogic& logic);

  Inject<TutorialChain> _chain;
  Inject<PassedTutorials> _passed;
};

}  // namespace Game::inline Tutorial
