#pragma once
#include <vector>

#include "Engine/UI/UIGroup.hpp"
#include "Engine/UI/UIRect.hpp"

namespace Engine {

class Drawable;
class Graphic;

// All that a canvas shows, in drawing order. It is read anew only when the objects below have changed.
class CanvasTree {
 public:
  // Whose sight: the eye skips what is faded out, the hand what lets hits through.
  enum Sense { Eye, Hand };

  struct Item {
    Graphic* graphic;    // or
    Drawable* drawable;  // a sprite or an effect among the elements
    UIRect* rect;        // of a graphic
    float alpha;         // of all groups above
    int clip;            // of the last Walk's Clips, -1 for none
  };

  void Read(SceneObject& root);

  // Calls visit(item) for each item; `above` stands for the groups over the canvas.
  template <class Visit>
  void Walk(Sense sense, const GroupState& above, const Visit& visit) {
    _clips.clear();
    _open.clear();
    if (!Passes(sense, above.alpha, above.blocksHits)) return;
    Open now{_steps.size(), above.alpha, -1};
    for (size_t i = 0; i < _steps.size();) {
      while (i >= now.end) now = _open.back(), _open.pop_back();
      const Step& step = _steps[i++];
      if (step.graphic || step.drawable) {
        if (IsOn(step)) visit(Item{step.graphic, step.drawable, step.rect, now.alpha, now.clip});
      } else if (!Enter(sense, step, now)) {
        i = step.end;
      }
    }
  }
  const std::vector<Bounds>& Clips() const { return _clips; }  // in the canvas's world

 private:
  // A graphic, a drawable, or a group or clipped area that lasts until the step `end`.
  struct Step {
    Graphic* graphic = nullptr;
    Drawable* drawable = nullptr;
    UIGroup* group = nullptr;
    UIRect* rect = nullptr;
    size_t end = 0;
  };
  struct Open {
    size_t end;
    float alpha;
    int clip;
  };

  static bool Passes(Sense sense, float alpha, bool blocksHits) {
    return sense == Eye ? alpha > 0 : blocksHits;
  }
  static bool IsOn(const Step& step);
  void ReadObject(SceneObject& object, bool isRoot);
  bool Enter(Sense sense, const Step& step, Open& now);

  std::vector<Step> _steps;
  std::vector<Open> _open;
  std::vector<Bounds> _clips;
  uint32_t _version = 0;
};

}  // namespace Engine
