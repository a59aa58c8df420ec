#pragma once

namespace Engine {

class Tweens {
 public:
  void AdvanceStep(float) {}
  void AdvanceFrame(float, float) {}
};

}  // namespace Engine
