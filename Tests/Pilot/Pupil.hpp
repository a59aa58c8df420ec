#pragma once

#include "Engine/UI/Seen.hpp"
#include "Tests/Pilot/PilotReport.hpp"
#include "Tests/Play/HeadlessGame.hpp"

namespace Game {

// The screen is dimmed for a lesson.
bool IsLessonShown();
// Where its hand points, in the window.
std::optional<Vec2> LessonFingertip();
// Which lesson that is.
std::string IdOfShownLesson();
// START answers: the pop-ups and lessons of this visit are over.
bool IsLobbyFree();
// The lesson with this id has come, or never will.
bool HasHadLesson(std::string_view id);
// What the last step of the lesson with this id raises.
int LessonGoal(std::string_view id);

// The pilot's part in the lessons.
class Pupil {
 public:
  static constexpr std::string_view DailyPack = "DailyPack";  // the game has no id for it

  Pupil(HeadlessGame& game, bool followsOnRoad, bool followsInLobby)
      : _game(game), _followsOnRoad(followsOnRoad), _followsInLobby(followsInLobby) {}

  // Taps where the hand points, or waits for the close button. False when no lesson is shown.
  bool FollowHand(const std::vector<Tappable>& buttons);
  void AddTo(PilotReport& report) const { report.lessons = _lessons; }

 private:
  PilotLesson* NoteLesson();

  HeadlessGame& _game;
  const bool _followsOnRoad, _followsInLobby;
  double _handSeenAt = 0;
  std::vector<PilotLesson> _lessons;
};

}  // namespace Game
