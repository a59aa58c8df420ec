#include "Features/Cards/EnemyDrops/EnemyDropService.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Enemies/Mobs/BaseEnemy.hpp"

namespace Game::inline Cards {
namespace {

constexpr float KillAnimSeconds = 0.3f;

void HideSign(const Ref<EnemyDrop>& sign) {
  if (sign) sign->Hide();
}

}  // namespace

bool EnemyDropService::IsIncomeBlocked() const {
  return _playerDeathPendingService && _playerDeathPendingService->IsIncomeBlocked();
}

void EnemyDropService::OnDropKilled(EnemyDrop& drop) {
  if (!_isEnabled || IsIncomeBlocked()) return;
  Vec3 place = drop.Object().Position();
  switch (drop.DropType) {
    case EnemyDropType::chest:
      return Run(OpenChest(drop, drop.RarityIndex, place), "A chest from a raider");
    case EnemyDropType::blow:
      _blowService->DefaultBlow(place);
      return drop.Hide();
    case EnemyDropType::cryoBlow:
      _blowService->CryoBlow(place);
      return drop.Hide();
    case EnemyDropType::none:
    case EnemyDropType::damageMult:
      return drop.Hide();
    default:
      return Run(GiveReward(drop, drop.Reward, place, drop.HasHealingReward()), "A reward from a raider");
  }
}

Task<> EnemyDropService::OpenChest(Ref<EnemyDrop> sign, int rarity, Vec3 place) {
  sign->PlayKillAnim(1.7f);
  co_await Seconds(KillAnimSeconds);
  HideSign(sign);
  if (!_isEnabled || IsIncomeBlocked()) co_return;
  _cardsRuntimeShowFlow->Show(CardChoicePoint::chest, rarity, -1, place);
}

Task<> EnemyDropService::GiveReward(Ref<EnemyDrop> sign, RewardData reward, Vec3 place, bool isHealing) {
  if (isHealing) {
    sign->PlayKillAnim(1.1f);
    co_await Seconds(KillAnimSeconds);
  }
  HideSign(sign);
  if (IsIncomeBlocked() || !_globalRewardsService) co_return;
  _globalRewardsService->ApplyReward(reward, RewardFlightData::FromEnemyDrop(place));
}

void EnemyDropService::OnDropChosen(BaseEnemy& target) {
  bool isMult = target.DropType == EnemyDropType::damageMult;
  if (isMult && _attackMultService) Run(_attackMultService->ShowMultEffect(), "The times-two banner");
  _vibrationService->VibratePreset(isMult ? HapticPreset::Success : HapticPreset::RigidImpact);
}

}  // namespace Game::inline Cards
