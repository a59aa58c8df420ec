/*
 * Tries the window against a real X server, Xvfb, which each test starts for itself. Besides SDL's
 * connection the tests hold one of their own, through which they play the others on a desktop: a
 * window manager, a covering window, a screen lock. X answers late, so a test makes its request
 * and then calls Until, which flushes it and runs frames until the window has noticed.
 */
#include <SDL.h>
#include <X11/Xatom.h>
#include <X11/Xlib.h>
#include <X11/extensions/scrnsaver.h>
#include <epoxy/gl.h>
#include <gtest/gtest.h>

#include <array>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <functional>
#include <stdexcept>
#include <string>
#include <thread>

#include "Engine/App/Window.hpp"
#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Renderer.hpp"
#include "Engine/Input/Input.hpp"

namespace Engine {
namespace {

// Only a failing wait lasts this long; Until returns as soon as its condition holds.
constexpr std::chrono::seconds Patience{20};
// SDL doesn't tell of a press that follows the focus sooner: such a click only chooses the window.
constexpr std::chrono::milliseconds FocusingClick{20};

// An X server of its own, which ends with its last guest. No window manager and no desktop runs there.
struct BareScreen {
  BareScreen() {
    char number[16] = "";
    // The server writes the display number it has chosen into the pipe once it is ready, so this
    // read also waits for the start. From "99" and a line break, atoi makes 99 and the name
    // becomes ":99".
    if (!std::fgets(number, sizeof number, server)) throw std::runtime_error("Xvfb doesn't start");
    const std::string name = ":" + std::to_string(std::atoi(number));
    // Has to be set before anything connects: both XOpenDisplay(nullptr) and SDL find the server
    // through it.
    setenv("DISPLAY", name.c_str(), 1);
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "x11", SDL_HINT_OVERRIDE);
    display = XOpenDisplay(nullptr);
  }
  ~BareScreen() {
    // The server ends when its last connection closes, and pclose waits for that end. In the other
    // order this would hang.
    XCloseDisplay(display);
    pclose(server);
  }

  std::FILE* server = popen("Xvfb -displayfd 1 -terminate -screen 0 1280x900x24 2>/dev/null", "r");
  Display* display = nullptr;
};

class X11Test : public testing::Test {
 protected:
  X11Test() {
    XID root, parent, *children = nullptr;
    unsigned count = 0;
    XQueryTree(display, DefaultRootWindow(display), &root, &parent, &children, &count);
    // Without a window manager the window is a direct child of the root, and the one that is
    // viewable is taken.
    for (unsigned i = 0; i < count; ++i)
      if (Look(children[i]).map_state == IsViewable) id = children[i];
    XFree(children);
  }

