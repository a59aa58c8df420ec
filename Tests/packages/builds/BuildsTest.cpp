/*
 * Checks the build settings the game ships with and how a server is picked for an environment.
 */
#include <algorithm>

#include <gtest/gtest.h>

#include "packages/builds/BuildInfoConfig.hpp"
#include "packages/builds/ServerConfig.hpp"

namespace Packages {
namespace {

TEST(BuildsTest, TheGameShipsForProductionAndKnowsItsVersion) {
  EXPECT_TRUE(BuildEnvironmentConfig::Instance().IsProduction());
  EXPECT_FALSE(BuildEnvironmentConfig::Instance().IsDevelopment());
  const std::string& version = BuildInfoConfig::Instance().BuildAppVersion;
  // Two dots, as in 1.2.3.
  EXPECT_EQ(std::count(version.begin(), version.end(), '.'), 2) << version;
}

TEST(BuildsTest, TheFirstServerOfTheEnvironmentCounts) {
  ServerConfig config{BuildEnvironment::LocalConfig,
                      {{1, "a", "", "", BuildEnvironment::Production},
                       {2, "b", "", "", BuildEnvironment::Development},
                       {3, "c", "", "", BuildEnvironment::Development}}};
  // LocalConfig takes the Development servers, and the first of the two wins; None matches no
  // entry and yields port 0.
  EXPECT_EQ(config.ServerData().Port, 2);
  config.Environment = BuildEnvironment::None;
  EXPECT_EQ(config.ServerData().Port, 0);
}

}  // namespace
}  // namespace Packages
