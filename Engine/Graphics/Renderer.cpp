/*
 * Draws a DrawList with OpenGL, into the window, a texture or an image. The constructor compiles
 * the programs and ties the vertex layout to its buffers; each drawing then binds its framebuffer
 * and goes through DrawCalls, which uploads textures, fills the buffers and walks the batches.
 * Textures keep their changes in ordinary memory until Upload writes them, in PrepareTextures or
 * at the latest when they are drawn. The lists in Texture are static, so textures can outlast a
 * renderer: its destructor reads their pixels back.
 */
#include "Engine/Graphics/Renderer.hpp"

#include <epoxy/gl.h>
#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <stdexcept>

#include "Engine/Graphics/Batches.hpp"
#include "Engine/Graphics/Material.hpp"
#include "Engine/Graphics/MaterialShaders.hpp"
#include "Engine/Graphics/Texture.hpp"

namespace Engine {
namespace {

// `view` has the columns of a matrix: where x goes, where y goes, and the shift. Flat outputs
// aren't blended across a triangle but taken from one corner, so all three corners need the same
// Look.
constexpr char Vertex[] = R"(
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 place;
layout(location = 2) in vec4 color;
layout(location = 3) in float flash;
layout(location = 4) in uvec4 look;
uniform vec2 view[3];
out vec2 uv;
out vec4 corner;
flat out float itsFlash;
flat out uvec3 itsLook;
void main() {
  itsFlash = flash;
  itsLook = look.xyz;
  uv = place;
  corner = color;
  gl_Position = vec4(view[0] * position.x + view[1] * position.y + view[2], 0.0, 1.0);
})";

// The usual window shows pictures at 0.4 of their size. Their smaller copies are chosen 0.7 steps too large:
// then outlines and faces stay as crisp as if they were drawn for that size. `Batches` reckons with it.
constexpr char FragmentHead[] = R"(
uniform sampler2D picture;
uniform vec2 pictureUv[2];
in vec2 uv;
in vec4 corner;
out vec4 pixel;
vec4 Texel(vec2 at);
vec2 Place() { return (uv - pictureUv[0]) / (pictureUv[1] - pictureUv[0]); }

// Lit, but with its dark lines and its colours, or a figure would look like a ghost.
vec3 Flash(vec4 texel, float strength) {
  float light = max(texel.r, max(texel.g, texel.b)) / max(texel.a, 0.01);
  vec3 lit = min(mix(texel.rgb * 1.5, vec3(1.0, 0.97, 0.88) * texel.a, 0.35), vec3(texel.a));
  return mix(texel.rgb, lit, strength * smoothstep(0.16, 0.42, light));
})";

constexpr char OnePicture[] = R"(
vec4 Texel(vec2 at) { return texture(picture, at, -0.7); })";

// Fills of a colour. Without a graphics card it takes longest to read a texture.
// `min` changes nothing, but shaders that only multiply have a short way into a window there, on which Mesa
// multiplies the colour by itself in place of its alpha: dark squares would lie over the picture.
constexpr std::string_view FillName = "Fill";
constexpr char Filled[] = R"(
vec4 Texel(vec2 at) { return vec4(1.0); }
vec4 Shade(vec4 texel, vec4 tint) { return vec4(tint.rgb * tint.a, min(tint.a, 1.0)); })";

