#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline SharedControls {

// Scraps of paper that sail down behind a victory, over the upper half of the screen.
class Confetti final : public Graphic, public Placed<Confetti> {
 public:
  void Draw(DrawList& list, const Affine& place) override;

 protected:
  void Created() override;
  void EveryFrame() override;

 private:
  struct Scrap {
    Vec2 place;  // 0 to 1 over the area
    float size, speed, turns, phase;
    Color color;
  };
  std::vector<Scrap> _scraps;
  float _seconds = 0;
};

inline Confetti& AddConfetti(UIParent parent) { return AddBox(parent, "confetti").Object().Add<Confetti>(); }

}  // namespace Game::inline SharedControls
