/*
 * Lets callers ask whether a feature is on without knowing where the flags come from.
 */
#pragma once
#include "Features/AbTest/AbTestConfig.hpp"

namespace Game::inline AbTest {

class IAbTestService {
 public:
  virtual ~IAbTestService() = default;

  virtual bool IsEnabled(AbFeature feature) = 0;
};

}  // namespace Game::inline AbTest
