#pragma once

#include "Engine/UI/Seen.hpp"
#include "Tests/Pilot/PilotReport.hpp"
#include "Tests/Play/HeadlessGame.hpp"

namespace Game {

// The screen is dimmed for a lesson.
bool IsLessonShown();
// Where its hand points, in the window.
std::optional<Vec2> LessonFingertip();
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

  Pupil(HeadlessGame& game, bool isIdle) : _game(game), _isIdle(isIdle) {}

  // Taps where the hand points; the idle one waits for the close button. False when no lesson is shown.
  bool FollowHand(const std::vector<Tappable>& buttons);
  void AddTo(PilotReport& report) const { report.lessons = _lessons; }

 private:
  PilotLesson* NoteLesson();

  HeadlessGame& _game;
  const bool _isIdle;
  std::vector<PilotLesson> _lessons;
};

}  // namespace Game
