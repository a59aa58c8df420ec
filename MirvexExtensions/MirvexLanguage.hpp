#pragma once
#include <string_view>

namespace Game::inline MirvexExtensions {

enum class MirvexLanguage {
  Unknown = 0,
  Chinese = 6,
  English = 10,
  French = 14,
  German = 15,
  Italian = 21,
  Japanese = 22,
  Korean = 23,
  Portuguese = 28,
  Russian = 30,
  Spanish = 34,
  Ukrainian = 38,
  ChineseSimplified = 40,
  ChineseTraditional = 41,
};

// By a code such as "en" or "zh-Hant".
MirvexLanguage LanguageOf(std::string_view code);

}  // namespace Game::inline MirvexExtensions
