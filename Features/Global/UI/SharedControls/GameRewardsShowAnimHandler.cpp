/*
 * Pops items up from nothing, each starting a little after the one before, and lets sound and
 * sparks begin with the item's own tween. The handler has to outlive the delays, as the tweens
 * call back into it.
 */
#include "Features/Global/UI/SharedControls/GameRewardsShowAnimHandler.hpp"

#include "Engine/Tween/ObjectTweens.hpp"

namespace Game::inline SharedControls {
namespace {

constexpr float PopSeconds = 0.17f, PopStep = 0.07f, Overshoot = 4;

}  // namespace

// Items on their way out take no place in the order: after two of them, three new ones still start
// at 0, 0.07 and 0.14 seconds.
Wait GameRewardsShowAnimHandler::Play(SceneObject& root) {
  Wait last;
  // The items of the last showing are there until the frame ends.
  for (size_t i = 0, place = 0; i < root.ChildCount(); ++i)
    if (!root.Child(i).IsBeingDestroyed()) last = PlayItem(root.Child(i), float(place++) * PopStep);
  return last;
}

Wait GameRewardsShowAnimHandler::PlayItem(SceneObject& item, float delay) {
  // An older tween would go on changing the scale that is set here.
  KillTweens(item);
  item.SetLocalScale(0);
  return TweenScale(item, 1, PopSeconds)
      .Ease(Ease::OutBack, Overshoot)
      .Delay(delay)
      .Unscaled()
      .OnStart([this, &item] { Sparkle(item); });
}

void GameRewardsShowAnimHandler::Sparkle(SceneObject& item) {
  _audioService->PlaySound(UISoundType::SmallReward);
  if (!item.IsActiveInScene()) return;
  EffectPlayer* sparks = _effectsService->GetUIEffect(EffectName::UICurrencyRewardItem);
  if (!sparks) return;
  sparks->Object().SetParent(&item, Keep::LocalPlace);
  sparks->Object().SetLocalPosition({});
  sparks->Play(true);
}

}  // namespace Game::inline SharedControls
