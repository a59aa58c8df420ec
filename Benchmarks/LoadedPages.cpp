/*
 * Goes through all shipped atlas pages and lists those whose texture is loaded, each with the
 * bytes that its pixels take.
 */
#include "Benchmarks/LoadedPages.hpp"

#include "Engine/Graphics/AtlasIndex.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/Texture.hpp"
#include "Engine/Storage/Folders.hpp"

using namespace Engine;

std::vector<Bare::PackedFile> LoadedPages() {
  std::vector<Bare::PackedFile> loaded;
  for (const AtlasGroup& group : AtlasGroup::Shipped())
    for (size_t i = 0; i < group.pages.size(); ++i) {
      const AtlasPage& page = group.pages[i];
      // One picture stands for its whole page. A page without pictures is left out, and so is one
      // whose picture has a texture of another width.
      auto shown = std::ranges::find(group.pictures, int(i), &AtlasPicture::page);
      if (shown == group.pictures.end() || Pictures::Find(shown->name).texture->Width() != page.width)
        continue;
      loaded.push_back(
          {Folders::Built() / "Pictures" / page.file, size_t(page.width) * size_t(page.height) * 4});
    }
  return loaded;
}
