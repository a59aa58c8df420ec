#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Effects/EffectName.hpp"
#include "Scripts/GeneralServices/Effects/EffectPlayer.hpp"

namespace Game::inline Effects {

// Lends effects. Who takes one places it and plays it; it goes back by itself.
//
//   if (EffectPlayer* hit = _effects->GetEffect(EffectName::BulletHitEnemyDefault)) {
//     hit->Object().SetPosition(place);
//     hit->Play();
//   }
class IEffectsService {
 public:
  virtual ~IEffectsService() = default;

  // Nothing, and a line in the log, for an effect without a row in Assets/Effects.json.
  virtual EffectPlayer* GetEffect(EffectName effect) = 0;  // for the world
  // For the interface, as large there as in the world. It moves to its element with Keep::LocalPlace.
  virtual EffectPlayer* GetUIEffect(EffectName effect) = 0;

  // For one that only stands somewhere in the world until it is over.
  void PlayAt(EffectName name, Vec3 place, std::optional<int> order = {}) {
    EffectPlayer* effect = GetEffect(name);
    if (!effect) return;
    effect->Object().SetPosition(place);
    if (order) effect->SetOrder(*order);
    effect->Play();
  }

  virtual Task<> Initialize() = 0;
};

}  // namespace Game::inline Effects
