#pragma once
#include "Engine/UI/Slider.hpp"
#include "Engine/UI/UIGroup.hpp"
#include "Engine/UI/UIText.hpp"
#include "Scripts/Game.hpp"

namespace Game {

// The bar that says how far the start has come. There is one; it outlives all scenes, and states show and
// hide it.
class ProgressComponent final : public Component {
 public:
  static Ref<ProgressComponent> Instance;

  void Build();

  void Show() { Object().Get<UIGroup>().Alpha = 1; }
  void Hide();
  void SetProgressValue(float value);
  void SetProgressText(std::string_view text);
  // Creeps towards a value, then over and over from nothing, until the next call or Hide.
  void LerpProgress(float sourceValue, float targetValue, float seconds);

  // Tells the player that he waits in vain, and why.
  static void ShowFailure(const std::exception_ptr& failure);

 protected:
  void Created() override { Instance = this; }

 private:
  Task<> Creep(float sourceValue, float targetValue, float seconds);
  void ShowNoProgress();

  Ref<UIText> _titleText, _progressText;
  Ref<Slider> _progressFill;
  Ref<UIPicture> _wheel;
  Task<> _creep;
};

}  // namespace Game
