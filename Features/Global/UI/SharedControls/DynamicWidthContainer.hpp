#pragma once
#include "Engine/UI/UIRect.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline SharedControls {

// An element of a row whose width goes by the number of entries in that row.
class DynamicWidthContainer final : public Component {
 public:
  DynamicWidthContainer(float forTwo, float forThree, float otherwise)
      : _forTwo(forTwo), _forThree(forThree), _otherwise(otherwise) {}

  void SetWidthByCount(int totalCount) {
    Object().Get<UIRect>().Width(totalCount == 2 ? _forTwo : totalCount == 3 ? _forThree : _otherwise);
  }

 private:
  float _forTwo, _forThree, _otherwise;
};

}  // namespace Game::inline SharedControls
