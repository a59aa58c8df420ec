/*
 * Keeps one shared fit and works out a window's scale and canvas.
 */
#include "Engine/Graphics/ScreenFit.hpp"

namespace Engine {
namespace {

ScreenFit current;

}  // namespace

const ScreenFit& ScreenFit::Current() { return current; }
void ScreenFit::SetCurrent(const ScreenFit& fit) { current = fit; }

ScreenFit::ScreenFit(Vec2 windowPixels)
    : _window{std::max(windowPixels.x, 1.0f), std::max(windowPixels.y, 1.0f)} {
  // In 1080 by 1920 pixels the height decides: scale 0.8, canvas 1080 by 2400.
  _scale = std::min(_window.x / LayoutSize.x, _window.y / LayoutSize.y);
  _canvas = {LayoutSize.x, _window.y / _scale};
}

}  // namespace Engine
