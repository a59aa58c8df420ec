/*
 * Plays one short material effect at a time on all registered sprites. Each effect copies a
 * material from the config, animates a number on the copy and hands the tween to Keep. However the
 * effect ends, by running out, by a newer one or by the component being disabled, EndEffect puts
 * the first materials back.
 */
#include "Features/Weapons/Views/WeaponSprites.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"

namespace Game::inline Weapons {

namespace {

constexpr float UPGRADE_SHINE_DELAY = 0.1f, UPGRADE_SHINE_DURATION = 0.6f;  // seconds
constexpr float UPGRADE_SHINE_START = -0.3f, UPGRADE_SHINE_END = 1.3f;      // 0 to 1 is across a sprite
constexpr float SynergySeconds = 1, ChipInSeconds = 0.5f, ChipOutSeconds = 0.4f;
constexpr const char *GlowNumber = "_Glow", *ShineProgress = "_ShineProgress";

}  // namespace

void WeaponSprites::AddSpriteForEffect(SpriteRenderer& sprite) {
  // Must come first: the material read below is the one restored later, and it must not be that of
  // a running effect.
  EndEffect();
  _sprites.push_back({sprite, sprite.Material()});
}

void WeaponSprites::UpgradeEffect() {
  if (!IsActive() || !_materialsConfig->weaponUpgradeShineMaterial) return;
  EndEffect();
  // The copy keeps the animated number out of the shared config material.
  std::shared_ptr<Material> shine = _materialsConfig->weaponUpgradeShineMaterial->Copy();
  shine->SetNumber(ShineProgress, UPGRADE_SHINE_START);
  // The band travels from -0.3 to 1.3, so it enters and leaves beyond the sprite's edges. The
  // material is put on only when the delay is over, and until then the sprites look as usual.
  Keep(TweenNumber(shine, ShineProgress, UPGRADE_SHINE_END, UPGRADE_SHINE_DURATION)
           .Ease(Ease::Linear)
           .Delay(UPGRADE_SHINE_DELAY)
           .OnStart([this, shine] { SetMaterial(shine); }));
}

void WeaponSprites::SynergyEffect() {
  if (!_materialsConfig->weaponSynergyMaterial) return;
  std::shared_ptr<Material> glow = BeginGlow(*_materialsConfig->weaponSynergyMaterial);
  glow->SetNumber(GlowNumber, 1);
  Keep(TweenNumber(glow, GlowNumber, 0, SynergySeconds).Ease(Ease::InSine));
}

void WeaponSprites::ChipEffect() {
  if (!_materialsConfig->weaponChipApplyMaterial) return;
  std::shared_ptr<Material> glow = BeginGlow(*_materialsConfig->weaponChipApplyMaterial);
  // Rises for 0.5 seconds and fades for 0.4. Unlike the synergy glow, it starts from the number
  // that the config material has.
  Keep(Sequence()
           .Append(TweenNumber(glow, GlowNumber, 1, ChipInSeconds).Ease(Ease::OutCubic))
           .Append(TweenNumber(glow, GlowNumber, 0, ChipOutSeconds).Ease(Ease::InSine)));
}

void WeaponSprites::SetMaterial(const std::shared_ptr<Material>& material) {
  for (const Sprite& sprite : _sprites)
    if (sprite.renderer) sprite.renderer->SetMaterial(material);
}

std::shared_ptr<Material> WeaponSprites::BeginGlow(const Material& material) {
  // Has to run before the new material is set, or it would put the old ones back over it.
  EndEffect();
  std::shared_ptr<Material> glow = material.Copy();
  SetMaterial(glow);
  PumpAnim::Pump(Object(), PumpData::Smooth);
  return glow;
}

void WeaponSprites::Keep(Tween effect) {
  _effect = effect.Tie(*this).OnDone([this] { EndEffect(); });
}

void WeaponSprites::EndEffect() {
  if (!_effect.Core()) return;
  // The member is emptied before the kill, so if the done callback calls back in here, it returns
  // at the check above.
  std::exchange(_effect, {}).Kill();
  for (const Sprite& sprite : _sprites)
    if (sprite.renderer) sprite.renderer->SetMaterial(sprite.startMaterial);
}

}  // namespace Game::inline Weapons
