#pragma once
#include <deque>
#include "Features/Passengers/Collection/PassengerCollection.hpp"
#include "Features/Passengers/Views/PassengerPortrait.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/Levels/IRunListener.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Passengers {

// Announces a kind that is new in the collection. It lies over the game and lets every tap through.
class PassengerDiscoveredPanel final : public BaseWindow {
 public:
  Ref<UIPicture> rarityBack, previewRarityFrame;
  Ref<UIText> titleText;
  Ref<PassengerPortrait> preview;

  void Build();
  void SetRarity(const RarityColorConfig& colors);
  // Over when the entrance is, which is long enough to read the title.
  Wait ShowAsync() override;

 private:
  Ref<UIPicture> _frame, _pips;
};

// Shows each discovery, one after the other. A service of the game's scene.
class PassengerDiscoveredController final : public IInitializable, public IRunListener {
 public:
  void Initialize() override;
  void RunEnded() override;
  // Until the last announcement is gone.
  bool IsShowing() const { return !_flow.IsOver(); }

 private:
  void Announce(const PassengerConfig& config);
  Task<> ShowAll();
  std::string TitleOf(PassengerType type) const;

  Container* const _container = Container::Current();
  Inject<IPassengerDiscoveryService> _discoveryService;
  Inject<IViewService> _viewService;
  Inject<ILocalizationService> _localizationService;
  std::deque<PassengerConfig> _waiting;
  Task<> _flow;
  Connection _discovered;
};

}  // namespace Game::inline Passengers
