#pragma once
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Tile.hpp"

namespace Game::inline HeroSkins {

// The hero four times as large as in battle, standing on his object's place. What is added to WeaponPlace
// lies between his body and his hands, with the near fist at its origin.
class HeroLookPreviewView final : public Component, public Placed<HeroLookPreviewView> {
 public:
  void Build();
  void SetLook(const ResolvedHeroLook& look);
  UIRect& WeaponPlace() const { return *_weaponPlace; }

 private:
  Ref<UIPicture> _bodyImage, _headImage, _handsImage;
  Ref<UIRect> _weaponPlace;
};

// A skin on a tile.
class SkinRewardItemView : public TileView {
 public:
  // An empty back leaves the tile's as it is.
  void SetData(std::string_view icon, const Color& tint, std::string_view rarityBack,
               std::string_view pips = {});
};

}  // namespace Game::inline HeroSkins
