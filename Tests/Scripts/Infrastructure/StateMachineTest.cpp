/*
 * Drives a state machine by hand and checks in which order states are entered and left. States
 * built on Step write to one Story that the fixture owns, and keep a pointer to their machine so
 * that they can change state from inside Enter. Enter is a coroutine: what stands before its first
 * wait runs within EnterState, the rest in world.Frame(). Machine answers a failed state by
 * entering Lobby, and the last test hands data from one state to another through a transition.
 */
#include "Scripts/Infrastructure/StateMachine/StateMachine.hpp"

#include <gmock/gmock.h>

#include "Engine/Core/Console.hpp"
#include "Engine/World/World.hpp"

namespace Game {
namespace {

using testing::ElementsAre;
using Story = std::vector<std::string>;

struct Step : IState, IHavingStateMachine {
  Step(Story& story, std::string name) : story(story), name(std::move(name)) {}
  // Has to be called before Enter, as CleanUp uses the pointer unchecked.
  void SetStateMachine(StateMachine& owner) override { machine = &owner; }
  Task<> Enter() override {
    story.push_back("enter " + name);
    co_return;
  }
  void Exit() override { story.push_back("exit " + name); }

  // A reference, so the story must outlive the state.
  Story& story;
  std::string name;
  StateMachine* machine = nullptr;
};

// Adds nothing but a type of its own, since the machine tells states apart by type and not by
// name.
struct Lobby final : Step {
  using Step::Step;
};
struct Road final : Step {
  using Step::Step;
};
struct Missing final : Step {
  using Step::Step;
};
// Goes on to the lobby at once, and does something when it has been left.
struct CleanUp final : Step {
  using Step::Step;
  // The change happens inside this call: "exit clean-up" and "enter lobby" are in the story before
  // EnterState returns. The routine then goes on in the next frame, although its state is no
  // longer active.
  Task<> Enter() override {
    story.push_back("enter " + name);
    machine->EnterState<Lobby>();
    co_await NextFrame();
    story.push_back("late " + name);
  }
};
struct Broken final : Step {
  using Step::Step;
  // Waits a frame first, so the exception comes out of a resumed routine and not out of the
  // EnterState call.
  Task<> Enter() override {
    co_await NextFrame();
    throw std::runtime_error("no road");
  }
};

struct Machine final : StateMachine {
  void OnStateFailed(const std::exception_ptr&) override { EnterState<Lobby>(); }
};

class StateMachineTest : public testing::Test {
 protected:
  // Missing is left out so that a test can ask for a state that isn't there.
  StateMachineTest() {
    machine.AddState(std::make_unique<Lobby>(story, "lobby"));
    machine.AddState(std::make_unique<Road>(story, "road"));
    machine.AddState(std::make_unique<CleanUp>(story, "clean-up"));
    machine.AddState(std::make_unique<Broken>(story, "broken"));
  }

  Engine::ConsoleRecorder console;
  Engine::World world;
  Story story;
  // Declared last and so destroyed first, while the story and the world that its states and
  // routines use still exist.
  Machine machine;
};

TEST_F(StateMachineTest, LeavesTheActiveStateEvenForItselfOrForOneThatIsMissing) {
  machine.EnterState<Lobby>();
  machine.EnterState<Lobby>();
  // The active state is left before the missing one is noticed. This gives the second "exit
  // lobby", yet Lobby stays the active state, and no new "enter" follows.
  machine.EnterState<Missing>();
  EXPECT_THAT(story, ElementsAre("enter lobby", "exit lobby", "enter lobby", "exit lobby"));
  EXPECT_EQ(machine.ActiveState(), machine.TryGetState<Lobby>());
  EXPECT_TRUE(console.Has("is missing in the state machine"));
  // The name "second" doesn't help: a second state of the same type is refused.
  EXPECT_THROW(machine.AddState(std::make_unique<Lobby>(story, "second")), std::logic_error);
}

TEST_F(StateMachineTest, ChangesNestAndRoutinesOutliveTheirState) {
  machine.EnterState<Road>();
  machine.EnterState<CleanUp>();
  EXPECT_EQ(machine.ActiveState(), machine.TryGetState<Lobby>());
  world.Frame();
  EXPECT_THAT(story, ElementsAre("enter road", "exit road", "enter clean-up", "exit clean-up", "enter lobby",
                                 "late clean-up"));
}

// Entering CleanUp ends in Lobby with a routine of CleanUp still waiting. Stopping leaves Lobby
// and drops that routine, so the frame adds no "late clean-up" after "exit lobby". The stopped
// machine still names Lobby as its active state.
TEST_F(StateMachineTest, StoppingEndsWhatRuns) {
  machine.EnterState<CleanUp>();
  machine.StopMachine();
  world.Frame();
  EXPECT_EQ(story.back(), "exit lobby");
  EXPECT_EQ(machine.ActiveState(), machine.TryGetState<Lobby>());
}

TEST_F(StateMachineTest, ARemovedStateIsNotActiveAnyMore) {
  machine.EnterState<Road>();
  // Removing the active state also leaves it. The pointer must be null afterwards, or entering
  // Lobby would leave Road a second time; the story has "exit road" just once.
  EXPECT_TRUE(machine.RemoveState(*machine.ActiveState()));
  ASSERT_EQ(machine.ActiveState(), nullptr);
  machine.EnterState<Lobby>();
  EXPECT_THAT(story, ElementsAre("enter road", "exit road", "enter lobby"));
}

TEST_F(StateMachineTest, AFailureIsLoggedOnceAndTheMachineGoesOn) {
  machine.EnterState<Broken>();
  world.Frame();
  // Counts lines of every kind, so neither a second report of the exception nor a message about
  // the change to Lobby may appear.
  EXPECT_EQ(console.Lines().size(), 1u);
  EXPECT_TRUE(console.Has("no road"));
  EXPECT_EQ(machine.ActiveState(), machine.TryGetState<Lobby>());
}

struct Payload final : IPayloadStateData {
  // Differs from the 0 that Target starts with, so a 3 found there can only have come through the
  // payload.
  int level = 3;
};
struct Source final : Step, IPayloadStateDataSource {
  using Step::Step;
  // Hands out a reference to its own member, which is valid only as long as this state exists.
  IPayloadStateData& GetPayloadData() override { return payload; }
  Payload payload;
};
struct Target final : IPayloadState {
  Task<> Enter(IPayloadStateData& data) override {
    // The cast to a reference throws std::bad_cast if another kind of payload arrives.
    level = dynamic_cast<Payload&>(data).level;
    co_return;
  }
  void Exit() override {}
  int level = 0;
};
struct Transition final : ITransition {
  const std::type_info& FromState() const override { return typeid(Source); }
  const std::type_info& ToState() const override { return typeid(Target); }
  bool GetPermission() override { return true; }
};

TEST_F(StateMachineTest, APermittedTransitionCarriesDataAlong) {
  machine.AddState(std::make_unique<Source>(story, "source"));
  machine.AddState(std::make_unique<Target>());
  machine.AddTransition(std::make_unique<Transition>());
  machine.EnterState<Source>();
  // Entering Source doesn't follow the transition by itself; the update asks for permission and
  // makes the change.
  machine.UpdateMachine();
  ASSERT_EQ(machine.ActiveState(), machine.TryGetState<Target>());
  EXPECT_EQ(machine.TryGetState<Target>()->level, 3);
}

}  // namespace
}  // namespace Game
