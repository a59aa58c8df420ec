/*
 * Changes the pictures of existing figures without rebuilding them. SkinRandomizer matches the
 * parts of one drawing to sprites by object name and then lets the setters below the figure
 * follow, while RandomBlockingSkin matches pictures to sprites by their position in a list. Both
 * remember an index that callers can read back.
 */
#include "Features/Enemies/Looks/SkinRandomizer.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Graphics/Figures.hpp"
#include "Engine/Graphics/Picture.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Enemies {

void SkinRandomizer::SetSkin(const std::vector<std::string>& skins, int index) {
  if (skins.empty()) return;
  int last = int(skins.size()) - 1;
  // With three skins, 1 stays 1, while -1 or 3 leads to a draw from 0 to 2.
  _currentSkinIndex = index < 0 || index > last ? GetRandom(0, last) : index;
  const Figure& drawing = Figures::Find(skins[size_t(_currentSkinIndex)]);
  // Inactive sprites are dressed too, so a part shown later fits the rest. One without a matching
  // name keeps its picture.
  for (SpriteRenderer* sprite : figure->FindAllBelow<SpriteRenderer>(Search::WithInactive))
    if (const FigurePart* part = drawing.Find(sprite->Object().Name)) sprite->SetPicture(part->picture);
  for (SpriteSetter* setter : figure->FindAllBelow<SpriteSetter>(Search::WithInactive))
    setter->SetSprites(drawing);
}

void ParticleSpriteSetter::SetSprites(const Figure& skin) {
  if (const FigurePart* part = skin.Find(Part); part && part->picture)
    Object().Get<ParticleSystem>().Settings.pictures = {part->picture->name};
}

void RandomBlockingSkin::SetSkin(const EnemyBlockingSkinConfig& config, int index) {
  _currentSkinIndex = index;
  Dress(_bottomSpriteRenderers, config.EnemyBottomSkins);
  Dress(_bodySpriteRenderers, config.EnemyBodySkins);
  Dress(_headSpriteRenderers, config.EnemyHeadSkins);
}

void RandomBlockingSkin::Dress(const Renderers& part, const EnemyBlockingSkinConfig::Skins& skins) {
  if (part.empty()) return;
  const std::vector<std::string> skin = GetSystemRandom(skins);
  // The loop below uses one index for both lists, so their lengths must agree.
  if (skin.size() != part.size())
    return Console::Error("{} can't load gamePassengers from EnemyBlockingSkinConfig!", Object().Name);
  for (size_t i = 0; i < part.size(); ++i) part[i]->SetPicture(skin[i]);
}

}  // namespace Game::inline Enemies
