#pragma once
#include <chrono>
#include <map>
#include <string>

#include "Engine/Core/Math.hpp"
#include "Engine/Graphics/Batches.hpp"
#include "Engine/Graphics/Image.hpp"
#include "Engine/Graphics/Shader.hpp"

namespace Engine {

class Texture;

// Draws lists of triangles. The window's context must be current whenever it is used, and when it ends. There
// is one at a time.
class Renderer {
 public:
  // Compiles all shaders, so that nothing is compiled during a battle.
  Renderer();
  // Where the processor draws, a call has one texture, since each pixel would read all of a shared call, and
  // a pixel reads one smaller copy in place of two. Large calls don't even look for one.
  explicit Renderer(bool hasGraphicsCard);
  ~Renderer();
  Renderer(const Renderer&) = delete;

  // Into the window, whose size is given in its real pixels.
  void Draw(const DrawList& list, int width, int height);
  // Takes over textures that wait for it, part by part: one in any case, and more while there is time.
  void PrepareTextures(std::chrono::steady_clock::time_point until);
  // Into an image of any size.
  Image DrawImage(const DrawList& list, int width, int height);

  // Into a texture, at once. Its first row is the lowest.
  void Draw(const DrawList& list, const Texture& target, const Color& ground);

  static Renderer* Current();  // none without a window

  Color Background{0, 0, 0, 1};

 private:
  struct Program {
    Shader shader;
    int view, pictureUv;
  };
  void TakeBackTextures();
  void Upload(const Texture& texture, size_t mostChanges = size_t(-1));
  void DeleteAbandoned();
  void DrawCalls(const DrawList& list, int width, int height, const Color& ground, bool isForTexture = false);
  const Program& ProgramFor(const Batches::Call& call) const;
  void Use(const Program& program, const Batches::Call& call);
  void UseClip(const DrawList& list, int clip, int width, int height);

  std::map<std::string, Program, std::less<>> _programs;
  const Program* _program = nullptr;
  const bool _hasGraphicsCard;
  unsigned _arrays = 0, _vertices = 0, _indices = 0, _looks = 0, _white = 0, _textureTarget = 0,
           _largeSampler = 0;
};

}  // namespace Engine
