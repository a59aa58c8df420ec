/*
 * Runs one pooled effect from its start to its return to the pool. Play, PlayAsync and
 * ReleaseWhenGone differ in what ends the wait; the first two pass through Finish, which raises
 * EffectFinished before Release. _playing holds the wait of Play or ReleaseWhenGone, so each new
 * start ends the old one first.
 */
#include "Scripts/GeneralServices/Effects/EffectPlayer.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/World/Waits.hpp"

namespace Game::inline Effects {
namespace {

constexpr float ScreenEffectDelay = 1;  // seconds that an effect of the interface lives at least

}  // namespace

void EffectPlayer::Play(bool isUI) {
  // EffectFinished isn't raised on this way out.
  if (!Object().IsActiveInScene()) return Release();
  PlayWithoutRelease();
  _playing.End();
  _playing = ReleaseAtEnd(isUI);
}

Task<> EffectPlayer::ReleaseAtEnd(bool isUI) {
  if (duration > 0) {
    co_await Seconds(duration);
  } else {
    // Counts only without a fixed duration: with a duration of 0.5, an interface effect ends after
    // 0.5 seconds.
    if (isUI) co_await Seconds(ScreenEffectDelay);
    co_await Until([this] { return !particleSystem->IsPlaying(); });
  }
  Finish();
}

Task<> EffectPlayer::PlayAsync(CancelToken token) {
  // A wait left from an earlier Play would release the player in the middle of this one.
  _playing.End();
  PlayWithoutRelease();
  co_await Until([this, token] { return token.IsCancelled() || !particleSystem->IsPlaying(); });
  if (token.IsCancelled()) Console::Warning("Interrupted cancel of effect");
  Finish();
}

void EffectPlayer::Finish() {
  EffectFinished(*this);
  Release();
}

void EffectPlayer::ReleaseWhenGone() {
  StopEmit();
  _playing.End();
  _playing = ReleaseAfterLast();
}

Task<> EffectPlayer::ReleaseAfterLast() {
  co_await Until([this] { return !particleSystem->IsPlaying(); });
  Release();
}

void EffectPlayer::SetOrder(int order) { particleSystem->Object().Get<SortingGroup>().SetOrder(order); }

void EffectPlayer::SetSize(const Bounds& area) {
  for (ParticleSystem* system : Object().FindAllBelow<ParticleSystem>(Search::WithInactive)) {
    system->Settings.area = area.Size();
    system->Settings.at = area.Center();
  }
}

// It comes from a pool, and may have been turned or scaled.
void EffectPlayer::OnTake() {
  Object().SetLocalAngle(0);
  Object().SetLocalScale(1);
  Object().SetTurned(false);
}

void EffectPlayer::OnRelease() {
  // A wait that outlived the release could later release a copy that someone else has taken.
  _playing.End();
  StopPlay();
  Released(*this);
}

}  // namespace Game::inline Effects
