#pragma once
#include <string>

namespace Engine {

// What the machine says of itself.
struct Device {
  static std::string Model();
  static std::string Name();
  static std::string OperatingSystem();
  static int MemoryMegabytes();
};

}  // namespace Engine
