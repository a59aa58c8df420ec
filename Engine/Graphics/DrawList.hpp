#pragma once
#include <cstdint>
#include <span>
#include <vector>

#include "Engine/Core/Math.hpp"

namespace Engine {

class Material;
class Texture;
struct Picture;

struct DrawVertex {
  Vec2 position;
  Vec2 uv;
  uint32_t color = 0xFFFFFFFF;  // 0xAABBGGRR, not multiplied by alpha
};

uint32_t PackColor(const Color& color);

enum class Fill { Stretch, Tile };

// The triangles of one frame, in drawing order. Neighbours with the same texture, material, view and clip
// become one draw call. An opaque rectangle of plain colour that fills its clip takes away all calls that
// only drew beneath it. It needs no window, so everything that draws can be tested with one.
class DrawList {
 public:
  struct Call {
    const Texture* texture;
    const Material* material;
    int view, clip;  // indexes into Views and Clips; clip -1 for none
    uint32_t firstIndex, indexCount;
    Bounds pictureUv;  // for a material that asks for the place in its picture
  };

  void Clear();
  // Another number after each Clear.
  uint32_t Frame() const { return _frame; }
  // Exchanges all that is drawn. Each list goes on with its own frames.
  void Swap(DrawList& other);

  // How many pixels the screen has. Text is made to fit them exactly.
  void SetPixels(Vec2 size) { _pixels = size; }
  Vec2 Pixels() const { return _pixels; }

  // From the space of what follows to the screen: (-1, -1) is its lower left, (1, 1) its upper right corner.
  void SetView(const Affine& toScreen);
  const Affine& View() const { return _views.back(); }

  // What follows is only seen inside these bounds of the present view, and of the clips around it.
  void PushClip(const Bounds& bounds);
  // What follows is seen everywhere, whatever clips are around it.
  void PushWholeScreen() { _clipStack.push_back(-1); }
  void PopClip();

  // Fades what follows, from 0 to 1. It multiplies the alpha of every colour.
  void SetOpacity(float opacity) { _opacity = opacity; }

  // The part of the texture that the following triangles show. Draw and DrawSized set it themselves.
  void SetPictureUv(const Bounds& uv) { _pictureUv = uv; }

  // Without a texture the triangles are filled with their colour, without a material with Material::Plain.
  void Triangles(const Texture* texture, const Material* material, std::span<const DrawVertex> vertices,
                 std::span<const uint32_t> indices);
  // Corners from the lower left against the clock.
  void Quad(const Texture* texture, const Material* material, const DrawVertex (&corners)[4]);

  // A picture with its pivot at the place's origin. `pixelSize` is the length of one of its pixels there:
  // 1/120 in the world, 1 in the interface.
  void Draw(const Picture& picture, const Affine& place, float pixelSize, const Color& color = {},
            const Material* material = nullptr);
  // A picture that fills the bounds, in the place's space. Its corners keep their size, as long as there is
  // room for them; the rest is stretched or repeated.
  void DrawSized(const Picture& picture, const Affine& place, const Bounds& bounds, float pixelSize,
                 const Color& color = {}, const Material* material = nullptr, Fill fill = Fill::Stretch);

  const std::vector<Call>& Calls() const { return _calls; }
  const std::vector<DrawVertex>& Vertices() const { return _vertices; }
  const std::vector<uint32_t>& Indices() const { return _indices; }
  const std::vector<Affine>& Views() const { return _views; }
  const std::vector<Bounds>& Clips() const { return _clips; }  // on the screen, as -1 to 1

 private:
  // A piece of one axis: from the picture's pixels to where they are drawn.
  struct Piece {
    float from, to, drawnFrom, drawnTo;
  };
  struct Axis;
  static void Cut(std::vector<Piece>& pieces, const Axis& axis, float cornerScale, Fill fill);
  Call& CallFor(const Texture* texture, const Material* material);
  // Before the triangles of these corners are added.
  void DropHiddenBy(std::span<const DrawVertex> corners, const Texture* texture, const Material* material);
  void FadeSince(uint32_t vertex);

  uint32_t _frame = 0;
  Vec2 _pixels{1080, 2400};
  float _opacity = 1;
  Bounds _pictureUv{{0, 0}, {1, 1}};
  std::vector<Call> _calls;
  std::vector<DrawVertex> _vertices;
  std::vector<uint32_t> _indices;
  std::vector<Affine> _views{Affine{}};
  std::vector<Bounds> _clips;
  std::vector<int> _clipStack;
  std::vector<Piece> _columns, _rows;
};

}  // namespace Engine
