#pragma once
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Scripts/Modules/Kinds/EnemyDropType.hpp"
#include "Scripts/Modules/RewardSystem/RewardData.hpp"

namespace Game::inline Cards {

// The sign above a raider who carries something.
class EnemyDrop final : public Component {
 public:
  // ---- set by the template
  Ref<SpriteRenderer> dropSpriteRenderer;
  Ref<ParticleSystem> particleSystem;  // when it is taken

  EnemyDropType DropType = EnemyDropType::none;
  int RarityIndex = 0;
  int RewardIndex = -1;  // the row of a reward that is to be accounted
  RewardData Reward;     // of reward slots

  void Initialize(std::string_view icon, EnemyDropType type, const RewardData& reward = {});
  bool HasHealingReward() const;

  void PlayKillAnim(float distortion);
  void Hide() { Object().SetActive(false); }
};

EnemyDrop& AddEnemyDrop(SceneObject& carrier, Vec2 worldPlace);

}  // namespace Game::inline Cards
