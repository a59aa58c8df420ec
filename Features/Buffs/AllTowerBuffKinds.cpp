/*
 * Holds a table that says, for each kind of tower buff in it, what it does to weapons and to the
 * train and when it is worth offering. The small functions before the table are its building
 * blocks: some change a Weapon, some the Train, and the rest answer whether an offer makes sense
 * in the present run. Other code reaches an entry through AllTowerBuffKind::Find and calls what is
 * set in it. AllTowerBuffGiveOutService reads a condition left empty as no restriction.
 */
#include "Features/Buffs/AllTowerBuffKinds.hpp"

#include "Features/Buffs/HeroStatusBuffs.hpp"
#include "Features/Buffs/ReactorBuffs.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/Passengers/Weapons/PassengerWeapon.hpp"
#include "Features/PlayerCharacteristic/Modifiers.hpp"
#include "Features/PlayerTower/Health/TowerHealthService.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/RunBoosters/IRunBoostersService.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"
#include "Features/Weapons/WeaponBoostersConverter.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"
#include "Scripts/Modules/Kinds/IPickedBuffs.hpp"
#include "Scripts/Modules/Progress/PassengerConfig.hpp"

namespace Game::inline Buffs {
namespace {

using Type = AllTowerBuffType;
using Train = TowerHealthService;

// ---- weapons

enum class Holder { Anybody, Slot, Hero, Shooter, SpecialPassenger };

// A weapon that isn't a PassengerWeapon counts as one in a slot. Among passengers the hero and the
// shooter are named, and whoever is neither falls under SpecialPassenger, so a new passenger type
// lands there unless it is given its own case.
Holder HolderOf(const Weapon& weapon) {
  auto* inHand = dynamic_cast<const PassengerWeapon*>(&weapon);
  if (!inHand) return Holder::Slot;
  if (inHand->PassengerType == PassengerType::mainHero) return Holder::Hero;
  return inHand->PassengerType == PassengerType::shooter ? Holder::Shooter : Holder::SpecialPassenger;
}

// So many percent more of one stat.
template <Stat WeaponStats::* Stat, Holder Of = Holder::Anybody>
void Raise(Weapon& weapon, const BuffData& data) {
  // The holder is tested inside, so a buff for the hero can be handed a slot weapon and leaves it
  // as it was.
  if (Of == Holder::Anybody || Of == HolderOf(weapon))
    (weapon.Stats.*Stat).template AddModifier<PercentModifier>(data.Value());
}
// Pointers to members, given to Raise as template arguments, let one function serve any stat of
// this type.
constexpr auto Damage = &WeaponStats::AttackPower;
// Raise doesn't turn the sign round for this stat; whether the reload gets shorter or longer lies
// in the value itself.
constexpr auto Reload = &WeaponStats::ReloadTime;

// Adds to a plain sum and not as a modifier: 10 and then 15 make 25. It doesn't ask who holds the
// weapon.
void RaiseAimDamage(Weapon& weapon, const BuffData& data) {
  weapon.AimAttackToken.AimDmgPercent += data.Value();
}

// Reads two values, hence the valuesCount of 2 in its entry. The first is cut to a whole number
// and overwrites the one before; the second goes on the crit damage as a percentage.
void GuaranteeCrits(Weapon& weapon, const BuffData& data) {
  if (HolderOf(weapon) != Holder::Hero) return;
  weapon.Stats.GuaranteedCritEveryN = int(data.Value(0));
  weapon.Stats.CritDamageScale.AddModifier<PercentModifier>(data.Value(1));
}

// In place of the same one of an earlier pick.
template <class Component>
void HitWith(Weapon& weapon, const BuffData& data) {
  // The data is copied into a shared object, so the component doesn't depend on the caller's
  // reference.
  if (HolderOf(weapon) == Holder::Hero)
    weapon.Buffs->ResolveBuff<Component>(std::make_shared<BuffData>(data));
}

// ---- the train

void RaiseHealth(Train& train, const BuffData& data) { train.AddMaxHpPercentKeepRatio(data.Value()); }
// Also used by defHpDmg, which changes train and weapons with the same value.
void RaiseDefence(Train& train, const BuffData& data) { train.AddDefPercent(data.Value()); }
void Heal(Train& train, const BuffData& data) { train.HealWithPercent(data.Value(), true); }
// The share is drawn anew at each call: with values 10 and 30 it lies between these two
// percentages.
void HealRandom(Train& train, const BuffData& data) {
  train.HealWithPercent(GetRandom(data.Value(0), data.Value(1)), true);
}

// ---- offers

using Board = ITowerPersistentDataService;

// Keeps a kind out of the offers while its entry stays in the table, so Find still returns it and
// its effect can be applied.
bool Never(const Board&, const IPickedBuffs&) { return false; }
bool WithShooter(const Board& board, const IPickedBuffs&) {
  return board.GetFirstPassengerByType(PassengerType::shooter) != nullptr;
}
// The Drone Pilot attacks all the time and has no cooldown that could get shorter.
bool WithAttackerWhoWaits(const Board& board, const IPickedBuffs&) {
  // One passenger who is special, attacks and has a cooldown above 0 is enough. The config pointer
  // is tested before it is read, so a passenger without one doesn't count.
  return std::ranges::any_of(board.GetCurrentPassengers(false), [](const auto& passenger) {
    return IsSpecial(passenger->passengerType) && IsAttacker(passenger->passengerType) &&
           passenger->PassengerConfig && passenger->PassengerConfig->ConfigData->Cooldown() > 0;
  });
}

// Values exist for a buff once it has been picked, so a list that isn't empty stands for owning
// it.
bool WithHeroPoison(const Board&, const IPickedBuffs& picked) {
  return !picked.ValuesOf(Type::heroPoison).empty();
}
// Wider than WithHeroPoison: poison at the start is enough as well. Buffs that need the hero's own
// poison, such as poisonNeighbourAfterKill, use the narrower test.
bool WithPoison(const Board& board, const IPickedBuffs& picked) {
  return WithHeroPoison(board, picked) || !picked.ValuesOf(Type::poisonAtStart).empty();
}
bool WithFreeze(const Board&, const IPickedBuffs& picked) {
  return !picked.ValuesOf(Type::heroFreeze).empty();
}

// The type is ignored; it is there so that the signature matches WithItsBooster and both fit
// isUsefulWith.
bool WithAttackFlowBooster(const IRunBoostersService& boosters, Type) {
  return std::ranges::any_of(boosters.Slots(), WeaponBoostersConverter::IsAttackFlowBooster);
}

// The value() throws for a type without a booster, so this condition belongs only in entries that
// TryGetBooster knows.
bool WithItsBooster(const IRunBoostersService& boosters, Type type) {
  return boosters.Has(ReactorCooldownBuffs::TryGetBooster(type).value());
}

// Designated initializers must follow the order in which the struct declares its fields, and a
// field left out keeps its default. An entry's valuesCount has to cover the places its function
// reads: HealRandom takes values 0 and 1, so healRandom has 2. An entry without a function, such
// as dodge, only describes the buff here. Keep one entry to a type, because Find stops at the
// first match.
const AllTowerBuffKind Kinds[] = {
    {.type = Type::heal, .helpOnce = Heal, .isUseful = Never},
    {.type = Type::totalDamage, .changeWeapon = Raise<Damage>, .showsInAttack = true, .isUseful = Never},
    {.type = Type::maxHp, .changeTrain = RaiseHealth},
    {.type = Type::softCoinsProfit, .isUseful = Never},
    {.type = Type::def, .changeTrain = RaiseDefence, .showsInDefence = true},
    {.type = Type::blockWeaponDmg, .changeWeapon = Raise<Damage, Holder::Slot>, .showsInAttack = true},
    {.type = Type::heroDmg,
     .target = BuffTarget::Hero,
     .changeWeapon = Raise<Damage, Holder::Hero>,
     .showsInAttack = true},
    {.type = Type::specialPassengerDmg,
     .target = BuffTarget::SpecialPassengers,
     .changeWeapon = Raise<Damage, Holder::SpecialPassenger>,
     .showsInAttack = true,
     .isUseful = Never},
    {.type = Type::socialPassengerDmg,
     .target = BuffTarget::SocialPassengers,
     .changeWeapon = Raise<Damage, Holder::Shooter>,
     .showsInAttack = true,
     .isUseful = WithShooter},
    {.type = Type::hpThresholdMinusIncomingDmg, .valuesCount = 2},
    {.type = Type::hpThresholdPlusOutcomeDmg, .valuesCount = 2, .showsInAttack = true},
    {.type = Type::blockWeaponCooldown, .changeWeapon = Raise<Reload, Holder::Slot>, .showsInAttack = true},
    {.type = Type::specialPassengerCooldown,
     .target = BuffTarget::SpecialPassengers,
     .isUseful = WithAttackerWhoWaits},
    {.type = Type::socialPassengerCooldown,
     .target = BuffTarget::SocialPassengers,
     .changeWeapon = Raise<Reload, Holder::Shooter>,
     .isUseful = WithShooter},
    {.type = Type::defHpDmg,
     .changeWeapon = Raise<Damage>,
     .changeTrain = RaiseDefence,
     .showsInDefence = true,
     .showsInAttack = true},
    {.type = Type::heroCritDMG,
     .target = BuffTarget::Hero,
     .changeWeapon = Raise<&WeaponStats::CritDamageScale, Holder::Hero>,
     .showsInAttack = true},
    {.type = Type::heroCritChance,
     .target = BuffTarget::Hero,
     .changeWeapon = Raise<&WeaponStats::CritChance, Holder::Hero>,
     .showsInAttack = true},
    {.type = Type::dmgToBoss},
    {.type = Type::aimDMG, .changeWeapon = RaiseAimDamage},
    {.type = Type::aimNeighbourDMG, .valuesCount = 2, .needsRaiders = true},
    {.type = Type::aimExp, .needsRaiders = true},
    {.type = Type::reactorDMGAbility, .isUsefulWith = WithAttackFlowBooster},
    {.type = Type::healAfterKill, .needsRaiders = true},
    {.type = Type::maxHpHeartEnemy, .needsRaiders = true},
    {.type = Type::healRandom, .valuesCount = 2, .helpOnce = HealRandom},
    {.type = Type::healAfterKillWithChance, .valuesCount = 2, .needsRaiders = true},
    {.type = Type::dodge},
    {.type = Type::defHpDmgAfterBattle, .needsRaiders = true},
    {.type = Type::heroCritChanceGuarantee,
     .target = BuffTarget::Hero,
     .valuesCount = 2,
     .replacesEarlier = true,
     .changeWeapon = GuaranteeCrits,
     .showsInAttack = true},
    {.type = Type::heroFreeze,
     .target = BuffTarget::Hero,
     .replacesEarlier = true,
     .changeWeapon = HitWith<HeroFreezeToEnemyBuff>,
     .needsRaiders = true},
    {.type = Type::heroPoison,
     .target = BuffTarget::Hero,
     .valuesCount = 3,
     .replacesEarlier = true,
     .changeWeapon = HitWith<HeroPoisonToEnemyBuff>,
     .needsRaiders = true},
    {.type = Type::poisonDmg, .needsRaiders = true, .isUseful = WithPoison},
    {.type = Type::poisonNeighbourAfterKill, .needsRaiders = true, .isUseful = WithHeroPoison},
    {.type = Type::poisonAtStart, .valuesCount = 2, .replacesEarlier = true, .needsRaiders = true},
    {.type = Type::dmgAfterFreeze, .isUseful = WithFreeze},
    {.type = Type::dmgAfterPoison, .needsRaiders = true, .isUseful = WithPoison},
    {.type = Type::dronesCooldown, .isUsefulWith = WithItsBooster},
    {.type = Type::crystalsCooldown, .isUsefulWith = WithItsBooster},
    {.type = Type::ghostCooldown, .isUsefulWith = WithItsBooster},
    {.type = Type::plasmaRainCooldown, .isUsefulWith = WithItsBooster},
    {.type = Type::dronesDmg, .isUsefulWith = WithItsBooster},
    {.type = Type::crystalsDmg, .isUsefulWith = WithItsBooster},
    {.type = Type::ghostDmg, .isUsefulWith = WithItsBooster},
    {.type = Type::plasmaRainDmg, .isUsefulWith = WithItsBooster},
};

}  // namespace

// The pointer leads into the constant table above, so it stays valid and must not be deleted. A
// type without an entry gives null.
const AllTowerBuffKind* AllTowerBuffKind::Find(AllTowerBuffType type) {
  auto kind = std::ranges::find(Kinds, type, &AllTowerBuffKind::type);
  return kind != std::end(Kinds) ? kind : nullptr;
}

}  // namespace Game::inline Buffs
