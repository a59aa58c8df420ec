#pragma once
#include <memory>
#include <string_view>

#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Drawable.hpp"
#include "Engine/Graphics/Material.hpp"
#include "Engine/Graphics/Picture.hpp"

namespace Engine {

// A picture in the world, with its pivot at its object's place.
//
//   gun.AddChild("barrel").Add<SpriteRenderer>("gun-flame.barrel", 2);
class SpriteRenderer final : public Drawable {
 public:
  explicit SpriteRenderer(const Engine::Picture* picture = nullptr, int order = 0)
      : Drawable(order), _picture(picture) {}
  explicit SpriteRenderer(std::string_view picture, int order = 0);

  // Without a picture nothing is drawn.
  const Engine::Picture* Picture() const { return _picture; }
  void SetPicture(const Engine::Picture* picture) { _picture = picture; }
  void SetPicture(std::string_view name);

  const Engine::Color& Color() const { return _color; }
  void SetColor(const Engine::Color& color) { _color = color; }
  float Alpha() const { return _color.a; }
  void SetAlpha(float alpha) { SetColor(_color.WithAlpha(alpha)); }

  // In units, before the object's own scale. With a size the picture is drawn as a nine-slice or as tiles.
  Vec2 Size() const;
  void SetSize(Vec2 size, Fill fill = Fill::Stretch);

  // Shared with whoever else has it, unless it was asked for as its own.
  const std::shared_ptr<Engine::Material>& Material() const { return _material; }
  void SetMaterial(std::shared_ptr<Engine::Material> material);
  // A copy for this sprite alone, made when first asked for.
  Engine::Material& OwnMaterial();

  void Draw(DrawList& list) override;
  // Of the whole picture with its empty margins.
  Bounds WorldBounds() const override;

 private:
  Bounds Area() const;

  const Engine::Picture* _picture;
  Engine::Color _color;
  Vec2 _size;
  Fill _fill = Fill::Stretch;
  bool _sized = false;
  bool _ownsMaterial = false;
  std::shared_ptr<Engine::Material> _material = Engine::Material::Plain();
};

}  // namespace Engine
