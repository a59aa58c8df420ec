/*
 * Declares the tooltip service behind IInfoTooltipService. Callers pass either text or a list of
 * stats with a height and an owning window. The private part keeps the panel, the injected view
 * service and window registry, and the connections.
 */
#pragma once
#include "Features/InfoTooltip/InfoTooltipPanel.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game::inline InfoTooltip {

class InfoTooltipService final : public IInfoTooltipService {
 public:
  InfoTooltipService();

  void ShowInfoTooltip(std::string_view localizedText, float yPosition, const BaseWindow* owner) override;
  void ShowInfoTooltip(float yPosition, const std::vector<StatVisualTooltip>& stats,
                       const BaseWindow* owner) override;
  void KeepTooltips() override;
  void ClearTooltips() override;

 private:
  // The callback gets the panel and returns a view from it, so that text and stats can differ in
  // this step alone.
  void Show(const BaseWindow* owner, const std::function<BaseInfoTooltipView&(InfoTooltipPanel&)>& note);
  // Shown, and not behind a window that fills the screen.
  bool IsInSight(const BaseWindow& window) const;
  bool IsAboveNotes(const BaseWindow& window) const;  // lessons and curtains
  void ClearBehind(const OpenedWindow& opened);
  void ClearHidden();

  Ref<InfoTooltipPanel> _panel;
  Inject<IViewService> _viewService;
  Inject<IWindowRegistry> _windows;
  Connections _connections;
};

}  // namespace Game::inline InfoTooltip
