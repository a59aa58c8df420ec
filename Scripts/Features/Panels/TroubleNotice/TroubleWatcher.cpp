/*
 * Watches for trouble with the saves and the shipped files and tells the player. After loading,
 * Watch reports the findings of the start, then looks once per frame for a change. Each notice is
 * awaited, so they come one by one, and the watching rests while one is open.
 */
#include "Scripts/Features/Panels/TroubleNotice/TroubleWatcher.hpp"

#include "Engine/Storage/ShippedFiles.hpp"
#include "Engine/World/Waits.hpp"
#include "Scripts/Features/Panels/TroubleNotice/TroubleNoticePopUp.hpp"
#include "Scripts/Infrastructure/Entry/LoadingScreenComponent.hpp"

namespace Game::inline Panels {
namespace {

std::string_view NoticeOf(Preferences::Trouble trouble) {
  switch (trouble) {
    case Preferences::Trouble::None:
      return "";
    case Preferences::Trouble::OlderTaken:
      return Localization::Saves::OLDER_TAKEN;
    case Preferences::Trouble::AllUnreadable:
      return Localization::Saves::UNREADABLE;
    case Preferences::Trouble::InUseElsewhere:
      return Localization::Saves::IN_USE_ELSEWHERE;
  }
  return "";
}

}  // namespace

void TroubleWatcher::Initialize() { Run(Watch(), "Watching saves and files"); }

Task<> TroubleWatcher::Watch() {
  co_await Until([] { return !LoadingScreenComponent::Instance; });
  if (std::string_view trouble = NoticeOf(_preferences->TroubleAtStart()); !trouble.empty())
    co_await Tell(trouble);
  if (_saves->HasUnreadableProgress()) co_await Tell(Localization::Saves::PARTLY_UNREADABLE);
  // It starts as true, so saving that fails from the very beginning also counts as a change.
  for (bool canSave = true, knowsOfLoss = false;;) {
    bool couldSave = std::exchange(canSave, _preferences->CanSave());
    // Tells the step from able to unable. With true, false, false, true, false from frame to frame
    // there are two notices, at the second and the fifth look.
    if (couldSave && !canSave) co_await Tell(Localization::Saves::CANT_SAVE);
    if (!knowsOfLoss && !ShippedFiles::FirstLoss().empty()) {
      // Set before the wait and not reset, so just the first lost file is told.
      knowsOfLoss = true;
      co_await Tell(Localization::Installation::DAMAGED_FORMAT, ShippedFiles::FirstLoss());
    }
    co_await NextFrame();
  }
}

// Over when the player has read it.
Task<> TroubleWatcher::Tell(std::string_view key, std::string detail) {
  // Held until this coroutine ends, which is when the notice has been closed.
  GamePause pause(*_timeScale);
  Ref<TroubleNoticePopUp> view = _viewService->GetView<TroubleNoticePopUp>(ViewName::TroubleNotice);
  // The detail goes into the localized text; for the notices about saves it is empty.
  view->SetNotice(FillText(_localizationService->Localize(key), detail));
  view->Show();
  co_await view->UntilClosed();
}

}  // namespace Game::inline Panels
