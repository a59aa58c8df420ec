#pragma once
#include "Engine/Physics/Collider.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Levels/Road.hpp"

namespace Game::inline Levels {

// The roads of a level: three on the ground and one in the air.
class RoadsHolder final : public Component {
 public:
  // ---- set by the template
  Ref<Collider> lowerRoadCollider, middleRoadCollider, upperRoadCollider;
  Ref<SceneObject> _flyRoadPoint;

  // The ground roads in turn, beginning with the lower one.
  const Road& GetRandomRoad();
  const Road& GetRoadByType(RoadType type);

 protected:
  void Created() override;

 private:
  std::vector<Road> roads;  // lower, middle, upper
  Road flyRoad{};
  size_t lastTakenRoadIndex = 0;
};

}  // namespace Game::inline Levels
