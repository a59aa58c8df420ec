/*
 * Sets up a train with guns and a crowd of raiders, lets them fight until the crowd has arrived,
 * and then goes on one frame per Tick. _raiders is the size to hold, while the list in _road has
 * those who live now. A death counts in _fallen and leaves loot at once, but the raider leaves the
 * list only at the end of the frame, and the next Tick sends a new one.
 */
#include "Benchmarks/BusyBattle.hpp"

#include "Features/EnemyLoot/EnemyLootDropper.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/DamageNumbers/EnemiesDamageNumbersService.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Features/Weapons/Runtime/IWeaponsRuntimeController.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"

using namespace Game;

namespace {

constexpr int Roads = 3, Wagons[] = {4, 7, 9, 12};  // each with a gun
// Bare::Crowd starts its capsules at the same places. A change here alone would make the two
// crowds differ.
constexpr float FirstPlace = 4, Gap = 0.25f;
constexpr float RaiderHealth = 150;  // a few fall each second
constexpr float SecondsToArrive = 10;
constexpr float SecondsOfLoot = 4;  // the train stands, and doesn't collect it

}  // namespace

BusyBattle::BusyBattle(int raiders) : _raiders(raiders) {
  BuildTrain();
  for (int i = 0; i < raiders; ++i) AddRaider(FirstPlace + float(i) * Gap);
  _road.Fight(SecondsToArrive);
}

void BusyBattle::BuildTrain() {
  _road.Get<IPlayerOnTowerService>().CreateNew();
  for (int wagon : Wagons)
    _road.Get<TowerBuilderService>().CreateNewBlock(
        _road.Train(), *_road.Get<IBlockConfigService>().GetBlockConfigByID(wagon), false);
  auto& guns = _road.Get<IBlockWeaponService>();
  // Slots are asked for before each gun, as each one attached may take the last.
  for (BlockWeaponType gun : guns.UnselectedWeaponTypes())
    if (_road.Get<ITowerPersistentDataService>().HasWeaponSlots()) guns.CreateNewBlockWeaponAndAttach(gun);
  // So much health that the raiders don't bring the train down during a measurement.
  _road.Train().TowerHealthable->SetFullHealth(1e9f);
}

void BusyBattle::AddRaider(float x) {
  // _added goes on counting through the replacements, so the roads 1, 2, 3 take turns for them
  // too.
  MovableEnemy& raider = _road.AddRaider(EnemyBalanceType::MiniMobAxe, x, RoadType(1 + _added++ % Roads));
  raider.SetFullHealth(RaiderHealth);
  _deaths += raider.OnDied.Connect([this, &raider] {
    ++_fallen;
    SceneObject& loot = _road.Get<ILevelContext>().CurrentLevel->buildingsParent->AddChild("loot");
    loot.SetPosition(raider.Object().Position());
    // This bounds the loot: with three deaths a second about twelve pieces lie there.
    loot.DestroyAfter(SecondsOfLoot);
    _road.Get<EnemyLootDropper>().Drop(loot, CurrencyType::PassengerTokens, 1);
  });
}

void BusyBattle::Tick() {
  auto& raiders = _road.raiders;
  // At most one comes per tick, so after three deaths in one frame it takes three ticks to fill
  // the crowd.
  if (int(raiders.size()) < _raiders) AddRaider(FirstPlace + float(_raiders) * Gap / 2);
  _road.FightOneFrame();
  // The loop below follows each reference unasked, so the dead and the destroyed must be gone
  // before it.
  std::erase_if(raiders, [](const Ref<MovableEnemy>& raider) { return !raider || !raider->IsAlive(); });
  for (const Ref<MovableEnemy>& raider : raiders)
    _road.Get<EnemiesDamageNumbersService>().UpdateEffects(raider->DamageNumberEffect);
}
