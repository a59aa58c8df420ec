#pragma once
#include "Engine/UI/Build.hpp"
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Passengers/Balance/PassengerUpgradeBalanceService.hpp"
#include "Scripts/Modules/Progress/PassengerConfig.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"

namespace Game::inline Passengers {

// The window of a card that shows one passenger before the colour of his rarity.
class PassengerPortrait final : public Component, public Placed<PassengerPortrait> {
 public:
  void Build(Vec2 size);

  // With a look he is drawn in it, else by the picture of his kind.
  PassengerPortrait& Show(const PassengerConfig& config, const std::optional<HeroLook>& look = {});
  // Before another colour than his own, as on the card of a chest that he may find.
  PassengerPortrait& InRarity(int rarityIndex);
  // Only the outline, for a kind that the player hasn't met.
  void ShowLocked(const PassengerConfig& config);
  // The colours that he is shown in. All social passengers have those of the second rarity.
  const RarityColorConfig& ColorsOf(const PassengerConfig& config) const;

 private:
  void Clear(const PassengerConfig& config, bool isLocked);
  UIPicture& AddKind(const PassengerConfig& config, std::string_view picture);

  Ref<UIPicture> _back;
  Ref<Light> _rays;
  Ref<UIRect> _room;
  Vec2 _roomSize;
  Inject<IIconService> _iconService;
  Inject<IHeroSkinService> _heroSkinService;
  Inject<IPassengerUpgradeBalanceService> _balance;
};

PassengerPortrait& AddPassengerPortrait(UIParent parent, Vec2 size);

}  // namespace Game::inline Passengers
