/*
 * Passes what happens on the road on to the animators of all passengers on the tower. The list is
 * gathered anew for each call, so somebody who has just boarded reacts too, and no pointer is kept
 * for later. Some reactions are the same for everybody, others are rolled for each passenger.
 */
#include "Features/Passengers/Views/PassengerEmotionService.hpp"

#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/Passengers/Views/BlockPassengerAnimator.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Passengers {
namespace {

// The rest goes to the other emotion: 0.4 for loved leaves 0.6 for celebration.
constexpr float SadChance = 0.5f, LovedChance = 0.4f;

// With a chance of 0.4, a roll of 0.39 counts and one of 0.4 doesn't.
bool Happens(float chance) { return GetRandom(0.0f, 1.0f) < chance; }

}  // namespace

std::vector<BlockPassengerAnimator*> PassengerEmotionService::Everybody() const {
  std::vector<BlockPassengerAnimator*> all;
  for (BlockPassengerView* view : _towerViewService->GetAllPassengerViews())
    if (view->PassengerAnimator) all.push_back(view->PassengerAnimator.Get());
  return all;
}

void PassengerEmotionService::SetTowerMoveState(bool state) {
  for (auto* one : Everybody()) one->SetTowerMoveState(state);
}
void PassengerEmotionService::PlayPositiveReaction() {
  for (auto* one : Everybody()) one->PlayCelebrateEmotion();
}
void PassengerEmotionService::PlayNegativeReaction() {
  for (auto* one : Everybody()) Happens(SadChance) ? one->PlaySadEmotion() : one->PlayAngryEmotion();
}
void PassengerEmotionService::PlayStopBeforePickupReaction() {
  for (auto* one : Everybody()) Happens(LovedChance) ? one->PlayLovedEmotion() : one->PlayCelebrateEmotion();
}
// With a null view nobody is singled out, and everybody celebrates.
void PassengerEmotionService::PlayPassengerPickedUp(const BlockPassengerView* pickedPassenger) {
  for (auto* one : Everybody())
    pickedPassenger && pickedPassenger->PassengerAnimator == one ? one->PlayLovedEmotion()
                                                                 : one->PlayCelebrateEmotion();
}
void PassengerEmotionService::PlayTotalFearReaction() {
  for (auto* one : Everybody()) one->PlayFearEmotion();
}
void PassengerEmotionService::PlayStartAttackFlow() {
  for (auto* one : Everybody()) one->SetAttackFlowState(true);
}
void PassengerEmotionService::PlayFinishAttackFlow() {
  for (auto* one : Everybody()) one->SetAttackFlowState(false);
}

}  // namespace Game::inline Passengers
