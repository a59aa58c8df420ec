#pragma once
#include <string>
#include <string_view>

namespace Engine {

// From the system's random source, for ids and secrets: the world's dice repeat with their seed.
int SystemRandomNumber(int least, int most);
std::string SystemRandomText(size_t length, std::string_view alphabet = "0123456789abcdef");
std::string NewGuid();  // 36 characters, small letters

}  // namespace Engine
