/*
 * Shows the progress of the start as a bar, a rolling wheel, a percentage and a title.
 * SetProgressValue moves the first three together; LerpProgress lets a task call it frame by
 * frame. That task is the one thing that writes on its own, so Hide, ShowFailure and a new
 * LerpProgress end it first.
 */
#include "Scripts/Infrastructure/Entry/ProgressComponent.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/UI/Build.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game {
namespace {

constexpr float BarWidth = 780;           // layout pixels
// 4 * 780 = 3120 degrees, a little under nine turns over the whole bar.
constexpr float WheelWay = 4 * BarWidth;  // degrees from one end to the other
constexpr float CycleSeconds = 20;

}  // namespace

Ref<ProgressComponent> ProgressComponent::Instance;

void ProgressComponent::Build() {
  Object().Add<UIGroup>().BlocksHits = false;
  UIRect& place = AddBox(Object(), "bar").Bottom(164).Size({BarWidth, 60});
  _titleText = AddText(place, Style::Name.Sized(44).Outlined(), "").Top(-74).Size({920, 64});
  Slider& bar = AddBar(place, "bar-track", "bar-fill-brass").Fill();
  _progressFill = bar;
  _wheel = AddPicture(place, "train-wheel").Scale(0.82f);
  _progressText = AddText(place, Style::Amount.Outlined(), "").Bottom(-72).Size({300, 50});
}

void ProgressComponent::Hide() {
  Object().Get<UIGroup>().Alpha = 0;
  // Ended before the value is set, or the next frame of the creep would overwrite the 1.
  _creep.End();
  SetProgressValue(1);
}

void ProgressComponent::SetProgressValue(float value) {
  _progressFill->SetValue(value);
  // The fraction is cut off, not rounded: 0.999 still reads 99%, and 100% appears when the value
  // reaches 1.
  _progressText->SetText(fmt::format("{}%", int(value * 100)));
  // Half the wheel's width is taken off so that its middle sits at the end of the fill. At 0.5
  // that is 390 pixels along, turned by -1560 degrees.
  _wheel->Left(value * BarWidth - _wheel->Rect().Size().x / 2).Turn(-value * WheelWay);
}

void ProgressComponent::SetProgressText(std::string_view text) { _titleText->SetText(text); }

void ProgressComponent::LerpProgress(float sourceValue, float targetValue, float seconds) {
  _creep.End();
  _creep = Creep(sourceValue, targetValue, seconds);
}

Task<> ProgressComponent::Creep(float sourceValue, float targetValue, float seconds) {
  for (;;) {
    // From 0.2 to 0.6 in 2 seconds, the value is 0.4 after one second. The clamp makes the last
    // step land on the target however long the frame was. With no seconds the loop is skipped, so
    // nothing is divided by zero.
    for (float elapsed = 0; elapsed < seconds;) {
      elapsed += World::Current().Clock().FrameSeconds();
      SetProgressValue(sourceValue + (targetValue - sourceValue) * Clamp01(elapsed / seconds));
      co_await NextFrame();
    }
    SetProgressText("Slow internet connection...");
    sourceValue = 0;
    targetValue = 1;
    seconds = CycleSeconds;
  }
}

void ProgressComponent::ShowFailure(const std::exception_ptr& failure) {
  // A failure before the bar has been created has nowhere to be shown.
  if (!Instance) return;
  Instance->Show();
  Instance->_creep.End();
  Instance->SetProgressText("The game can't go on: " + Describe(failure));
  Instance->ShowNoProgress();
}

// A picture and up to three lines in place of the bar.
void ProgressComponent::ShowNoProgress() {
  for (SceneObject* part : {&_progressFill->Object(), &_wheel->Object(), &_progressText->Object()})
    part->SetActive(false);
  AddPicture(*_titleText->Object().Parent(), "icons/logbook").Size({136, 136}).Top(-196);
  _titleText->SetStyle(Style::Running.Sized(42).Outlined());
  _titleText->Top(-36).Size({920, 170});
}

}  // namespace Game
