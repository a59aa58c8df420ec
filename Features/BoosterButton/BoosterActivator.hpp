/*
 * Declares the activator that fires a booster by its type, and the references that are handed to
 * its firing function. Activate returns the seconds that the slot waits before its cooldown
 * starts.
 */
#pragma once

#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/BoosterButton/IBoosterActivator.hpp"
#include "Features/Infrastructure/Attacks/IAttackPoolService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline BoosterButton {

// What a booster is fired with.
struct BoosterShot {
  // References only, so an attack that runs on after the firing call must take what it needs and
  // not keep the shot.
  Tower& train;
  IAttackPoolService& attacks;
  const BoosterBalanceConfig& balance;
};

class BoosterActivator final : public IBoosterActivator {
 public:
  float Activate(BoosterType boosterType) override;

 private:
  InGame<ITowerHolder> _towerHolder;
  Inject<IAttackPoolService> _attackPoolService;
  Inject<IConfigService> _configs;
  Inject<IAudioService> _audioService;
};

}  // namespace Game::inline BoosterButton
