#pragma once
#include <cstddef>
#include <type_traits>
#include <typeinfo>

namespace Engine {

// How an object of one class is seen as another: not at all, or so many bytes further.
struct CastAnswer {
  bool isKnown = false, fits = false;
  ptrdiff_t offset = 0;

  static CastAnswer& For(const std::type_info& object, const std::type_info& cast);
};

// A dynamic_cast that remembers its answer for each class. The plain one compares the names of all bases
// before it says no. For the main thread only.
template <class To, class From>
To* CachedCast(From& from) {
  if constexpr (std::is_final_v<To> || std::is_convertible_v<From*, To*>) {
    return dynamic_cast<To*>(&from);  // costs next to nothing
  } else {
    auto* bytes = reinterpret_cast<char*>(&from);
    CastAnswer& answer = CastAnswer::For(typeid(from), typeid(To * (*)(From*)));
    if (!answer.isKnown) {
      To* to = dynamic_cast<To*>(&from);
      answer = {true, to != nullptr, to ? reinterpret_cast<const char*>(to) - bytes : 0};
    }
    return answer.fits ? reinterpret_cast<To*>(bytes + answer.offset) : nullptr;
  }
}

}  // namespace Engine
