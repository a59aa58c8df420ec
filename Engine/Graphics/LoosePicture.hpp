#pragma once
#include "Engine/Graphics/Image.hpp"
#include "Engine/Graphics/Picture.hpp"
#include "Engine/Graphics/Texture.hpp"

namespace Engine {

// A picture outside the atlas, such as a download or a video's frame. It must outlive whatever shows it.
class LoosePicture : public Picture {
 public:
  LoosePicture(std::string pictureName, int width, int height) : _texture(width, height) {
    name = std::move(pictureName);
    texture = &_texture;
    uv = {{0, 1}, {1, 0}};
    drawn = box = Bounds::Around({}, {float(width), float(height)});
  }

  // As an Image has them: colours not multiplied by alpha.
  void Write(std::vector<uint32_t> pixels) {
    for (uint32_t& pixel : pixels)
      if (const uint32_t alpha = pixel >> 24; alpha < 255)
        for (int shift : {0, 8, 16})
          pixel = (pixel & ~(255u << shift)) | ((pixel >> shift & 255) * alpha / 255) << shift;
    _texture.Write(0, 0, _texture.Width(), _texture.Height(), pixels.data());
  }

 private:
  Texture _texture;
};

}  // namespace Engine
