/*
 * Presents a skin in the result panel and lets its skins button lead to the inventory page of that
 * skin's category.
 */
#include "Features/HeroSkins/SkinRewardResultController.hpp"

#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline HeroSkins {

Task<> SkinRewardResultController::Show(std::string id) {
  auto& panel = *_viewService->GetView<SkinRewardResultPanel>(ViewName::SkinRewardResultPanel);
  // The handler keeps its own copy of the id, as the button can be pressed after this coroutine
  // has ended.
  panel.skinsButton->OnClicked.Set([this, id, &panel] {
    panel.Hide();
    _toolbarService->GoToInventorySkins(_heroSkinService->GetCategory(id));
  });
  co_await panel.ShowSkin(id);
}

}  // namespace Game::inline HeroSkins
