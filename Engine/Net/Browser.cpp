#include "Engine/Net/Browser.hpp"

#include <SDL.h>

namespace Engine {
namespace {

std::function<bool(const std::string&)> browser = [](const std::string& address) {
  return SDL_OpenURL(address.c_str()) == 0;
};

}  // namespace

void SetBrowser(std::function<bool(const std::string&)> other) { browser = std::move(other); }

bool OpenInBrowser(const std::string& address) {
  if (!address.starts_with("https://") && !address.starts_with("http://")) return false;
  return browser(address);
}

}  // namespace Engine
