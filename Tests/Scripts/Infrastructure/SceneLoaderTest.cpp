/*
 * Checks that the services of a scene live longer than its objects and end before the next scene
 * of that name brings its own. The fixture puts the loader and the scene service into one project
 * container and defines "Game", whose Install binds a Level and whose Build adds a Tenant and a
 * Provider. Unloading finishes only in a later world.Frame(), so the tests step frames by hand and
 * read openLevels in between.
 */
#include "Scripts/Infrastructure/Scene/SceneLoader.hpp"

#include <gtest/gtest.h>

#include "Engine/Core/Console.hpp"
#include "Scripts/Infrastructure/Scene/GameSceneComponentsProvider.hpp"
#include "Scripts/Infrastructure/Scene/SceneService.hpp"

namespace Game {
namespace {

// Shared by the tests and never reset: a Level left over from one test would shift the counts in
// the next.
int openLevels = 0;
struct Level {
  Level() { ++openLevels; }
  ~Level() { --openLevels; }
};
// Uses its service to the very end.
struct Tenant : Component {
  void Destroyed() override { EXPECT_GT(openLevels, 0); }
};

using Provider = KestrowGameSceneComponentsProvider;

struct SceneLoaderTest : testing::Test {
  SceneLoaderTest() {
    project.Bind<SceneLoader, ISceneLoader>();
    project.Bind<SceneService<Provider>, ISceneService<Provider>>();
    // Build asks for no Level, so the eager binding is what lets openLevels rise through loading
    // alone.
    Loader().Define("Game", {.Install = [](Container& services) { services.BindEager<Level>(); },
                             .Build =
                                 [](Scene& scene) {
                                   scene.AddRoot("first").Add<Tenant>();
                                   // Sits under the second root, so a search that looks at the
                                   // first root only would not find it.
                                   scene.AddRoot("second").Add<Provider>();
                                 }});
  }
  ISceneLoader& Loader() { return project.Get<ISceneLoader>(); }
  // May return before the scene is there: while an old "Game" is still ending, the load waits for
  // it and needs frames to go on.
  void Load() { Engine::Run(Loader().LoadSceneFromAssets("Game"), "load"); }
  Provider* Found() { return project.Get<ISceneService<Provider>>().ComponentsProvider(); }

  Container project{"project"};
  World world;
};

TEST_F(SceneLoaderTest, ServicesOfASceneEndAfterItsObjects) {
  Load();
  EXPECT_TRUE(InGame<Level>());
  EXPECT_TRUE(Found());
  // Unloading has two steps. The scene and its container are out of reach at once, but the Level
  // lives until the frame in which the objects have gone.
  Task<> unload = Loader().UnloadSceneFromCached("Game");
  EXPECT_FALSE(InGame<Level>());
  EXPECT_FALSE(Loader().HasActiveScene("Game"));
  EXPECT_EQ(openLevels, 1);
  EXPECT_FALSE(unload.IsOver());
  world.Frame();
  EXPECT_EQ(openLevels, 0);
  EXPECT_TRUE(unload.IsOver());
}

TEST_F(SceneLoaderTest, TheNextOfTwoScenesWithOneNameIsFound) {
  Load();
  // A Ref turns false when its object is destroyed, which a plain pointer could not tell. It
  // proves that Found() no longer means the old Provider.
  Ref<Provider> old = Found();
  Loader().UnloadScene("Game");
  Load();
  EXPECT_EQ(openLevels, 1) << "the new services begin only when the old ones have ended";
  // One frame is enough to end the old scene, as the test above shows; the second lets the waiting
  // load go on.
  world.Frame();
  world.Frame();
  EXPECT_TRUE(InGame<Level>());
  EXPECT_TRUE(Found());
  EXPECT_FALSE(old);
}

TEST_F(SceneLoaderTest, AFailedLoadLeavesNothingBehind) {
  // Install succeeds and only Build throws, so there are already services to take back when the
  // load fails. "Unknown" fails earlier, as it was never defined.
  Loader().Define("Broken", {.Install = [](Container& services) { services.BindEager<Level>(); },
                             .Build = [](Scene&) { throw std::runtime_error("no level"); }});
  for (std::string name : {"Broken", "Unknown"}) {
    Wait load = Loader().LoadSceneFromAssets(name);
    EXPECT_TRUE(load.Core()->Failure());
    EXPECT_FALSE(Loader().HasActiveScene(name));
  }
  EXPECT_FALSE(Container::Game());
  ConsoleRecorder console;
  EXPECT_FALSE(Found());
  EXPECT_TRUE(console.Has("No exist component in scene"));
}

TEST_F(SceneLoaderTest, AnotherSceneWithServicesLeavesThoseOfTheGameInPlace) {
  Load();
  // Has an Install, and so services of its own, which must not take the place of those that InGame
  // looks in.
  Loader().Define("Preview", {.Install = [](Container&) {}});
  Engine::Run(Loader().LoadSceneFromAssets("Preview"), "load");
  EXPECT_TRUE(InGame<Level>());
}

}  // namespace
}  // namespace Game
