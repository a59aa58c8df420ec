/*
 * Binds small services to a Container and records when they are made and destroyed. Inject members
 * find their service through the container when they are first used, and a child container also
 * asks its parent. The remaining tests cover needs that nobody bound, and InGame, which follows
 * whichever container is set as the running game.
 */
#include "Engine/Core/Container.hpp"

#include <gmock/gmock.h>

namespace Engine {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// Global, because constructors and destructors write here. A test that reads them must clear them
// first.
std::vector<std::string> made, destroyed;

struct INamed {
  virtual ~INamed() = default;
  virtual std::string Name() = 0;
};
struct IBank {
  virtual ~IBank() = default;
  virtual int Money() = 0;
};

struct Bank final : INamed, IBank {
  Bank() { made.push_back("bank"); }
  ~Bank() override { destroyed.push_back("bank"); }
  std::string Name() override { return "bank"; }
  int Money() override { return 5; }
  Inject<INamed> friends;  // may know itself
};
struct Shop final : INamed {
  Shop() { made.push_back("shop"); }
  ~Shop() override { destroyed.push_back("shop"); }
  std::string Name() override { return "shop"; }
  Inject<IBank> bank;
};
// One need that must be met and one that may stay unmet.
struct Lonely {
  Inject<std::string> nothing;
  InjectIfBound<IBank> bank;
};

TEST(ContainerTest, MakesEachOnceAndDestroysInReverse) {
  made.clear(), destroyed.clear();
  {
    Container project("project");
    project.Bind<Bank, INamed, IBank>();
    project.BindEager<Shop, INamed>();
    EXPECT_TRUE(made.empty());
    project.Start();
    // Start makes the eager Shop but not the Bank it injects; that one is made by the first use of
    // bank on the next line.
    EXPECT_THAT(made, ElementsAre("shop"));
    EXPECT_EQ(project.Get<Shop>().bank->Money(), 5);
    Container game("game", &project);
    EXPECT_EQ(&game.Get<IBank>(), &project.Get<IBank>());
    // Find answers with null where Get would throw.
    EXPECT_EQ(game.Find<Lonely>(), nullptr);
    std::string names;
    for (INamed* named : project.All<INamed>()) names += named->Name() + " ";
    // All goes by the order of binding, though the shop was made before the bank.
    EXPECT_EQ(names, "bank shop ");
    EXPECT_THAT(made, ElementsAre("shop", "bank"));
    EXPECT_TRUE(project.FindMissing().empty());
  }
  // The shop was made first and so goes last.
  EXPECT_THAT(destroyed, ElementsAre("bank", "shop"));
}

TEST(ContainerTest, NamesWhatNobodyBound) {
  Container container("project");
  container.Bind<Lonely>();
  // The optional need is reported too, not just the required one.
  EXPECT_THAT(container.FindMissing(), UnorderedElementsAre(HasSubstr("string"), HasSubstr("IBank")));
  EXPECT_THROW(container.Get<Lonely>().nothing->clear(), std::logic_error);
  // An object made outside of a container has nowhere to look, and its use fails in the same way.
  EXPECT_THROW(Lonely().nothing->clear(), std::logic_error);
}

TEST(ContainerTest, InGameFollowsTheRunningScene) {
  InGame<IBank> bank;
  EXPECT_FALSE(bank);
  {
    Container game("game");
    Container::SetGame(&game);
    EXPECT_THAT(game.FindMissing(), Contains(HasSubstr("IBank")));
    game.Bind<Bank, IBank, INamed>();
    EXPECT_EQ(bank->Money(), 5);
  }
  // The destruction of the game container alone empties the InGame; nothing has to call SetGame
  // again.
  EXPECT_FALSE(bank);
  EXPECT_THROW(bank->Money(), std::logic_error);
}

}  // namespace
}  // namespace Engine
