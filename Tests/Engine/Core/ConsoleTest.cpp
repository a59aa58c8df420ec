#include "Engine/Core/Console.hpp"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <unistd.h>

namespace Engine {
namespace {

// The log often lies on the same disk as the saves.
TEST(ConsoleTest, AFullDiskLosesOnlyTheLine) {
  int before = ::dup(STDERR_FILENO), full = ::open("/dev/full", O_WRONLY);
  ASSERT_EQ(::dup2(full, STDERR_FILENO), STDERR_FILENO);
  EXPECT_NO_THROW(Console::Error("the save can't be written"));
  ::dup2(before, STDERR_FILENO);
  ::close(before);
  ::close(full);
}

}  // namespace
}  // namespace Engine
