/*
 * Decides whether a new raider carries something, and hangs the sign for it above him.
 * TryCreateDrop sorts out what isn't to be given, lets BuildReward put together the contents of a
 * reward slot, and then ties the sign to the carrier's death, which passes it on to the drop
 * service. The battle account decides how much of a reward is left: a prize that is no longer owed
 * shrinks to its health and experience.
 */
#include "Features/Cards/EnemyDrops/EnemyDropFactory.hpp"

#include "Features/Cards/EnemyDrops/EnemyDropBalanceConfig.hpp"
#include "Features/Enemies/Mobs/BaseEnemy.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"

namespace Game::inline Cards {
namespace {

constexpr float AboveHealthBar = 0.8f;  // units

// A battle that begins anew has taken health and experience back, so they come again.
RewardData LostWithBattle(const RewardData& reward) {
  RewardData lost;
  for (const CurrencyReward& part : reward.CurrencyRewards)
    if (part.CurrencyType == CurrencyType::HP || part.CurrencyType == CurrencyType::XP)
      lost.CurrencyRewards.push_back(part);
  return lost;
}

}  // namespace

void EnemyDropFactory::TryCreateDrop(BaseEnemy& carrier, const EnemyAimRuntimeData& data) {
  if (data.DropType == EnemyDropType::none) return;
  if (data.DropType == EnemyDropType::damageMult && _abTestService->IsEnabled(AbFeature::NoTapAim)) return;
  if (data.DropType == EnemyDropType::chest && !_battleAccount->IsChestOwed()) return;
  // Drops that aren't reward slots keep this: no reward, and row -1, which means that nothing is
  // accounted.
  Content content{{}, -1, _icons->GetEnemyDropIcon(data.DropType)};
  if (EnemyDropTypeExtensions::IsRewardSlot(data.DropType)) {
    std::optional<Content> reward = BuildReward(data.RewardIndex);
    if (!reward) return;
    content = *reward;
  }

  HealthableView* view = carrier.HealthView();
  // A carrier without a health bar gets the sign above his own position instead.
  SceneObject& bar = view && view->healthBar ? view->healthBar->Object() : carrier.Object();
  EnemyDrop& drop = AddEnemyDrop(carrier.Object(), bar.Position().XY() + Vec2{0, AboveHealthBar});
  drop.signs = _signs;
  // New signs go to the end, because a sign gives way only to those before it in the list.
  _signs->push_back(drop);
  drop.Initialize(content.icon, data.DropType, content.reward);
  drop.RewardIndex = content.row;
  carrier.DropType = data.DropType;
  carrier.HasHealingDrop = drop.HasHealingReward();
  carrier.SetSpritesHighlightLayer(true);
  // The sign may be gone before the carrier dies, so it is held as a Ref and tested then.
  carrier.OnDied.Always([drops = &*_drops, sign = Ref<EnemyDrop>(drop)] {
    if (sign) drops->OnDropKilled(*sign);
  });
}

std::optional<EnemyDropFactory::Content> EnemyDropFactory::BuildReward(int index) const {
  const RewardDataConfig* row = _configs->Get<EnemyDropBalanceConfig>().TryGetReward(index);
  if (!row) {
    Log::Gameplay::Error("Enemy drop reward with index {0} is not configured. Drop is skipped.", index);
    return std::nullopt;
  }
  const bool isOwed = _battleAccount->IsPrizeOwed(index);
  // The row is kept only while the prize is owed. With -1 the service still gives the reward but
  // doesn't note it as paid.
  Content content{{}, isOwed ? index : -1, {}};
  for (const auto& [name, text] : row->Rewards) {
    RewardData cell;
    RewardCellParser::TryParse(name, text, cell);
    if (!isOwed) cell = LostWithBattle(cell);
    // The first cell with an icon sets the picture. It comes after the reduction, so a row with a
    // gun and health that isn't owed shows health: the gun's cell is empty by then.
    if (content.icon.empty()) content.icon = IconOf(cell);
    content.reward += cell;
  }
  if (!content.icon.empty()) return content;
  // Nothing left of a prize that was already given is normal and isn't logged. An owed row without
  // an icon, or a rest that can't be shown, is an error.
  if (!isOwed && content.reward.IsEmpty()) return std::nullopt;
  Log::Gameplay::Error(
      "Enemy drop reward with index {0} has no rewards with a preview icon. Drop is skipped.", index);
  return std::nullopt;
}

std::string_view EnemyDropFactory::IconOf(const RewardData& cell) const {
  if (!cell.CurrencyRewards.empty()) {
    const CurrencyType currency = cell.CurrencyRewards[0].CurrencyType;
    return currency == CurrencyType::HP ? _icons->GetEnemyDropIcon(EnemyDropType::Slot_3)
                                        : _icons->GetCurrencyIconForReward(currency);
  }
  const CardData* card = cell.CardsRewards.empty() ? nullptr : cell.CardsRewards[0].get();
  // With no card the pointer is null, both casts give null as well, and the icon stays empty.
  if (auto* gun = dynamic_cast<const BlockWeaponCardData*>(card))
    return _icons->GetWeaponPreview(gun->blockWeaponType());
  if (auto* buff = dynamic_cast<const AllTowerBuffCardData*>(card))
    return _icons->GetAllTowerBuffPreview(buff->buffType());
  return {};
}

}  // namespace Game::inline Cards
