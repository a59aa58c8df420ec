#pragma once
#include "Engine/Graphics/RenderTexture.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponService.hpp"

namespace Game::inline PlayerWeapon {

// Draws a hand gun, put together from its parts, for the menus. Each owner has one texture, which is drawn
// anew by each call and serves somebody else when the owner is gone.
//
//   picture.Show(_previews->Render(card, parts));
class IPlayerWeaponPreviewService {
 public:
  static constexpr Vec2 TextureSize{1024, 640};  // pixels of the large drawings; the gun lies in the middle

  virtual ~IPlayerWeaponPreviewService() = default;

  virtual Task<> Initialize() = 0;
  virtual std::shared_ptr<RenderTexture> Render(const Component& owner, const PlayerWeaponParts& parts) = 0;
  // Lets a gleam run over one part. False when the owner is gone, or has asked for another picture meanwhile.
  virtual Task<bool> PlayShineAsync(const Component& owner, const PlayerWeaponParts& parts,
                                    PlayerWeaponPartType slot) = 0;
  virtual void Release(const Component& owner) = 0;
};

}  // namespace Game::inline PlayerWeapon
