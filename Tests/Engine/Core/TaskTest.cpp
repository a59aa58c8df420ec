/*
 * Runs coroutine tasks in a World and checks, mostly by the order of lines in a log, when they go
 * on, end, fail or are cancelled. Tasks wait for frames, times, conditions or other tasks, and
 * World::Frame or World::Run lets them continue. A task of a component or service ends with its
 * owner, and whoever awaits it ends too. Engine::Run starts a task that nobody holds, under a name
 * that appears with its failure in the log.
 */
#include <gtest/gtest.h>

#include "Engine/Core/Console.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

using Log = std::vector<std::string>;

// Writes its line when it is destroyed. As a local of a coroutine it shows when the task's locals
// are cleaned up, also if the task is cut off at a wait and never reaches its last line.
struct Noted {
  Log& log;
  std::string what;
  ~Noted() { log.push_back(what); }
};

class Worker : public Component {
 public:
  explicit Worker(Log& log) : log(log) {}

  Task<int> Count(int from) {
    co_await NextFrame();
    log.push_back("counted");
    co_return from + 1;
  }
  Task<> Sleep(float seconds) {
    Noted end{log, "sleep over"};
    co_await Seconds(seconds);
    log.push_back("woke");
  }
  Task<> Fail() {
    co_await NextFrame();
    throw std::runtime_error("broken");
  }

  Log& log;
};

class TaskTest : public testing::Test {
 protected:
  Worker& MakeWorker() { return world.Scenes().Permanent().AddRoot("worker").Add<Worker>(log); }
  Log log;  // outlives the world, whose objects write into it
  World world;
};

// The first frame finishes Count(1) with 2 and runs on into Count(10), which needs a frame of its
// own. So sum is 2 after one frame and 2 + 11 = 13 after two.
Task<> Sum(Worker& worker, int& sum) {
  sum = co_await worker.Count(1);
  sum += co_await worker.Count(10);
}

TEST_F(TaskTest, RunsUntilItsFirstWaitAndGivesItsResult) {
  int sum = 0;
  Task<> task = Sum(MakeWorker(), sum);
  EXPECT_EQ(sum, 0);
  world.Frame();
  EXPECT_EQ(sum, 2);
  world.Frame();
  EXPECT_EQ(sum, 13);
  EXPECT_TRUE(task.IsOver());
}

TEST_F(TaskTest, WaitingForWhatIsOverLosesNoFrame) {
  // This and the coroutine lambdas below that outlive their lambda object take what they need as
  // parameters, which are kept with the coroutine. Captures would stay in the lambda object, which
  // is gone at the end of this statement.
  auto task = [](Log& log) -> Task<> {
    co_await Wait();
    co_await Until([] { return true; });
    log.push_back("done");
  }(log);
  // No frame has run: waits that are over already don't hold the task up.
  EXPECT_EQ(log, Log{"done"});
}

TEST_F(TaskTest, GoOnInTheOrderInWhichTheyBeganToWait) {
  auto wait = [](Log& log, std::string name, float seconds) -> Task<> {
    co_await Seconds(seconds);
    log.push_back(name);
  };
  // The time of b is up before that of a, yet a comes first because it began to wait first. Order
  // counts among those that are due in the same frame; c needs a second one.
  Engine::Run(wait(log, "a", 0.01f), "a");
  Engine::Run(wait(log, "b", 0), "b");
  Engine::Run(wait(log, "c", 0.02f), "c");
  Engine::Run(wait(log, "d", 0.012f), "d");
  world.Frame();
  world.Frame();
  EXPECT_EQ(log, (Log{"a", "b", "d", "c"}));
}

TEST_F(TaskTest, EndsWithItsObjectAndCancelsWhoWaits) {
  Worker& worker = MakeWorker();
  auto outer = [](Worker& worker, Log& log) -> Task<> {
    Noted end{log, "outer over"};
    co_await worker.Sleep(5);
    log.push_back("never");
  }(worker, log);
  world.Frame();
  worker.Object().Destroy();
  // Destroy only marks the object; its tasks end in the next frame.
  EXPECT_TRUE(log.empty());
  world.Frame();
  // The inner task is cleaned up before the one that awaits it, and neither gets past its wait.
  EXPECT_EQ(log, (Log{"sleep over", "outer over"}));
  EXPECT_TRUE(outer.IsOver());
}

