#pragma once

#include <map>
#include "Engine/Graphics/Pictures.hpp"
#include "Features/Bosses/BaseBoss.hpp"
#include "Features/Bosses/BossBalance.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"

namespace Game::inline Bosses {

class IBossFactory {
 public:
  virtual ~IBossFactory() = default;
  // All bosses, as Locations.json names them.
  virtual const BossViewConfigList& ViewConfigs() const = 0;
  // On the middle road, inactive, with the values of this level. When the run goes on at him, he has the
  // health that the battle record has saved, if that is lower. Throws when the table has no values for him.
  virtual Task<BaseBoss*> CreateBoss(LevelData& levelData, int levelShowNumber,
                                     const BossViewConfig& viewConfig, bool isContinued) = 0;
  // Lets go of his pictures.
  virtual void Cleanup(const BossViewConfig& viewConfig) = 0;
};

class BossFactory final : public IBossFactory {
 public:
  const BossViewConfigList& ViewConfigs() const override { return _viewConfigs; }
  Task<BaseBoss*> CreateBoss(LevelData& levelData, int levelShowNumber, const BossViewConfig& viewConfig,
                             bool isContinued) override;
  void Cleanup(const BossViewConfig& viewConfig) override { _pictures.erase(viewConfig.Drawing); }

 private:
  const BossViewConfigList _viewConfigs = BossViewConfigList::Load();
  std::map<std::string, PictureGroup> _pictures;
  Inject<IBossBalanceService> _bossBalanceService;
  Inject<IBattleProgress> _battleProgress;
};

}  // namespace Game::inline Bosses
