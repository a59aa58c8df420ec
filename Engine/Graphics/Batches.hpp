#pragma once
#include <array>

#include "Engine/Graphics/DrawList.hpp"

namespace Engine {

// A list's calls with as few changes of texture and material as its picture allows. A call joins an earlier
// one alike when nothing that is drawn between them lies beneath it, so fifty rows of a table take as many
// calls as one row. Those of the commonest materials are alike whatever their textures.
struct Batches {
  static constexpr size_t MostTextures = 8;

  struct Call : DrawList::Call {
    bool canShare = false;
    bool isShared = false;  // by several textures or materials: each vertex has its look
    bool isLarge = false;   // it shows none of its texture's smaller copies: only known without sharing
    std::array<const Texture*, MostTextures> textures{};
  };

  // What a vertex of a shared call would have got from its own texture and material.
  struct Look {
    static constexpr uint8_t Filled = MostTextures;  // in place of a texture

    float flash = 0;
    uint8_t texture = Filled;  // of its call
    bool isBody = false;       // it flashes as its colour tells
    bool adds = false;         // Material::Blend::Add
  };

  std::vector<Call> calls;
  std::vector<uint32_t> indices;  // of the list's vertices
  std::vector<Look> looks;        // of the list's vertices

  // A texture that is drawn into keeps its own alpha for what adds its light. Without sharing, a call has one
  // texture and one material, and large ones are told apart for a picture of so many pixels.
  explicit Batches(const DrawList& list, bool isForTexture = false, bool shares = true, Vec2 pixels = {});
};

}  // namespace Engine
