#include "Features/Enemies/Looks/SkinRandomizer.hpp"

#include "Engine/Graphics/Figures.hpp"
#include "Engine/Graphics/Picture.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Enemies {

void SkinRandomizer::SetSkin(const std::vector<std::string>& skins, int index) {
  if (skins.empty()) return;
  int last = int(skins.size()) - 1;
  _currentSkinIndex = index < 0 || index > last ? GetRandom(0, last) : index;
  const Figure& drawing = Figures::Find(skins[size_t(_currentSkinIndex)]);
  for (SpriteRenderer* sprite : figure->FindAllBelow<SpriteRenderer>(Search::WithInactive))
    if (const FigurePart* part = drawing.Find(sprite->Object().Name)) sprite->SetPicture(part->picture);
  for (SpriteSetter* setter : figure->FindAllBelow<SpriteSetter>(Search::WithInactive))
    setter->SetSprites(drawing);
}

void ParticleSpriteSetter::SetSprites(const Figure& skin) {
  if (const FigurePart* part = skin.Find(Part); part && part->picture)
    Object().Get<ParticleSystem>().Settings.pictures = {part->picture->name};
}

}  // namespace Game::inline Enemies
