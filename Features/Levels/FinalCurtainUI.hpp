#pragma once
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Levels {

// Falls between a run and the lobby.
class FinalCurtainUI final : public LocalizedWindow {
 public:
  void Build();

  Task<> ShowWinCurtainAsync();
  Task<> ShowDefeatCurtainAsync();
  // For a defeat that no result follows: the curtain itself tells of it, for a moment.
  Task<> ShowDefeatAsync();

  // A sign that a place is being loaded behind it.
  void EnableLoading() { _loadingObject->SetActive(true); }
  void DisableLoading() { _loadingObject->SetActive(false); }

 private:
  Ref<SceneObject> _loadingObject;
};

}  // namespace Game::inline Levels
