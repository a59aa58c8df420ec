/*
 * Loads the settings of a build, each on the first call of its Instance, and keeps them for the
 * rest of the run. The environment and the servers can be changed in memory, while build info and
 * CDN are constant. The described member names are what connects the structs with the settings.
 */
#include <boost/describe/class.hpp>

#include "Engine/Data/Settings.hpp"
#include "packages/builds/BuildInfoConfig.hpp"
#include "packages/builds/ServerConfig.hpp"

namespace Packages {

BOOST_DESCRIBE_STRUCT(BuildEnvironmentConfig, (), (BuildEnvironment, ShowConfiguration))
BOOST_DESCRIBE_STRUCT(BuildInfoConfig, (), (FullInfo, BuildAppVersion, BuildTime))
BOOST_DESCRIBE_STRUCT(ServerData, (), (Port, Host, Scheme, ServerKey, Environment))
BOOST_DESCRIBE_STRUCT(ServerConfig, (), (Environment, Servers))
BOOST_DESCRIBE_STRUCT(CdnConfig, (), (CdnCurrentUrl))

void BuildEnvironmentConfig::Start(bool forDevelopment) {
  // Copied only on the first call, so Start must come before anyone changes the instance. Each
  // later call begins from this copy, so Start(false) also undoes an earlier Start(true).
  static const BuildEnvironmentConfig shipped = Instance();
  Instance() = shipped;
  if (forDevelopment) Instance().BuildEnvironment = BuildEnvironment::Development;
}

BuildEnvironmentConfig& BuildEnvironmentConfig::Instance() {
  static auto config = Engine::LoadSettings<BuildEnvironmentConfig>("Builds/BuildEnvironmentConfig");
  return config;
}

const BuildInfoConfig& BuildInfoConfig::Instance() {
  static const auto config = Engine::LoadSettings<BuildInfoConfig>("Builds/BuildInfoConfig");
  return config;
}

ServerConfig& ServerConfig::Instance() {
  static auto config = Engine::LoadSettings<ServerConfig>("Builds/ServerConfig");
  return config;
}

const CdnConfig& CdnConfig::Instance() {
  static const auto config = Engine::LoadSettings<CdnConfig>("Cdn/CdnConfig");
  return config;
}

// Returns a copy; if no server fits, its empty host says that there is none. The word struct is
// needed because the method has the same name as the type.
struct ServerData ServerConfig::ServerData() const {
  auto environment =
      Environment == BuildEnvironment::LocalConfig ? BuildEnvironment::Development : Environment;
  for (const struct ServerData& server : Servers)
    if (server.Environment == environment) return server;
  return {};
}

}  // namespace Packages
