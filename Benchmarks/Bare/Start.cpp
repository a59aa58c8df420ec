#include "Benchmarks/Bare/Start.hpp"

#include <SDL.h>
#include <zlib.h>

#include <fstream>
#include <stdexcept>

namespace Bare {
namespace {

std::vector<char> Unpack(const PackedFile& file) {
  std::ifstream stream(file.name, std::ios::binary | std::ios::ate);
  std::vector<char> packed(size_t(stream.tellg())), unpacked(file.bytes);
  stream.seekg(0).read(packed.data(), long(packed.size()));
  size_t read = 0;
  for (size_t written = 0; written < unpacked.size();) {  // one packed piece after the other
    uLong left = packed.size() - read;
    uLongf room = unpacked.size() - written;
    if (uncompress2(reinterpret_cast<Bytef*>(&unpacked[written]), &room,
                    reinterpret_cast<Bytef*>(&packed[read]), &left) != Z_OK)
      throw std::runtime_error("can't unpack " + file.name);
    read += left;
    written += room;
  }
  return unpacked;
}

}  // namespace

void Start(int width, int height, const std::vector<PackedFile>& files) {
  SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  SDL_Init(SDL_INIT_VIDEO);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_Window* window = SDL_CreateWindow("", 0, 0, width, height, SDL_WINDOW_OPENGL);
  if (!SDL_GL_CreateContext(window)) throw std::runtime_error(SDL_GetError());
  for (const PackedFile& file : files) Unpack(file);
  SDL_GL_SwapWindow(window);
}

}  // namespace Bare
