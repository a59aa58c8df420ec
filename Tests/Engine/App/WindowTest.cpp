/*
 * Pushes made-up SDL events at a headless window and checks what the window and the input make of
 * them. A test queues its events first and then calls Frame, which lets the window read them into
 * the input and begins the input's frame. Only after that do the questions about presses, keys and
 * focus have their new answers.
 */
#include "Engine/App/Window.hpp"

#include <SDL.h>
#include <epoxy/gl.h>
#include <gtest/gtest.h>

#include "Engine/Input/Input.hpp"

namespace Engine {
namespace {

class WindowTest : public testing::Test {
 protected:
  void Push(SDL_WindowEventID what) {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = uint8_t(what);
    SDL_PushEvent(&event);
  }
  void PushButton(uint32_t type, int x, int y) {
    SDL_Event event{};
    event.type = type;
    event.button.button = SDL_BUTTON_LEFT;
    event.button.x = x;
    event.button.y = y;
    SDL_PushEvent(&event);
  }
  void PushKey(SDL_Keycode key, uint16_t modifiers = 0) {
    SDL_Event event{};
    event.type = SDL_KEYDOWN;
    event.key.keysym.sym = key;
    event.key.keysym.mod = modifiers;
    SDL_PushEvent(&event);
  }
  void Frame() {
    window.ReadEvents(input);
    input.BeginFrame();
  }

  // Stands before any push, as the window brings up SDL, whose queue the helpers use.
  Window window{{.title = "test", .headless = true, .headlessWidth = 540, .headlessHeight = 1200}};
  Input input;
};

TEST_F(WindowTest, DrawsWithoutADisplay) {
  EXPECT_EQ(window.Size(), Vec2(540, 1200));
  glClearColor(1, 0, 0, 1);
  glClear(GL_COLOR_BUFFER_BIT);
  unsigned char pixel[4] = {};
  // The corner farthest from the origin, so the drawing surface really has to be 540 by 1200.
  glReadPixels(539, 1199, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
  EXPECT_EQ(pixel[0], 255);
  EXPECT_EQ(pixel[1], 0);
  EXPECT_EQ(glGetError(), GLenum(GL_NO_ERROR));
}

TEST_F(WindowTest, PointerCountsFromTheLowerLeft) {
  PushButton(SDL_MOUSEBUTTONDOWN, 10, 1100);
  Frame();
  EXPECT_TRUE(input.WentDown());
  // SDL counts from the top: 1200 - 1100 = 100 from below.
  EXPECT_EQ(input.Place(), Vec2(10, 100));
}

TEST_F(WindowTest, LosingTheFocusLeavesNoStuckFinger) {
  PushButton(SDL_MOUSEBUTTONDOWN, 10, 10);
  Frame();
  Push(SDL_WINDOWEVENT_FOCUS_LOST);
  Frame();
  EXPECT_FALSE(window.HasFocus() || input.IsHeld());
  // The press ends as taken away, not as a release, so nothing is clicked by switching windows.
  EXPECT_TRUE(input.WasTakenAway());
  Push(SDL_WINDOWEVENT_FOCUS_GAINED);
  Frame();
  EXPECT_TRUE(window.HasFocus());
  EXPECT_FALSE(input.IsHeld() || input.WentUp());
}

TEST_F(WindowTest, AClickThatBringsTheWindowToTheFrontPressesNothing) {
  auto click = [this] {
    // Press and release come within one frame, and the press must still be seen.
    for (uint32_t type : {SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP}) PushButton(type, 10, 10);
    Frame();
    return input.WentDown();
  };
  // Without a keyboard Wayland tells of no focus: then the click is all there is.
  for (bool isToldOfFocus : {true, false}) {
    Push(SDL_WINDOWEVENT_FOCUS_LOST);
    Frame();
    if (isToldOfFocus) Push(SDL_WINDOWEVENT_FOCUS_GAINED);
    EXPECT_FALSE(click());
    EXPECT_TRUE(window.HasFocus());
    // Lets the short time pass in which a press counts as part of the change of focus. The same
    // click must then work.
    SDL_Delay(60);
    EXPECT_TRUE(click());
    Frame();
  }
}

TEST_F(WindowTest, KeysOfTheProgram) {
  PushKey(SDLK_ESCAPE);
  PushKey(SDLK_RETURN, KMOD_LALT);
  Frame();
  EXPECT_TRUE(input.WentDown(Key::Back) && input.WentDown(Key::FullScreen));
  // Return with Alt is used up by full screen and must not press anything as Enter, too.
  EXPECT_FALSE(input.WentDown(Key::Enter));
}

TEST_F(WindowTest, MinimisedUntilShownAgain) {
  Push(SDL_WINDOWEVENT_MINIMIZED);
  Frame();
  EXPECT_TRUE(window.IsMinimised());
  Push(SDL_WINDOWEVENT_RESTORED);
  Frame();
  EXPECT_FALSE(window.IsMinimised());
}

}  // namespace
}  // namespace Engine
