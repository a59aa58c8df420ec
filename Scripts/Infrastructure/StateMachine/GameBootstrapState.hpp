/*
 * Declares a state with an Enter and no Exit of its own: what it makes is stored in the shared
 * window holder and outlives its turn.
 */
#pragma once
#include "Features/Cards/ICardsService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/Infrastructure/Scene/GameSceneComponentsProvider.hpp"
#include "Scripts/Infrastructure/Scene/SceneService.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game {

// Once for each game scene: makes the windows that all its levels share.
class GameBootstrapState final : public State {
 public:
  Task<> Enter() override;

 private:
  // Read while the state is being constructed, so a container must be current then;
  // ContainerStateMachine::Add opens a scope for that.
  Container& _container = *Container::Current();
  Inject<IViewService> _iViewService;
  Inject<ICardsService> _cardsService;
  Inject<IAudioService> _audioService;
  Inject<IGameUIHolder> _gameplayUiHolder;
  Inject<ISceneService<KestrowGameSceneComponentsProvider>> _sceneService;
};

}  // namespace Game
