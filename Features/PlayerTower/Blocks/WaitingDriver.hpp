#pragma once
#include "Features/HeroSkins/HeroFigure.hpp"
#include "Features/PlayerTower/IPlayerOnTowerService.hpp"

namespace Game::inline PlayerTower {

// The hero's figure in the wheelhouse, until the hero who fights boards for a run.
class WaitingDriver final : public DressedDriver {
 protected:
  void OnDressed(SceneObject& figure) override;
  void EveryFrame() override;

 private:
  InGame<IPlayerOnTowerService> _hero;
};

}  // namespace Game::inline PlayerTower
