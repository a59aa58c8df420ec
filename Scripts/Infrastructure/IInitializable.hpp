#pragma once

namespace Game {

// A service that prepares something once all services are there. Those of the program are called when the
// saves have been loaded, those of the game's scene when it stands; both in the order of their bindings.
class IInitializable {
 public:
  virtual ~IInitializable() = default;
  virtual void Initialize() = 0;
};

}  // namespace Game
