#pragma once

#include <span>

#include "Features/Infrastructure/BoosterButtonViewConfig.hpp"
#include "Scripts/GeneralServices/Audio/SoundType.hpp"

namespace Game::inline PlayerTower {
class MainBlockEffectComponent;
}

namespace Game::inline BoosterButton {

struct BoosterShot;

// All that there is to say about one booster, but for its numbers in booster_balance_config.
struct BoosterKind {
  BoosterViewData view;
  float effectSeconds = 0;            // from the tap until its cooldown starts
  SoundType sound = SoundType::None;  // at the tap
  void (MainBlockEffectComponent::*smoke)() = nullptr;
  void (*fire)(const BoosterShot& shot) = nullptr;

  static std::span<const BoosterKind> All();
  // Nothing for a type that can't be fired, such as `heal`.
  static const BoosterKind* Find(BoosterType type);
};

struct ShippedBoosterViews : BoosterButtonViewConfig {
  ShippedBoosterViews();
};

}  // namespace Game::inline BoosterButton
