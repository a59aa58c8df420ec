/*
 * Fires a booster of a given type: it looks up the kind, plays its sound, launches its attack from
 * the current train and returns how long the effect lasts, in seconds.
 */
#include "Features/BoosterButton/BoosterActivator.hpp"

#include <stdexcept>

#include "Engine/Data/Enum.hpp"
#include "Features/BoosterButton/BoosterKinds.hpp"
#include "Features/PlayerTower/Blocks/MainBlock.hpp"
#include "Features/PlayerTower/Blocks/MainBlockEffectComponent.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline BoosterButton {

float BoosterActivator::Activate(BoosterType boosterType) {
  const BoosterKind* kind = BoosterKind::Find(boosterType);
  // Thrown before any sound or attack starts, so an unknown type leaves nothing half done.
  if (!kind) throw std::out_of_range("boosterType " + EnumName(boosterType) + ": Booster has no activation");
  Tower& train = *_towerHolder->Tower;
  if (kind->sound != SoundType::None) _audioService->PlaySound(kind->sound, 0, false, MixerType::Skills);
  kind->fire({train, *_attackPoolService, _configs->Get<BoosterBalanceConfig>()});
  if (kind->smoke) (*train.MainBlock->effects.*kind->smoke)();
  return kind->effectSeconds;
}

}  // namespace Game::inline BoosterButton
