/*
 * Gives UI tests a world, an input and one overlay canvas, and plays the hand that touches it.
 * Down, Move and Up hand an event to the input and then run a frame, in which text fields and
 * pointers receive the input before the world moves on.
 */
#pragma once
#include <gmock/gmock.h>

#include "Engine/Input/Input.hpp"
#include "Engine/UI/Build.hpp"
#include "Engine/UI/TextField.hpp"
#include "Engine/World/World.hpp"

namespace Engine {

// An empty screen of 1080 x 2400 with a hand over it.
class UITest : public testing::Test {
 protected:
  UITest() { SetWindow({1080, 2400}); }

  // The fit is static and shared by whatever asks for it, so the constructor sets it anew for each
  // test.
  void SetWindow(Vec2 size) {
    ScreenFit::SetCurrent(ScreenFit(size));
    world.Frame();
  }
  void Frame() {
    input.BeginFrame();
    TextField::Dispatch(input);
    Pointer::Dispatch(input);
    world.Frame();
  }
  void Down(Vec2 place) { input.PointerDown(place), Frame(); }
  void Move(Vec2 place) { input.PointerMoved(place), Frame(); }
  void Up(Vec2 place) { input.PointerUp(place), Frame(); }
  // Takes two frames, one for the press and one for the release.
  void Tap(Vec2 place) { Down(place), Up(place); }

  // A plain plate that can be clicked, without any pictures.
  Button& AddPlate(UIParent parent, Vec2 size) {
    Button& button = AddShade(parent, {}).Size(size).Object().Add<Button>();
    return button;
  }

  // Must stay before the canvas, which is created from it and is destroyed first.
  World world;
  Input input;
  Canvas& canvas = AddCanvas(world.Scenes().Permanent().AddRoot("Interface"), "screen", CanvasKind::Overlay);
};

inline void ExpectNear(Vec2 is, Vec2 should, const char* what = "") {
  EXPECT_NEAR(is.x, should.x, 0.01f) << what;
  EXPECT_NEAR(is.y, should.y, 0.01f) << what;
}

}  // namespace Engine
