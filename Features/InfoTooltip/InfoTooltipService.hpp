#pragma once
#include "Features/InfoTooltip/InfoTooltipPanel.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline InfoTooltip {

class InfoTooltipService final : public IInfoTooltipService {
 public:
  void ShowInfoTooltip(std::string_view localizedText, float yPosition) override;
  void ShowInfoTooltip(float yPosition, const std::vector<StatVisualTooltip>& stats) override;
  void ClearTooltips() override;

 private:
  void Show(const std::function<void(InfoTooltipPanel&)>& note);

  Ref<InfoTooltipPanel> _panel;
  Inject<IViewService> _viewService;
};

}  // namespace Game::inline InfoTooltip
