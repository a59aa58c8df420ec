#include "Features/Experience/EnemyDropCurrency.hpp"

namespace Game::inline Experience {

void EnemyDropCurrency::Fly(Vec3 position, float experience, FlightType flight) {
  IPlayerDeathPendingService* death = _playerDeathPendingService.Get();
  if (!_isEnabled || (death && death->IsIncomeBlocked())) return;
  _flightHandler->SpawnCoin(
      {.SpawnPos = position,
       .Target = _expViewController->GetFlightTarget(),
       .CoinType = CoinType::exp,
       .FlightType = flight,
       .FinCallback = [this, experience] { _expViewController->AddProgressForKill(experience); }});
}

}  // namespace Game::inline Experience
