#pragma once
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/PlayerTower/IPlayerOnTowerService.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

// The hero's figure in the wheelhouse, until the hero who fights boards for a run.
class WaitingDriver final : public Component {
 protected:
  void Created() override;
  void EveryFrame() override;

 private:
  void Dress();

  InGame<IPlayerOnTowerService> _hero;
  InjectIfBound<IHeroSkinService> _skins;
  Connection _lookChanged;
};

}  // namespace Game::inline PlayerTower
