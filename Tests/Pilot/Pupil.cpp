/*
 * Finds out from the running game which lesson is on the screen and where its hand points, and has
 * the pilot tap there. FollowHand leads the way: it looks for the lesson's panel, notes the
 * lesson, taps, and compares a number from LessonGoals before and after the tap to learn whether
 * the lesson's aim was met. The free functions keep nothing and ask the game anew at each call.
 * What lasts between calls is in Pupil: the lessons noted so far and the time when the hand was
 * last seen.
 */
#include "Tests/Pilot/Pupil.hpp"

#include "Features/Aim/TapAimService.hpp"
#include "Features/BoosterButton/BoostersPanelController.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/Passengers/Collection/IPassengerCollectionService.hpp"
#include "Features/PlayerTower/TowerLeveling/ITowerLevelingService.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponService.hpp"
#include "Features/Reactor/ReactorPanelController.hpp"
#include "Scripts/Features/DailyPack/IDailyPackService.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/Tutorial/TutorialPanel.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game {
namespace {

constexpr double ClickTakesEffect = 0.1;  // seconds
constexpr double HandComesBack = 3;       // after a purchase, at the latest

template <class Range, class Value>
int SumOver(const Range& range, Value value) {
  int sum = 0;
  for (const auto& element : range) sum += value(element);
  return sum;
}

// Each row pairs a lesson with a number that rises when its aim is met. Only the rise counts, so
// the number may start anywhere.
const std::pair<std::string_view, int (*)()> LessonGoals[] = {
    {TutorialIDs::FirstBattleTap, [] { return InGame<TapAimService>()->Target() ? 1 : 0; }},
    {TutorialIDs::FirstBattleBooster,
     [] {
       // A bool adds 0 or 1, so this counts the slots that aren't ready: firing one of three ready
       // boosters takes it from 0 to 1.
       return SumOver(InGame<BoostersPanelController>()->Slots(), [](auto& slot) { return !slot.IsReady(); });
     }},
    {TutorialIDs::TowerUpgradeTutor, [] { return InGame<ITowerLevelingService>()->CurrentLevel(); }},
    {TutorialIDs::InventoryPageTutor,
     [] {
       const auto& guns = *InGame<IPlayerWeaponService>();
       const PlayerWeaponType gun = guns.CurrentWeaponType();
       return SumOver(guns.GetAppliedWeaponParts(gun),
                      [&](auto* part) { return guns.GetSlotLevel(gun, part->PartType); });
     }},
    {TutorialIDs::PassengerPageTutor,
     [] {
       const auto& crew = *InGame<IPassengerCollectionService>();
       // The sum rises whichever passenger is upgraded: levels 2 and 1 give 3, and one upgrade
       // makes it 4.
       return SumOver(crew.GetUnlockedTypes(), [&](PassengerType kind) { return crew.GetLevel(kind); });
     }},
    {TutorialIDs::ReactorOpenTutor, [] { return int(InGame<ReactorPanelController>()->IsShown()); }},
    {TutorialIDs::ReactorEquipTutor,
     [] {
       return SumOver(InGame<IReactorCollectionService>()->Equipped(),
                      [](BoosterType type) { return type != BoosterType::none; });
     }},
    {TutorialIDs::ReactorUpgradeTutor,
     [] {
       const auto& boosters = *InGame<IReactorCollectionService>();
       return SumOver(boosters.Unlocked(), [&](BoosterType type) { return boosters.GetLevel(type); });
     }},
    {Pupil::DailyPack, [] { return int(!InGame<IDailyPackService>()->IsFreeAvailable()); }},
};

const TutorialPanel* ShownLessonPanel() {
  // Without a game container there is no registry to ask, so this test has to come first.
  if (!Container::Game()) return nullptr;
  for (const OpenedWindow& opened : InGame<IWindowRegistry>()->OpenedWindows())
    if (auto* panel = dynamic_cast<TutorialPanel*>(opened.Window.Get())) return panel;
  return nullptr;
}

}  // namespace

