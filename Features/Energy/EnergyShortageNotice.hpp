#pragma once
#include "Engine/UI/UIText.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"

namespace Game::inline Energy {

// Says for some seconds when the next start can be paid.
class EnergyShortageNotice final : public Component {
 public:
  // Above the button that was pressed in vain.
  static void ShowAbove(SceneObject& button);

 protected:
  void EveryFrame() override;

 private:
  void Show();

  double _until = 0;
  Inject<IEnergyService> _energyService;
  Inject<ILocalizationService> _localizationService;
  Inject<IAudioService> _audioService;
};

}  // namespace Game::inline Energy
