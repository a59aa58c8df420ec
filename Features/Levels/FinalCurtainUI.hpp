#pragma once
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Levels {

// Falls between a run and the lobby.
class FinalCurtainUI final : public BaseWindow {
 public:
  void Build();

  Task<> ShowWinCurtainAsync();
  Task<> ShowDefeatCurtainAsync();

  // A sign that a place is being loaded behind it.
  void EnableLoading() { _loadingObject->SetActive(true); }
  void DisableLoading() { _loadingObject->SetActive(false); }

 private:
  Ref<SceneObject> _loadingObject;
};

}  // namespace Game::inline Levels
