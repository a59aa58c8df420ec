#pragma once
#include "Engine/Core/Math.hpp"
#include "Scripts/Game.hpp"

namespace Game {

// Without the white space at both ends. The no-break space and the other spaces of Unicode are white space.
std::string_view Trim(std::string_view text);
// Without these characters at both ends.
std::string_view Trim(std::string_view text, std::string_view what);
std::string WithoutWhiteSpace(std::string_view text);

// The text between colour tags; nothing when it is empty. The colour is written "ff0000" or "#ff0000".
std::string WithColor(std::string_view text, std::string_view hexColor);
std::string WithColor(std::string_view text, const Color& color);

// What a text says that the player gains.
inline constexpr std::string_view GainColor = "#94DC62";
// Texts mark with "<color>" and "</color>" what stands out. Without a colour the marks go.
std::string ColorMarked(std::string text, std::string_view hexColor);

// "mainHero" gives "Main Hero".
std::string SplitCamelCase(std::string_view input);

}  // namespace Game
