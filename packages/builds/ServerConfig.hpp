#pragma once
#include <string>
#include <vector>

#include "packages/builds/BuildEnvironmentConfig.hpp"

namespace Packages {

// Where the game server answers. No host means that there is none.
struct ServerData {
  int Port = 0;
  std::string Host;
  std::string Scheme;
  std::string ServerKey;
  BuildEnvironment Environment = BuildEnvironment::None;
};

struct ServerConfig {
  BuildEnvironment Environment = BuildEnvironment::Production;
  std::vector<ServerData> Servers;

  // The first server of the environment; LocalConfig uses that of Development.
  struct ServerData ServerData() const;

  static ServerConfig& Instance();
};

// Where content would be downloaded from.
struct CdnConfig {
  std::string CdnCurrentUrl;

  static const CdnConfig& Instance();
};

}  // namespace Packages
