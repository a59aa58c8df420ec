#pragma once
#include "Features/Enemies/AimOnEnemyView.hpp"

namespace Game::inline Enemies {

// Where an enemy's aim marker belongs, if not at the collider for hits.
class AimPoint final : public Component {};

// Whether the player aims at one enemy, and the marker that shows it.
class AimOnEnemy {
 public:
  explicit AimOnEnemy(AimOnEnemyView& view) : View(view) {}

  const Ref<AimOnEnemyView> View;
  bool IsActive() const { return _isActive; }

  void SetActiveState(bool state) {
    _isActive = state;
    if (View) state ? View->Show() : View->Hide();
  }
  void OnDamage() {
    if (_isActive && View) View->PlayDamage();
  }
  void WasKilled() {
    if (std::exchange(_isActive, false) && View) View->PlayKill();
  }
  void HideImmediately() {
    _isActive = false;
    if (View) View->HideImmediately();
  }

 private:
  bool _isActive = false;
};

}  // namespace Game::inline Enemies
