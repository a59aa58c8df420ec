#pragma once
#include "Engine/Graphics/Pictures.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game {

// For a player whose game doesn't start. It comes before texts and sounds, so it has its own captions.
class SupportButtonComponent final : public Component {
 public:
  Event<> OnClicked;

  void Build();
  // By a code such as "de". English for an unknown one.
  static std::string_view GetLocalize(std::string_view language);
};

// What the player sees until there is a game to show.
class LoadingScreenComponent final : public BaseWindow {
 public:
  static Ref<LoadingScreenComponent> Instance;

  void Build();
  // Before that there is nothing to see.
  Wait Loaded() const { return All(_pictures.Loaded(), _interface.Loaded()); }
  void SelfDestroy();

 protected:
  void OnAwake() override;

 private:
  PictureGroup _pictures{"boot"}, _interface{"interface"};
  Inject<Mirvex> _mirvex;
};

}  // namespace Game
