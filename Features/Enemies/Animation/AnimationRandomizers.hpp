#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Enemies {

// Varies the blows of a figure: its clips ask for the next one, and the state machine looks at
// "attackRandomizer", which is 0 or 1.
class AttackAnimationRandomizer final : public Component {
 public:
  // ---- set by the template
  float _alternativeAttackChance = 0.35f;
  int _minSameAttackCount = 1, _maxSameAttackCount = 4;  // in a row

  void SetAttackAnimation();

 protected:
  void Started() override;

 private:
  int _sameAttackCounter = 0, _previousAttackRandomizeValue = 0;
};

// Varies how a figure waits: "emotionRandomizer" is never the same twice in a row.
class EmotionAnimationRandomizer final : public Component {
 public:
  std::vector<int> _emotionIndexes{0, 1, 2};  // that the state machine knows; set by the template

  void SetNextEmotionIndex();

 protected:
  void Started() override;

 private:
  int _previousRandomizeValue = 0;
};

}  // namespace Game::inline Enemies
