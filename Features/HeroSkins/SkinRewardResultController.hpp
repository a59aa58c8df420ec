#pragma once
#include "Features/Global/UI/Toolbar/IToolbarService.hpp"
#include "Features/HeroSkins/SkinRewardResultPanel.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline HeroSkins {

// Tells the player about a new skin, and leads to the page with all skins if he likes.
class SkinRewardResultController final {
 public:
  Task<> Show(std::string id);

 private:
  Inject<IViewService> _viewService;
  Inject<IToolbarService> _toolbarService;
  Inject<IHeroSkinService> _heroSkinService;
};

}  // namespace Game::inline HeroSkins
