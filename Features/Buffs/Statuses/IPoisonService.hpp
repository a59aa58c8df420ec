#pragma once
#include "Features/Buffs/Statuses/PoisonContext.hpp"

namespace Game {
inline namespace Infrastructure {
class Healthable;
}

inline namespace Buffs {

class IPoisonService {
 public:
  virtual ~IPoisonService() = default;

  // Only raiders can be poisoned; for all others, and the dead, nothing happens.
  virtual void Activate(Healthable& enemy, const PoisonContext& context) = 0;
};

}  // namespace Buffs
}  // namespace Game
