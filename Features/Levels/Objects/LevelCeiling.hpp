#pragma once
#include "Engine/Physics/Body.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Levels {

// Keeps raiders who climb over one another from getting above the train: it follows its top without haste.
class LevelCeiling final : public Component {
 public:
  Ref<Body> _rigidbody;  // set by the template

 protected:
  void Created() override { SetEnabled(false); }
  void EveryFrame() override;

 private:
  InjectIfBound<ITowerHolder> _towerHolder;
};

}  // namespace Game::inline Levels
