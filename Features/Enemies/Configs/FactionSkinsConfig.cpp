/*
 * Picks the drawings a raider wears: those of the named skin if it exists, fits the kind and isn't
 * empty, otherwise the kind's own. A bad id is logged and never stops the game.
 */
#include "Features/Enemies/Configs/FactionSkinsConfig.hpp"

#include "Engine/Data/Settings.hpp"

namespace Game::inline Enemies {

const std::vector<std::string>& FactionSkinsConfig::GetSkin(std::string_view id,
                                                            const EnemyConfig& kind) const {
  // No id is a normal case, so it isn't logged.
  if (id.empty()) return kind.Skins;
  auto skin = std::ranges::find(Skins, id, &FactionSkin::Id);
  if (skin == Skins.end()) {
    Log::Gameplay::Error("Skin {0} is missing in {1}, default skin is used", id, "FactionSkins");
  } else if (skin->EnemyType != kind.EnemyType || skin->Skins.empty()) {
    Log::Gameplay::Error("Skin {0} does not fit {1}, default skin is used", id, EnumName(kind.EnemyType));
  } else {
    return skin->Skins;
  }
  return kind.Skins;
}

FactionSkinsConfig FactionSkinsConfig::Load() { return LoadSettings<FactionSkinsConfig>("FactionSkins"); }

}  // namespace Game::inline Enemies
