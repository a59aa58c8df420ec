/*
 * Places a picture by its object's world transform and hands it to the draw list, either at its
 * natural size or stretched or tiled to a set one. Area gives the rectangle in object space that
 * both the bounds and the sized drawing rest on.
 */
#include "Engine/Graphics/SpriteRenderer.hpp"

#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Scene/SceneObject.hpp"

namespace Engine {
namespace {

constexpr float PixelSize = 1 / ScreenFit::PixelsPerUnit;

}  // namespace

SpriteRenderer::SpriteRenderer(std::string_view picture, int order)
    : SpriteRenderer(&Pictures::Find(picture), order) {}

void SpriteRenderer::SetPicture(std::string_view name) { _picture = &Pictures::Find(name); }

Vec2 SpriteRenderer::Size() const {
  return _sized ? _size : _picture ? _picture->box.Size() * PixelSize : Vec2{};
}

void SpriteRenderer::SetSize(Vec2 size, Fill fill) {
  _size = size;
  _fill = fill;
  _sized = true;
}

void SpriteRenderer::SetMaterial(std::shared_ptr<Engine::Material> material) {
  _material = material ? std::move(material) : Engine::Material::Plain();
  _ownsMaterial = false;
}

Material& SpriteRenderer::OwnMaterial() {
  // Copies once; later calls return the same copy until SetMaterial clears the mark.
  if (!std::exchange(_ownsMaterial, true)) _material = _material->Copy();
  return *_material;
}

// In the object's space. The pivot keeps its place in the picture, whatever its size.
Bounds SpriteRenderer::Area() const {
  // Needs a picture; both callers check for one first.
  Bounds area{_picture->box.min * PixelSize, _picture->box.max * PixelSize};
  if (!_sized) return area;
  Vec2 natural = area.Size();
  // A picture 1 unit wide from -0.5 to 0.5, set to width 3, spans -1.5 to 1.5. An empty side gets
  // 0 instead of a division by zero.
  Vec2 scale{natural.x > 0 ? _size.x / natural.x : 0, natural.y > 0 ? _size.y / natural.y : 0};
  return {area.min * scale, area.max * scale};
}

Bounds SpriteRenderer::WorldBounds() const {
  if (!_picture) return {};
  Bounds area = Area();
  const Affine& world = Object().World();
  Vec2 middle = world.Point(area.Center()), half = area.Size() / 2;
  // Absolute values give the upright box around a turned one: a unit square at 45 degrees reaches
  // about 0.71 each way.
  Vec2 reach{std::abs(world.a) * half.x + std::abs(world.c) * half.y,
             std::abs(world.b) * half.x + std::abs(world.d) * half.y};
  return {middle - reach, middle + reach};
}

void SpriteRenderer::Draw(DrawList& list) {
  if (!_picture || _color.a <= 0) return;
  const Affine& place = Object().World();
  if (_sized)
    list.DrawSized(*_picture, place, Area(), PixelSize, _color, _material.get(), _fill);
  else
    list.Draw(*_picture, place, PixelSize, _color, _material.get());
}

}  // namespace Engine
