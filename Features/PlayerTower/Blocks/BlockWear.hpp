#pragma once
#include "Engine/Particles/ParticleSystem.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

// What a block shows of the blows that the train has taken.
class BlockWear final : public Component {
 public:
  // ---- set by the template
  std::vector<Ref<SceneObject>> marks;  // in the order in which they come
  Ref<ParticleSystem> fire;

  void Show(int count, bool burns) {
    for (size_t i = 0; i < marks.size(); ++i) marks[i]->SetActive(int(i) < count);
    if (burns != fire->IsEmitting()) burns ? fire->Play() : fire->StopEmitting();
  }
};

}  // namespace Game::inline PlayerTower
