/*
 * Plays one chosen clip at a time: each frame moves its time on, raises the events passed and
 * poses the parts, until the clip is over and the wait finishes. Choosing, rewinding, stopping and
 * setting the progress count _turns up, by which a frame notices that an event's handler did so
 * and leaves the new state alone.
 */
#include "Engine/Animation/ClipPlayer.hpp"

namespace Engine {

Wait ClipPlayer::Play(std::string_view clip) {
  Choose(clip);
  return Play();
}

Wait ClipPlayer::Play() {
  if (!_clip || !IsActive()) return Wait();
  if (_time.IsOver(*_clip)) Rewind();
  if (!_over || _over->IsOver()) _over = Owner<WaitCore>(new WaitCore);
  _playing = true;
  Show();
  return Wait(_over);
}

void ClipPlayer::Choose(std::string_view clip) {
  Stop();
  _clip = Bind(clip);
  _time = {};
}

void ClipPlayer::Rewind() {
  ++_turns;
  _time = {};
}

void ClipPlayer::Stop() {
  ++_turns;
  _playing = false;
  if (_over && !_over->IsOver()) _over->FinishLater(WaitCore::Outcome::Done);
  _over = {};
}

void ClipPlayer::SetProgress(float progress) {
  ++_turns;
  _time = {double(progress) * Length()};
  Show();
}

void ClipPlayer::EveryFrame() {
  if (!_playing) return;
  int turns = _turns;
  bool stays = _time.Advance(*_clip, FrameSeconds(), [this, turns](const ClipEvent& event) {
    Raise(event);
    return _turns == turns;
  });
  if (!stays) return;
  Show();
  if (!_time.IsOver(*_clip)) return;
  _playing = false;
  // Empties _over before Finish, so that a Play from then on makes a new wait.
  Owner<WaitCore> over = std::exchange(_over, {});
  over->Finish();
}

void ClipPlayer::Show() {
  if (!_clip) return;
  _pose.assign(Parts().Count(), {});
  _clip.Pose(_time.Seconds(*_clip), Parts(), _pose);
  Parts().Show(_pose);
}

}  // namespace Engine
