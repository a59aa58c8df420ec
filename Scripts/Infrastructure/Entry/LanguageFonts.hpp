#pragma once
#include "MirvexExtensions/MirvexLanguage.hpp"

namespace Game {

// The main font has the letters of most languages. This makes the one of a further language the first that is
// asked for what it lacks: Chinese, Japanese and Korean write many signs differently.
void ApplyFallbacks(MirvexLanguage language);

}  // namespace Game
