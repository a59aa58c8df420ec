/*
 * Keeps the active cameras in the order they were enabled, the first being the main one, and turns
 * points from one space into another. Each conversion takes a point's part of one area, from 0 to
 * 1, or finds the point at such a part, with Picture as the world's side. View leaves Lead out,
 * while Picture and ToScreen add it.
 */
#include "Engine/Graphics/Camera.hpp"

#include <vector>

#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Scene/SceneObject.hpp"

namespace Engine {
namespace {

std::vector<Camera*> cameras;

Vec2 Across(const Bounds& bounds, Vec2 part) { return bounds.min + bounds.Size() * part; }
Vec2 Part(const Bounds& bounds, Vec2 point) {
  Vec2 size = bounds.Size(), from = point - bounds.min;
  return {from.x / size.x, from.y / size.y};
}

}  // namespace

Camera* Camera::Main() { return cameras.empty() ? nullptr : cameras.front(); }

void Camera::Enabled() { cameras.push_back(this); }
void Camera::Disabled() { std::erase(cameras, this); }

Bounds Camera::View() const {
  return Bounds::Around(Object().Position().XY(), ScreenFit::Current().WorldSize());
}

Bounds Camera::Picture() const {
  Bounds view = View();
  return {view.min + Lead, view.max + Lead};
}

Vec2 Camera::WorldToView(Vec2 world) const { return Part(Picture(), world); }
Vec2 Camera::ViewToWorld(Vec2 view) const { return Across(Picture(), view); }
Vec2 Camera::WorldToWindow(Vec2 world) const {
  return Across(ScreenFit::Current().WorldArea(), WorldToView(world));
}
Vec2 Camera::WindowToWorld(Vec2 window) const {
  return ViewToWorld(Part(ScreenFit::Current().WorldArea(), window));
}

Affine Camera::ToScreen() const {
  const ScreenFit& fit = ScreenFit::Current();
  // The screen is 2 wide: at 100 pixels a unit in a window of 1000, a unit is 0.2.
  Vec2 unit = Vec2{2 / fit.Window().x, 2 / fit.Window().y} * (fit.Scale() * ScreenFit::PixelsPerUnit);
  Vec2 middle = Object().Position().XY() + Lead;
  return {unit.x, 0, 0, unit.y, -middle.x * unit.x, -middle.y * unit.y};
}

}  // namespace Engine
