/*
 * Sends experience from a place in the world to the bar. Both adding methods share Fly and differ
 * in the flight type alone; the bar itself belongs to IExpViewController, to which a reset goes
 * straight.
 */
#pragma once
#include "Features/Experience/IEnemyDropCurrency.hpp"
#include "Features/Experience/IExpViewController.hpp"
#include "Features/Global/UI/CurrencyFlight/CoinFlightHandler.hpp"
#include "Scripts/Modules/Levels/IPlayerDeathPendingService.hpp"
#include "Scripts/Modules/Progress/BattleAccount.hpp"

namespace Game::inline Experience {

class EnemyDropCurrency final : public IEnemyDropCurrency {
 public:
  void AddProgress(Vec3 position, float experience) override {
    Fly(position, experience, FlightType::defaultFlight);
  }
  void AddDropExpProgress(Vec3 position, float experience) override {
    Fly(position, experience, FlightType::multSmallRange);
  }
  void ResetProgress() override { _expViewController->ResetProgress(); }
  void SetEnabled(bool state) override { _isEnabled = state; }

 private:
  void Fly(Vec3 position, float experience, FlightType flight);

  Inject<IExpViewController> _expViewController;
  Inject<BattleAccount> _battleAccount;
  Inject<CoinFlightHandler> _flightHandler;
  // Can be null, so Fly checks it before asking.
  InGame<IPlayerDeathPendingService> _playerDeathPendingService;
  // Off at first: until SetEnabled(true), Fly drops the experience without a coin.
  bool _isEnabled = false;
};

}  // namespace Game::inline Experience
