/*
 * Fills textures with drawn lists, and for TextureCamera with the world around its object.
 * RenderTargets goes through the static list of enabled cameras, each of which builds a new
 * DrawList. RenderTexture::Draw hands it to the renderer only if it or the ground differs from
 * what was drawn last.
 */
#include "Engine/Graphics/RenderTexture.hpp"

#include "Engine/Graphics/Renderer.hpp"
#include "Engine/Scene/SceneObject.hpp"

namespace Engine {
namespace {

std::vector<TextureCamera*> textureCameras;

}  // namespace

RenderTexture::RenderTexture(int width, int height, Texture::Filter filter)
    : _texture(width, height, filter) {
  Bounds whole = Bounds::Around({}, {float(width), float(height)});
  _picture = {.name = "rendered", .texture = &_texture, .uv = {{0, 0}, {1, 1}}, .drawn = whole, .box = whole};
}

void RenderTexture::Draw(DrawList& list) {
  Renderer* renderer = Renderer::Current();
  if (!renderer || _shown.Equals(list, Ground)) return;
  renderer->Draw(list, _texture, Ground);
  _shown.Keep(list, Ground);
}

void TextureCamera::Enabled() { textureCameras.push_back(this); }
void TextureCamera::Disabled() { std::erase(textureCameras, this); }

void TextureCamera::Render(RenderTexture& texture) {
  // With Height 8 and 960 by 480 pixels, 16 by 8 units are seen; the view scales by 1/8 and 1/4,
  // so the edges fall on -1 and 1.
  Vec2 middle = Object().Position().XY(), size = texture.Size() * (Height / texture.Size().y);
  Vec2 unit{2 / size.x, 2 / size.y};
  _list.Clear();
  _list.SetPixels(texture.Size());
  _list.SetView({unit.x, 0, 0, unit.y, -middle.x * unit.x, -middle.y * unit.y});
  _scenes.Draw(_list, Bounds::Around(middle, size), Layers);
  texture.Draw(_list);
}

void TextureCamera::RenderTargets() {
  for (TextureCamera* camera : textureCameras)
    if (camera->Target) camera->Render(*camera->Target);
}

}  // namespace Engine
