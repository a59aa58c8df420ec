/*
 * Draws guns into textures with one rig, a gun and a camera in a scene of their own, which
 * Initialize has to set up before the first drawing. An owner gets a texture from Acquire and
 * keeps it until it is released or gone; the rig is shared and set anew for each picture.
 * PlayShineAsync draws the gun once per frame with the gleam further on, and gives up when its
 * texture has been asked for again.
 */
#include "Features/PlayerWeapon/Render/PlayerWeaponPreviewService.hpp"

#include "Engine/Graphics/Material.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Infrastructure/Scene/SceneNames.hpp"

namespace Game::inline PlayerWeapon {
namespace {

constexpr Vec2 RigPlace{0, 500};       // units above the road
constexpr float ShineDuration = 0.5f;  // seconds
constexpr float ShineStartProgress = -0.3f, ShineEndProgress = 1.3f;
constexpr int ShineOrder = 100;

}  // namespace

void PlayerWeaponPreviewRig::Build() {
  Object().SetPosition(RigPlace);
  _camera =
      Object().Add<TextureCamera>(IPlayerWeaponPreviewService::TextureSize.y / ScreenFit::PixelsPerUnit);
  SceneObject& gun = Object().AddChild("gun");
  _parts = gun.Add<GameplayWeaponPartsView>();
  for (auto& part : _parts->Parts) part = gun.AddChild("part").Add<SpriteRenderer>();
  _shineRenderer = gun.AddChild("shine").Add<SpriteRenderer>(nullptr, ShineOrder);
  _shineRenderer->SetMaterial(std::make_shared<Material>("Shine"));
  _shineRenderer->Material()->SetNumber("_ShineOnly", 1);
}

void PlayerWeaponPreviewRig::Render(RenderTexture& texture, const Gun& gun, std::optional<Shine> shine) {
  _parts->SetParts(gun.parts);
  // Shifts the gun so that its middle comes to the rig's origin: a middle of 200 pixels to the
  // right, at 100 pixels per unit, moves it 2 units left.
  _parts->Object().SetLocalPosition(gun.middle / -ScreenFit::PixelsPerUnit);
  _shineRenderer->SetPicture(nullptr);
  if (shine) {
    const SpriteRenderer& part = *_parts->Parts[size_t(shine->slot)];
    // Copied after SetParts, so the gleam has the picture and place the part has now.
    _shineRenderer->SetPicture(part.Picture());
    _shineRenderer->Object().SetLocalPosition(part.Object().LocalPosition());
    _shineRenderer->Material()->SetNumber("_ShineProgress", shine->progress);
  }
  _camera->Render(texture);
}

Task<> PlayerWeaponPreviewService::Initialize() {
  const std::string name = SceneNames::PlayerWeaponPreviewScene;
  if (!_sceneLoader->HasActiveScene(name)) {
    _sceneLoader->Define(
        name, {.Build = [](Scene& scene) { scene.AddRoot("Rig").Add<PlayerWeaponPreviewRig>().Build(); }});
    co_await _sceneLoader->LoadSceneFromAssets(name);
  }
  _rig = _sceneLoader->GetSceneComponentsProvider<PlayerWeaponPreviewRig>(name);
}

size_t PlayerWeaponPreviewService::Acquire(const Component& owner) {
  // The owner's own texture comes first, then one whose owner is gone or going, and only then a
  // new one.
  auto preview = std::ranges::find_if(_previews, [&](Preview& p) { return p.owner.Get() == &owner; });
  if (preview == _previews.end())
    preview = std::ranges::find_if(
        _previews, [](Preview& p) { return !p.owner || p.owner->Object().IsBeingDestroyed(); });
  if (preview == _previews.end())
    preview =
        _previews.insert(preview, {.texture = std::make_shared<RenderTexture>(
                                       int(TextureSize.x), int(TextureSize.y), Texture::Filter::Mipmapped)});
  preview->owner = owner;
  // A shine still running for this texture sees the new number and stops.
  ++preview->requests;
  return size_t(preview - _previews.begin());
}

void PlayerWeaponPreviewService::Release(const Component& owner) {
  for (Preview& preview : _previews)
    if (preview.owner.Get() == &owner) preview.owner = nullptr;
}

PlayerWeaponPreviewRig::Gun PlayerWeaponPreviewService::GunOf(const PlayerWeaponParts& parts) const {
  return {SpritesOf(parts, PlayerWeaponPartIconSize::Full, *_iconService),
          parts.empty() ? Vec2() : _iconService->GetPlayerWeaponMiddle(parts.front()->WeaponType)};
}

std::shared_ptr<RenderTexture> PlayerWeaponPreviewService::Render(const Component& owner,
                                                                  const PlayerWeaponParts& parts) {
  std::shared_ptr<RenderTexture> texture = _previews[Acquire(owner)].texture;
  _rig->Render(*texture, GunOf(parts));
  return texture;
}

Task<bool> PlayerWeaponPreviewService::PlayShineAsync(const Component& owner, const PlayerWeaponParts& parts,
                                                      PlayerWeaponPartType slot) {
  const size_t place = Acquire(owner);
  // A copy, as _previews may grow while the shine waits: it holds the texture and the number of
  // this request. The references owner and parts are read only before the first wait.
  const Preview preview = _previews[place];
  const PlayerWeaponPreviewRig::Gun gun = GunOf(parts);
  const bool hasPart = size_t(slot) < gun.parts.size() && !gun.parts[size_t(slot)].picture.empty();
  const Clock& clock = World::Current().Clock();
  // Unscaled, so a changed time scale does not stretch the shine. Without a part in the slot the
  // loop is left at once and the plain gun is drawn.
  for (double start = clock.UnscaledTime(); hasPart && clock.UnscaledTime() - start < ShineDuration;) {
    const float share = float(clock.UnscaledTime() - start) / ShineDuration;
    _rig->Render(*preview.texture, gun, {{slot, Lerp(ShineStartProgress, ShineEndProgress, share)}});
    co_await NextFrame();
    // Asked between the wait and the next drawing, so that a newer picture in the texture is not
    // painted over.
    if (!_previews[place].owner || _previews[place].requests != preview.requests) co_return false;
  }
  _rig->Render(*preview.texture, gun);
  co_return true;
}

}  // namespace Game::inline PlayerWeapon
