#include "Engine/Net/Browser.hpp"

#include <SDL.h>

namespace Engine {

bool OpenInBrowser(const std::string& address) {
  if (!address.starts_with("https://") && !address.starts_with("http://")) return false;
  return SDL_OpenURL(address.c_str()) == 0;
}

}  // namespace Engine
