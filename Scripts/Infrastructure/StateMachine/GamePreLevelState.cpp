/*
 * Builds the current level and then takes one of three ways: the first level starts by itself, an
 * unfinished run is offered for continuation, or the lobby is shown with its pop-ups. START is
 * wired only after the pop-ups, and StartLevel then pays the energy, rebuilds the level if another
 * one was chosen and enters GameStartState. Much of this runs in flows that can outlast the state,
 * so they ask IsActive after a wait.
 */
#include "Scripts/Infrastructure/StateMachine/GamePreLevelState.hpp"

#include "Engine/World/World.hpp"
#include "Features/Energy/EnergyShortageNotice.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/Levels/FinalCurtainUI.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/Levels/Objects/LevelDepartureView.hpp"
#include "Features/ProgressMap/LevelProgressBaseUI.hpp"
#include "Scripts/Features/Panels/RateUs/RateUsPopUp.hpp"
#include "Scripts/Infrastructure/StateMachine/GameCleanupAndReloadState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameLoopState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameStartState.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"

namespace Game {

Task<> GamePreLevelState::Enter() {
  _gameContextService->SetGameplay(false);
  // Exit cancels this source, so each visit needs a fresh token before an unlock is played.
  _toolbarUnlocks.Renew();
  // The clamped number is written back, so everything below, CreateLevel included, reads the same
  // valid one.
  _generalProgressService->SetLevelShowNumber(
      _levelSequenceService->ClampLevelShowNumber(_generalProgressService->LevelShowNumber()));
  SetProgressText("Building the level...");
  _cameraFollowService->SetCustomOffset(0);
  _cameraFollowService->SetCustomYOffset(CameraFollowService::LobbyYOffset);
  co_await _levelFactory->CreateLevel(_generalProgressService->LevelShowNumber());
  PlayAmbient();

  bool isResuming = _reviveService->IsReviveProcess();
  // The resume is asked first: && keeps ShouldAutoStartFirstLevel, which may save its flag, from
  // running for an unfinished run.
  bool isAutoStart = !isResuming && ShouldAutoStartFirstLevel();
  InitializePreLevelPanel();
  RefillEnergy();
  RefreshToolbar();
  if (!isResuming) _cardsService->Reset();
  if (isAutoStart) {
    // Enter ends here with the loading screen still up; StartLevel sees to hiding it.
    StartFlow(StartLevel(true), "The start of the first level");
    co_return;
  }
  if (isResuming) {
    {
      TouchHold hold(*_uiFactory);  // what a press opened now would lie over the question, or over the run
      HideStation();
      if (!_levelRewardService->IsVictoryPaid()) {  // behind the question; START does nothing
        co_await LoadPictures();
        _preLevelPanel->Show();
        _preLevelPanel->StartButton->Show();
      }
      co_await HideLoadingScreenIfExist(true);
    }
    // The hold has ended with the block above, so the question can be answered.
    co_await TryContinueRevivedRun();
    co_return;
  }
  co_await ShowLobby();
}

// Ties the release of the pictures to the hiding of the panel and returns the wait for the load,
// which callers await before they show the panel.
Wait GamePreLevelState::LoadPictures() {
  _onLobbyHidden = _preLevelPanel->OnHidden.Connect([this] { _pictures->Release(); });
  return _pictures->Load();
}

Task<> GamePreLevelState::ShowLobby() {
  co_await LoadPictures();
  _preLevelPanel->Show();
  _preLevelPanel->StartButton->Show();
  co_await HideLoadingScreenIfExist(true);
  co_await ShowPreLevelPopups();
  // The state may have been left during the pop-ups. Exit has done its unsubscribing by then, and
  // nothing would undo a new subscription.
  if (IsActive()) Subscribe();
}

void GamePreLevelState::Exit() {
  UnSubscribe();
  _shopService->StopOpening();
  _tutorialService->StopPreLevelTutor();
  _toolbarUnlocks.Cancel();
}

void GamePreLevelState::PlayAmbient() {
  _audioService->UpdateMusicVolume(false);
  _audioService->PlayMainMenuMusic();
  MusicSoundType ambient = _levelAudioContext->AmbientMusic;
  if (ambient == MusicSoundType::None)
    _audioService->PauseMusic();
  else
    _audioService->UnpauseMusic(ambient);
}

// Asked until the answer is no for the first time.
bool GamePreLevelState::ShouldAutoStartFirstLevel() {
  CommonModel& common = _commonProgress->Model();
  if (common.HasAutoStartedFirstLevel) return false;
  // At number 1 with the lesson not passed the answer is yes and nothing is saved, so a program
  // closed before the start asks again. At number 2 the answer is no, and the saved flag makes
  // later calls return at once.
  if (_generalProgressService->LevelShowNumber() == 1 &&
      !_passedTutorials->IsPassed(TutorialIDs::FirstBattleTap))
    return true;
  common.HasAutoStartedFirstLevel = true;
  _commonProgress->SaveData();
  return false;
}

void GamePreLevelState::InitializePreLevelPanel() {
  _levelScrollPanelController->Initialize();
  _preLevelPanel = _gameUIHolder->PreLevelPanel;
  _preLevelPanel->StartButton->Localize(_localizationService->Localize(Localization::MainUI::PLAY));
  // A connection left from an earlier visit could otherwise release them during the hiding below.
  _onLobbyHidden.Disconnect();  // the pictures are there already
  _preLevelPanel->HideImmediately();
  _preLevelPanel->StartButton->HideImmediately();
}

void GamePreLevelState::RefreshToolbar() {
  // At number 1 the page stays as it is; from number 2 on it is unlocked here unless it already
  // is.
  if (_generalProgressService->LevelShowNumber() > 1 && !_toolbarService->IsPageUnlocked(PageId::Inventory))
    _toolbarService->UnlockSilently({PageId::Inventory});
  if (_shopService->IsUnlocked()) _toolbarService->Unlock({PageId::Store});
  _preLevelPanel->UpdateButtonsLockedState();
}

void GamePreLevelState::RefillEnergy() {
  // The reset goes first, or it would act on the amount just added.
  _energyGenerationService->ResetProgress();
  _energyGenerationService->Add(EnergyGenerationService::MaxFuel);
}

// Runs the pop-ups one at a time, each after the one before has ended. A curtain left from the
// last run is hidden first, or it would still cover the lobby.
Task<> GamePreLevelState::ShowPreLevelPopups() {
  if (_gameUIHolder->FinalCurtain->IsShown()) co_await _gameUIHolder->FinalCurtain->HideAsync();
  {
    TouchHold hold(*_uiFactory);
    co_await _levelScrollPanelController->CheckIfNewLevelAnim();
  }
  co_await Outlast(TryShowRateUs());
  co_await Outlast(_dailyRewardsService->TryAutoShow());
  co_await Outlast(_shopOffersService->TryAutoShow());
  co_await PlayToolbarUnlocks();
  co_await _tutorialService->CheckPreLevelTutor();
  StartToolbarUnlocks();  // those that were queued since
}

Task<> GamePreLevelState::Outlast(Task<> popup) {
  try {
    // An exception is logged and goes no further, so the caller moves on to the next pop-up.
    co_await popup.Completed();
  } catch (const std::exception& error) {
    Log::App::Error("A pop-up before the level failed: {0}", error.what());
  }
}

// Noted before it is seen, so it never comes twice.
Task<> GamePreLevelState::TryShowRateUs() {
  constexpr int RatedAtLevel = 2;
  CommonModel& common = _commonProgress->Model();
  // Only a visit at number 2 gets past this line; at 1 or 3 it returns without saving anything.
  if (common.IsRateUsShown || _generalProgressService->LevelShowNumber() != RatedAtLevel) co_return;
  common.IsRateUsShown = true;
  _commonProgress->SaveData();
  _mirvex->showCustomRateAppPopup(0);
  auto& rating = *_iViewService->GetView<RateUsPopUp>(ViewName::RateUsPopUp);
  // Captures the view service and not this state, so the handler doesn't need the state to be
  // alive.
  rating.OnHidden.Set([&views = *_iViewService] { views.DestroyView(ViewName::RateUsPopUp); });
  co_await rating.ShowFlow();
}

Task<> GamePreLevelState::PlayToolbarUnlocks() {
  // Covers a flow that begins after the state was left; the token covers leaving during the
  // animation.
  if (!IsActive()) co_return;
  co_await _toolbarUnlockAnimation->PlayPending(_preLevelPanel->toolbarGroup, _toolbarUnlocks.Token());
}

void GamePreLevelState::StartToolbarUnlocks() { StartFlow(PlayToolbarUnlocks(), "The unlock of a page"); }

void GamePreLevelState::Subscribe() {
  _preLevelPanel->StartButton->OnClicked.Set([this] {
    if (_place.IsOver()) StartFlow(StartLevel(false), "The start of a level");
  });
  _onPageUnlocked = _toolbarService->OnPageUnlocked.Connect([this](PageId) { StartToolbarUnlocks(); });
}

// Called by StartLevel and again by Exit, so it must bear a second call. The panel is still unset
// if Exit comes before InitializePreLevelPanel.
void GamePreLevelState::UnSubscribe() {
  if (_preLevelPanel) _preLevelPanel->StartButton->OnClicked.Clear();
  _onPageUnlocked.Disconnect();
}

// ---- a new run

Task<> GamePreLevelState::StartLevel(bool isFirstLevelAutoStart) {
  World::Current().Clock().ForgiveNextFrame();  // so a run doesn't depend on the time before it
  // Say the lobby stands at level 4 and the player has scrolled to 6: level 6 is loaded here, and
  // it becomes the current one in TryRecreateHighlightedLevel, after the energy is paid. With 4
  // highlighted both steps are skipped. Without enough energy nothing is loaded, and the payment
  // below decides.
  const int highlighted = _levelScrollPanelController->HighlightedLevelShowNumber();
  if (highlighted != _generalProgressService->LevelShowNumber() && _energyService->HasEnoughToStart()) {
    // Before anything is spent or destroyed for it. Whoever left the lobby's page meanwhile would come back
    // to another one after the run.
    TouchHold hold(*_uiFactory);
    _place = _levelLoadingService->LoadIfNeed(highlighted);
    // Awaits a copy, so the member stays in place for START's handler to ask.
    co_await Task<>(_place);
    if (!IsActive()) co_return;
  }
  // A refusal leaves START wired, as UnSubscribe comes later. After an automatic start the lobby
  // hasn't been shown yet, so it comes before the offer.
  if (!_energyService->TrySpendForStart()) {
    if (isFirstLevelAutoStart) co_await ShowLobby();
    co_await OfferEnergy();
    co_return;
  }
  _shopOffersService->NotifyLevelStarted();
  // From here on the energy is spent, and a second press would pay again.
  UnSubscribe();
  if (isFirstLevelAutoStart) {
    _commonProgress->Model().HasAutoStartedFirstLevel = true;
    _commonProgress->SaveData();
  }
  _preLevelPanel->StartButton->Hide();
  co_await TryRecreateHighlightedLevel(highlighted);
  EnterState<GameStartState>();
  // Left up since Enter, so a newcomer never sees the lobby behind it.
  if (isFirstLevelAutoStart) co_await HideLoadingScreenIfExist(true);
}

Task<> GamePreLevelState::OfferEnergy() {
  co_await Outlast(_shopService->ShowEnergyKit());
  if (!IsActive()) co_return;
  SceneObject& start = _preLevelPanel->StartButton->Object();  // hidden on other pages and with other levels
  // The kit may have covered the shortage, so the energy is checked once more before the notice.
  if (start.IsActiveInScene() && !_energyService->HasEnoughToStart()) EnergyShortageNotice::ShowAbove(start);
}

Task<> GamePreLevelState::TryRecreateHighlightedLevel(int highlighted) {
  // For the same level this keeps the noted rewards and the level that Enter has built.
  if (highlighted == _generalProgressService->LevelShowNumber()) co_return;
  _battleProgress->Model().ReceivedLevelRewards.clear();  // they were those of the other level
  _generalProgressService->SetLevelShowNumber(highlighted);
  co_await _levelFactory->CreateLevel(highlighted);
}

// ---- an unfinished one

// Before anything is seen: the train has left it long ago.
void GamePreLevelState::HideStation() {
  if (auto* departure =
          _levelContext->CurrentLevel->Object().FindBelow<LevelDepartureView>(Search::WithInactive))
    departure->Object().SetActive(false);
}

Task<> GamePreLevelState::TryContinueRevivedRun() {
  // With the victory paid, || skips the question and the run goes on at once. Otherwise a yes
  // resumes it, and a no drops its progress and leads through the clean-up back to the lobby.
  if (_levelRewardService->IsVictoryPaid() || co_await _continueRoutePanelProvider->Show()) {
    ResumeRevivedRun();
    EnterState<GameLoopState>();
  } else {
    _levelFinishProgressHandler->ResetProgress();
    co_await _gameUIHolder->FinalCurtain->ShowDefeatCurtainAsync();  // the station comes back behind it
    EnterState<GameCleanupAndReloadState>();
  }
}

// Must run before GameLoopState is entered: a continued run doesn't pass through GameStartState,
// so the experience, its display and the camera are prepared here.
void GamePreLevelState::ResumeRevivedRun() {
  if (_gameUIHolder->FinalCurtain->IsShown()) _gameUIHolder->FinalCurtain->Hide();
  _expService->Load();
  _gameUIHolder->GamePanel->LevelProgressBaseUI->Initialize();
  ShowRoad(*_cameraFollowService, *_levelContext->CurrentLevel, true);
  _preLevelPanel->Hide();
}

}  // namespace Game
