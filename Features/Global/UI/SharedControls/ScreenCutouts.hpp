#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Game.hpp"

// Keeps elements out of a screen's notches and camera holes. A desktop reports none, so only a table can name
// any, and the shipped one is empty.
namespace Game::inline SharedControls {

struct DeviceCutout {
  std::string Model;
  Bounds Area;  // in shares of the window, from its lower left corner
};

struct DeviceCutoutsConfig {
  std::vector<DeviceCutout> Devices;

  std::optional<Bounds> TryGetArea(std::string_view model) const;
};

struct ScreenCutouts {
  static constexpr std::string_view DeviceModel = "Desktop";

  // In pixels of the window.
  static std::vector<Bounds> Get(const DeviceCutoutsConfig& config);
  static Bounds ToLocalRect(const UIRect& space, const Bounds& screenRect);
};

// Moves its element down until it is clear of the cutouts that it overlaps.
class CutoutShiftDown final : public Component {
 public:
  explicit CutoutShiftDown(DeviceCutoutsConfig config = {}) : _config(std::move(config)) {}

 protected:
  void LateFrame() override;
  void Disabled() override;

 private:
  void Apply();
  void Restore();

  DeviceCutoutsConfig _config;
  Vec2 _screen{-1, -1};
  float _shift = 0;
};

// Keeps a row left of a cutout in the right half of the screen, and shrinks it when the room is short. It
// stands on a box around the row and moves that box, so the row's owner may still place the row.
class CutoutShiftLeft final : public Component {
 public:
  explicit CutoutShiftLeft(UIRect& row, DeviceCutoutsConfig config = {})
      : _row(row), _config(std::move(config)) {}

 protected:
  void LateFrame() override;
  void Disabled() override;

 private:
  void Apply();
  void Restore();

  Ref<UIRect> _row;
  DeviceCutoutsConfig _config;
  std::vector<Bounds> _cutouts;
  Vec2 _screen{-1, -1};
  Bounds _lastContent;
};

}  // namespace Game::inline SharedControls
