#pragma once
#include <string>

// The desktop's clipboard. A program without a display has one of its own.
namespace Engine::Clipboard {

std::string Text();
void SetText(const std::string& text);

}  // namespace Engine::Clipboard
