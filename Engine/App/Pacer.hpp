#pragma once

namespace Engine {

// Spreads the game's 60 frames a second over the pictures of a screen with any refresh rate. Measured times
// jitter, so they are taken as whole refreshes wherever they come near.
class Pacer {
 public:
  static constexpr int MostFrames = 5;  // at once; time beyond that is lost, the game has simply stood still

  explicit Pacer(double refreshRate = 0, bool driverWaits = true) { Restart(refreshRate, driverWaits); }

  // For another screen, or after a pause. The rate may be rounded, or 0 if unknown. A driver that doesn't
  // wait gets a picture for each frame. One that only says it waits is known by its early pictures.
  void Restart(double refreshRate, bool driverWaits = true);

  // Seconds to sleep before the next picture. Only where the driver doesn't wait for the screen.
  double Rest(double secondsSincePicture);
  // For a picture that needn't be shown. The time until the next one tells nothing about the driver.
  void Skip() { _early = 0; }
  // How many frames are due now. With 0 the last picture is shown again.
  int FramesDue(double secondsSincePicture);

 private:
  double _refresh;  // seconds, follows what is measured
  double _owed;     // frames
  int _early;       // pictures in a row that came too soon
  bool _driverWaits;
};

}  // namespace Engine
