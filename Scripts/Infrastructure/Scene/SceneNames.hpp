/*
 * Gathers the names by which scenes are defined, opened, found and unloaded.
 */
#pragma once

namespace Game {

struct SceneNames {
  static constexpr const char* LoadingScene = "Loading";
  static constexpr const char* GameScene = "Game";
  static constexpr const char* PlayerWeaponPreviewScene = "PlayerWeaponPreview";
  static constexpr const char* GrabMachineScene = "GrabMachine";
};

}  // namespace Game
