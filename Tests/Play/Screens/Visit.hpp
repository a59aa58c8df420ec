#pragma once
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/RewardSystem/CardType.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {

// Leads a fresh player through the screens of one feature and stops at each, when it stands, for a look. It
// runs in every language, so buttons are found by the keys of their texts.
struct Visit {
  Player& player;
  std::function<void(const std::string& screen)> look;
  float leastTouch = 112;  // layout pixels: the smallest button of these screens

  void LookAt(const std::string& screen, float after = 1);
  void LookAtAndHide(const std::string& screen, BaseWindow& window);
  void LookAtCards(const std::string& screen, CardsOffer offer);

  void WaitForLobby();
  void StartRun();
  void Tap(std::string_view key) { player.Tap(key); }
  std::string Text(std::string_view key) { return player.Text(key); }

  template <class T>
  T& Get() {
    return player.Services().Get<T>();
  }
  template <class Window>
  Window& Open(ViewName name) {
    auto& window = *Get<IViewService>().GetView<Window>(*Container::Game(), name);
    window.Show();
    return window;
  }
};

struct FeatureVisit {
  std::string name;
  void (*visit)(Visit&);
};
const std::vector<FeatureVisit>& AllVisits();

// The news that the game can't start: to be bound in a player's services.
struct FailingStart final : IInitializable {
  void Initialize() override { throw std::runtime_error("a table of the game's data is missing"); }
};

}  // namespace Game
