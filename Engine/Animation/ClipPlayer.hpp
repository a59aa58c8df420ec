#pragma once
#include "Engine/Animation/Animated.hpp"

namespace Engine {

// Plays single clips when it is told to, on its object and the parts below it.
//
//   auto& player = block.Add<ClipPlayer>("block");
//   co_await player.Play("add");
class ClipPlayer final : public Animated {
 public:
  // With the clips of Assets/Animations/SET.json.
  explicit ClipPlayer(std::string_view set) : Animated(set) {}
  explicit ClipPlayer(const AnimationSet& set) : Animated(set) {}

  // From the start. The wait is over when the clip is, or when something else happens to the player; one
  // that loops goes on until then.
  Wait Play(std::string_view clip);
  // Plays the chosen clip, from where it stands.
  Wait Play();
  // Chooses a clip without playing it.
  void Choose(std::string_view clip);

  void Rewind();  // to the start; it goes on playing if it does
  void Stop();    // leaves the parts as they are
  bool IsPlaying() const { return _playing; }
  float Length() const { return _clip ? _clip->length : 0; }  // seconds
  // Shows a part of the clip, from 0 to 1: for those that shouldn't run alike on all objects.
  void SetProgress(float progress);

 protected:
  void Disabled() override { Stop(); }
  void EveryFrame() override;

 private:
  void Show();

  BoundClip _clip;
  ClipTime _time;
  Pose _pose;
  Owner<WaitCore> _over;
  int _turns = 0;  // counts up whenever it is told something
  bool _playing = false;
};

}  // namespace Engine
