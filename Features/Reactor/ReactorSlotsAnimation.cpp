/*
 * Moves the reactor's machine: the core beats, filled pipes pass blobs along and a newly equipped
 * slot fills up. Beat starts itself again when it ends, and at the end of each squeeze PushPipes
 * sends blobs through the pipes that are full and at rest. PlayFill drives the filling and the
 * blob of one pipe, which the beats skip meanwhile. Both move the same blob, so Rest ends them
 * before a new fill.
 */
#include "Features/Reactor/ReactorSlotsAnimation.hpp"

#include "Engine/Graphics/Picture.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Engine/World/World.hpp"

namespace Game::inline Reactor {

namespace {

// Seconds.
constexpr float PipeFillDuration = 0.9f, GulpDuration = 0.7f, GulpStagger = 0.07f, PumpDuration = 0.25f;
constexpr float HeartbeatPeriod = 1.2f, HeartbeatJitter = 0.2f, SqueezeDuration = 0.18f,
                ReleaseDuration = 0.35f;
constexpr float PeakShare = 0.4f;  // of the release, for its outward thump
// Shares of the scale.
constexpr float PumpStrength = 0.03f, IdlePump = 0.5f, SqueezeStrength = 0.04f, ReleaseStrength = 0.02f;

// A blob's position runs from 0 to 1. It starts three widths before its pipe and ends as far behind it.
struct BulgeTrack {
  static constexpr float Width = 0.08f, FlowMax = 0.85f, EdgeSoftness = 0.04f, EdgeWobble = 0.02f;
  // 0.85 + 6 * 0.08 = 1.33, the pipe and three widths on either side.
  static constexpr float Length = FlowMax + 6 * Width;

