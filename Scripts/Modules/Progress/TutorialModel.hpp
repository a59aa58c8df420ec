/*
 * Keeps the passed tutorials as strings in the Tutorial record; the vector keeps their order and
 * doesn't refuse a repeated one.
 */
#pragma once
#include "Scripts/Modules/Progress/ProgressBase.hpp"

namespace Game::inline Progress {

struct TutorialModel {
  static constexpr auto Type = ProgressType::Tutorial;

  std::vector<std::string> passedTutorials;
};
BOOST_DESCRIBE_STRUCT(TutorialModel, (), (passedTutorials))

extern template class ProgressBase<TutorialModel>;
using ITutorialProgress = ProgressBase<TutorialModel>;

}  // namespace Game::inline Progress
