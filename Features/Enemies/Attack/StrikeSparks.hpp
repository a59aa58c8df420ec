#pragma once
#include "Features/Enemies/Attack/AttackDescription.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"

namespace Game::inline Enemies {

// Sparks fly where a raider's weapon lands on the train. Only to be seen: the harm is the attacker's matter.
class StrikeSparks final : public Component {
 public:
  // ---- set by the template
  Ref<AttackDescription> attack;

 protected:
  void Started() override;

 private:
  void Strike() const;

  Inject<IEffectsService> _effectsService;
};

}  // namespace Game::inline Enemies