TEST_F(TaskTest, EndingATaskEndsWhatItAwaitsDirectly) {
  Worker& worker = MakeWorker();
  auto outer = [](Worker& worker) -> Task<> { co_await worker.Sleep(5); }(worker);
  outer.End();
  // End works at once and reaches the inner task, without a frame in between.
  EXPECT_EQ(log, Log{"sleep over"});
}

TEST_F(TaskTest, ObjectMayDieInsideItsOwnTask) {
  class Suicide : public Component {
   public:
    Task<> Do(Log& log) {
      Noted end{log, "over"};
      Object().Destroy();
      // Frees the object while its own method is still running. The task must survive until its
      // next wait and is not continued after that.
      World::Current().Scenes().FreeDestroyed();
      log.push_back("still here");
      co_await NextFrame();
      log.push_back("never");
    }
  };
  Engine::Run(world.Scenes().Permanent().AddRoot("x").Add<Suicide>().Do(log), "suicide");
  world.Frame();
  EXPECT_EQ(log, (Log{"still here", "over"}));
}

TEST_F(TaskTest, CancelledWaitEndsTheTaskOrAnswers) {
  CancelSource source;
  auto quiet = [](CancelToken token, Log& log) -> Task<> {
    Noted end{log, "quiet over"};
    // A cancelled wait ends the whole task here, whereas Completed below turns the cancelling into
    // an answer and lets the task go on.
    co_await Seconds(1).With(token);
    log.push_back("never");
  };
  auto asking = [](CancelToken token, Log& log) -> Task<> {
    bool completed = co_await Seconds(1).With(token).Completed();
    log.push_back(completed ? "completed" : "cancelled");
  };
  Engine::Run(quiet(source.Token(), log), "quiet");
  Engine::Run(asking(source.Token(), log), "asking");
  // A source made from a token is cancelled together with it, but is a source of its own.
  CancelSource child(source.Token());
  Engine::Run(asking(child.Token(), log), "child");
  source.Cancel();
  // Cancelling again has no effect: each task has logged just once.
  source.Cancel();
  EXPECT_EQ(log, (Log{"quiet over", "cancelled", "cancelled"}));
  EXPECT_TRUE(child.IsCancelled());
  // The cancelled waits stay in the list until the next frame clears them out.
  EXPECT_EQ(world.Waits().Count(), 3);
  world.Frame();
  EXPECT_EQ(world.Waits().Count(), 0);  // nobody waits for them any more
}

TEST_F(TaskTest, FailureReachesWhoAwaitsElseTheLog) {
  Worker& worker = MakeWorker();
  auto careful = [](Worker& worker, Log& log) -> Task<> {
    try {
      co_await worker.Fail();
    } catch (const std::runtime_error& e) {
      log.push_back(e.what());
    }
  };
  Engine::Run(careful(worker, log), "careful");
  Engine::Run(worker.Fail(), "Working");
  ConsoleRecorder console;
  world.Frame();
  EXPECT_EQ(log, Log{"broken"});
  // Only the second failure is logged, since careful caught the first.
  EXPECT_EQ(console.Count(ConsoleKind::Exception), 1);
  EXPECT_TRUE(console.Has("Working: broken"));
}

TEST_F(TaskTest, AConditionThatThrowsFailsItsOwnTaskOnly) {
  auto wait = [](std::function<bool()> condition, Log& log) -> Task<> {
    co_await Until(condition);
    log.push_back("over");
  };
  // False at first, so both tasks really begin to wait, and the throw comes later, out of the
  // world's own asking.
  auto isLater = [this] { return world.Clock().Frame() > 0; };
  Engine::Run(wait([&] { return isLater() ? throw std::runtime_error("broken") : false; }, log), "Asking");
  Engine::Run(wait(isLater, log), "Waiting");
  ConsoleRecorder console;
  world.Run(0.1f);
  EXPECT_EQ(log, Log{"over"});
  EXPECT_TRUE(console.Has("Asking: broken"));
}

