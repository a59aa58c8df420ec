#include "Features/InfoTooltip/InfoTooltipService.hpp"

namespace Game::inline InfoTooltip {

void InfoTooltipService::ShowInfoTooltip(std::string_view localizedText, float yPosition) {
  Show([&](InfoTooltipPanel& panel) { panel.ShowTooltip(localizedText, yPosition); });
}

void InfoTooltipService::ShowInfoTooltip(float yPosition, const std::vector<StatVisualTooltip>& stats) {
  Show([&](InfoTooltipPanel& panel) { panel.ShowTooltip(yPosition, stats); });
}

void InfoTooltipService::ClearTooltips() {
  if (_panel) _panel->Clear();
}

void InfoTooltipService::Show(const std::function<void(InfoTooltipPanel&)>& note) {
  try {
    _panel = _viewService->GetView<InfoTooltipPanel>(ViewName::InfoTooltipPanel);
    _panel->ShowImmediately();
    note(*_panel);
  } catch (const std::exception& error) {
    Log::ViewSystem::Error("A note can't be shown: {0}", error.what());
  }
}

}  // namespace Game::inline InfoTooltip
