#pragma once
#include "Features/Levels/StartButton.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Levels {

// The lobby: what the player sees between runs, with the road behind it.
class KestrowPreLevelPanel final : public BaseWindow {
 public:
  Ref<class StartButton> StartButton;

  void Build();
  Task<> Initialize() { co_return; }
  // The number of the level that the button starts.
  void SetLevel(int levelShowNumber);

 private:
  Inject<ILocalizationService> _localizationService;
  Ref<UIText> _levelTitle;
};

}  // namespace Game::inline Levels
