#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

namespace Engine {

// Whether a line may end between these two: at spaces, and around Japanese and Chinese characters, but never
// before a closing mark or after an opening one. "40 %" and "Oui !" stay together, too.
bool MayBreakBetween(char32_t before, char32_t after);

// What a line would begin with. Japanese and Chinese have no spaces between their words, yet a reader expects
// lines of whole phrases, and of whole words where a phrase is too long.
enum class LineStart : uint8_t { Letter, Word, Phrase };

// Whether some of the text is Japanese or Chinese.
bool NeedsWords(std::u32string_view text);
// For each character of such a text. The first call takes up to 30 ms to load a dictionary, later ones 0.1.
std::vector<LineStart> FindLineStarts(std::u32string_view text);

}  // namespace Engine