bool IsLessonShown() { return ShownLessonPanel(); }

// A booster's button brings a hand of its own.
std::optional<Vec2> LessonFingertip() {
  const TutorialPanel* panel = ShownLessonPanel();
  if (!panel) return std::nullopt;
  if (auto* hand = InGame<IGameUIHolder>()->GamePanel->Object().FindBelow<TutorialHand>())
    return hand->Object().Get<UIRect>().ToWindow({});
  return panel->Fingertip();
}

// It is stored as passed right before it is shown.
std::string IdOfShownLesson() {
  // The daily pack has no id among the passed lessons, so it must be ruled out before the last
  // entry is taken; else an earlier lesson would be named.
  if (!InGame<IGameContextService>()->IsInGameplay() && InGame<IDailyPackService>()->IsTutorialDue())
    return std::string(Pupil::DailyPack);
  return InGame<ITutorialProgress>()->Model().passedTutorials.back();
}

bool IsLobbyFree() {
  InGame<IGameUIHolder> windows;
  return windows && windows->PreLevelPanel && windows->PreLevelPanel->StartButton->OnClicked.HasListeners();
}

bool HasHadLesson(std::string_view id) { return InGame<PassedTutorials>()->IsPassed(id); }

int LessonGoal(std::string_view id) {
  for (const auto& [known, goal] : LessonGoals)
    if (known == id) return goal();
  // A lesson that the pupil notes and follows needs a row in LessonGoals, or the run ends here.
  throw std::logic_error("the pilot knows no lesson " + std::string(id));
}

bool Pupil::FollowHand(const std::vector<Tappable>& buttons) {
  if (!IsLessonShown()) return false;
  const std::optional<Vec2> fingertip = LessonFingertip();
  PilotLesson* lesson = fingertip ? NoteLesson() : nullptr;
  const bool follows = InGame<IGameContextService>()->IsInGameplay() ? _followsOnRoad : _followsInLobby;
  if (fingertip) _handSeenAt = _game.Now();
  // Between two steps the hand may be gone for a moment. If it was last seen at second 100, he
  // waits until 103 before he looks for the close button.
  if (follows && !fingertip && _game.Now() < _handSeenAt + HandComesBack) return true;
  if (!follows || !fingertip) {
    auto close =
        std::ranges::find_if(buttons, [](auto& button) { return button.object->Name == "close lesson"; });
    if (close != buttons.end()) _game.TapAt(close->place);
    // True even without a close button, so that the caller taps nothing else under the lesson.
    return true;
  }

  // Read before the tap, as the goal is a difference.
  const int before = lesson ? LessonGoal(lesson->id) : 0;
  _game.TapAt(*fingertip);
  _game.Wait(ClickTakesEffect);
  // Each tap overwrites the answer, so the last one decides. The stored id is used because the tap
  // may have ended the lesson.
  if (lesson) lesson->followed = LessonGoal(lesson->id) > before;
  return true;
}

// Nothing for the booster's card, which has no id, and
// for a way that is shown again.
PilotLesson* Pupil::NoteLesson() {
  const bool isOnRoad = InGame<IGameContextService>()->IsInGameplay();
  // Relies on a shown panel, which the caller's fingertip implies.
  if (isOnRoad && ShownLessonPanel()->ViewName() == ViewName::OverlayTutorialPanel) return nullptr;
  const std::string id = IdOfShownLesson();
  const int level = InGame<IGeneralProgressService>()->LevelShowNumber();

  auto known = std::ranges::find(_lessons, id, &PilotLesson::id);
  // Growing the vector may move its elements, so the pointer is good only until the next lesson is
  // added.
  if (known == _lessons.end()) return &_lessons.emplace_back(id, level);
  // Further steps at the same level share one entry. A lesson noted at level 3 and shown again at
  // 5 gives null, and its entry stays as it was.
  return known->level == level ? &*known : nullptr;
}

}  // namespace Game
