#pragma once
#include "Features/ProgressMap/LevelProgressBaseUI.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Passengers {

// Who comes along from a station: one, some or nobody. The train stays in sight between the map and the
// cards.
class SocialPassengerChoicePanelView final : public LocalizedWindow {
 public:
  Ref<BaseButton> skipButton, confirmButton;
  Ref<SceneObject> buttonsObject;
  Ref<SceneObject> root;        // holds the cards
  Ref<SceneObject> framesRoot;  // frames around free seats of the train
  Ref<LevelProgressBaseUI> levelProgress;

  void Build();
  // Cards and buttons make room while a passenger is exchanged.
  void ShowChoice(bool isShown) { _choice->SetActive(isShown); }
  void AddSeatFrame(SceneObject& seat);

 private:
  Ref<SceneObject> _choice;
};

}  // namespace Game::inline Passengers
