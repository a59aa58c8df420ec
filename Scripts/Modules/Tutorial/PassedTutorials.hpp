/*
 * Looks lessons up by id in the list that the progress model keeps, and adds a newly passed one,
 * saving at once; an id that is there already is neither added nor saved again.
 */
#pragma once

#include "Scripts/Modules/Progress/TutorialModel.hpp"
#include "Scripts/Modules/Tutorial/TutorialIDs.hpp"

namespace Game::inline Tutorial {

// The lessons that never come again, by their TutorialIDs.
class PassedTutorials final {
 public:
  bool IsPassed(std::string_view id) const {
    const std::vector<std::string>& passed = _progress->Model().passedTutorials;
    return std::ranges::find(passed, id) != passed.end();
  }
  void MarkPassed(std::string_view id) {
    if (IsPassed(id)) return;
    _progress->Model().passedTutorials.emplace_back(id);
    _progress->SaveData();
  }

 private:
  Inject<ITutorialProgress> _progress;
};

}  // namespace Game::inline Tutorial
