#pragma once
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Scripts/Modules/Kinds/EnemyDropType.hpp"
#include "Scripts/Modules/RewardSystem/RewardData.hpp"

namespace Game::inline Cards {

// The sign above a raider who carries something. It rises while an older one would cover it.
class EnemyDrop final : public Component {
 public:
  using Signs = std::vector<Ref<EnemyDrop>>;

  // ---- set by the template
  Ref<SpriteRenderer> dropSpriteRenderer;
  Ref<ParticleSystem> particleSystem;  // when it is taken
  std::shared_ptr<Signs> signs;        // all that hang on the road, this one too, from old to new

  EnemyDropType DropType = EnemyDropType::none;
  int RarityIndex = 0;
  int RewardIndex = -1;  // the row of a reward that is to be accounted
  RewardData Reward;     // of reward slots

  void Initialize(std::string_view icon, EnemyDropType type, const RewardData& reward = {});
  bool HasHealingReward() const;

  void PlayKillAnim(float distortion);
  void Hide() { Object().SetActive(false); }

 protected:
  void EveryFrame() override;

 private:
  Vec2 Place() const;  // where it goes, in the world
  float FreeHeight() const;

  float _rise = 0, _goal = 0;  // units above its usual place: now, and soon
};

EnemyDrop& AddEnemyDrop(SceneObject& carrier, Vec2 worldPlace);

}  // namespace Game::inline Cards
