#pragma once
#include <string>

namespace Engine {

// Shows a page in the system's browser. Anything but http and https addresses is refused: false.
bool OpenInBrowser(const std::string& address);

}  // namespace Engine
