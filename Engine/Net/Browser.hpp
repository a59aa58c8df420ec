#pragma once
#include <functional>
#include <string>

namespace Engine {

// Shows a page in the system's browser. Anything but http and https addresses is refused: false.
bool OpenInBrowser(const std::string& address);

// The same, and "mailto:" begins a mail. For addresses of our own settings, not for what a server sent.
bool OpenPageOrMail(const std::string& address);
// Whether that can open it: a page needs a host, and a mail a recipient.
bool IsPageOrMail(const std::string& address);

// Takes the place of browser and mail program from now on: for tests.
void SetBrowser(std::function<bool(const std::string& address)> browser);

}  // namespace Engine
