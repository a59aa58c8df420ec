#pragma once
#include "Engine/UI/Slider.hpp"
#include "Engine/UI/UIGroup.hpp"
#include "Engine/UI/UIText.hpp"
#include "Scripts/Game.hpp"

namespace Game {

// The bar that says how far a start has come. There is one, and it outlives all scenes; states show and hide
// it.
class ProgressComponent final : public Component {
 public:
  static Ref<ProgressComponent> Instance;

  std::string ExtraText;  // the current title

  void Build();

  void Show() { _canvasGroup->Alpha = 1; }
  void Hide();
  void SetProgressValue(float value);
  void SetProgressText(std::string_view text);
  // Tells the player that he waits in vain, and why.
  static void ShowFailure(const std::exception_ptr& failure);

  // Creeps from one value to another, then over and over from nothing, until the next call or Hide.
  Task<> LerpProgress(float sourceValue, float targetValue, float seconds);

 protected:
  void Created() override { Instance = this; }

 private:
  Ref<UIText> _titleText, _progressText;
  Ref<Slider> _progressFill;
  Ref<UIGroup> _canvasGroup;
  CancelSource _cts;
};

}  // namespace Game
