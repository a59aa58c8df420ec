/*
 * Reads the reactor while it is on, and otherwise a hand in memory that Add and Restore both fill
 * through TryHold.
 */
#include "Features/RunBoosters/RunBoostersService.hpp"

#include "Features/BoosterButton/BoosterKinds.hpp"
#include "Features/Reactor/ReactorAbTest.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline RunBoosters {

bool RunBoostersService::IsReactorEnabled() const { return ReactorAbTest::IsReactorEnabled(*_abTestService); }

bool RunBoostersService::Has(BoosterType type) const {
  // An empty reactor slot is listed as none, so without the first test Has(none) would be true
  // whenever a slot is free.
  return type != BoosterType::none && Contains(Slots(), type);
}

float RunBoostersService::GetDamageMultiplier(BoosterType type) const {
  if (IsReactorEnabled())
    return _reactorBalance->GetDamageMultiplier(type, _reactorCollection->GetLevel(type));
  // A DamagePercent of 100 doubles the damage: 1 + 100 / 100 = 2.
  return 1 + _towerGlobalStats->DamagePercent() / 100;
}

bool RunBoostersService::TryHold(BoosterType type) {
  if (!BoosterKind::Find(type) || Contains(_hand, type)) return false;
  _hand.push_back(type);
  return true;
}

void RunBoostersService::Add(BoosterType type) {
  if (!IsReactorEnabled() && TryHold(type)) OnAdded(type);
}

std::vector<int> RunBoostersService::Capture() const {
  std::vector<int> hand;
  for (BoosterType type : _hand) hand.push_back(int(type));
  return hand;
}

// Replaces the hand without raising OnAdded. Numbers of unknown kinds and repeats are dropped by
// TryHold.
void RunBoostersService::Restore(const std::vector<int>& hand) {
  Reset();
  for (int number : hand) TryHold(BoosterType(number));
}

}  // namespace Game::inline RunBoosters
