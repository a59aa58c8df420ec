#pragma once

#include <array>
#include <vector>

#include "Engine/Tween/Tween.hpp"
#include "Engine/UI/UIPicture.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Reactor {

// The machine on the reactor's page: its core beats, and each beat sends a blob of energy up the pipes of the
// slots that are filled.
class ReactorSlotsAnimation final : public Component {
 public:
  struct Pipe {
    Ref<UIPicture> filling;
    Ref<Graphic> blob;
    std::array<Vec2, 4> flow;  // the blob's way from the core to the slot, in its parent's space
    Ref<SceneObject> abilityIcon;
    Tween fill, gulp;
  };

  // ---- set by the template
  std::vector<Pipe> pipes;  // one a slot
  Ref<SceneObject> energy;  // the core

  // Also starts the heartbeat, if it isn't running.
  void SetFilled(size_t index, bool filled);
  void PlayFill(size_t index);
  void Stop();

 protected:
  void Disabled() override { Stop(); }

 private:
  void Beat();
  void PushPipes();
  static void Rest(Pipe& pipe);
  static void SetFill(const Pipe& pipe, float fill);
  static void SetBulge(const Pipe& pipe, float bulge);

  Tween _heartbeat;
};

}  // namespace Game::inline Reactor
