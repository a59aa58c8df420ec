/*
 * Loads assets by address through an Assets that a container makes, and compares what comes back
 * with the registered or shipped asset. Loads by a plain address give the asset itself, while
 * loads by an AssetReference give a shared holder that is emptied by its last release. A failed
 * load arrives as an exception, whose text the tests compare.
 */
#include "Engine/Assets/Assets.hpp"

#include <gtest/gtest.h>

namespace Engine {
namespace {

class AssetsTest : public testing::Test {
 protected:
  // What a load gave, or the text of its failure. Loads are over at once.
  template <class T, class Address>
  auto Load(const Address& address) {
    // The task must already be over here, as no world runs frames to finish it. A failure is kept
    // in the core and is rethrown, which is how FailureOf gets its text.
    auto task = assets.Load<T>(address);
    Wait wait = task;
    EXPECT_TRUE(wait.IsOver());
    if (wait.Core()->Failure()) std::rethrow_exception(wait.Core()->Failure());
    return *task.Core()->value;
  }
  template <class T>
  std::string FailureOf(const std::string& address) {
    try {
      Load<T>(address);
      return "";
    } catch (const std::runtime_error& e) {
      return e.what();
    }
  }

  Audio audio;
  Container container{"test"};
  // Runs while the fixture is built, so audio and container must stay declared above it. The Audio
  // is bound before Assets is asked for.
  Assets& assets = [this]() -> Assets& {
    container.BindExisting(audio);
    container.Bind<Assets>();
    return container.Get<Assets>();
  }();
  Template raider{"Raider", [](SceneObject&) {}};
};

TEST_F(AssetsTest, LoadsEachKindByItsAddress) {
  assets.Register("Enemies/Raider", raider);
  EXPECT_EQ(Load<Template>("Enemies/Raider")->Name, "Raider");
  EXPECT_EQ(Load<Picture>("panel-window")->name, "panel-window");
  EXPECT_GT(Load<AudioClip>("sounds/Tap.ogg")->Seconds(), 0);
  EXPECT_EQ(Load<FontFamily>("Noto Sans Display")->name, "Noto Sans Display");
  for (const char* missing : {"no-such-thing", ""}) {
    std::string failure = std::string("Failed to load container ") + missing;
    EXPECT_EQ(FailureOf<Template>(missing), failure);
    EXPECT_EQ(FailureOf<Picture>(missing), failure);
    EXPECT_EQ(FailureOf<AudioClip>(missing), failure);
    EXPECT_EQ(FailureOf<FontFamily>(missing), failure);
  }
}

TEST_F(AssetsTest, AReferenceIsSharedUntilItsLastRelease) {
  // The copy shares its holder with tap, but other is a reference of its own, in spite of the same
  // address.
  AssetReference tap("sounds/Tap.ogg"), copy = tap, other("sounds/Tap.ogg");
  auto first = Load<AudioClip>(tap), second = Load<AudioClip>(copy), apart = Load<AudioClip>(other);
  EXPECT_EQ(first, second);
  EXPECT_NE(first, apart);
  // Two loads went through tap and its copy, so the first release leaves the asset in place and
  // the second empties the holder.
  assets.Release<AudioClip>(tap);
  EXPECT_TRUE(first->Asset);
  assets.Release<AudioClip>(tap);
  EXPECT_FALSE(first->Asset);
  EXPECT_TRUE(apart->Asset);
  assets.Release<AudioClip>(tap);  // one too many
  // The surplus release must not be remembered: one load after it needs exactly one release again.
  auto again = Load<AudioClip>(tap);
  EXPECT_TRUE(again->Asset);
  assets.Release<AudioClip>(tap);
  EXPECT_FALSE(again->Asset);
}

TEST_F(AssetsTest, AFailedLoadIsTriedAgain) {
  EXPECT_NE(FailureOf<Template>("Enemies/Raider"), "");
  assets.Register("Enemies/Raider", raider);
  EXPECT_THROW(assets.Register("Enemies/Raider", raider), std::logic_error);
  // Also shows that the earlier failure wasn't kept: the same address now loads, as the asset has
  // been registered since.
  AssetReference reference("Enemies/Raider");
  auto loaded = Load<Template>(reference);
  EXPECT_EQ(Load<Template>("Enemies/Raider"), loaded->Asset);
}

}  // namespace
}  // namespace Engine
