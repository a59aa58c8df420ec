#pragma once
#include "Features/Pages/TowerUpgrade/TowerLevelingControls.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"
#include "Scripts/Modules/ViewSystem/TouchHold.hpp"

namespace Game::inline Pages {

// Names the train's old and new rank, and its totals before and after the rank's bonus.
class RankUpTowerUpgradePanel final : public LocalizedWindow {
 public:
  void Build();
  void ShowPanel(std::string_view previousRank, std::string_view newRank, std::string_view badge,
                 const TowerRankUpData& data);

 private:
  struct Change {
    Ref<UIText> before, after;
    void Set(float percentBefore, float percentAfter) const;
  };
  Change AddChange(UIParent parent, std::string_view icon, std::string_view nameKey);

  Ref<UIPicture> _badge;
  Ref<UIText> _previousRank, _newRank;
  Change _dmg, _hp, _def;
};

// Shows that window a moment after each new rank, unless the lobby has been left by then.
class TowerRankUpService final : public IInitializable {
 public:
  void Initialize() override;

 private:
  Task<> Show(TowerRankUpData data);

  Connection _onRankUp;
  Container& _container = *Container::Current();
  Inject<ITowerLevelingService> _leveling;
  Inject<IAudioService> _audioService;
  Inject<IViewService> _viewService;
  Inject<IUIFactory> _uiFactory;
  Inject<IConfigService> _configService;
  Inject<IGameUIHolder> _gameUIHolder;
};

}  // namespace Game::inline Pages
