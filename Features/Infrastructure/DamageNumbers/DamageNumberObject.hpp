#pragma once
#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Tween/Ease.hpp"
#include "Features/Infrastructure/Damage/DamageData.hpp"
#include "Features/Infrastructure/DamageNumbers/DrawnNumber.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"

namespace Game::inline Infrastructure {

// The hop in which a number jumps out of its target.
struct NumberFlight {
  Vec2 start, by;
  float height = 0, seconds = 0;
  Engine::Ease ease = Ease::OutQuad;
  Vec2 size;  // of what flies

  Bounds At(float time) const;  // since its start
};

// One damage number: it jumps out, fades, and is free again. Active means busy.
class DamageNumberObject final : public Component {
 public:
  // How much of a flight lies over other things.
  using Crowding = std::function<float(const NumberFlight&)>;

  Ref<DrawnNumber> text;  // set by the template

  // Of the flights that it may take, it takes one that is clear of others.
  void Play(const DamageData& hit, const Crowding& crowding = [](const NumberFlight&) { return 0.0f; });
  void Stop();
  // Where it will be in so many seconds.
  Bounds PlaceIn(float seconds) const;

 private:
  void PlayBossAim(const DamageData& hit);
  void PlayMarkAim(const DamageData& hit, const Crowding& crowding);
  // Of a few random ones.
  NumberFlight ChooseFlight(const Crowding& crowding, const std::function<NumberFlight()>& draw);
  void FitWidth();
  Vec2 StartInPicture(Vec2 by) const;
  void Jump(const NumberFlight& flight);

  InjectIfBound<ICameraService> _camera;
  Ref<ParticleSystem> _markEffect;  // made when first needed; it stops when the number is free again
  NumberFlight _flight;
  double _startTime = 0;  // of the game's clock
};

}  // namespace Game::inline Infrastructure
