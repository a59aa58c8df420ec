#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"

namespace Game::inline ViewSystem {

// Each layer from the back to the front.
ShippedViewConfig::ShippedViewConfig() {
  Views = {};
  MultipleInstanceViewData = {};
}

}  // namespace Game::inline ViewSystem
