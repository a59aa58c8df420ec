#pragma once
#include "Engine/Tween/Tween.hpp"
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/Passengers/Views/PassengerViewConfig.hpp"

namespace Game::inline Passengers {

// Somebody who stands beside the road and looks at the train: a passenger who waits, or a station's keeper.
class StopFigure final : public BlockPassengerView {
 public:
  // Drawn like the hero in two skins, or as one drawing of the crew.
  void SetLook(const ResolvedHeroLook& look);
  void SetSingleSprite(std::string_view drawing);

  // At the end of the first, all that was seen of the figure is inactive.
  void FadePassengerView(float endValue, float duration);
  void FadePassengerViewFromZero(float duration);

 private:
  SceneObject& ClearBody();

  Ref<SceneObject> _body;
};

// With the feet at the parent's place.
StopFigure& AddStandingFigure(SceneObject& parent, std::string_view drawing);
StopFigure& SpawnStopPassenger(const PassengerViewConfig& viewConfig, SceneObject& passengerRoot,
                               const std::optional<ResolvedHeroLook>& look = {});

}  // namespace Game::inline Passengers
