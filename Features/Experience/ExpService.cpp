/*
 * Counts the run's experience as a fraction of the current level and saves the level reached.
 * AddProgress fills up to 1 at most; raising the level is left to the caller, through
 * ResetCurrentProgress and LevelUp. A partly filled bar isn't saved.
 */
#include "Features/Experience/ExpService.hpp"

#include "Engine/Core/Console.hpp"
#include "Features/Experience/ExpLevelConfig.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Experience {

void ExpService::Reset() {
  _progress = 0;
  _levelIndex = 0;
  _isCardDue = false;
  Save();
}

void ExpService::Load() {
  const ExpData& saved = _battleProgress->Model().ExpData;
  _levelIndex = saved.levelIndex;
  _progress = saved.expAmount > 0 ? 1 : 0;
  _isCardDue = false;
}

void ExpService::LevelUp() {
  ++_levelIndex;
  _battleAccount->NoteLevel();
  Save();
}

void ExpService::SetCardDue(bool isDue) {
  _isCardDue = isDue;
  Save();
}

void ExpService::AddProgress(float amount) {
  float need = _configService->Get<ExpLevelConfig>().GetNeedExpForLevel(_levelIndex + 1);
  if (need <= 0) need = 1;
  float bonus = _buffs ? _buffs->SumOf(AllTowerBuffType::aimExp) : 0;
  const float income = PlusPercent(amount / need, bonus);
  // At 0.8, an income of 0.5 ends at 1, and the surplus isn't carried over.
  _progress = std::min(1.0f, _progress + income);
  Console::Message("[EXP] Income: {}, CurrentTotalAmount: {}, Need: {}, CurrentLevel: {}", income * need,
                   _progress * need, need, _levelIndex + 1);
}

// Until its card is taken a level is saved as the full bar before it.
void ExpService::Save() {
  // With index 3 reached and its card due, index 2 and an amount of 1 are saved; Load makes that a
  // full bar, so the level-up can run again.
  _battleProgress->Model().ExpData = {.levelIndex = _levelIndex - int(_isCardDue), .expAmount = _isCardDue};
  _battleProgress->SaveData();
}

}  // namespace Game::inline Experience
