#pragma once
#include <functional>
#include <string>

namespace Engine {

// Shows a page in the system's browser. Anything but http and https addresses is refused: false.
bool OpenInBrowser(const std::string& address);
// Takes the browser's place from now on: for tests.
void SetBrowser(std::function<bool(const std::string& address)> browser);

}  // namespace Engine
