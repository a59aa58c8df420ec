#pragma once
#include <cstddef>
#include <cstdint>

namespace Engine {

// For loops over crowds, which wait for memory more than they work: lets the processor fetch what is needed
// in a moment. Nothing is read, so any address will do.
inline void Prefetch(const void* memory, size_t bytes) {
  constexpr size_t Line = 64;
  for (size_t at = 0; at < bytes; at += Line)
    __builtin_prefetch(reinterpret_cast<const void*>(reinterpret_cast<uintptr_t>(memory) + at));
}

}  // namespace Engine
