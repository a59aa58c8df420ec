#include "Engine/Text/LineBreaks.hpp"

#include <unicode/ubrk.h>
#include <unicode/uchar.h>

#include <algorithm>

namespace Engine {
namespace {

// Chinese and Japanese characters, their marks and full-width letters.
bool IsIdeographic(char32_t c) {
  return (c >= 0x2E80 && c <= 0x312F) || (c >= 0x3190 && c <= 0x9FFF) || (c >= 0xF900 && c <= 0xFAFF) ||
         (c >= 0xFE30 && c <= 0xFE4F) || (c >= 0xFF00 && c <= 0xFF9F) || (c >= 0x20000 && c <= 0x3FFFF);
}

constexpr std::u32string_view Closing =
    U"、。，．・：；？！」』】〉》〕〗）］｝ーゝゞ々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ…‥’”,.:;?!)]}"
    U"%％°—–";  // a dash, too: Russian lines never begin with one
constexpr std::u32string_view Opening = U"「『【〈《〔〖（［｛‘“([{";

constexpr std::u32string_view Pauses = U"、。，．：；？！」』） ";
constexpr std::u32string_view Particles = U"はがをにでとものてや";  // a Japanese phrase ends with them
constexpr std::u32string_view Honorifics = U"おご";                 // they begin the next word

constexpr std::u32string_view Joining = U"并並与與和或";  // in Chinese they begin what they join

bool IsHiragana(char32_t c) { return c >= 0x3041 && c <= 0x309F; }
bool IsKana(char32_t c) { return c >= 0x3041 && c <= 0x30FF; }
bool IsIn(std::u32string_view set, char32_t c) { return set.find(c) != set.npos; }

// Calls `take` with each place within the text where the rules of a language allow a break.
template <class Take>
void FindBreaks(UBreakIteratorType rules, const char* language, const std::u16string& text,
                const Take& take) {
  UErrorCode error = U_ZERO_ERROR;
  UBreakIterator* breaks = ubrk_open(rules, language, text.data(), int32_t(text.size()), &error);
  if (U_FAILURE(error)) return;
  for (int32_t at = ubrk_next(breaks); at != UBRK_DONE && size_t(at) < text.size(); at = ubrk_next(breaks))
    take(size_t(at));
  ubrk_close(breaks);
}

}  // namespace

bool MayBreakBetween(char32_t before, char32_t after) {
  if (after == U' ' || IsIn(Closing, after)) return false;
  if (before == U' ') return true;
  if (before == U'-') return after > U'9';  // a hyphen, but not the sign of a number
  return (IsIdeographic(before) || IsIdeographic(after)) && !IsIn(Opening, before);
}

bool NeedsWords(std::u32string_view text) {
  return std::ranges::any_of(text, [](char32_t c) { return IsIdeographic(c) && u_isalpha(UChar32(c)); });
}

std::vector<LineStart> FindLineStarts(std::u32string_view text) {
  std::u16string units;  // one a character
  for (char32_t c : text) units += c < 0x10000 ? char16_t(c) : u'\uFFFC';
  std::vector<bool> words(text.size() + 1);  // where they start and end
  words.front() = words.back() = true;
  FindBreaks(UBRK_WORD, "zh", units, [&](size_t at) { words[at] = true; });
  const bool isJapanese = std::ranges::any_of(text, IsKana);

  auto isSingle = [&](size_t at) {
    return u_hasBinaryProperty(UChar32(text[at]), UCHAR_IDEOGRAPHIC) && words[at] && words[at + 1];
  };
  // The dictionary knows few compounds. Mostly a single ideograph ends one; in Japanese and after a pause it
  // also begins one.
  auto isJoining = [&](size_t at) { return !isJapanese && isSingle(at) && IsIn(Joining, text[at]); };
  auto isInCompound = [&](size_t at) {
    if (isJoining(at)) return false;
    bool isFirst =
        isSingle(at - 1) && (isJapanese || at == 1 || IsIn(Pauses, text[at - 2]) || isJoining(at - 1));
    return (isSingle(at) || isFirst) && !IsHiragana(text[at - 1]);
  };
  auto isEnding = [&](size_t at) { return IsHiragana(text[at]) && !IsIn(Particles, text[at - 1]); };
  auto startAt = [&](size_t at) {
    bool isWithin = !IsIn(Pauses, text[at - 1]) && (isInCompound(at) || isEnding(at));
    return isWithin ? LineStart::Word : LineStart::Phrase;
  };

  std::vector<LineStart> starts(text.size());
  for (size_t at = 1; at < text.size(); ++at)
    if (words[at] && !isEnding(at)) starts[at] = isJapanese ? LineStart::Word : startAt(at);
  if (isJapanese)
    FindBreaks(UBRK_LINE, "ja-u-lw-phrase", units, [&](size_t at) {
      if (at > 1 && IsIn(Honorifics, text[at - 1])) --at;
      starts[at] = startAt(at);
    });
  return starts;
}

}  // namespace Engine