  // The pipe's start lies at 0.24 / 1.33, about 0.18, and its end at 1.09 / 1.33, about 0.82.
  static constexpr float ToBulge(float centre) { return (3 * Width + centre) / Length; }
  static constexpr float AtFill(float fill) { return ToBulge((FlowMax + EdgeSoftness + EdgeWobble) * fill); }
  static constexpr float Arrival() { return ToBulge(FlowMax); }
};

Tween PulseIcon(SceneObject& icon, float strength) {
  return Sequence()
      .Append(TweenScale(icon, 1 + strength, PumpDuration / 2).Ease(Ease::InOutSine))
      .Append(TweenScale(icon, 1, PumpDuration / 2).Ease(Ease::InOutSine));
}

}  // namespace

void ReactorSlotsAnimation::SetFilled(size_t index, bool filled) {
  Pipe& pipe = pipes.at(index);
  if (!filled) Rest(pipe);
  pipe.filling->Object().SetActive(filled);
  // Stop ends the loop, so the next call here brings it back.
  if (_heartbeat.IsOver()) Beat();
}

void ReactorSlotsAnimation::PlayFill(size_t index) {
  Pipe& pipe = pipes.at(index);
  Rest(pipe);
  // Rest may have completed an earlier fill and left the pipe full.
  SetFill(pipe, 0);
  // The lambdas hold a reference into pipes, so that vector mustn't be resized while a tween runs.
  auto rise = [&pipe](float fill) {
    SetFill(pipe, fill);
    SetBulge(pipe, BulgeTrack::AtFill(fill));
  };
  auto runOut = [&pipe](float bulge) { SetBulge(pipe, bulge); };
  // The icon's pulse and the blob's way out start together once the pipe is full. The way out
  // lasts 0.7 * 0.18, about 0.13 seconds, which is the speed of a gulp.
  pipe.fill =
      Sequence(*this)
          .Append(TweenValue(0, 1, PipeFillDuration, rise).Ease(Ease::InQuad))
          .Append(PulseIcon(*pipe.abilityIcon, PumpStrength))
          .Join(TweenValue(BulgeTrack::Arrival(), 1, GulpDuration * (1 - BulgeTrack::Arrival()), runOut)
                    .Ease(Ease::Linear));
}

void ReactorSlotsAnimation::Stop() {
  for (Pipe& pipe : pipes) Rest(pipe);
  _heartbeat.Kill();
  // A beat can be cut in any phase, so the core's size is put back by hand.
  energy->SetLocalScale(1);
}

void ReactorSlotsAnimation::Beat() {
  // 1.2 - 0.18 - 0.35 leaves 0.67 seconds, and with the jitter a beat takes 1.2 to 1.4. Each beat
  // rolls its own pause.
  float rest = HeartbeatPeriod - SqueezeDuration - ReleaseDuration +
               World::Current().LooksDice().Number(0, HeartbeatJitter);
  _heartbeat = Sequence(*this)
                   .Append(TweenScale(*energy, 1 - SqueezeStrength, SqueezeDuration).Ease(Ease::InSine))
                   .Call([this] { PushPipes(); })
                   .Append(TweenScale(*energy, 1 + ReleaseStrength, ReleaseDuration * PeakShare))
                   .Append(TweenScale(*energy, 1, ReleaseDuration * (1 - PeakShare)).Ease(Ease::InOutSine))
                   .Interval(rest)
                   .OnDone([this] { Beat(); });
}

void ReactorSlotsAnimation::PushPipes() {
  float delay = 0;
  for (Pipe& pipe : pipes) {
    if (!pipe.filling->Object().IsActive() || !pipe.fill.IsOver()) continue;
    pipe.gulp.Complete();
    pipe.gulp =
        Sequence(*this)
            .Insert(delay, TweenValue(0, 1, GulpDuration, [&pipe](float bulge) { SetBulge(pipe, bulge); })
                               .Ease(Ease::Linear))
            .Insert(delay + GulpDuration * BulgeTrack::Arrival(),
                    PulseIcon(*pipe.abilityIcon, PumpStrength * IdlePump));
    // Skipped pipes add no delay, so the third blob starts 0.14 seconds after the first whichever
    // slots are filled.
    delay += GulpStagger;
  }
}

void ReactorSlotsAnimation::Rest(Pipe& pipe) {
  pipe.fill.Complete();
  pipe.gulp.Complete();
  // Comes last, since completing the tweens moves the blob too. At 0 it is fully transparent.
  SetBulge(pipe, 0);
}

// The picture of a part may have an empty margin.
void ReactorSlotsAnimation::SetFill(const Pipe& pipe, float fill) {
  // Turns a share of the drawn part into a share of the whole box. With a box from 0 to 100 and a
  // drawing from 10 to 90, fills of 0, 0.5 and 1 give 0.1, 0.5 and 0.9.
  const Picture& picture = *pipe.filling->Shown();
  pipe.filling->SetAmount((Lerp(picture.drawn.min.y, picture.drawn.max.y, fill) - picture.box.min.y) /
                          picture.box.Size().y);
}

void ReactorSlotsAnimation::SetBulge(const Pipe& pipe, float bulge) {
  // 0 at the pipe's start and 1 at its end, below or above that while the blob is outside.
  float along = (bulge - BulgeTrack::ToBulge(0)) / (BulgeTrack::Arrival() - BulgeTrack::ToBulge(0));
  float onPipe = Clamp01(along), at = onPipe * float(pipe.flow.size() - 1);
  // Four points make three legs, so 0.5 falls halfway between the second and the third point. The
  // min keeps the next point in range at the very end.
  size_t from = std::min(size_t(at), pipe.flow.size() - 2);
  pipe.blob->Object().SetLocalPosition(Lerp(pipe.flow[from], pipe.flow[from + 1], at - float(from)));
  // Outside the pipe the blob waits at the nearest end and fades over two widths. One width away
  // it is half transparent.
  pipe.blob->Tint.a = Clamp01(1 - std::abs(along - onPipe) * BulgeTrack::FlowMax / (2 * BulgeTrack::Width));
}

}  // namespace Game::inline Reactor