TEST_F(TaskTest, AFailureThatReachesNobodyIsLogged) {
  Worker& worker = MakeWorker();
  auto await = [](Wait wait) -> Task<> { co_await wait; };
  CancelSource source;
  // Ways in which the failing task may have nobody left to hear it. In the second, Any is over at
  // once through the empty Wait, before Fail has thrown.
  const std::function<Wait()> cases[] = {
      [&] { return Wait(Any(worker.Fail(), Seconds(1))); },
      [&] { return Wait(Any(Wait(), worker.Fail())); },
      [&] { return worker.Fail().With(source.Token()); },
  };
  for (auto& begin : cases) {
    ConsoleRecorder console;
    Engine::Run(await(begin()), "waiting");
    source.Renew();
    world.Frame();
    // Exactly one: the failure is neither lost nor logged again by the task that waits.
    EXPECT_EQ(console.Count(ConsoleKind::Exception), 1) << &begin - cases;
    EXPECT_TRUE(console.Has("broken"));
  }
}

TEST_F(TaskTest, AllAndAny) {
  int first = -1;
  auto race = [](Worker& worker, int& first) -> Task<> {
    // Any gives the index of the wait that was over first, here 1 for the 0.1 s. All then takes as
    // long as its longest, so 10 is added after about 0.6 s: not yet at 0.55 s, but by 0.65 s.
    first = co_await Any(worker.Sleep(2), Seconds(0.1f), Until([] { return false; }));
    co_await All(worker.Sleep(0.1f), Seconds(0.5f));
    first += 10;
  };
  Engine::Run(race(MakeWorker(), first), "race");
  world.Run(0.15f);
  EXPECT_EQ(first, 1);
  world.Run(0.4f);
  EXPECT_EQ(first, 1);
  world.Run(0.1f);
  EXPECT_EQ(first, 11);
}

TEST_F(TaskTest, PromisedResultComesOnceToAllWhoWait) {
  auto result = std::make_unique<Promised<int>>();
  int sum = 0;
  auto wait = [](Result<int> result, int& sum) -> Task<> { sum += co_await result; };
  Engine::Run(wait(result->Get(), sum), "one");
  Engine::Run(wait(result->Get(), sum), "two");
  result->Set(3);
  result->Set(100);
  // Set continues both waiting tasks at once, without a frame, and each adds 3. The second Set is
  // ignored.
  EXPECT_EQ(sum, 6);
  // The Promised is destroyed at the end of this statement without a result, which ends the
  // waiting task instead of leaving it hanging.
  auto lost = wait(Promised<int>().Get(), sum);
  EXPECT_TRUE(lost.IsOver());
  EXPECT_EQ(sum, 6);
}

TEST_F(TaskTest, PausedGameStopsGameTimeOnly) {
  auto wait = [](Log& log, Wait wait, std::string name) -> Task<> {
    co_await wait;
    log.push_back(name);
  };
  world.Clock().SetTimeScale(0);
  Engine::Run(wait(log, Seconds(0.05f), "game"), "game");
  Engine::Run(wait(log, RealSeconds(0.05f), "real"), "real");
  Engine::Run(wait(log, NextFrame(), "frame"), "frame");
  world.Run(1);
  // With time standing still, frames and real time still pass. The real 0.05 s take several
  // frames, so "frame" comes first although it began last.
  EXPECT_EQ(log, (Log{"frame", "real"}));
}

// Has no virtual method, unlike Service below; the container must end the tasks of both sorts.
class PlainService {
 public:
  Task<> Work(Log& log) {
    Noted end{log, "plain"};
    co_await Until([] { return false; });
  }
};

class Service {
 public:
  virtual ~Service() = default;
  Task<> Work(Log& log) {
    Noted end{log, "with an interface"};
    co_await Until([] { return false; });
  }
};

TEST_F(TaskTest, ServiceTasksEndWithTheirContainer) {
  {
    Container container("test");
    container.Bind<Service>();
    container.Bind<PlainService>();
    Engine::Run(container.Get<Service>().Work(log), "work");
    Engine::Run(container.Get<PlainService>().Work(log), "work");
    EXPECT_TRUE(log.empty());
  }
  // The condition never comes true, so only the container's end finishes these tasks. PlainService
  // was made last and goes first.
  EXPECT_EQ(log, (Log{"plain", "with an interface"}));
}

}  // namespace
}  // namespace Engine
