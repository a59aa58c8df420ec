/*
 * Throws loot out of a dead enemy and pays for it when it is collected. Drop books the amount as
 * dropped and gives the piece two callbacks; both end in Grant, which pays the reward and books
 * the pick-up. Weapon parts take another path and are granted at once. Uncollected pieces are
 * remembered until CollectRemainingLoot.
 */
#include "Features/EnemyLoot/EnemyLootDropper.hpp"

#include "Engine/Tween/Sequence.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"
#include "Scripts/Modules/Levels/RoadsHolder.hpp"

namespace Game::inline EnemyLoot {
namespace {

constexpr int WeaponPartsOrder = -13300, LootOrder = -13290;
constexpr float BounceHeight = 0.05f, BounceDuration = 0.25f;

float Pick(float from, float to) { return World::Current().LooksDice().Number(from, to); }

}  // namespace

void EnemyLootDropper::Drop(SceneObject& target, CurrencyType type, int amount) {
  if (amount <= 0) return;
  _audioService->PlaySound(UISoundType::BackpackAppearance);
  if (type == CurrencyType::PlayerWeaponPart) return DropWeaponParts(target, amount);

  EnemyLootView& piece = AddLoot(target, _iconService->GetCurrencyIconForReward(type), LootOrder);
  _battleAccount->Drop(type, amount);
  // Kept from the moment of the drop, so that a later pick-up is booked on the same stage.
  const int stage = _battleAccount->Stage();
  piece.Initialize(
      [this, type, amount, stage, where = Ref<SceneObject>(piece.Object())] {
        _audioService->PlaySound(UISoundType::SmallReward);
        Grant(type, amount, stage,
              type == CurrencyType::SoftCurrency && where ? RewardFlightData::FromEnemyDrop(where->Position())
                                                          : RewardFlightData::None());
      },
      [this, type, amount, stage] { Grant(type, amount, stage, RewardFlightData::None()); });
  // Collected pieces destroy themselves and leave empty references, which would pile up here.
  std::erase_if(_uncollectedLoot, [](const Ref<EnemyLootView>& loot) { return !loot; });
  _uncollectedLoot.push_back(piece);
  Scatter(piece, target.Position().XY());
}

// Stops at the first part that cannot be given, and the rest of the amount lapses. The pieces get
// no callbacks and are not remembered, as there is nothing left to pay. Each lies one order above
// the one before.
void EnemyLootDropper::DropWeaponParts(SceneObject& target, int amount) {
  for (int i = 0; i < amount; ++i) {
    auto id = _playerWeaponGiveOutService->GiveRandomWeaponPart(_playerWeaponService->CurrentWeaponType());
    const PlayerWeaponPartBalanceConfig* part = id ? _partBalanceService->GetPartData(*id) : nullptr;
    if (!part) return;
    _levelRunRewardsService->AddWeaponPart(*id);
    _battleAccount->Note(CurrencyType::PlayerWeaponPart, 1);
    Scatter(AddLoot(target, _iconService->GetPlayerWeaponPart(part->ID, PlayerWeaponPartIconSize::UI),
                    WeaponPartsOrder + i),
            target.Position().XY());
  }
}

// Without a rewards service nothing is paid and nothing is booked as picked up.
void EnemyLootDropper::Grant(CurrencyType type, int amount, int stage, const RewardFlightData& flight) {
  if (!_globalRewardsService) return;
  RewardData reward;
  reward.CurrencyRewards.push_back({type, amount});
  _globalRewardsService->ApplyReward(reward, flight);
  _battleAccount->PickUp(type, amount, stage);
}

void EnemyLootDropper::Scatter(EnemyLootView& piece, Vec2 from) const {
  float angle = Pick(0, 2 * Pi), reach = Pick(0.4f, 1.2f), height = Pick(0.6f, 1.4f),
        seconds = Pick(0.3f, 0.5f);
  Vec2 landing = from + Vec2{reach * std::cos(angle), Pick(0.25f, 0.5f)};
  if (_levelContext && _levelContext->CurrentLevel) {
    RoadsHolder& roads = *_levelContext->CurrentLevel->roads;
    landing.y = std::clamp(landing.y, roads.GetRoadByType(RoadType::Lower).SpawnYPoint,
                           roads.GetRoadByType(RoadType::Upper).TopYPoint);
  }
  SceneObject& object = piece.Object();
  object.SetPosition(from);
  Sequence(object)
      .Append(TweenJump(object, landing, height, seconds).Ease(Ease::Linear))
      .Append(TweenJump(object, landing, BounceHeight, BounceDuration).Ease(Ease::Linear));
  // The extra turn is 0, 360 or -360 degrees, on top of a tilt of up to 15 either way.
  float turns = Pick(0, 1) > 0.5f ? 360.0f : 0.0f;
  TweenSpin(object, Pick(-15, 15) + (Pick(0, 1) > 0.5f ? turns : -turns), seconds).Ease(Ease::OutCubic);
}

// The list is emptied before the loop, so a second call grants nothing twice.
void EnemyLootDropper::CollectRemainingLoot() {
  for (const Ref<EnemyLootView>& loot : std::exchange(_uncollectedLoot, {}))
    if (loot) {
      loot->AutoCollect();
      loot->Object().SetActive(false);
    }
}

}  // namespace Game::inline EnemyLoot
