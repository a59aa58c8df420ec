#pragma once
#include <map>

#include "Scripts/Game.hpp"

namespace Game::inline MirvexExtensions {

// Texts of one language by key.
using Texts = std::map<std::string, std::string, std::less<>>;

// A file of Assets/Texts, by its code such as "en". One that can't be read is logged and counts as empty.
Texts LoadTexts(std::string_view code);
// The codes of all its files.
std::vector<std::string> TextLanguages();
// The code of the system's language, whether the game speaks it or not.
std::string SystemLanguage();

}  // namespace Game::inline MirvexExtensions
