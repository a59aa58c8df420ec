#pragma once
#include <optional>

struct SDL_Point;
struct SDL_Rect;
struct SDL_SysWMmsg;
struct SDL_Window;

// What SDL leaves undone on X11. For a window of another system these do nothing.
namespace Engine::X11 {

// The screen saver and the lock may come again. SDL doesn't tell the X server where no service of the desktop
// took its request to keep them away.
void LetScreenSleep(SDL_Window* window);
// From the corner of its frame to that of the window, where the window manager doesn't tell SDL.
SDL_Point UntoldFrame(SDL_Window* window);
// Moves the window to a place of the screen, if there is no window manager to do it, or none that knows a
// full screen.
void PlaceUnmanaged(SDL_Window* window, const SDL_Rect& place);
// Whether another program has taken the keyboard from the window that has the focus, if the message tells. A
// locked screen does, but so do hotkeys and menus, which is why SDL says nothing.
std::optional<bool> IsKeyboardTaken(const SDL_SysWMmsg& message);
// Asks for messages of the computer's console, which comes and goes when another user logs in, or a login
// locks the screen.
void WatchConsole(SDL_Window* window);
// Whether another console is shown, if the message tells.
std::optional<bool> IsConsoleAway(const SDL_SysWMmsg& message);

}  // namespace Engine::X11
