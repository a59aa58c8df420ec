#pragma once
#include "Engine/Graphics/Drawable.hpp"
#include "Engine/Scene/SceneObject.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

struct HealthBarLook {
  float width = 0.9f, height = 0.13f;  // units, without the outline
  Color filling = Color::Hex(0xE5383B);
  int segments = 1;
};

// A health bar in the world: a filling, a white rest that follows it after hits, and signs of what ails the
// target. It is hidden until somebody shows it.
class HealthBarView final : public Drawable {
 public:
  explicit HealthBarView(const HealthBarLook& look = {}) : _look(look) {}

  Event<float> OnHealthChanged;  // the health now, for counters

  void HealthChanged(float health, float fullHealth);
  void WhiteEffectUpdate();  // the white rest takes a step towards the filling
  void FinEffect() { _white = _filled; }
  void HealEffect();
  void SetSortingOrder(int order) { SetOrder(order); }
  void EnabledState(bool state) { Object().SetActive(state); }
  void PoisonState(bool state);
  void BleedingState(bool state);

  void Draw(DrawList& list) override;
  Bounds WorldBounds() const override;

 private:
  struct Sign {
    bool shown = false;
    float scale = 1;
  };
  void SetSign(Sign& sign, bool shown);

  HealthBarLook _look;
  float _filled = 1, _white = 1;  // parts of the width
  float _healLight = 0;
  Sign _poison, _bleeding;
};

// A hidden bar of its own object, so far above the parent's place.
HealthBarView& AddHealthBar(SceneObject& parent, float height, const HealthBarLook& look = {});

}  // namespace Game::inline Infrastructure
