#pragma once

namespace Packages {

// What a build is made for. LocalConfig is a development build with the tables that it was packed with.
enum class BuildEnvironment {
  None = 0,
  Development = 1,
  Production = 2,
  LocalConfig = 3,
};

struct BuildEnvironmentConfig {
  enum BuildEnvironment BuildEnvironment = BuildEnvironment::Production;
  bool ShowConfiguration = false;  // a developers' window at the start

  bool IsDevelopment() const {
    return BuildEnvironment == BuildEnvironment::Development ||
           BuildEnvironment == BuildEnvironment::LocalConfig;
  }
  bool IsProduction() const { return BuildEnvironment == BuildEnvironment::Production; }

  static BuildEnvironmentConfig& Instance();
  // Sets the instance anew: as it ships, or for this start as a development build.
  static void Start(bool forDevelopment);
};

}  // namespace Packages
