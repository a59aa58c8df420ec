#pragma once
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/UI/Build.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"

namespace Game::inline Rewards {

enum class ChestType { Common = 1, Rare = 2, Epic = 3 };

// A chest that opens, 500 x 452 layout pixels.
class RewardChestView final : public Component, public Placed<RewardChestView> {
 public:
  // Until its pictures are there the chest can't be seen.
  Wait Loaded() const { return _pictures.Loaded(); }
  // Shows it closed. A type beyond the best looks like the best.
  void SetChestSkin(ChestType type);
  void PlayOpenChestAnimation();
  void PlayCloseChestAnimation();
  void HideChest();

 private:
  PictureGroup _pictures{"chests"};
  Ref<SceneObject> _closed, _opened;
  Inject<IAudioService> _audioService;
};

RewardChestView& AddRewardChest(UIParent parent);

}  // namespace Game::inline Rewards
