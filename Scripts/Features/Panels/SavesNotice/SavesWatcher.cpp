/*
 * Tells the player about trouble with the saves, one notice after another. Once the loading screen
 * is gone, Watch reports what was found at the start, then stays in a loop for as long as it runs
 * and reports when saving stops working. Tell is awaited, so two notices can't overlap.
 */
#include "Scripts/Features/Panels/SavesNotice/SavesWatcher.hpp"

#include "Engine/World/Waits.hpp"
#include "Scripts/Features/Panels/SavesNotice/SavesNoticePopUp.hpp"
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
  // A value outside the enum gives no notice either.
  return "";
}

}  // namespace

void SavesWatcher::Initialize() { Run(Watch(), "Watching the saves"); }

Task<> SavesWatcher::Watch() {
  co_await Until([] { return !LoadingScreenComponent::Instance; });
  std::string trouble(NoticeOf(_preferences->TroubleAtStart()));
  if (!trouble.empty()) co_await Tell(trouble);
  if (_saves->HasUnreadableProgress()) co_await Tell(std::string(Localization::Saves::PARTLY_UNREADABLE));
  for (;;) {
    co_await Until([this] { return !_preferences->CanSave(); });
    co_await Tell(std::string(Localization::Saves::CANT_SAVE));
    // Waits for recovery before listening again, so one lasting failure is told once and a later
    // one anew.
    co_await Until([this] { return _preferences->CanSave(); });
  }
}

// Over when the player has read it.
Task<> SavesWatcher::Tell(std::string key) {
  // Lives across the wait below, so the game stands still until the notice is closed.
  GamePause pause(*_timeScale);
  Ref<SavesNoticePopUp> view = _viewService->GetView<SavesNoticePopUp>(ViewName::SavesNotice);
  view->SetNotice(_localizationService->Localize(key));
  view->Show();
  co_await view->UntilClosed();
}

}  // namespace Game::inline Panels
