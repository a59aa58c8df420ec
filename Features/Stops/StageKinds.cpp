#include "Features/Stops/StageKinds.hpp"

#include "Engine/Data/Enum.hpp"
#include "Features/Battle/EnemyStageController.hpp"
#include "Features/Stops/Final/FinalStageController.hpp"

namespace Game::inline Stops {
namespace {

template <class Controller>
std::unique_ptr<StageController> Make() {
  return std::make_unique<Controller>();
}

}  // namespace

std::span<const StageKind> AllStageKinds() {
  // clang-format off
  static const StageKind kinds[] = {
      {StageType::enemy, {}, nullptr, Make<EnemyStageController>},
      {StageType::final, {}, nullptr, Make<FinalStageController>},
  };
  // clang-format on
  return kinds;
}

const StageKind* FindStageKind(StageType type) {
  for (const StageKind& kind : AllStageKinds())
    if (kind.type == type) return &kind;
  return nullptr;
}

StageKind::Config FindStageConfig(StageKey key) {
  for (const StageKind& kind : AllStageKinds())
    for (const auto& [named, config] : kind.configs)
      if (named == key) return config;
  return nullptr;
}

std::unique_ptr<StageController> CreateStageController(StageType type, Container& services) {
  const StageKind* kind = FindStageKind(type);
  if (!kind || !kind->controller) {
    Log::Gameplay::Error("Unknown stage type: {0}", EnumName(type));
    return nullptr;
  }
  Container::Scope scope(&services);
  return kind->controller();
}

}  // namespace Game::inline Stops
