#pragma once
#include "Engine/Core/Math.hpp"

namespace Engine {

// How the game's portrait shape fits into a window of any size: the one place that maps between the window's
// pixels, the interface's layout and the view of the world. Window points count from the lower left.
class ScreenFit {
 public:
  static constexpr Vec2 LayoutSize{1080, 2400};  // pixels of the interface
  static constexpr float PixelsPerUnit = 120;    // of the layout, in the world

  explicit ScreenFit(Vec2 windowPixels = LayoutSize);

  Vec2 Window() const { return _window; }
  // The window as it is in this frame.
  static const ScreenFit& Current();
  static void SetCurrent(const ScreenFit& fit);

  // Window pixels of one layout pixel.
  float Scale() const { return _scale; }
  // The interface: 1080 wide and at least 2400 high, in the middle of the window.
  Vec2 CanvasSize() const { return _canvas; }
  Vec2 ToCanvas(Vec2 windowPoint) const { return (windowPoint - _window / 2) / _scale + _canvas / 2; }
  Vec2 ToWindow(Vec2 canvasPoint) const { return (canvasPoint - _canvas / 2) * _scale + _window / 2; }

  // How much of the world is seen, in units, and where it is drawn in the window: a column as wide as the
  // layout.
  Vec2 WorldSize() const { return _canvas / PixelsPerUnit; }
  Bounds WorldArea() const { return Bounds::Around(_window / 2, _canvas * _scale); }
  // Whether the window is wider than that.
  bool HasSides() const { return _window.x > _canvas.x * _scale + 0.5f; }

 private:
  Vec2 _window, _canvas;
  float _scale;
};

}  // namespace Engine
