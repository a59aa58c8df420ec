/*
 * Uses the system's clipboard while SDL's video part is running, and otherwise a string in memory.
 */
#include "Engine/Input/Clipboard.hpp"

#include <SDL.h>

#include <memory>

#include "Engine/Core/Console.hpp"

namespace Engine::Clipboard {
namespace {

std::string withoutWindow;

}  // namespace

std::string Text() {
  if (!SDL_WasInit(SDL_INIT_VIDEO)) return withoutWindow;
  // SDL hands over a copy that the caller must release with SDL_free.
  std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
  return text ? text.get() : "";
}

void SetText(const std::string& text) {
  if (!SDL_WasInit(SDL_INIT_VIDEO))
    withoutWindow = text;
  else if (SDL_SetClipboardText(text.c_str()) != 0)
    Console::Error("Nothing was copied: {}", SDL_GetError());
}

}  // namespace Engine::Clipboard