// Calls that several textures and materials share: Batches::Look tells which a triangle has.
constexpr std::string_view SharedName = "Shared";
// A switch with constant numbers, since older GLSL doesn't let a varying value pick a sampler. A
// number above 7 gives white, which leaves the tint alone. For a body, the tint's red is the
// strength of the flash, and only its alpha tints. A triangle that adds gives alpha 0: usual
// blending then keeps all that lies behind and adds the colour, so both kinds fit into one call.
constexpr char Shared[] = R"(
uniform sampler2D pictures[8];
flat in float itsFlash;
flat in uvec3 itsLook;
vec4 Texel(vec2 at) {
  switch (itsLook.x) {
    case 0u: return texture(pictures[0], at, -0.7);
    case 1u: return texture(pictures[1], at, -0.7);
    case 2u: return texture(pictures[2], at, -0.7);
    case 3u: return texture(pictures[3], at, -0.7);
    case 4u: return texture(pictures[4], at, -0.7);
    case 5u: return texture(pictures[5], at, -0.7);
    case 6u: return texture(pictures[6], at, -0.7);
    case 7u: return texture(pictures[7], at, -0.7);
  }
  return vec4(1.0);
}
vec4 Shade(vec4 texel, vec4 tint) {
  bool isBody = itsLook.y == 1u, adds = itsLook.z == 1u;
  texel.rgb = Flash(texel, isBody ? tint.r : itsFlash);
  vec4 color = texel * vec4(isBody ? vec3(tint.a) : tint.rgb * tint.a, tint.a);
  return adds ? vec4(color.rgb, 0.0) : color;
})";
// The sampler array and the switch are written out for eight; another number needs both changed.
static_assert(Batches::MostTextures == 8);

// llvmpipe is Mesa's way of drawing on the processor. If no name can be read, a card is assumed.
bool HasGraphicsCard() {
  const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  return !name || std::string_view(name).find("llvmpipe") == std::string_view::npos;
}

// Has to come last, since it calls Shade, which the part before it defines.
constexpr char FragmentMain[] = R"(
void main() { pixel = Shade(Texel(uv), corner); })";

Renderer* currentRenderer = nullptr;

}  // namespace

Renderer* Renderer::Current() { return currentRenderer; }

Renderer::Renderer() : Renderer(HasGraphicsCard()) {}

