#pragma once
#include "Scripts/Game.hpp"

namespace Game {
inline namespace PlayerTower {
class Tower;
}

inline namespace Levels {

// The train of the running level.
struct ITowerHolder {
  Ref<class Tower> Tower;
};

}  // namespace Levels
}  // namespace Game
