/*
 * Checks how picture groups load, are kept and are let go, and what a lookup gives for an unknown
 * name. Find hands out a picture before its texture is there; a PictureGroup brings the texture in
 * while the world runs frames, and it stays while a group holds it. LoadAfter outlasts a test, so
 * those that ask for a number of frames put it back.
 */
#include "Engine/Graphics/Pictures.hpp"

#include <gtest/gtest.h>

#include "Engine/Core/Console.hpp"
#include "Engine/Graphics/Figures.hpp"
#include "Engine/Graphics/Texture.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

// Until its group is loaded, a picture has a texture no wider than one texel.
bool IsShown(const Picture& picture) { return picture.texture->Width() > 1; }

TEST(PicturesTest, GroupsLoadInTheBackgroundAndStayAsLongAsSomebodyNeedsThem) {
  Pictures::LoadAfter({});
  World world;
  auto comes = [&world](const Wait& loaded) {
    // Gives up after 1000 rounds, at least five seconds, so a load that never ends fails instead
    // of hanging.
    for (int i = 0; i < 1000 && !loaded.IsOver(); ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(5));
      world.Frame();
    }
    return loaded.IsOver();
  };
  const Picture& sky = Pictures::Find("ruins-1-sky");
  EXPECT_GT(sky.box.Size().x, 2000);
  EXPECT_FALSE(IsShown(sky));
  {
    PictureGroup first("ruins");
    EXPECT_FALSE(IsShown(sky));
    EXPECT_TRUE(comes(first.Loaded()));
    EXPECT_TRUE(IsShown(sky));
    PictureGroup second("ruins");
    EXPECT_TRUE(second.Loaded().IsOver());
    first = {};
    EXPECT_TRUE(IsShown(sky));
  }
  EXPECT_FALSE(IsShown(sky));
  // The group dies with this statement, yet its wait must still end, and without showing the
  // picture.
  const Wait released = PictureGroup("ruins").Loaded();
  EXPECT_TRUE(comes(released));
  EXPECT_FALSE(IsShown(sky));
}

TEST(PicturesTest, AGroupComesAfterTheFramesThatItIsToldToTake) {
  Pictures::LoadAfter(3);
  World world;
  const Picture& sky = Pictures::Find("ruins-1-sky");
  PictureGroup ruins("ruins");
  world.Frame(), world.Frame();
  EXPECT_FALSE(IsShown(sky) || ruins.Loaded().IsOver());
  world.Frame();
  EXPECT_TRUE(IsShown(sky) && ruins.Loaded().IsOver());
  EXPECT_TRUE(PictureGroup("ruins").Loaded().IsOver());
  Pictures::LoadAfter({});
}

TEST(PicturesTest, AGroupWhoseWorldEndedTooEarlyIsThereForTheNext) {
  Pictures::LoadAfter(3);
  {
    World world;
    PictureGroup ruins("ruins");
    // One of three frames: the world ends before the load does, and the next world must get Done
    // without running a frame.
    world.Frame();
  }
  Pictures::LoadAfter(0);
  World world;
  EXPECT_EQ(PictureGroup("ruins").Loaded().Core()->How(), WaitCore::Outcome::Done);
  Pictures::LoadAfter({});
}

TEST(PicturesTest, PartsOfTheInterfaceKnowWhatStretches) {
  const Picture& button = Pictures::Find("button-primary-normal");
  EXPECT_EQ(button.slice, (Picture::Edges{.left = 46, .top = 46, .right = 46, .bottom = 58}));
  EXPECT_EQ(button.padding, (Picture::Edges{.left = 36, .top = 20, .right = 36, .bottom = 30}));
  EXPECT_EQ(button.box.Size(), (Vec2{160, 128}));
}

TEST(PicturesTest, MissingOnesAreNamedOnceAndShowAStandIn) {
  ConsoleRecorder console;
  const Picture& missing = Pictures::Find("no-such-picture");
  EXPECT_TRUE(IsShown(missing));
  EXPECT_FALSE(missing.drawn.IsEmpty());
  EXPECT_EQ(&Pictures::Find("no-such-picture"), &missing);
  EXPECT_EQ(Figures::Find("no-such-picture").parts.at(0).picture, &missing);
  // Counted before the unknown group below reports as well; two lookups of the picture and one of
  // the figure make a single error.
  EXPECT_EQ(console.Count(ConsoleKind::Error), 1);
  EXPECT_TRUE(console.Has("no-such-picture"));
  EXPECT_FALSE(Pictures::Has("no-such-picture") || Figures::Has("no-such-picture"));

  PictureGroup nowhere("no-such-place");
  EXPECT_TRUE(nowhere.Loaded().IsOver());
  EXPECT_TRUE(console.Has("no-such-place"));
}

}  // namespace
}  // namespace Engine
