/*
 * Declares a wave counter that is shown when a battle starts, updated by wave and then hidden.
 */
#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"

namespace Game::inline LevelHud {

// Counts the waves of a battle.
class StageWavesProgressUI final : public Component {
 public:
  // Comes before the other calls, which use the references it stores.
  void Build();

  void Show(int totalWaves);
  void UpdateView(int currentWave, int totalWaves);
  void Hide();

 private:
  Ref<UIGroup> _canvasGroup;
  Ref<UIText> _wavesText;
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline LevelHud
