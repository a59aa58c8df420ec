#pragma once

namespace Engine {

class Physics {
 public:
  void Simulate(float) {}
  void TellContacts() {}
  void PlaceBodies(float) {}
};

}  // namespace Engine
