#pragma once
#include <array>
#include <cstddef>
#include <cstdint>
#include <type_traits>
#include <typeinfo>

namespace Engine {

// A dynamic_cast that remembers its answer for each class. The plain one compares the names of all bases
// before it says no. For the main thread only.
template <class To, class From>
To* CachedCast(From& from) {
  if constexpr (std::is_final_v<To> || std::is_convertible_v<From*, To*>) {
    return dynamic_cast<To*>(&from);  // costs next to nothing
  } else {
    struct Answer {
      const std::type_info* object = nullptr;  // the class for which it holds
      ptrdiff_t offset = 0;                    // of `To` in it, in bytes
    };
    constexpr ptrdiff_t None = PTRDIFF_MIN;
    static constinit std::array<Answer, 256> answers;  // classes that share a place take turns
    const std::type_info& object = typeid(from);
    auto* bytes = reinterpret_cast<char*>(&from);
    Answer& answer = answers[reinterpret_cast<uintptr_t>(&object) / alignof(std::type_info) % answers.size()];
    if (answer.object != &object) {
      To* to = dynamic_cast<To*>(&from);
      answer = {&object, to ? reinterpret_cast<const char*>(to) - bytes : None};
    }
    return answer.offset == None ? nullptr : reinterpret_cast<To*>(bytes + answer.offset);
  }
}

}  // namespace Engine
