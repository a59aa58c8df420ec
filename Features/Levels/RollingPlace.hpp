#pragma once
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Scene/SceneObject.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"

namespace Game::inline Levels {

// The gulch in its layers. It passes by while a run goes on.
class RollingPlace final : public Component {
 public:
  void Build();

 protected:
  void EveryFrame() override;

 private:
  Inject<IGameContextService> _context;
  PictureGroup _pictures{"gulch"};
  std::vector<SceneObject*> _layers;  // below this one
  float _way = 0;                     // units
};

}  // namespace Game::inline Levels
