#pragma once
#include <atomic>
#include <cstdint>

namespace Engine {

// Each call gives another number, on any thread. What takes a new one with each change is the same as long as
// its number is.
inline uint64_t NextRevision() {
  static std::atomic<uint64_t> last = 0;
  return ++last;
}

}  // namespace Engine
