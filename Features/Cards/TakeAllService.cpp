#include "Features/Cards/TakeAllService.hpp"

#include "Engine/Core/Console.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Cards {

bool TakeAllService::IsAvailable(CardChoicePoint point, const CardList& cards, bool ignoreExpCooldown) const {
  const auto& config = _configs->Get<TakeAllConfig>();
  using enum CardChoicePoint;
  if (point != chest && point != expLevelUp && point != tickets && point != abandonedPlace) return false;
  if (config.openLevelShowNumber < 1 || _progress->LevelShowNumber() < config.openLevelShowNumber)
    return false;
  auto isGun = [](const CardPtr& card) { return card->cardType() == CardType::BlockWeapon; };
  if (std::ranges::all_of(cards, isGun)) return false;
  if (ignoreExpCooldown || point != expLevelUp) return true;
  return ExpLevel() >= (_nextExpLevel < 0 ? config.expFirstTimeLevel : _nextExpLevel);
}

void TakeAllService::MarkShown(CardChoicePoint point) {
  if (point != CardChoicePoint::expLevelUp) return;
  const auto& config = _configs->Get<TakeAllConfig>();
  auto [least, most] = std::minmax(config.cooldownExpLevelMin, config.cooldownExpLevelMax);
  int cooldown = GetRandom(least, most);
  _nextExpLevel = ExpLevel() + cooldown;
  Console::Message("Next exp level with TAKE ALL: {} (roll cooldown: {})", _nextExpLevel, cooldown);
}

}  // namespace Game::inline Cards
