#pragma once
#include "Engine/UI/UIText.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Panels {

// The last screen of a run. It has a victory and a defeat side, of which one is seen.
class LevelResultPanel final : public BaseWindow {
 public:
  struct Prize {
    std::string_view icon;
    std::string amount;
  };

  Ref<BaseButton> ConfirmButton;

  void Build();
  void SetResult(bool isWon, std::string_view route, std::string_view stops);
  // They pop in one after another. Without any there is no room for them.
  void SetRewards(const std::vector<Prize>& prizes);

 private:
  void BuildSide(Ref<SceneObject>& side, bool isWon);

  Inject<ILocalizationService> _localizationService;
  Ref<SceneObject> _winObject, _defeatObject, _rewards, _rewardsGrid;
  Ref<UIText> _routeText, _stopsText;
};

}  // namespace Game::inline Panels
