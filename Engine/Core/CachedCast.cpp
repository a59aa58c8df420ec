#include "Engine/Core/CachedCast.hpp"

#include <boost/unordered/unordered_flat_map.hpp>

namespace Engine {

CastAnswer& CastAnswer::For(const std::type_info& object, const std::type_info& cast) {
  // Never destroyed: objects may be searched while the program ends.
  static auto* answers = new boost::unordered_flat_map<std::pair<const void*, const void*>, CastAnswer>;
  return (*answers)[{&object, &cast}];
}

}  // namespace Engine
