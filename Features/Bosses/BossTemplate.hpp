#pragma once

#include "Engine/Scene/Template.hpp"
#include "Features/Bosses/BossViewConfig.hpp"

namespace Game::inline Bosses {

// A BaseBoss of the row's class, with his figure, weak points and attacks. The row must outlive the template.
Template BossTemplate(const BossViewConfig& row, int layer);

}  // namespace Game::inline Bosses