Renderer::Renderer(bool hasGraphicsCard) : _hasGraphicsCard(hasGraphicsCard) {
  // The reference stays valid, since a map doesn't move its entries; `_program` relies on that,
  // too. Places of uniforms are looked up once here instead of with each call.
  auto add = [this](std::string_view name, const std::string& source) -> const Shader& {
    Shader shader(name, Vertex, FragmentHead + source + FragmentMain);
    int view = shader.Find("view"), pictureUv = shader.Find("pictureUv");
    return _programs.emplace(name, Program{std::move(shader), view, pictureUv}).first->second.shader;
  };
  for (const MaterialShader& made : MaterialShaders()) add(made.name, std::string(OnePicture) + made.source);
  add(FillName, Filled);
  const Shader& shared = add(SharedName, Shared);
  // glUniform1i writes to the program in use. From here on sampler i reads unit i, so DrawCalls
  // only has to bind textures.
  shared.Use();
  for (int i = 0; i < int(Batches::MostTextures); ++i)
    glUniform1i(shared.Find(fmt::format("pictures[{}]", i).c_str()), i);
  glGenVertexArrays(1, &_arrays);
  glGenBuffers(1, &_vertices);
  glGenBuffers(1, &_indices);
  // The vertex array remembers the index buffer and the layout set below. Each attribute takes the
  // buffer bound to GL_ARRAY_BUFFER at that moment, hence `_vertices` for the first three and
  // `_looks` for the others.
  glBindVertexArray(_arrays);
  glBindBuffer(GL_ARRAY_BUFFER, _vertices);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
  // Bytes are normalized, so 255 arrives as 1.0; floats arrive as they are. `place` is the
  // location in Vertex.
  auto part = [](unsigned place, int count, GLenum type, size_t offset) {
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, count, type, type == GL_UNSIGNED_BYTE, sizeof(DrawVertex),
                          reinterpret_cast<const void*>(offset));
  };
  part(0, 2, GL_FLOAT, offsetof(DrawVertex, position));
  part(1, 2, GL_FLOAT, offsetof(DrawVertex, uv));
  part(2, 4, GL_UNSIGNED_BYTE, offsetof(DrawVertex, color));
  glGenBuffers(1, &_looks);
  glBindBuffer(GL_ARRAY_BUFFER, _looks);
  glEnableVertexAttribArray(3);
  // Read from the start of a Look, so the flash has to stay its first member. One index picks a
  // DrawVertex and the Look at the same place.
  glVertexAttribPointer(3, 1, GL_FLOAT, false, sizeof(Batches::Look), nullptr);
  glEnableVertexAttribArray(4);
  // The last of the four means nothing, but not every card reads three.
  glVertexAttribIPointer(4, 4, GL_UNSIGNED_BYTE, sizeof(Batches::Look),
                         reinterpret_cast<const void*>(offsetof(Batches::Look, texture)));

  // In a window of sRGB, which the driver may choose, OpenGL ES would convert colours that are sRGB already.
  if (epoxy_has_gl_extension("GL_EXT_sRGB_write_control")) glDisable(GL_FRAMEBUFFER_SRGB);

  // Bound wherever a call has no texture. OpenGL's default filter expects smaller copies: without
  // GL_NEAREST this texture would be incomplete and read as black.
  const uint32_t white = 0xFFFFFFFF;
  glGenTextures(1, &_white);
  glBindTexture(GL_TEXTURE_2D, _white);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, &white);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
  // A sampler overrides the settings of the texture on its unit. GL_LINEAR leaves out the smaller
  // copies, and clamping has to be repeated here, or edges would wrap around.
  glGenSamplers(1, &_largeSampler);
  glSamplerParameteri(_largeSampler, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  glSamplerParameteri(_largeSampler, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glSamplerParameteri(_largeSampler, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  glGenFramebuffers(1, &_textureTarget);
  // Set last, so that Current() never gives a renderer that is half made.
  Texture::_hasRenderer = true;
  currentRenderer = this;
}

Renderer::~Renderer() {
  currentRenderer = nullptr;
  Texture::_hasRenderer = false;
  // Those still waiting keep their changes; Upload takes them over when a later renderer draws
  // them.
  Texture::_waiting.clear();
  TakeBackTextures();
  glDeleteFramebuffers(1, &_textureTarget);
  glDeleteTextures(1, &_white);
  glDeleteSamplers(1, &_largeSampler);
  glDeleteBuffers(1, &_vertices);
  glDeleteBuffers(1, &_indices);
  glDeleteBuffers(1, &_looks);
  glDeleteVertexArrays(1, &_arrays);
}

// Textures outlive a window, and are drawn again in the next one.
void Renderer::TakeBackTextures() {
  unsigned target;
  glGenFramebuffers(1, &target);
  glBindFramebuffer(GL_FRAMEBUFFER, target);
  for (const Texture* texture : std::exchange(Texture::_onCard, {})) {
    Texture::Change all{0, 0, texture->_width, texture->_height, {}};
    all.pixels.resize(size_t(all.width) * size_t(all.height));
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture->_name, 0);
    // Rows come lowest first, the same order in which glTexSubImage2D writes them back, so nothing
    // needs turning over.
    glReadPixels(0, 0, all.width, all.height, GL_RGBA, GL_UNSIGNED_BYTE, all.pixels.data());
    // In front, because changes that weren't uploaded yet are newer and have to be written over
    // these pixels.
    texture->_changes.insert(texture->_changes.begin(), std::move(all));
    // Without a name, the texture is made anew by the next Upload.
    Texture::_abandoned.push_back(std::exchange(texture->_name, 0));
  }
  glDeleteFramebuffers(1, &target);
  DeleteAbandoned();
}

void Renderer::DeleteAbandoned() {
  std::vector<unsigned> names = std::exchange(Texture::_abandoned, {});
  if (!names.empty()) glDeleteTextures(int(names.size()), names.data());
}

// Writes at most `mostChanges` of the waiting changes, oldest first, and leaves the others for the
// next call. A texture without a name goes on even when it has no changes, since one that is only
// drawn into needs storage, too.
void Renderer::Upload(const Texture& texture, size_t mostChanges) {
  // Comes before the look at `_changes`, as it may add some. It is taken out before it runs, so it
  // runs once.
  if (texture._writeLater) std::exchange(texture._writeLater, {})(const_cast<Texture&>(texture));
  if (texture._changes.empty() && texture._name) return;
  bool mipmapped = texture._filter == Texture::Filter::Mipmapped;
  if (texture._name) {
    glBindTexture(GL_TEXTURE_2D, texture._name);
  } else {
    Texture::_onCard.push_back(&texture);
    glGenTextures(1, &texture._name);
    glBindTexture(GL_TEXTURE_2D, texture._name);
    // All copies at once, or the driver may move the texture when it hears of the next one.
    const int halvings = int(std::log2(std::max(texture._width, texture._height)));
    // OpenGL refuses more levels than the longer side can be halved, plus one: 8 by 2 pixels halve
    // three times, to 4, 2 and 1, so there are at most 4 levels.
    glTexStorage2D(GL_TEXTURE_2D, mipmapped ? std::min(Texture::SmallestCopy, halvings) + 1 : 1, GL_RGBA8,
                   texture._width, texture._height);
    if (!texture.IsWrittenWhole()) {  // what nobody writes is empty, not whatever the card had there
      const std::vector<uint32_t> empty(size_t(texture._width) * size_t(texture._height));
      glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, texture._width, texture._height, GL_RGBA, GL_UNSIGNED_BYTE,
                      empty.data());
    }
    const int fromCopies = _hasGraphicsCard ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR_MIPMAP_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, mipmapped ? fromCopies : GL_LINEAR);
    // With no changes to bring copies along, the smaller levels would stay unwritten; they are
    // made from level 0 at the end.
    texture._lacksCopies = texture._changes.empty();
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  }
  auto first = texture._changes.begin(), last = first + long(std::min(mostChanges, texture._changes.size()));
  // Each level halves place and size: a change at x 64 with width 32 goes to x 16 with width 8 on
  // level 2.
  auto write = [](const Texture::Change& change, int level, const Pixels& pixels) {
    glTexSubImage2D(GL_TEXTURE_2D, level, change.x >> level, change.y >> level, change.width >> level,
                    change.height >> level, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
  };
  for (auto change = first; change != last; ++change) {
    write(*change, 0, change->pixels);
    for (int level = 1; change->hasCopies && level <= Texture::SmallestCopy; ++level)
      write(*change, level, change->copies[size_t(level - 1)]);
    // Gathered over several calls, as the changes of one texture may be uploaded one by one. A
    // single change without copies is enough to have all of them made.
    texture._lacksCopies |= !change->hasCopies;
  }
  texture._changes.erase(first, last);
  // Waits for the last change, since glGenerateMipmap makes all smaller levels from level 0 and
  // would otherwise run once per change.
  if (mipmapped && texture._changes.empty() && std::exchange(texture._lacksCopies, false))
    glGenerateMipmap(GL_TEXTURE_2D);
}

