/*
 * Opens an offscreen window with an OpenGL ES 3 context, unpacks all strips on several threads and
 * shows one empty frame. The unpacked bytes are thrown away, as only the work counts.
 */
#include "Benchmarks/Bare/Start.hpp"

#include <SDL.h>
#include <libdeflate.h>

#include <atomic>
#include <fstream>
#include <memory>
#include <stdexcept>
#include <thread>

namespace Bare {
namespace {

void Unpack(const PackedStrip& strip) {
  std::vector<char> packed(strip.length);
  std::ifstream(strip.file, std::ios::binary)
      .seekg(long(strip.place))
      .read(packed.data(), long(strip.length));
  std::unique_ptr<char[]> unpacked(new char[strip.unpacked]);
  libdeflate_decompressor* unpacker = libdeflate_alloc_decompressor();
  // Without a place for the actual size, libdeflate accepts only output that fills the buffer
  // exactly. So strip.unpacked must be the true size and not just an upper bound.
  const auto result = libdeflate_zlib_decompress(unpacker, packed.data(), packed.size(), unpacked.get(),
                                                 strip.unpacked, nullptr);
  libdeflate_free_decompressor(unpacker);
  if (result != LIBDEFLATE_SUCCESS) std::terminate();
}

void UnpackAll(const std::vector<PackedStrip>& strips) {
  // Each worker takes the next index in one atomic step, so no strip is unpacked twice and a fast
  // worker takes more. The counter is declared before the workers: they are joined when their
  // vector goes, while it still exists.
  std::atomic<size_t> next = 0;
  std::vector<std::jthread> workers(std::thread::hardware_concurrency());
  for (std::jthread& worker : workers)
    worker = std::jthread([&] {
      for (size_t i; (i = next++) < strips.size();) Unpack(strips[i]);
    });
}

}  // namespace

void Start(int width, int height, const std::vector<PackedStrip>& strips) {
  SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  SDL_Init(SDL_INIT_VIDEO);
  // The attributes count only for windows made after them.
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_Window* window = SDL_CreateWindow("", 0, 0, width, height, SDL_WINDOW_OPENGL);
  if (!SDL_GL_CreateContext(window)) throw std::runtime_error(SDL_GetError());
  UnpackAll(strips);
  SDL_GL_SwapWindow(window);
}

}  // namespace Bare
