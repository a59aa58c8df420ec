#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline ConfigSystem {

// The balance tables, by their type:
//
//   Inject<IConfigService> _configs;
//   float cooldown = _configs->Get<BoosterBalanceConfig>().GetCooldown(type);
//
// A table is read once and stays as it is; keep a reference as long as you like. One that is missing or
// broken is logged and has its defaults.
class IConfigService {
 public:
  virtual ~IConfigService() = default;

  template <class T>
  const T& Get() {
    if (const T* table = Find<T>()) return *table;
    throw std::logic_error(TypeName(typeid(T)) + " may be absent: ask with Find");
  }
  // Nothing for a table that is absent and may be so.
  template <class T>
  const T* Find() {
    return static_cast<const T*>(FindTable(KeyOf<T>(), typeid(T)));
  }

  // Whether the developers' menu is wanted in a published game.
  virtual bool DebugEnabled() = 0;

 protected:
  virtual const void* FindTable(TypeKey type, const std::type_info& info) = 0;
};

}  // namespace Game::inline ConfigSystem
