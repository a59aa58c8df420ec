#pragma once
#include <cstddef>
#include <memory_resource>

namespace Engine {

// The base of what a running game makes and ends by the thousand. Things of one size lie side by side in a
// few large pages, where the processor finds a crowd faster than all over the heap. For the main thread only.
struct Pooled {
  static void* operator new(size_t size) { return Memory()->allocate(size); }
  static void* operator new(size_t size, std::align_val_t alignment) {
    return Memory()->allocate(size, size_t(alignment));
  }
  static void operator delete(void* memory, size_t size) { Memory()->deallocate(memory, size); }
  static void operator delete(void* memory, size_t size, std::align_val_t alignment) {
    Memory()->deallocate(memory, size, size_t(alignment));
  }

  // The same memory for their lists.
  static std::pmr::memory_resource* Memory();
};

}  // namespace Engine
