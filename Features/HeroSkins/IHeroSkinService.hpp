#pragma once
#include "Features/HeroSkins/HeroSkinsConfig.hpp"
#include "Scripts/Modules/Kinds/HeroLook.hpp"
#include "Scripts/Modules/Kinds/HeroSkinViewEntry.hpp"

namespace Game::inline HeroSkins {

struct ResolvedHeroLook {
  const HeroSkinViewEntry* BodyView;
  const HeroSkinViewEntry* HeadView;
};

// The looks that the player has collected, and the one that the hero wears. Changes are saved at once. An id
// that no skin has is a body without pictures and bonuses.
class IHeroSkinService {
 public:
  virtual ~IHeroSkinService() = default;

  Event<> OnLookChanged;
  Event<> OnCollectionChanged;  // a new skin, or one that isn't new any more

  // Owned ones first, then by rarity.
  virtual std::vector<const HeroSkinItemConfig*> GetItems(HeroSkinCategory category) const = 0;
  virtual HeroSkinCategory GetCategory(std::string_view id) const = 0;
  virtual int GetRarity(std::string_view id) const = 0;

  // Names of pictures, empty where there is none.
  virtual std::string_view GetCardSprite(std::string_view id) const = 0;
  virtual std::string_view GetFullSkinHeadCardSprite(std::string_view id) const = 0;
  virtual std::string_view GetPreviewSprite(std::string_view id) const = 0;
  virtual std::string_view GetRarityBackSprite(std::string_view id) const = 0;

  virtual float GetDamageBonusPercent(std::string_view id) const = 0;
  virtual float GetHealthBonusPercent(std::string_view id) const = 0;
  // Of all owned skins together, worn or not.
  virtual float OwnedDamageBonusPercent() const = 0;
  virtual float OwnedHealthBonusPercent() const = 0;

  virtual void Unlock(const std::string& id) = 0;
  virtual bool IsOwned(std::string_view id) const = 0;

  // New is what the player hasn't seen yet.
  virtual bool IsNew(std::string_view id) const = 0;
  virtual bool HasNew(HeroSkinCategory category) const = 0;
  virtual bool HasAnyNew() const = 0;
  virtual void MarkSeen(std::string_view id) = 0;
  virtual void MarkCategorySeen(HeroSkinCategory category) = 0;

  virtual const HeroLook& GetEquippedLook() const = 0;
  // Leaves out what the player doesn't own. A full skin takes the place of body and head.
  virtual void EquipLook(HeroLook look) = 0;
  // What to draw for a look. Missing parts are those of the default look.
  virtual ResolvedHeroLook Resolve(const HeroLook& look) const = 0;
  // For somebody who isn't the hero: any skins, owned or not.
  virtual HeroLook RollRandomNpcLook() const = 0;
};

}  // namespace Game::inline HeroSkins