// Each round writes one change, so a texture with five takes five rounds, which may be spread over
// several frames while it stays in front. The clock is read after the work, so each call gets
// something done.
void Renderer::PrepareTextures(std::chrono::steady_clock::time_point until) {
  while (!Texture::_waiting.empty()) {
    const Texture& next = *Texture::_waiting.front();
    Upload(next, 1);
    // Also lets go of a texture that was drawn meanwhile: DrawCalls has uploaded all its changes,
    // and Upload had nothing left to do.
    if (next._changes.empty()) Texture::_waiting.erase(Texture::_waiting.begin());
    if (std::chrono::steady_clock::now() >= until) return;
  }
}

void Renderer::Draw(const DrawList& list, int width, int height) {
  glBindFramebuffer(GL_FRAMEBUFFER, 0);
  DrawCalls(list, width, height, Background);
}

// Changes are uploaded first, which also gives the target its storage; left waiting, they would
// later overwrite the drawing. The list must not show the target itself: OpenGL doesn't define
// reading a texture while drawing into it.
void Renderer::Draw(const DrawList& list, const Texture& target, const Color& ground) {
  Upload(target);
  glBindFramebuffer(GL_FRAMEBUFFER, _textureTarget);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target._name, 0);
  DrawCalls(list, target.Width(), target.Height(), ground, true);
  // A texture that stays attached would keep its memory even after it is deleted.
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, 0, 0);
  glBindFramebuffer(GL_FRAMEBUFFER, 0);
  // The pixels changed without a Change being written, so whoever compares revisions has to see a
  // new one.
  target._revision = NextRevision();
  if (target._filter != Texture::Filter::Mipmapped) return;
  // Drawing reached only level 0; the smaller copies still show what was there before.
  glBindTexture(GL_TEXTURE_2D, target._name);
  glGenerateMipmap(GL_TEXTURE_2D);
}

