/*
 * Shows a tag above a button with the time until the next start can be paid, and hides it after
 * four seconds or once the start is affordable. ShowAbove finds or makes the notice, Show sets its
 * end time, and EveryFrame keeps the text current.
 */
#include "Features/Energy/EnergyShortageNotice.hpp"

#include "Engine/World/World.hpp"
#include "Scripts/GeneralServices/Localization/TimeFormatter.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline Energy {
namespace {

constexpr double ShowSeconds = 4;

}  // namespace

void EnergyShortageNotice::ShowAbove(SceneObject& button) {
  // A hidden notice is found too, so further presses reuse it and don't stack new tags.
  auto* notice = button.FindBelow<EnergyShortageNotice>(Search::WithInactive);
  if (!notice) notice = &AddTag(button, TagColor::Red, " ", 40).Top(-84).Object().Add<EnergyShortageNotice>();
  notice->Show();
}

void EnergyShortageNotice::Show() {
  _until = World::Current().Clock().UnscaledTime() + ShowSeconds;
  Object().SetActive(true);
  EveryFrame();
  PopIn(Object());
  _audioService->PlaySound(UISoundType::LockedElement);
}

void EnergyShortageNotice::EveryFrame() {
  // Rounded up, so 0.2 s left still shows as 1 and doesn't hide the notice.
  auto seconds = int64_t(std::ceil(_energyService->SecondsUntilStart()));
  if (seconds < 1 || World::Current().Clock().UnscaledTime() > _until) return Object().SetActive(false);
  std::string format = _localizationService->Localize(Localization::MainUI::NEXT_START_FORMAT);
  Object().FindBelow<UIText>()->SetText(
      FillText(format, TimeFormatter::Format(seconds, *_localizationService)));
}

}  // namespace Game::inline Energy
