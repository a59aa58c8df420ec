/*
 * Creates the effects service and turns each line logged meanwhile into a failure, so the recorder
 * must exist before the service.
 */
#include <gtest/gtest.h>

#include "Engine/Core/Console.hpp"
#include "Scripts/GeneralServices/Effects/EffectsService.hpp"

namespace Game {
namespace {

TEST(EffectRowsTest, AreWhole) {
  ConsoleRecorder console;
  Container container("test");
  container.Bind<EffectsService>();
  container.Get<EffectsService>();
  for (const ConsoleLine& line : console.Lines()) ADD_FAILURE() << line.text;
}

}  // namespace
}  // namespace Game