// Draws into a buffer of its own, so the size doesn't depend on the window. Reading the pixels
// waits until the card has finished.
Image Renderer::DrawImage(const DrawList& list, int width, int height) {
  unsigned target, pixels;
  glGenFramebuffers(1, &target);
  glGenRenderbuffers(1, &pixels);
  glBindRenderbuffer(GL_RENDERBUFFER, pixels);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, width, height);
  glBindFramebuffer(GL_FRAMEBUFFER, target);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, pixels);
  DrawCalls(list, width, height, Background);

  Image image{width, height, std::vector<uint32_t>(size_t(width) * size_t(height))};
  glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
  // Of 5 rows, 0 changes places with 4 and 1 with 3; the middle one stays.
  for (int y = 0; y < height / 2; ++y)  // the first row read is the lowest
    std::swap_ranges(image.pixels.begin() + y * width, image.pixels.begin() + (y + 1) * width,
                     image.pixels.begin() + (height - 1 - y) * width);
  glBindFramebuffer(GL_FRAMEBUFFER, 0);
  glDeleteFramebuffers(1, &target);
  glDeleteRenderbuffers(1, &pixels);
  return image;
}

// Draws into whichever framebuffer the caller has bound.
void Renderer::DrawCalls(const DrawList& list, int width, int height, const Color& ground,
                         bool isForTexture) {
  DeleteAbandoned();
  const Batches batches(list, isForTexture, _hasGraphicsCard, {float(width), float(height)});
  // All uploads come before the first call is drawn, since Upload binds textures without telling
  // `bound`.
  for (const DrawList::Call& call : list.Calls())
    if (call.texture) Upload(*call.texture);

  glViewport(0, 0, width, height);
  // glClear keeps to the scissor, too: a clip left from the last drawing would leave the rest
  // uncleared.
  glDisable(GL_SCISSOR_TEST);
  // Multiplied by alpha like all colours here: red at alpha 0.5 clears to 0.5, 0, 0, 0.5.
  glClearColor(ground.r * ground.a, ground.g * ground.a, ground.b * ground.a, ground.a);
  glClear(GL_COLOR_BUFFER_BIT);
  glEnable(GL_BLEND);
  glBindVertexArray(_arrays);
  glBindBuffer(GL_ARRAY_BUFFER, _vertices);
  // New storage each time, so that nobody waits until the last frame has been drawn.
  glBufferData(GL_ARRAY_BUFFER, long(list.Vertices().size() * sizeof(DrawVertex)), list.Vertices().data(),
               GL_STREAM_DRAW);
  glBindBuffer(GL_ARRAY_BUFFER, _looks);
  glBufferData(GL_ARRAY_BUFFER, long(batches.looks.size() * sizeof(Batches::Look)), batches.looks.data(),
               GL_STREAM_DRAW);
  // Goes to `_indices`, which came along with the vertex array.
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, long(batches.indices.size() * sizeof(uint32_t)),
               batches.indices.data(), GL_STREAM_DRAW);

  // OpenGL never names a texture 0, so the first bind of each place always goes through, whatever
  // was bound before.
  std::array<unsigned, Batches::MostTextures> bound{};
  auto bind = [&](size_t place, const Texture* texture) {
    const unsigned name = texture ? texture->_name : _white;
    if (name == bound[place]) return;
    glActiveTexture(GLenum(GL_TEXTURE0 + place));
    glBindTexture(GL_TEXTURE_2D, bound[place] = name);
  };
  const Material* material = nullptr;
  int view = -1, clip = -1;
  bool first = true, isLarge = false;
  // Forgets the program of the last drawing, so that the first call sets program, numbers and
  // blending anew.
  _program = nullptr;
  for (const Batches::Call& call : batches.calls) {
    // Uniforms belong to their program, so another one has to be given the view again, even if its
    // number is the same.
    if (const Program& program = ProgramFor(call); &program != _program || call.material != material)
      Use(program, call), view = -1;
    // Reads six floats in a row from `a` on, a pair for each of view[0], view[1] and view[2]; they
    // have to stay together in this order.
    if (call.view != view) glUniform2fv(_program->view, 3, &list.Views()[size_t(call.view)].a);
    if (call.material->AsksForPlace()) glUniform2fv(_program->pictureUv, 2, &call.pictureUv.min.x);
    // Places that the call leaves empty get the white texture, so no sampler is without one.
    if (call.isShared)
      for (size_t i = 0; i < bound.size(); ++i) bind(i, call.textures[i]);
    else
      bind(0, call.texture);
    if (call.isLarge != isLarge) glBindSampler(0, call.isLarge ? _largeSampler : 0);
    if (first || call.clip != clip) UseClip(list, call.clip, width, height);
    material = call.material, view = call.view, clip = call.clip;
    isLarge = call.isLarge, first = false;
    // The last argument is an offset in bytes: first index 6 starts at byte 24.
    glDrawElements(GL_TRIANGLES, int(call.indexCount), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(size_t(call.firstIndex) * sizeof(uint32_t)));
  }
  glActiveTexture(GL_TEXTURE0);
  // Otherwise the sampler would still override the next drawing, which starts out assuming that
  // unit 0 has none.
  if (isLarge) glBindSampler(0, 0);
}

