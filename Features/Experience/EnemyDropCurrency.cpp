/*
 * Turns a kill's experience into a flying coin and credits it only when the coin lands. The checks
 * at launch don't cover the landing; AddProgressForKill has its own.
 */
#include "Features/Experience/EnemyDropCurrency.hpp"

namespace Game::inline Experience {

void EnemyDropCurrency::Fly(Vec3 position, float experience, FlightType flight) {
  IPlayerDeathPendingService* death = _playerDeathPendingService.Get();
  if (!_isEnabled || (death && death->IsIncomeBlocked())) return;
  experience = _battleAccount->OwedExperience(experience);
  if (experience <= 0) return;
  _flightHandler->SpawnCoin({.SpawnPos = position,
                             .Target = _expViewController->GetFlightTarget(),
                             .CoinType = CoinType::exp,
                             .FlightType = flight,
                             .FinCallback = [this, experience, stage = _battleAccount->Stage()] {
                               // The stage was captured at launch, so a coin that lands in a later
                               // stage still reports the one it came from.
                               _battleAccount->FillBar(experience, stage);
                               _expViewController->AddProgressForKill(experience);
                             }});
}

}  // namespace Game::inline Experience
