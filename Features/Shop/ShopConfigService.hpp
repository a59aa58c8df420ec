#pragma once

#include "Features/Shop/ShopConfig.hpp"
#include "Scripts/GeneralServices/Calendar/RichDateTime.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/ShopModel.hpp"

namespace Game::inline Shop {

constexpr int64_t MinutesToTicks(int64_t minutes) { return minutes * 60 * RichDateTime::TicksPerSecond; }
// What lasts longer than ticks can count lasts for ever.
constexpr int64_t EndAfter(int64_t now, int64_t minutes) {
  return minutes > (ShopModel::ForEver - now) / MinutesToTicks(1) ? ShopModel::ForEver
                                                                  : now + MinutesToTicks(minutes);
}
// Whole seconds until then, 0 when it has gone by.
constexpr int64_t SecondsUntil(int64_t utcTicks, int64_t now) {
  return utcTicks > now ? (utcTicks - now) / RichDateTime::TicksPerSecond : 0;
}

// The shop's table without its bad rows. It is checked once, and its rows stay where they are.
class ShopConfigService final {
 public:
  const ShopConfig& Config() {
    if (!_checked) {
      _checked = _configs->Get<ShopConfig>();
      for (const std::string& fault : CheckShopConfig(*_checked)) Log::Config::Error("{0}", fault);
    }
    return *_checked;
  }
  // Without a product every feature of the shop stays closed.
  bool IsConfigured() { return !Config().Products.empty(); }

 private:
  std::optional<ShopConfig> _checked;
  Inject<IConfigService> _configs;
};

}  // namespace Game::inline Shop
