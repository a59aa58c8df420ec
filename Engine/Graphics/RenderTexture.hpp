#pragma once
#include <memory>

#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/LastPicture.hpp"
#include "Engine/Graphics/Picture.hpp"
#include "Engine/Graphics/SceneRenderer.hpp"
#include "Engine/Graphics/Texture.hpp"
#include "Engine/Scene/Component.hpp"

namespace Engine {

// A picture that the game draws itself. It keeps what was drawn into it last.
class RenderTexture {
 public:
  // Mipmapped for one that is shown much smaller than it is.
  RenderTexture(int width, int height, Texture::Filter filter = Texture::Filter::Smooth);

  Color Ground{0, 0, 0, 0};  // behind what is drawn

  Vec2 Size() const { return _picture.box.Size(); }  // pixels
  // With its pivot in the middle. It ends with the texture; UIPicture::Show can keep both alive.
  const Engine::Picture& Picture() const { return _picture; }

  // Replaces what it shows, at once, and leaves the list some triangles to clear. Without a window nothing is
  // drawn.
  void Draw(DrawList& list);

 private:
  Texture _texture;
  LastPicture _shown;
  Engine::Picture _picture;
};

// A second camera: it draws the world around its object into a texture. What the main camera is not to see
// stands far from the road, or on a layer that Camera::Layers leaves out.
//
//   auto& camera = rig.Add<TextureCamera>(8.0f);
//   camera.Target = std::make_shared<RenderTexture>(960, 960);
//   AddPicture(panel, "panel-well").Show(camera.Target);
class TextureCamera final : public Component {
 public:
  explicit TextureCamera(float height, LayerMask layers = LayerMask::Everything())
      : Height(height), Layers(layers) {}

  float Height;      // of what it sees, in units; the width follows from the texture's shape
  LayerMask Layers;  // of the drawables' own objects
  // Drawn anew for each picture of the window, as long as the camera is active.
  std::shared_ptr<RenderTexture> Target;

  // Once and at once, as the scene stands now.
  void Render(RenderTexture& texture);

  // Called before the window's picture is made.
  static void RenderTargets();

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  SceneRenderer _scenes;
  DrawList _list;
};

}  // namespace Engine
