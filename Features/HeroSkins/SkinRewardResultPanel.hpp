#pragma once
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline HeroSkins {

// Shows the hero in a skin that the player has just won.
class SkinRewardResultPanel final : public LocalizedWindow {
 public:
  Ref<BaseButton> continueButton, skinsButton;

  void Build();
  // Both buttons wait until the skin has been seen.
  Task<> ShowSkin(const std::string& id);

 private:
  SceneObject& AddCard(const std::string& id);

  Ref<SceneObject> _card;
  Inject<IHeroSkinService> _heroSkinService;
  Inject<IAudioService> _audioService;
};

}  // namespace Game::inline HeroSkins
