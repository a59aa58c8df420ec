#pragma once
#include "Engine/Core/Math.hpp"
#include "Scripts/Game.hpp"

namespace Game {

// The text between colour tags; nothing when it is empty. The colour is written "ff0000" or "#ff0000".
std::string WithColor(std::string_view text, std::string_view hexColor);
std::string WithColor(std::string_view text, const Color& color);

// "mainHero" gives "Main Hero".
std::string SplitCamelCase(std::string_view input);

}  // namespace Game
