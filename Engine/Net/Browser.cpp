/*
 * Checks an address and then hands it to a replaceable function, by default SDL's. OpenInBrowser
 * looks at the prefix only, while OpenPageOrMail goes through IsPageOrMail, which also wants a
 * host. A refused address never reaches the function.
 */
#include "Engine/Net/Browser.hpp"

#include <SDL.h>

#include <regex>

#include "Engine/Net/Address.hpp"

namespace Engine {
namespace {

std::function<bool(const std::string&)> browser = [](const std::string& address) {
  return SDL_OpenURL(address.c_str()) == 0;
};

bool IsPage(const std::string& address) {
  return address.starts_with("https://") || address.starts_with("http://");
}

}  // namespace

void SetBrowser(std::function<bool(const std::string&)> other) { browser = std::move(other); }

bool OpenInBrowser(const std::string& address) { return IsPage(address) && browser(address); }

bool OpenPageOrMail(const std::string& address) { return IsPageOrMail(address) && browser(address); }

bool IsPageOrMail(const std::string& address) {
  // Needs exactly one "@" before an optional "?" part, with no spaces: "mailto:a@b?subject=x"
  // matches, "mailto:a@b@c" doesn't.
  static const std::regex mail(R"(mailto:[^\s@?]+@[^\s@?]+(\?\S*)?)");
  return IsPage(address) ? !HostOf(address).empty() : std::regex_match(address, mail);
}

}  // namespace Engine
