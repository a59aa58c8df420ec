/*
 * Answers from the configuration that the config service gives, asking for it at each call, so no
 * answer is kept here.
 */
#pragma once
#include "Features/AbTest/IAbTestService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline AbTest {

class AbTestService final : public IAbTestService {
 public:
  bool IsEnabled(AbFeature feature) override { return _configs->Get<AbTestConfig>().IsEnabled(feature); }

 private:
  Inject<IConfigService> _configs;
};

}  // namespace Game::inline AbTest
