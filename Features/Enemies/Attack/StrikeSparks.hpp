#pragma once
#include "Features/Enemies/Attack/AttackDescription.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"

namespace Game::inline Enemies {

// Sparks fly where a raider's weapon lands on the train, and the blow is heard. The harm is the attacker's
// matter.
class StrikeSparks final : public Component {
 public:
  // ---- set by the template
  Ref<AttackDescription> attack;
  SoundType sound = SoundType::None;

 protected:
  void Started() override;

 private:
  void Strike() const;

  Inject<IEffectsService> _effectsService;
  Inject<IAudioService> _audioService;
};

}  // namespace Game::inline Enemies
