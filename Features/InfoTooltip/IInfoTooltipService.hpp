#pragma once
#include "Engine/UI/UIRect.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline InfoTooltip {

enum class StatStatusType { NONE = 0, UP = 1, DOWN = 2 };

// A row of a note about stats.
struct StatVisualTooltip {
  std::string StatSprite, StatName, StatValue;
  StatStatusType StatusType = StatStatusType::NONE;
};

// Short notes that rise over everything and fade. Texts are localized already. A height counts in pixels of
// the window from its lower edge, and the note stands on it. What fails is logged, and never reaches the
// caller.
class IInfoTooltipService {
 public:
  virtual ~IInfoTooltipService() = default;

  virtual void ShowInfoTooltip(std::string_view localizedText, float yPosition) = 0;
  virtual void ShowInfoTooltip(float yPosition, const std::vector<StatVisualTooltip>& stats) = 0;
  void ShowInfoTooltipAbove(std::string_view localizedText, const UIRect& anchor) {
    ShowInfoTooltip(localizedText, HeightAbove(anchor));
  }
  virtual void ClearTooltips() = 0;

  static float HeightAbove(const UIRect& anchor) { return anchor.AreaInWindow().max.y; }
};

}  // namespace Game::inline InfoTooltip
