/*
 * Raises events whose listeners disconnect others, add new ones or destroy the event itself, and
 * checks who is still called. A Connection ends its listener when it is destroyed, while Always
 * connects without one.
 */
#include "Engine/Core/Event.hpp"

#include <gtest/gtest.h>

#include <optional>

namespace Engine {
namespace {

TEST(EventTest, ListenersMayComeAndGoWhileItIsRaised) {
  Event<int> event;
  std::string log;
  Connection late, second;
  Connection first = event.Connect([&](int) {
    log += "1";
    second.Disconnect();
    late = event.Connect([&](int) { log += "L"; });
  });
  second = event.Connect([&](int) { log += "2"; });
  Connection third = event.Connect([&](int value) { log += std::to_string(value); });
  // The first listener removes the second before its turn and adds a new one, which has to wait
  // for the next raise. So 7 logs "1" and "7" only.
  event(7);
  EXPECT_EQ(log, "17");
  first.Disconnect();
  event(8);
  EXPECT_EQ(log, "178L");
  {
    // Moving the connection into this block makes the block's end disconnect the third listener.
    Connection gone = std::move(third);
  }
  event(9);
  EXPECT_EQ(log, "178LL");
}

TEST(EventTest, MayBeDestroyedByItsListener) {
  std::optional<Event<>> event(std::in_place);
  int calls = 0;
  event->Always([&] { ++calls, event.reset(); });
  event->Always([&] { ++calls; });
  (*event)();
  // The second listener is still called, although the first has destroyed the event.
  EXPECT_EQ(calls, 2);
}

TEST(EventTest, SetReplacesAllListeners) {
  Event<> event;
  int old = 0, fresh = 0;
  event.Always([&] { ++old; });
  event.Set([&] { ++fresh; });
  event();
  EXPECT_EQ(old, 0);
  EXPECT_EQ(fresh, 1);
  event.Clear();
  EXPECT_FALSE(event.HasListeners());
}

}  // namespace
}  // namespace Engine
