#pragma once
#include "Features/Buffs/Statuses/StunEffectData.hpp"

namespace Game {
inline namespace Infrastructure {
class Healthable;
}

inline namespace Buffs {

class IStunWithEffectService {
 public:
  virtual ~IStunWithEffectService() = default;

  // Wraps the target and stops it for so many seconds; one that is wrapped already stays so for longer.
  virtual void Activate(Healthable& target, float length, const StunEffectData& data) = 0;
};

}  // namespace Buffs
}  // namespace Game
