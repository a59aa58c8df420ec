/*
 * Decides by place, progress, cards and free mounts whether an offer can be taken whole, and
 * spaces out such offers at level-ups. IsAvailable only reads, so it may be asked repeatedly;
 * MarkShown rolls the next level and would push it further with each extra call.
 */
#include "Features/Cards/TakeAllService.hpp"

#include <set>

#include "Engine/Core/Console.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Cards {

bool TakeAllService::IsAvailable(CardChoicePoint point, const CardList& cards, bool ignoreExpCooldown) const {
  const auto& config = _configs->Get<TakeAllConfig>();
  using enum CardChoicePoint;
  if (point != chest && point != expLevelUp && point != tickets && point != abandonedPlace) return false;
  if (config == TakeAllConfig() || _progress->LevelShowNumber() < config.openLevelShowNumber) return false;
  auto isGun = [](const CardPtr& card) { return card->cardType() == CardType::BlockWeapon; };
  // Also true of an empty list, so an offer without cards is refused here.
  if (std::ranges::all_of(cards, isGun)) return false;
  if (!HasSlotsFor(cards)) return false;
  if (ignoreExpCooldown || point != expLevelUp) return true;
  return ExpLevel() >= (_nextExpLevel < 0 ? config.expFirstTimeLevel : _nextExpLevel);
}

bool TakeAllService::HasSlotsFor(const CardList& cards) const {
  // A set, because two cards of the same unmounted gun need only one mount.
  std::set<BlockWeaponType> newGuns;
  for (const CardPtr& card : cards)
    if (auto* gun = dynamic_cast<const BlockWeaponCardData*>(card.get());
        gun && !_train->HasWeapon(gun->blockWeaponType()))
      newGuns.insert(gun->blockWeaponType());
  return newGuns.size() <= _train->GetUnusedSlotsOfType(BlockSlotType::Weapon).size();
}

void TakeAllService::MarkShown(CardChoicePoint point) {
  if (point != CardChoicePoint::expLevelUp) return;
  const auto& config = _configs->Get<TakeAllConfig>();
  // Sorted first, so the table may hold the two limits in either order.
  auto [least, most] = std::minmax(config.cooldownExpLevelMin, config.cooldownExpLevelMax);
  int cooldown = GetRandom(least, most);
  // A roll of 3 at level 5 brings it back from level 8 on.
  _nextExpLevel = ExpLevel() + cooldown;
  Console::Message("Next exp level with TAKE ALL: {} (roll cooldown: {})", _nextExpLevel, cooldown);
}

}  // namespace Game::inline Cards
