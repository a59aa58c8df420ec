#pragma once
#include <cstdint>
#include <cstdio>
#include <cstdlib>
#include <string_view>

#include "Engine/Core/Console.hpp"

// What a fuzzer does with one input, which may be anything. A crash, a sanitizer's report and a broken
// promise are findings.
void TryOne(std::string_view text);

inline void Promise(bool kept, const char* promise) {
  if (kept) return;
  std::fprintf(stderr, "broken promise: %s\n", promise);
  std::abort();
}

extern "C" __attribute__((used)) inline int LLVMFuzzerInitialize(int*, char***) {
  Engine::Console::Print(false);
  return 0;
}

extern "C" __attribute__((used)) inline int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  TryOne({reinterpret_cast<const char*>(data), size});
  return 0;
}
