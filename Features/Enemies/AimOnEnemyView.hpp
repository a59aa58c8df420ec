#pragma once
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Enemies {

// The ring around what the player has tapped. Made by AddAimMarker, hidden at first.
class AimOnEnemyView final : public Component {
 public:
  void Show();
  void Hide();
  void HideImmediately();
  void PlayDamage();  // not while it still appears
  void PlayKill();

 protected:
  void EveryFrame() override;

 private:
  friend AimOnEnemyView& AddAimMarker(SceneObject& parent, float size);

  Tween Fade(float to, float seconds);

  Ref<SceneObject> _ring;
  Ref<SpriteRenderer> _sprite;
  float _size = 1;  // the scale at rest
  Tween _showing;
};

// At the parent's place; `size` 1 fits a small raider.
AimOnEnemyView& AddAimMarker(SceneObject& parent, float size = 1);

}  // namespace Game::inline Enemies
