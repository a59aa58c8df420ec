#pragma once
#include "MirvexExtensions/LocalBackend.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {

// The running game's remote document, to be changed as a publisher would.
inline RemoteConfig& DocumentOf(Container& services) {
  return const_cast<RemoteConfig&>(*services.Get<LocalBackend>().Document());
}

}  // namespace Game
