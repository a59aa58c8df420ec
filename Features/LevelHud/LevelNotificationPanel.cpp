/*
 * Holds one ready-made sign for each kind of notice and shows one at a time. ShowNotice switches
 * the others off, opens the window, drops the sign in and sets a timer that hides the window
 * again. Build has to come first, since it fills the list that notices are looked up in.
 */
#include "Features/LevelHud/LevelNotificationPanel.hpp"

#include "Engine/Tween/Sequence.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline LevelHud {
namespace {

constexpr float StaySeconds = 1.8f;

}  // namespace

void LevelNotificationPanel::Build() {
  showDuration = 0.15f, hideDuration = 0.3f;
  // The order has to match LevelNotice, whose value is the index in ShowNotice.
  _notices = {AddNotice("sign-victory", "icons/gift", Localization::Stops::SUCCESS),
              AddNotice("sign-defeat", "icons/stage-lost", Localization::Levels::EMPTY),
              AddNotice("sign-title", "icons/face-angel", Localization::Levels::SAVED_BY_ANGEL),
              AddNotice("sign-title", "icons/buff-type-train", Localization::Stops::TRAIN_IS_FULL)};
}

SceneObject& LevelNotificationPanel::AddNotice(std::string_view sign, std::string_view icon,
                                               std::string_view textKey) {
  UIPicture& plate = AddSign(Object(), Text(textKey), sign).Width(760).CenterY(480);
  AddPicture(plate, icon).Size({150, 150}).Top(-138);
  return plate.Object();
}

void LevelNotificationPanel::ShowNotice(LevelNotice notice) {
  for (auto& sign : _notices) sign->SetActive(false);
  SceneObject& sign = *_notices[size_t(notice)];
  sign.SetActive(true);
  Show();
  DropIn(sign);
  // Drops the timer of an earlier notice. Without this, a notice that comes one second after
  // another would be hidden after 0.8 seconds instead of 1.8.
  KillTweens(*this);
  Sequence(*this).Interval(StaySeconds).Call([this] { Hide(); }).Unscaled();
}

}  // namespace Game::inline LevelHud
