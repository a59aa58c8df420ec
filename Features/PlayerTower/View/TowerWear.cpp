#include "Features/PlayerTower/View/TowerWear.hpp"

#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/PlayerTower/Blocks/BlockWear.hpp"
#include "Features/PlayerTower/Blocks/MainBlock.hpp"
#include "Features/PlayerTower/Blocks/MainBlockEffectComponent.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline PlayerTower {
namespace {

// The part of the health below which each stage begins.
constexpr float Stages[] = {0.75f, 0.55f, 0.35f, 0.2f};
constexpr int Smoking = 3, Burning = 4;

}  // namespace

void TowerWear::EveryFrame() {
  const HealthComponent& health = tower->TowerHealthable->HealthComponent();
  float left = health.FullHealth() > 0 ? health.HealthNormalized() : 1;
  int stage = int(std::ranges::count_if(Stages, [&](float part) { return left < part; }));
  const auto& blocks = tower->Blocks->List;
  if (stage == _stage && blocks.size() == _blocks) return;
  if (stage > _stage && stage >= Smoking && _crew) _crew->PlayTotalFearReaction();
  _stage = stage;
  _blocks = blocks.size();
  // Neighbours don't look alike, and not all burn at once.
  for (size_t i = 0; i < blocks.size(); ++i)
    if (blocks[i])
      blocks[i]->wear->Show(stage - int(i % 2), stage >= Burning || (stage >= Smoking && i % 2 == 0));
  if (tower->MainBlock) tower->MainBlock->effects->SetWorn(stage >= Smoking);
}

}  // namespace Game::inline PlayerTower
