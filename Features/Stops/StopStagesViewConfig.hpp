#pragma once
#include <map>

#include "Engine/Scene/Template.hpp"
#include "Features/EnemiesTowers/EnemyTowerFactory.hpp"
#include "Features/Stops/StageKinds.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"
#include "Scripts/Modules/Kinds/StageType.hpp"

namespace Game::inline Stops {

// What stands at each kind of stage. All templates have a StopComponent on their root.
struct StopStagesViewConfig {
  std::map<BarricadeType, const Template*> EnemyBarricades = BarricadeTemplates();
  std::map<PassengerType, const Template*> PassengerTemplate;  // of those who don't wait at the usual stop

  // Nothing for what has no template.
  const Template* ResolveDefault(StageType type) const {
    const StageKind* kind = FindStageKind(type);
    return kind ? kind->station : nullptr;
  }
  const Template* ResolveBarricade(BarricadeType type) const { return Find(EnemyBarricades, type); }
  const Template* ResolvePassenger(PassengerType type) const {
    const Template* own = Find(PassengerTemplate, type);
    return own ? own : ResolveDefault(StageType::passengersStop);
  }

 private:
  template <class Key>
  static const Template* Find(const std::map<Key, const Template*>& templates, Key key) {
    auto found = templates.find(key);
    return found != templates.end() ? found->second : nullptr;
  }
};

}  // namespace Game::inline Stops
