#pragma once

#include "Features/Shop/ShopConfigService.hpp"

namespace Game {

// A table of these services, to be changed by a test. Who relies on a number that designers may tune gives
// the game one of his own, or reads it here.
template <class Table>
Table& EditTable(Container& services) {
  return const_cast<Table&>(services.Get<IConfigService>().Get<Table>());
}

// The shop reads its table once. This is what it has read.
inline ShopConfig& EditShop(Container& services) {
  return const_cast<ShopConfig&>(services.Get<ShopConfigService>().Config());
}

}  // namespace Game
