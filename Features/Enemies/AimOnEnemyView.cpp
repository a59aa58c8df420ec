/*
 * Builds and animates the turning ring that marks an aimed enemy. The root is switched on and off
 * and the ring below it is scaled and turned, while fades act on the ring's sprite. Hide and
 * PlayKill switch the root off only when their fade is done.
 */
#include "Features/Enemies/AimOnEnemyView.hpp"

#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline Enemies {
namespace {

// A full turn takes 360 / 50 = 7.2 seconds.
constexpr float TurnSpeed = 50;  // degrees a second

}  // namespace

AimOnEnemyView& AddAimMarker(SceneObject& parent, float size) {
  SceneObject& root = parent.AddChild("aim-marker");
  root.Add<SortingGroup>(OrderInLayerConstants::AimOnEnemy);
  SceneObject& ring = root.AddChild("ring");
  AimOnEnemyView& view = root.Add<AimOnEnemyView>();
  view._sprite = ring.Add<SpriteRenderer>("fx-boss-aim.ring");
  view._ring = ring;
  view._size = size;
  root.SetActive(false);
  return view;
}

void AimOnEnemyView::EveryFrame() {
  _ring->SetLocalAngle(_ring->LocalAngle() - TurnSpeed * World::Current().Clock().FrameSeconds());
}

Tween AimOnEnemyView::Fade(float to, float seconds) {
  // A fade-out left running would fight the new fade and could switch off a marker that has just
  // been shown again.
  KillTweens(*_sprite);
  return TweenAlpha(*_sprite, to, seconds);
}

void AimOnEnemyView::Show() {
  Object().SetActive(true);
  KillTweens(*_ring);
  _sprite->SetAlpha(0);
  _ring->SetLocalScale(_size * 1.8f);
  Fade(1, 0.12f);
  // With size 2 the ring shrinks from 3.6, dips slightly below 2 and settles there. PlayDamage
  // waits for this tween to end.
  _showing = TweenScale(*_ring, _size, 0.25f).Ease(Ease::OutBack);
}

void AimOnEnemyView::Hide() {
  if (!Object().IsActive()) return;
  Fade(0, 0.15f).OnDone([this] { Object().SetActive(false); });
}

void AimOnEnemyView::HideImmediately() { Object().SetActive(false); }

void AimOnEnemyView::PlayDamage() {
  if (!_showing.IsOver()) return;
  // Finishes an earlier punch first, so that quick hits start from the scale at rest and don't add
  // up.
  CompleteTweens(*_ring);
  TweenPunchScale(*_ring, {.by = {0.18f, 0.18f}, .seconds = 0.18f, .vibrato = 1});
}

void AimOnEnemyView::PlayKill() {
  KillTweens(*_ring);
  TweenScale(*_ring, _size * 1.6f, 0.25f);
  Fade(0, 0.25f).OnDone([this] { Object().SetActive(false); });
}

}  // namespace Game::inline Enemies
