#pragma once
#include "Features/PlayerWeapon/PlayerWeaponSprites.hpp"
#include "Features/PlayerWeapon/Render/IPlayerWeaponPreviewService.hpp"
#include "Scripts/Infrastructure/Scene/ISceneLoader.hpp"

namespace Game::inline PlayerWeapon {

// One gun and a camera, far from all that the main camera sees. It keeps nothing from one picture to the
// next.
class PlayerWeaponPreviewRig final : public Component {
 public:
  struct Gun {
    WeaponPartSprites parts;
    Vec2 middle;  // pixels from the fist
  };
  struct Shine {
    PlayerWeaponPartType slot;
    float progress;
  };

  void Build();
  void Render(RenderTexture& texture, const Gun& gun, std::optional<Shine> shine = {});

 private:
  Ref<TextureCamera> _camera;
  Ref<GameplayWeaponPartsView> _parts;
  Ref<SpriteRenderer> _shineRenderer;
};

class PlayerWeaponPreviewService final : public IPlayerWeaponPreviewService {
 public:
  Task<> Initialize() override;
  std::shared_ptr<RenderTexture> Render(const Component& owner, const PlayerWeaponParts& parts) override;
  Task<bool> PlayShineAsync(const Component& owner, const PlayerWeaponParts& parts,
                            PlayerWeaponPartType slot) override;
  void Release(const Component& owner) override;

 private:
  struct Preview {
    Ref<const Component> owner;  // without one the texture is free
    std::shared_ptr<RenderTexture> texture;
    int requests = 0;  // a shine lasts until the next one
  };

  // The place in _previews, which only grows.
  size_t Acquire(const Component& owner);
  PlayerWeaponPreviewRig::Gun GunOf(const PlayerWeaponParts& parts) const;

  std::vector<Preview> _previews;
  Ref<PlayerWeaponPreviewRig> _rig;
  Inject<ISceneLoader> _sceneLoader;
  Inject<IIconService> _iconService;
};

}  // namespace Game::inline PlayerWeapon
