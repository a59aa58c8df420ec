#pragma once
#include <memory>
#include <vector>

#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Drawable.hpp"
#include "Engine/Graphics/Gradient.hpp"
#include "Engine/Graphics/Material.hpp"
#include "Engine/Tween/Curve.hpp"

namespace Engine {

// A band that a moving object draws behind itself.
class Trail final : public Drawable {
 public:
  explicit Trail(int order = 0) : Drawable(order) {}

  float Seconds = 0.2f;                              // of game time, after which a place is left behind
  Curve Width{{0, 0.1f}, {1, 0}};                    // in units, from the object (0) to the end (1)
  Gradient Colors{{0, {}}, {1, Color{1, 1, 1, 0}}};  // along the same way
  std::shared_ptr<Engine::Material> Material = Engine::Material::Plain();

  // Forgets where it has been. It does so by itself when its object becomes active again.
  void Clear() { _points.clear(); }

  void Draw(DrawList& list) override;
  Bounds WorldBounds() const override;

 protected:
  void Enabled() override { Clear(); }
  void LateFrame() override;

 private:
  struct Point {
    Vec2 place;
    double time;
  };
  std::vector<Point> _points;  // the newest is the last
  std::vector<DrawVertex> _vertices;
  std::vector<uint32_t> _indices;
};

}  // namespace Engine