// Only "Plain" has a variant that reads no texture; other materials without one keep their shader
// and read white. The material's name has to be among MaterialShaders(), from which the
// constructor filled the map.
const Renderer::Program& Renderer::ProgramFor(const Batches::Call& call) const {
  std::string_view name = call.material->Shader();
  if (call.isShared)
    name = SharedName;
  else if (!call.texture && name == "Plain")
    name = FillName;
  return _programs.find(name)->second;
}

void Renderer::Use(const Program& program, const Batches::Call& call) {
  // Colours come multiplied by alpha, hence GL_ONE for the source. A shared call keeps the usual
  // blending, as its shader adds by alpha 0: 0.3 over 0.4 gives 0.3 + 0.4 * (1 - 0) = 0.7.
  const bool adds = call.material->Blending() == Material::Blend::Add && !call.isShared;
  _program = &program;
  _program->shader.Use();
  _program->shader.SetNumbers(*call.material);
  glBlendFunc(GL_ONE, adds ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
}

void Renderer::UseClip(const DrawList& list, int clip, int width, int height) {
  if (clip < 0) return glDisable(GL_SCISSOR_TEST);
  const Bounds& bounds = list.Clips()[size_t(clip)];
  // From -1..1 on the screen to pixels: in a width of 800, -0.5 becomes 200 and 0.5 becomes 600.
  // Edges are rounded, not sizes, so clips that share an edge neither overlap nor leave a gap.
  auto pixel = [](float onScreen, int size) {
    return int(std::lround(std::clamp(onScreen * 0.5f + 0.5f, 0.0f, 1.0f) * float(size)));
  };
  int left = pixel(bounds.min.x, width), right = pixel(bounds.max.x, width);
  int bottom = pixel(bounds.min.y, height), top = pixel(bounds.max.y, height);
  glEnable(GL_SCISSOR_TEST);
  // Clips turned inside out become empty and show nothing; OpenGL would refuse a negative size and
  // keep the former scissor.
  glScissor(left, bottom, std::max(right - left, 0), std::max(top - bottom, 0));
}

}  // namespace Engine