  XWindowAttributes Look(XID of) {
    XWindowAttributes attributes{};
    XGetWindowAttributes(display, of, &attributes);
    return attributes;
  }
  // Left, top, width and height on the screen, as the X server knows them.
  std::array<int, 4> Place(XID of) {
    XWindowAttributes now = Look(of);
    XID under;
    // The attributes give the place within the parent, which may be a frame. Translating the
    // window's own corner gives the place on the screen.
    XTranslateCoordinates(display, of, now.root, 0, 0, &now.x, &now.y, &under);
    return {now.x, now.y, now.width, now.height};
  }
  // Only this window hears of it: the screen's own mouse rests.
  void SendButton(int type) {
    XEvent event{};
    event.xbutton = {.type = type, .display = display, .window = id, .button = Button1, .same_screen = True};
    // With no event mask, X delivers the event to the client that created the window, which is
    // SDL.
    XSendEvent(display, id, False, NoEventMask, &event);
  }
  bool Until(const std::function<bool()>& condition) {
    // Xlib collects requests in a buffer; without this the server might not hear of them while the
    // loop waits.
    XFlush(display);
    for (auto end = std::chrono::steady_clock::now() + Patience; std::chrono::steady_clock::now() < end;) {
      window.ReadEvents(input);
      input.BeginFrame();
      // Asked after each frame, so that states which last a single frame, such as WentDown, are
      // not missed. The condition may run many times, and some tests do work in it.
      if (condition()) return true;
      std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    return false;
  }
  void Focus(XID target) {
    // X refuses the focus to a window that isn't viewable, so the target must be mapped before.
    XSetInputFocus(display, target, RevertToPointerRoot, CurrentTime);
    ASSERT_TRUE(Until([&] { return (SDL_GetKeyboardFocus() != nullptr) == (target == id); }));
    std::this_thread::sleep_for(FocusingClick);
  }

  // The order of these members matters: the screen sets the display and the driver before the
  // window opens, and it is destroyed last, after the window has let go of the server.
  BareScreen screen;
  Display* display = screen.display;
  Window window{{.title = "test"}};
  XID id = 0;
  Input input;
};

TEST_F(X11Test, FullScreenNeedsNoWindowManager) {
  const std::array before = Place(id), wholeScreen = Place(DefaultRootWindow(display));
  window.SetFullScreen(true);
  EXPECT_TRUE(Until([&] { return Place(id) == wholeScreen; }));
  EXPECT_EQ(window.Size(), Vec2(float(wholeScreen[2]), float(wholeScreen[3])));
  window.SetFullScreen(false);
  EXPECT_TRUE(Until([&] { return Place(id) == before; }));
  EXPECT_EQ(window.Size(), Vec2(float(before[2]), float(before[3])));
}

// Such as twm: it puts windows into frames without telling them, and knows no full screen.
TEST_F(X11Test, FullScreenNeedsNoNewWindowManager) {
  constexpr int Title = 27;
  const std::array wholeScreen = Place(DefaultRootWindow(display));
  // Makes this connection the window manager: what others ask for the root's children now arrives
  // as requests, and nothing happens unless it is carried out here. The frame needs the same, as
  // the window becomes its child.
  XSelectInput(display, DefaultRootWindow(display), SubstructureRedirectMask);
  XID frame = XCreateSimpleWindow(display, DefaultRootWindow(display), 100, 50, 300, 400 + Title, 0, 0, 0);
  XSelectInput(display, frame, SubstructureRedirectMask);
  XReparentWindow(display, id, frame, 0, Title);
  XResizeWindow(display, id, 300, 400);
  XMapWindow(display, frame);
  auto comesTo = [&](const std::array<int, 4>& place) {
    return Until([&] {
      for (XEvent event; XCheckTypedEvent(display, ConfigureRequest, &event);) {
        const XConfigureRequestEvent& wish = event.xconfigurerequest;
        // Fields that were not asked for hold the present values, so the size can be used as it
        // is. The place can't: it would be the one within the frame, 0 and 27, and the frame would
        // jump there.
        if (wish.value_mask & CWX) XMoveWindow(display, frame, wish.x, wish.y);
        // The frame is 27 higher than the window. To cover the screen from 0, the window therefore
        // has to ask for -27.
        XResizeWindow(display, frame, unsigned(wish.width), unsigned(wish.height + Title));
        XResizeWindow(display, id, unsigned(wish.width), unsigned(wish.height));
      }
      return Place(id) == place && window.Size() == Vec2(float(place[2]), float(place[3]));
    });
  };
  const std::array before{100, 50 + Title, 300, 400};
  // The next window is opened at the corner of its frame.
  auto isKept = [&] { return window.Place().x == 100 && window.Place().y == 50; };
  ASSERT_TRUE(comesTo(before) && Until(isKept));
  window.SetFullScreen(true);
  EXPECT_TRUE(comesTo(wholeScreen));
  window.SetFullScreen(false);
  EXPECT_TRUE(comesTo(before) && Until(isKept));
}

TEST_F(X11Test, AnUncoveredWindowNeedsItsPicture) {
  XID cover = XCreateSimpleWindow(display, DefaultRootWindow(display), 0, 0, 1280, 900, 0, 0, 0);
  XMapRaised(display, cover);
  ASSERT_TRUE(Until([&] {
    // Pictures are presented until the cover is really there and none is needed, so the need seen
    // afterwards comes from the uncovering alone.
    window.Present();
    return Look(cover).map_state == IsViewable && !window.NeedsPicture();
  }));
  XUnmapWindow(display, cover);
  EXPECT_TRUE(Until([&] { return window.NeedsPicture(); }));
}

TEST_F(X11Test, TheScreenSleepsOnceItMay) {
  // The saver starts after one second without input. If the window still held it off after
  // KeepScreenOn(false), it would not come on.
  XSetScreenSaver(display, 1, 0, DontPreferBlanking, DontAllowExposures);
  window.KeepScreenOn(true);
  window.KeepScreenOn(false);
  EXPECT_TRUE(Until([&] {
    XScreenSaverInfo now;
    XScreenSaverQueryInfo(display, DefaultRootWindow(display), &now);
    return now.state == ScreenSaverOn;
  }));
}

TEST_F(X11Test, AClickCountsAfterADragThatEndedInAnotherWindow) {
  XID other = XCreateSimpleWindow(display, DefaultRootWindow(display), 0, 0, 9, 9, 0, 0, 0);
  XMapWindow(display, other);
  Focus(id);
  SendButton(ButtonPress);
  ASSERT_TRUE(Until([&] { return input.IsHeld(); }));
  // No release is ever sent for the first press, as if the button had been let go over the other
  // window. If it still counted as held, the next press would be no change.
  Focus(other);
  Focus(id);
  ASSERT_FALSE(input.IsHeld());

  SendButton(ButtonPress);
  SendButton(ButtonRelease);
  EXPECT_TRUE(Until([&] { return input.WentDown(); }));
  EXPECT_TRUE(Until([&] { return input.WentUp(); }));
  EXPECT_FALSE(input.WasTakenAway());
}

// A locked screen takes the keyboard for long; who moves the window does, too, and hotkeys do for a moment.
TEST_F(X11Test, ALockedScreenTakesTheFocus) {
  Focus(id);
  XID root = DefaultRootWindow(display);
  ASSERT_EQ(XGrabKeyboard(display, root, False, GrabModeAsync, GrabModeAsync, CurrentTime), GrabSuccess);
  auto move = [&](int x) {
    XMoveWindow(display, id, x, 0);
    // Waits until the window knows its new place. Each x differs from the one before, so this
    // can't be true too early.
    ASSERT_TRUE(Until([&] { return window.Place().x == x; }));
  };
  // 22 moves with 100 ms between them keep the keyboard grabbed for over 2 s. As long as the
  // window moves, that must not count as a lock; once it rests, it must.
  for (int x = 1; x < 23; ++x) {
    move(x);
    ASSERT_TRUE(window.HasFocus());
    std::this_thread::sleep_for(std::chrono::milliseconds(100));
  }
  EXPECT_TRUE(Until([&] { return !window.HasFocus(); }));
  // A single move during the lock must not bring the focus back; only the end of the grab does.
  move(40);
  EXPECT_FALSE(window.HasFocus());
  XUngrabKeyboard(display, CurrentTime);
  EXPECT_TRUE(Until([&] { return window.HasFocus(); }));
}

// Some desktops lock it so, and it happens when another user logs in.
TEST_F(X11Test, AnotherConsoleTakesTheFocus) {
  Focus(id);
  // A long, because Xlib takes properties of format 32 as an array of longs, even where a long has
  // 64 bits.
  for (long isShown : {0, 1}) {
    XChangeProperty(display, DefaultRootWindow(display), XInternAtom(display, "XFree86_has_VT", False),
                    XA_INTEGER, 32, PropModeReplace, reinterpret_cast<unsigned char*>(&isShown), 1);
    EXPECT_TRUE(Until([&] { return window.HasFocus() == isShown; }));
  }
}

TEST(X11PlaceTest, AWindowOpensInSight) {
  BareScreen screen;  // 1280 x 900
  // Centred: (1280 - 384) / 2 = 448.
  const std::array first{448, 0, 384, 855};
  // A place that fits stays as it is, and one that sticks out is moved but keeps its size: 1100 +
  // 400 is beyond 1280, so x becomes 880. A window too large for this screen, or wholly outside
  // it, opens as if for the first time.
  const struct {
    const char* what;
    std::array<int, 4> kept, opened;
  } cases[] = {
      {"in sight", {100, 50, 400, 800}, {100, 50, 400, 800}},
      {"tiled", {640, 0, 640, 880}, {640, 0, 640, 880}},
      {"beyond the lower right corner", {1100, 300, 400, 800}, {880, 55, 400, 800}},
      {"with its title above the screen", {100, -40, 400, 800}, {100, 0, 400, 800}},
      {"of a larger screen", {500, 0, 461, 1026}, first},
      {"of one a little larger", {500, 0, 400, 890}, first},
      {"of a screen that is gone", {4000, 0, 400, 800}, first},
      {"never opened before", {}, first},
  };
  for (auto& [what, kept, opened] : cases) {
    // Each round opens and closes a window. The server survives that because the screen's own
    // connection stays open.
    Window window({.title = "test", .place = {kept[0], kept[1], kept[2], kept[3]}});
    const WindowPlace place = window.Place();
    EXPECT_EQ((std::array{place.x, place.y, place.width, place.height}), opened) << what;
  }
}

// The driver may choose a window that converts its colours, and the game's are converted already.
TEST(X11ColoursTest, AWindowShowsThemAsTheyAre) {
  BareScreen screen;
  struct Video {  // started before the window does it, which would forget the attribute below
    Video() { SDL_InitSubSystem(SDL_INIT_VIDEO); }
    ~Video() { SDL_QuitSubSystem(SDL_INIT_VIDEO); }
  } video;
  // Counts only for windows created afterwards, so it stands before the window.
  SDL_GL_SetAttribute(SDL_GL_FRAMEBUFFER_SRGB_CAPABLE, 1);
  Window window{{.title = "test"}};
  Renderer renderer;
  renderer.Background = Color::Hex(0x406080);
  renderer.Draw({}, 16, 16);
  uint32_t shown = 0;
  glReadPixels(8, 8, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, &shown);
  // The bytes 40 60 80 FF, read as a little-endian number. Converted once more they would be
  // brighter: 40 would become about 89.
  EXPECT_EQ(shown, 0xFF806040);
}

}  // namespace
}  // namespace Engine
