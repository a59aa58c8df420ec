#pragma once

#include <string_view>
#include <vector>

#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/BoosterType.hpp"

namespace Game::inline Infrastructure {

// The pictures and texts of a booster.
struct BoosterViewData {
  BoosterType boosterType = BoosterType::none;
  std::string_view boosterPreview;  // its icon
  std::string_view nameLocalizationKey, descriptionLocalizationKey;
  std::string_view reactorCard, reactorHeader;
  Color reactorPlateColor;
  std::string_view choiceCardPreview;

  std::string_view ReactorCardSprite() const { return reactorCard.empty() ? boosterPreview : reactorCard; }
  std::string_view ChoiceCardSprite() const {
    return choiceCardPreview.empty() ? boosterPreview : choiceCardPreview;
  }
};

// The game's list is made of the rows in BoosterKinds.cpp.
struct BoosterButtonViewConfig {
  std::vector<BoosterViewData> BoosterViewList;

  const BoosterViewData* TryGetViewData(BoosterType type) const {
    for (const BoosterViewData& view : BoosterViewList)
      if (view.boosterType == type) return &view;
    return nullptr;
  }
};

}  // namespace Game::inline Infrastructure
