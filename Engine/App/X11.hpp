#pragma once

struct SDL_Window;

// What SDL leaves undone on X11. For a window of another system these do nothing.
namespace Engine::X11 {

// The screen saver and the lock may come again. SDL doesn't tell the X server where no service of the desktop
// took its request to keep them away.
void LetScreenSleep(SDL_Window* window);

}  // namespace Engine::X11
