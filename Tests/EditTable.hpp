#pragma once

#include "Features/Shop/ShopConfigService.hpp"

namespace Game {

// A table that these services have read. A test that relies on a number which designers may tune sets it
// here, or takes it from here.
template <class Table>
Table& EditTable(Container& services) {
  return const_cast<Table&>(services.Get<IConfigService>().Get<Table>());
}

// The shop reads its table once. This is what it has read.
inline ShopConfig& EditShop(Container& services) {
  return const_cast<ShopConfig&>(services.Get<ShopConfigService>().Config());
}

}  // namespace Game
