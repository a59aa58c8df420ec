/*
 * Plays healing, revival and destruction on each block of the train, with sound, and can move the
 * whole train to a lower drawing order meanwhile. Destruction leaves the blocks switched off and
 * the order lowered; RestoreBlocks and RestoreTowerSortingLayer undo the two separately.
 */
#include "Features/PlayerTower/View/TowerEffectsComponent.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/PlayerTower/Blocks/Block.hpp"
#include "Scripts/Modules/Levels/Road.hpp"

namespace Game::inline PlayerTower {
namespace {

constexpr Vec2 AboveBlock{0, 0.6858f};
constexpr Vec2 BlastMiddle{0, 1.2f};  // of a wagon with its crew, or the locomotive with its cab
constexpr float SecondsBetweenBlocks = 0.1f;
constexpr float BlastSeconds = 1;  // from the first explosion until most of the smoke has gone

}  // namespace

// The place is in world space, whatever the parent. Without an effect from the service nothing is
// played.
void TowerEffectsComponent::Play(EffectName name, SceneObject& parent, Vec2 place, int order) {
  EffectPlayer* effect = _effectsService->GetEffect(name);
  if (!effect) return;
  effect->Object().SetParent(&parent);
  effect->Object().SetPosition(place);
  effect->SetOrder(order);
  effect->Play();
}

void TowerEffectsComponent::PlayHealEffect() {
  _audioService->PlaySound(SoundType::AbilityHeal);
  // Heal effects hang on their block, where a running one is found by its name.
  for (const Ref<Block>& block : _towerBlocks->List) {
    // Where it still plays it begins anew: many repairs in a row would bury the crew.
    if (SceneObject* playing = block->Object().FindChild(EnumName(EffectName::Heal)))
      playing->Get<EffectPlayer>().Play();
    else
      Play(EffectName::Heal, block->Object(), block->CenterPos(), OrderInLayerConstants::EnemyDiedEffect);
  }
}

void TowerEffectsComponent::PlayReviveEffect() {
  _audioService->PlaySound(SoundType::AbilityHeal);
  for (const Ref<Block>& block : _towerBlocks->List)
    Play(EffectName::Revive, Object(), block->Object().Position().XY() + AboveBlock,
         OrderInLayerConstants::ReviveCloudEffect);
}

Task<> TowerEffectsComponent::PlayTowerDestroyEffect() {
  // Started before the chain, so its time counts: five blocks take 0.5 seconds and leave 0.5 to
  // wait, while twelve take 1.2 and leave none.
  Wait blasts = Seconds(BlastSeconds);
  ReplaceTowerToLowerSortingLayer();
  co_await PlayBlockDestroyEffect(true);
  co_await blasts;
}

Task<> TowerEffectsComponent::PlayBlockDestroyEffect(bool withDisable) {
  // A copy, because the list may change during the waits between blocks; the test below skips
  // blocks that have gone by then.
  std::vector<Ref<Block>> blocks = _towerBlocks->List;
  for (const Ref<Block>& block : blocks) {
    if (!block) continue;
    _audioService->PlaySound(SoundType::MobBaseExplosion);
    // Hides from its first frame on that the wagon is gone.
    Play(EffectName::WagonBlast, Object(), block->Object().Position().XY() + BlastMiddle,
         OrderInLayerConstants::EnemyDiedEffect);
    Play(EffectName::DestroyBlock, Object(), block->Object().Position().XY() + AboveBlock,
         OrderInLayerConstants::EnemyDiedEffect);
    // Only switched off, so it can come back. The effects hang on this component's object and play
    // on.
    if (withDisable) block->Object().SetActive(false);
    co_await Seconds(SecondsBetweenBlocks);
  }
}

void TowerEffectsComponent::RestoreBlocks() {
  for (const Ref<Block>& block : _towerBlocks->List) block->Object().SetActive(true);
}

void TowerEffectsComponent::ReplaceTowerToLowerSortingLayer() {
  // A second call would store the lowered order as the original one.
  if (_replaced) return;
  _replaced = {_contentSortingGroup->IsEnabled(), _contentSortingGroup->Order()};
  _contentSortingGroup->SetOrder(OrderInLayerConstants::GetSortingOrderAfterRoad(int(RoadType::Lower)));
  _contentSortingGroup->SetEnabled(true);
}

void TowerEffectsComponent::RestoreTowerSortingLayer() {
  if (!_replaced) return;
  _contentSortingGroup->SetOrder(_replaced->orderBefore);
  _contentSortingGroup->SetEnabled(_replaced->wasEnabled);
  // Emptied so that the next replacement stores fresh values.
  _replaced.reset();
}

}  // namespace Game::inline PlayerTower
