/*
 * Turns the player's language into the name of one further font and gives it to the shared fonts
 * as their list of fallbacks.
 */
#include "Scripts/Infrastructure/Entry/LanguageFonts.hpp"

#include "Engine/Data/Enum.hpp"
#include "Engine/Text/Fonts.hpp"
#include "packages/logging/Log.hpp"

namespace Game {
namespace {

const char* GetLanguageFont(MirvexLanguage language) {
  switch (language) {
    case MirvexLanguage::Chinese:
    case MirvexLanguage::ChineseSimplified:
      return "Noto Sans CJK SC";
    case MirvexLanguage::ChineseTraditional:
      return "Noto Sans CJK TC";
    case MirvexLanguage::Japanese:
      return "Noto Sans CJK JP";
    case MirvexLanguage::Korean:
      return "Noto Sans CJK KR";
    default:
      return nullptr;
  }
}

}  // namespace

void ApplyFallbacks(MirvexLanguage language) {
  Packages::Log::App::Info("Current language: {0}", Engine::EnumName(language));
  std::vector<std::string> fallbacks;
  // For a language that needs no further font the list stays empty and is passed on all the same,
  // so a change from Japanese to English hands over no font.
  if (const char* font = GetLanguageFont(language)) fallbacks.push_back(font);
  for (const std::string& font : fallbacks) Packages::Log::App::Info("Font asset: => {0}", font);
  Engine::Fonts::Shared().SetFallbacks(fallbacks);
}

}  // namespace Game
