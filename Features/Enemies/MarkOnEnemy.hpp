#pragma once

#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Scene/SceneObject.hpp"

namespace Game::inline Enemies {

// The glow around a marked enemy, who has half as much health again.
class MarkOnEnemyView final : public Component {
 public:
  // ---- set by the template
  Ref<ParticleSystem> _particleSystem;
  Ref<SortingGroup> _markContentSortingGroup;

  void SetView(int order) { _markContentSortingGroup->SetOrder(order); }
  void SetEffectBounds(const Bounds& area) { _particleSystem->Settings.area = area.Size() * 2; }

 protected:
  void Enabled() override { _particleSystem->Play(); }
};

// Whether an enemy is marked. Without a view it never is.
class MarkOnEnemy {
 public:
  explicit MarkOnEnemy(MarkOnEnemyView* view = nullptr) : _view(view) {}

  bool IsMarkActive = false, IsMarkInProcess = false;

  void ShowView() {
    if (!_view) return;
    IsMarkActive = true;
    _view->Object().SetActive(true);
  }
  void HideView() {
    if (IsMarkActive && _view) _view->Object().SetActive(false);
  }
  void SetMarkInProcess() { IsMarkInProcess = true; }

 private:
  Ref<MarkOnEnemyView> _view;
};

}  // namespace Game::inline Enemies
