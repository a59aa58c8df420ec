#pragma once
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Panels {

// The settings in Assets/Mirvex/StorePageConfig.json.
struct StorePageConfig {
  std::string StoreHost, ApplicationId;

  static StorePageConfig Load();
  // Of the game's page in the store. Empty while a setting is.
  std::string Link() const;
};
BOOST_DESCRIBE_STRUCT(StorePageConfig, (), (StoreHost, ApplicationId))

// Asks for one to five stars. They are neither kept nor sent; four or five lead to the store.
class RateUsPopUp final : public LocalizedWindow {
 public:
  std::array<Ref<Button>, 5> starsButtons;
  Ref<BaseButton> closeButton, confirmButton;

  void Build();
  // Over when the player has answered.
  Task<> ShowFlow();

 private:
  void AddCrew(UIParent parent);
  Task<> ShowCloseButtonLater();
  void SelectStars(int count);
  void Confirm();

  std::array<Ref<SceneObject>, 5> _starsImages;
  Ref<SceneObject> _crew;
  int _selectedStars = 0;
};

}  // namespace Game::inline Panels
