/*
 * Places a portal relative to the train, at its start or finish, and lets it play and remove
 * itself. A portal still there is destroyed before the next one opens.
 */
#include "Features/PlayerTower/View/PortalHandleComponent.hpp"

#include "Features/PlayerTower/Templates/TowerTemplates.hpp"
#include "Features/PlayerTower/View/Portal.hpp"

namespace Game::inline PlayerTower {
namespace {

constexpr float _startPortalUpDistance = 10;
constexpr float _finishPortalRightDistance = 4.3f;

}  // namespace

// Ten units up and turned by 180 degrees.
void PortalHandleComponent::LevelStartPortal() { Open(true, {0, _startPortalUpDistance}, 180); }
void PortalHandleComponent::OpenPortalAndJump() { Open(false, {_finishPortalRightDistance, 0}, 0); }

void PortalHandleComponent::Open(bool isStart, Vec2 offset, float angle) {
  if (_currentPortal) _currentPortal->Object().Destroy();
  // It stays behind when the train drives on.
  SceneObject* top = &Object();
  while (top->Parent()) top = top->Parent();
  _currentPortal = Instantiate<Portal>(PortalTemplate, {.Parent = top});
  // Set in world space: a train at (3, 1) gets its finish portal at (7.3, 1).
  _currentPortal->Object().SetPosition(Object().Position() + offset);
  _currentPortal->Object().SetAngle(angle);
  _currentPortal->OpenPortal(isStart, &*_audioService);
}

}  // namespace Game::inline PlayerTower
