#pragma once
#include <string>

namespace Packages {

// What the build wrote about itself.
struct BuildInfoConfig {
  std::string FullInfo;         // one line for developers
  std::string BuildAppVersion;  // "1.2.1"
  std::string BuildTime;

  static const BuildInfoConfig& Instance();
};

}  // namespace Packages
