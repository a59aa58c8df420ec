#pragma once
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Scene/Template.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Stops/BaseStopController.hpp"
#include "Features/Stops/NewsStand/NewsStandBalanceConfig.hpp"
#include "Features/Stops/Views/StopPrompt.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"

namespace Game::inline Stops {

class NewsStandGameView;

extern const Template NewsStandStopTemplate;

// One scratch card. Whichever cell is scratched shows the next prize of a sequence that was drawn before.
class NewsStandGamePanelController final {
 public:
  // The row of the prize whose bar has filled. Nothing when no card can be built.
  Task<const NewsStandRewardWeight*> ShowPanel();

 private:
  Task<> StartIdleAnimationLoop(NewsStandGameView& view);

  Inject<IViewService> _viewService;
  Inject<IConfigService> _configService;
  Inject<IIconService> _iconService;
  Inject<IAudioService> _audioService;
  Inject<ICommonProgress> _commonProgress;
};

class NewsStandStageController final : public BaseStopController {
 public:
  enum StageType StageType() const override { return StageType::newsStand; }

 protected:
  Task<> StageFlow() override;

 private:
  PictureGroup _pictures{"games"};
  Inject<StopPrompt> _prompt;
  Inject<NewsStandGamePanelController> _gamePanelController;
};

}  // namespace Game::inline Stops
