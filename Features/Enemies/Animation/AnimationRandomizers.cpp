/*
 * Picks the next attack or idle variant whenever a clip's event asks for one, and hands it to the
 * state machine as a float parameter.
 */
#include "Features/Enemies/Animation/AnimationRandomizers.hpp"

#include "Engine/Animation/Animator.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Enemies {

void AttackAnimationRandomizer::Started() {
  Object().Get<Animator>().On("SetAttackAnimation", [this] { SetAttackAnimation(); });
}

void AttackAnimationRandomizer::SetAttackAnimation() {
  if (_sameAttackCounter < _minSameAttackCount) {
    ++_sameAttackCounter;
  } else {
    int value = GetRandom(0.0f, 1.0f) < _alternativeAttackChance;
    // With the defaults 1 and 4, a new blow is kept for one more call and then rolled for. Matches
    // raise the count to 2 and 3, and at 4 the value is flipped, so no blow comes more than 4
    // times in a row.
    _sameAttackCounter = value == _previousAttackRandomizeValue ? _sameAttackCounter + 1 : 0;
    if (_sameAttackCounter >= _maxSameAttackCount) {
      _sameAttackCounter = 0;
      value = !value;
    }
    _previousAttackRandomizeValue = value;
  }
  Object().Get<Animator>().Set("attackRandomizer", float(_previousAttackRandomizeValue));
}

void EmotionAnimationRandomizer::Started() {
  Object().Get<Animator>().On("SetNextEmotionIndex", [this] { SetNextEmotionIndex(); });
}

void EmotionAnimationRandomizer::SetNextEmotionIndex() {
  int count = int(_emotionIndexes.size());
  // Sends the position chosen last time, then chooses the next. The list must not be empty.
  Object().Get<Animator>().Set("emotionRandomizer", float(_emotionIndexes[size_t(_previousRandomizeValue)]));
  int next = GetRandom(0, count - 1);
  // A repeat moves one on: with 3 entries, 2 after 2 becomes 0.
  _previousRandomizeValue = next == _previousRandomizeValue ? (next + 1) % count : next;
}

}  // namespace Game::inline Enemies
