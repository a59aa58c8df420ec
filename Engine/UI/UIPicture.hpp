#pragma once
#include <memory>
#include <string_view>

#include "Engine/UI/Graphic.hpp"

namespace Engine {

class Material;
class RenderTexture;

// How a picture fills its rectangle.
enum class PictureFill {
  Stretch,     // nine-slices keep their corners
  Tile,        // repeated at its own size
  KeepAspect,  // as large as fits, in the middle
  FromLeft,
  FromRight,
  FromBottom,
  FromTop,  // as far as its amount; a nine-slice keeps its end
  Circle,   // a sector as large as its amount, clockwise from the top
};

// A picture, or a plain colour where there is none.
class UIPicture final : public Graphic, public Placed<UIPicture> {
 public:
  UIPicture& Show(const Picture* picture);
  UIPicture& Show(std::string_view name);
  UIPicture& Show(std::shared_ptr<RenderTexture> texture);  // and keeps it alive meanwhile
  const Picture* Shown() const { return _picture; }

  // How it is coloured, such as Material("GreyScaleUI"); none for the usual way.
  const std::shared_ptr<Material>& GetMaterial() const { return _material; }
  UIPicture& SetMaterial(std::shared_ptr<Material> material) {
    return _material = std::move(material), *this;
  }

  // By an amount from 0 to 1, for the fills that have one.
  UIPicture& FillAs(PictureFill way, float amount = 1);
  void SetAmount(float amount) { _amount = Clamp01(amount); }
  float Amount() const { return _amount; }

  // Moves what a tiled picture shows, in layout pixels. A steady change makes it scroll.
  Vec2 Shift;
  // Makes it lighter, from 0 to 1: the mouse is over it.
  float Light = 0;

  void Draw(DrawList& list, const Affine& place) override;
  Vec2 ContentSize(float width) const override;

 private:
  void Paint(DrawList& list, const Affine& place, const Color& tint, const Material* material) const;

  const Picture* _picture = nullptr;
  std::shared_ptr<RenderTexture> _rendered;
  std::shared_ptr<Material> _material;
  PictureFill _way = PictureFill::Stretch;
  float _amount = 1;
};

}  // namespace Engine
