/*
 * Loads each animation set and effect among the assets and turns whatever is logged meanwhile into
 * failures. It also demands that sets have clips, effects have emitters, and the pictures that
 * these name exist.
 */
#include <gtest/gtest.h>

#include "Engine/Animation/AnimationSet.hpp"
#include "Engine/Core/Console.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Particles/Emitter.hpp"
#include "Engine/Storage/Folders.hpp"

namespace Engine {
namespace {

// Reading them logs whatever is wrong: faults of form, and states and clips that nobody has.
TEST(MotionTest, AreWhole) {
  // Must stand before the first load, or its complaints would be lost.
  ConsoleRecorder console;
  for (auto& file : std::filesystem::directory_iterator(Folders::Assets() / "Animations")) {
    if (file.path().extension() != ".json") continue;
    const AnimationSet& set = AnimationSet::Find(file.path().stem().string());
    EXPECT_FALSE(set.clips.empty()) << set.name;
  }
  for (auto& file : std::filesystem::directory_iterator(Folders::Assets() / "Effects")) {
    // The name is the file's without its extension, so dust.json is looked up as dust.
    std::string name = file.path().stem().string();
    EXPECT_FALSE(FindEffect(name).empty()) << name;
    for (const Emitter& emitter : FindEffect(name))
      for (const std::string& picture : emitter.pictures)
        EXPECT_TRUE(Pictures::Has(picture)) << name << ": " << picture;
  }
  for (const ConsoleLine& line : console.Lines()) ADD_FAILURE() << line.text;
}

}  // namespace
}  // namespace Engine
