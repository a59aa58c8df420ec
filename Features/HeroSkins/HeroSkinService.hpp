/*
 * Declares the service that stands between the collection of skins and those who show or wear
 * them. It keeps no copies: config, progress and icons are asked anew at each call, so a change in
 * any of them shows at once. The small getters go through GetItem and the picture getters through
 * GetSprite, which is where unknown ids are dealt with.
 */
#pragma once
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Shop/IShopOffersService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/PlayerStuffModel.hpp"

namespace Game::inline HeroSkins {

class HeroSkinService final : public IHeroSkinService {
 public:
  std::vector<const HeroSkinItemConfig*> GetItems(HeroSkinCategory category) const override;
  // Gives Body for an unknown id as well, so the answer doesn't prove that the skin exists.
  HeroSkinCategory GetCategory(std::string_view id) const override { return GetItem(id).Category; }
  int GetRarity(std::string_view id) const override { return GetItem(id).Rarity; }

  std::string_view GetCardSprite(std::string_view id) const override;
  std::string_view GetFullSkinHeadCardSprite(std::string_view id) const override;
  std::string_view GetPreviewSprite(std::string_view id) const override;
  std::string_view GetRarityBackSprite(std::string_view id) const override;

  float GetDamageBonusPercent(std::string_view id) const override { return GetItem(id).DamageBonusPercent; }
  float GetHealthBonusPercent(std::string_view id) const override { return GetItem(id).HealthBonusPercent; }
  float OwnedDamageBonusPercent() const override;
  float OwnedHealthBonusPercent() const override;

  void Unlock(const std::string& id) override;
  // Goes by the player's progress alone; the config isn't asked.
  bool IsOwned(std::string_view id) const override { return Owned().contains(id); }

  bool IsNew(std::string_view id) const override;
  bool HasNew(HeroSkinCategory category) const override;
  bool HasAnyNew() const override;
  void MarkSeen(std::string_view id) override;
  void MarkCategorySeen(HeroSkinCategory category) override;

  // A reference into the progress model, not a copy: after EquipLook it shows the new look. Copy
  // it to compare before and after.
  const HeroLook& GetEquippedLook() const override { return _progress->Model().appliedHeroLook; }
  void EquipLook(HeroLook look) override;
  ResolvedHeroLook Resolve(const HeroLook& look) const override;
  HeroLook RollRandomNpcLook() const override;

 private:
  // Const, yet it hands out the list for writing, since the list belongs to the progress model.
  // Whoever changes it has to call SaveCollection afterwards.
  OrderedMap<std::string, HeroSkinOwnedData>& Owned() const { return _progress->Model().heroSkins; }
  const HeroSkinsConfig& Config() const { return _configs->Get<HeroSkinsConfig>(); }
  const HeroSkinItemConfig& GetItem(std::string_view id) const;
  // Null for an empty id, without an icon service, or where that service has no view.
  const HeroSkinViewEntry* GetView(std::string_view id) const;
  using Sprite = std::string_view HeroSkinViewEntry::*;
  // The second argument picks the field of the view to read, so one null test serves all kinds of
  // pictures.
  std::string_view GetSprite(std::string_view id, Sprite sprite) const;
  std::string GetRandomID(HeroSkinCategory category) const;
  void SaveCollection();

  Inject<IPlayerStuffProgress> _progress;
  Inject<IShopOffersService> _shopOffersService;
  Inject<IConfigService> _configs;
  // May be absent, and is tested before each use; names of pictures are then empty.
  InjectIfBound<IIconService> _icons;
};

}  // namespace Game::inline HeroSkins
