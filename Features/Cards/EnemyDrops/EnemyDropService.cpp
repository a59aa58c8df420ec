/*
 * Gives the player what a killed carrier held. OnDropKilled picks by the type of the drop:
 * explosions happen at once, while chests and rewards run as tasks that may play an animation,
 * wait and then ask again whether income is blocked. Chests and prizes go into the battle account
 * only after they have been given.
 */
#include "Features/Cards/EnemyDrops/EnemyDropService.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Enemies/Mobs/BaseEnemy.hpp"

namespace Game::inline Cards {
namespace {

constexpr float KillAnimSeconds = 0.3f;

// Counts a chest or reward for as long as its task lives. The destructor takes it off again on
// every way out, also on an early co_return.
struct OnTheWay {
  int& count;
  explicit OnTheWay(int& all) : count(all) { ++count; }
  ~OnTheWay() { --count; }
};

void HideSign(const Ref<EnemyDrop>& sign) {
  if (sign) sign->Hide();
}

}  // namespace

bool EnemyDropService::IsIncomeBlocked() const {
  // Without that service nothing counts as blocked.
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
      return Run(GiveReward(drop, drop.Reward, drop.RewardIndex, place, drop.HasHealingReward()),
                 "A reward from a raider");
  }
}

Task<> EnemyDropService::OpenChest(Ref<EnemyDrop> sign, int rarity, Vec3 place) {
  const OnTheWay chest(_onTheWay);
  sign->PlayKillAnim(1.7f);
  co_await Seconds(KillAnimSeconds);
  HideSign(sign);
  // Asked again, because the battle may have changed during the 0.3 seconds of the animation.
  if (!_isEnabled || IsIncomeBlocked()) co_return;
  CardsOffer offer{.point = CardChoicePoint::chest, .chestRarityIndex = rarity, .chestPlace = place};
  // The chest is noted only if the offer reports success, so otherwise it stays owed.
  if (co_await _cardsRuntimeShowFlow->Offer(std::move(offer))) _battleAccount->NoteChest();
}

Task<> EnemyDropService::GiveReward(Ref<EnemyDrop> sign, RewardData reward, int row, Vec3 place,
                                    bool isHealing) {
  const OnTheWay prize(_onTheWay);
  // Only healing has the animation and its wait. Other rewards hide the sign at once and go on.
  if (isHealing) {
    sign->PlayKillAnim(1.1f);
    co_await Seconds(KillAnimSeconds);
  }
  HideSign(sign);
  if (IsIncomeBlocked() || !_globalRewardsService) co_return;
  // Its experience is accounted like that of a kill.
  std::erase_if(reward.CurrencyRewards, [&](const CurrencyReward& part) {
    if (part.CurrencyType != CurrencyType::XP) return false;
    // Experience goes this way and is then erased from the copy, or ApplyReward would get it a
    // second time.
    _enemyDropCurrency->AddDropExpProgress(place, float(part.Count));
    return true;
  });
  _globalRewardsService->ApplyReward(reward, RewardFlightData::FromEnemyDrop(place));
  // Row -1 marks a reward that isn't accounted, such as the health from a prize given before.
  if (row >= 0) _battleAccount->NotePrize(row);
}

void EnemyDropService::OnDropChosen(BaseEnemy& target) {
  bool isMult = target.DropType == EnemyDropType::damageMult;
  if (isMult && _attackMultService) Run(_attackMultService->ShowMultEffect(), "The times-two banner");
  _vibrationService->VibratePreset(isMult ? HapticPreset::Success : HapticPreset::RigidImpact);
}

}  // namespace Game::inline Cards
