#pragma once
#include "Engine/Core/Event.hpp"
#include "Engine/Graphics/Drawable.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/UI/CanvasTree.hpp"

namespace Engine {

enum class CanvasKind {
  Below,    // part of the canvas above it, with an order of its own
  Overlay,  // over everything. Its world are the window's pixels
  Camera,   // as large as the screen and moving with the camera, among the sprites
  World,    // a thing in the world, such as a health bar: 120 layout pixels are a unit
};

// Draws the elements below it as they stand in the tree, and finds the one that takes a press. In a window
// wider than the layout, what reaches beyond the layout is cut off, unless it covers the whole window.
// Canvases over everything have one scale of orders, the others share that of the sprites.
class Canvas final : public Drawable {
 public:
  explicit Canvas(CanvasKind kind = CanvasKind::Below, int order = 0) : Drawable(order), _kind(kind) {}

  // Of the canvas at the top, if this one is below another.
  CanvasKind Kind() const;

  // In the space of this canvas's world: the game's world, or the window for one over everything.
  Vec2 WindowToWorld(Vec2 window) const;
  Vec2 WorldToWindow(Vec2 world) const;

  // Draws all canvases over everything. Called after the camera.
  static void DrawOverlays(DrawList& list);
  // All that are active, as they lie on the screen.
  static std::vector<Canvas*> TopmostFirst();
  // The topmost graphic that takes a hit there, with groups above that all block hits.
  static Graphic* Find(Vec2 window);

  void Draw(DrawList& list) override;
  Bounds WorldBounds() const override;  // empty for a canvas that the camera doesn't draw
  bool DrawsItsChildren() const override { return true; }
  // Takes the size and place that its kind asks for. It also does so in every frame.
  void FitScreen();

  // What it shows now, for those who look at the screen.
  template <class Visit>
  void Walk(CanvasTree::Sense sense, const Visit& visit) {
    _tree.Read(Object());
    _tree.Walk(sense, UIGroup::Over(Object()), visit);
  }
  const std::vector<Bounds>& Clips() const { return _tree.Clips(); }

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;

 private:
  void LayOut();
  bool IsOver(const Canvas& other) const;
  bool IsCutAtTheSides() const;
  Graphic* FindHere(Vec2 window);

  CanvasKind _kind;
  CanvasTree _tree;
  Connection _layout;
};

}  // namespace Engine
