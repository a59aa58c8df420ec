#pragma once

#include "Engine/UI/Seen.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Tests/Play/Steps.hpp"

// What tests of money, offers and days do on their way.
namespace Game {

inline constexpr int64_t Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

template <class T>
T& Service() {
  return Container::Game()->Get<T>();
}

inline IAmountUpdatable& Purse(CurrencyType type) {
  if (type == CurrencyType::Energy) return Service<IEnergyService>();
  return *Service<ICurrencyWallet>().TryGet(type);
}
inline int64_t Balance(CurrencyType type) { return Purse(type).Amount(); }

// What the player owns and the counters don't show.
inline int64_t HiddenAmounts() {
  int64_t hidden = Service<IEnergyService>().PendingVisualAmount();
  for (const EnumMember& type : MembersOf<CurrencyType>())
    if (auto* currency = Service<ICurrencyWallet>().TryGet(CurrencyType(type.value)))
      hidden += currency->PendingVisualAmount();
  return hidden;
}

inline void MoveClock(int64_t seconds) {
  Clock& clock = World::Current().Clock();
  clock.SetCalendar(clock.UtcTicks() + seconds * Clock::TicksPerSecond);
}

// By a part of its path, for what has no words on it.
inline std::optional<Tappable> FindTappableNamed(std::string_view name) {
  for (const Tappable& button : FindTappable())
    if (button.path.find(name) != std::string::npos) return button;
  return std::nullopt;
}
inline void TapObject(Player& player, const std::string& name) {
  player.WaitFor(name, [&] { return FindTappableNamed(name).has_value(); });
  player.Wait(0.4f);
  player.WaitFor(name + " that stays", [&] { return FindTappableNamed(name).has_value(); });
  player.TapAt(FindTappableNamed(name)->place);
}

}  // namespace Game
