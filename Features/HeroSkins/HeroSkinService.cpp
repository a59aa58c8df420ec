/*
 * Answers questions about skins by joining three sources: the config says which skins exist, the
 * player's progress which ones he owns and wears, and the icon service how they look. Lookups by
 * id never fail, but fall back to a blank item or an empty name. Methods that change something
 * first check whether there is anything to change, then write to the progress model, save it and
 * raise an event, so listeners read the new state.
 */
#include "Features/HeroSkins/HeroSkinService.hpp"

#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline HeroSkins {

// The pointers lead into the config's own list and are valid only as long as that stays as it is.
std::vector<const HeroSkinItemConfig*> HeroSkinService::GetItems(HeroSkinCategory category) const {
  std::vector<const HeroSkinItemConfig*> items;
  for (const HeroSkinItemConfig& item : Config().Items)
    if (item.Category == category) items.push_back(&item);
  // False sorts before true, so an owned skin of rarity 3, as (false, 3), comes before one of
  // rarity 0 that isn't owned, as (true, 0). Equal pairs keep the order of the config.
  std::ranges::stable_sort(items, {},
                           [&](auto* item) { return std::pair(!IsOwned(item->Id), item->Rarity); });
  return items;
}

// An unknown id gives a shared blank item, so callers need no test: its category is Body, its
// rarity 0 and its bonuses 0. Its empty Id tells it from a real one.
const HeroSkinItemConfig& HeroSkinService::GetItem(std::string_view id) const {
  static const HeroSkinItemConfig unknown;
  auto& items = Config().Items;
  auto item = std::ranges::find(items, id, &HeroSkinItemConfig::Id);
  return item != items.end() ? *item : unknown;
}

std::string_view HeroSkinService::GetCardSprite(std::string_view id) const {
  return GetSprite(id, GetCategory(id) == HeroSkinCategory::Head ? &HeroSkinViewEntry::CardHeadSprite
                                                                 : &HeroSkinViewEntry::CardBodySprite);
}
std::string_view HeroSkinService::GetFullSkinHeadCardSprite(std::string_view id) const {
  return GetSprite(id, &HeroSkinViewEntry::CardHeadSprite);
}
std::string_view HeroSkinService::GetPreviewSprite(std::string_view id) const {
  return GetSprite(id, GetCategory(id) == HeroSkinCategory::Head ? &HeroSkinViewEntry::PreviewHeadSprite
                                                                 : &HeroSkinViewEntry::PreviewBodySprite);
}
std::string_view HeroSkinService::GetSprite(std::string_view id, Sprite sprite) const {
  const HeroSkinViewEntry* view = GetView(id);
  return view ? view->*sprite : "";
}
// Without the test of the item's Id, an unknown skin would get the back of rarity 0.
std::string_view HeroSkinService::GetRarityBackSprite(std::string_view id) const {
  const HeroSkinItemConfig& item = GetItem(id);
  const RarityColorConfig* colors =
      _icons && !item.Id.empty() ? _icons->GetRarityColorConfig(item.Rarity) : nullptr;
  return colors ? colors->rarityBack : "";
}

// An owned skin that the config no longer lists adds 0. Two skins of 2 and 3 percent give 5, as
// bonuses are added and not multiplied.
float HeroSkinService::OwnedDamageBonusPercent() const {
  float sum = 0;
  for (auto& [id, skin] : Owned()) sum += GetDamageBonusPercent(id);
  return sum;
}
float HeroSkinService::OwnedHealthBonusPercent() const {
  float sum = 0;
  for (auto& [id, skin] : Owned()) sum += GetHealthBonusPercent(id);
  return sum;
}

// A second unlock does nothing, so a skin that was already seen doesn't become new again.
void HeroSkinService::Unlock(const std::string& id) {
  if (id.empty() || IsOwned(id)) return;
  Owned()[id].IsNew = true;
  Log::Progress::Info("[HeroSkinService] Unlocked hero skin '{0}'", id);
  SaveCollection();
}

bool HeroSkinService::IsNew(std::string_view id) const {
  const HeroSkinOwnedData* skin = Owned().Find(id);
  return skin && skin->IsNew;
}
bool HeroSkinService::HasNew(HeroSkinCategory category) const {
  return std::ranges::any_of(
      Owned(), [&](auto& skin) { return skin.second.IsNew && GetCategory(skin.first) == category; });
}
bool HeroSkinService::HasAnyNew() const {
  return std::ranges::any_of(Owned(), [](auto& skin) { return skin.second.IsNew; });
}

// IsNew is true only for an owned skin, which is why the result of Find needs no test below.
void HeroSkinService::MarkSeen(std::string_view id) {
  if (!IsNew(id)) return;
  Owned().Find(id)->IsNew = false;
  SaveCollection();
}
void HeroSkinService::MarkCategorySeen(HeroSkinCategory category) {
  // Without this, each visit to a page with nothing new would save and raise the event.
  if (!HasNew(category)) return;
  for (auto& [id, skin] : Owned())
    if (GetCategory(id) == category) skin.IsNew = false;
  SaveCollection();
}
void HeroSkinService::SaveCollection() {
  _progress->SaveData();
  OnCollectionChanged();
}

// The order matters. Ids that aren't owned go first, so a full skin the player lacks can't push
// out a body and a head that he has. Only then does an owned full skin clear the other two. The
// comparison comes last, on the look as it would be stored.
void HeroSkinService::EquipLook(HeroLook look) {
  for (std::string* id : {&look.FullSkinId, &look.BodyId, &look.HeadId})
    if (!IsOwned(*id)) id->clear();
  if (!look.FullSkinId.empty()) look = {.FullSkinId = look.FullSkinId};
  if (look == GetEquippedLook()) return;
  _progress->Model().appliedHeroLook = std::move(look);
  _progress->SaveData();
  OnLookChanged();
}

const HeroSkinViewEntry* HeroSkinService::GetView(std::string_view id) const {
  return _icons && !id.empty() ? _icons->GetHeroSkinView(id) : nullptr;
}

// A full skin without a view is passed over, and body and head are then resolved each on its own.
// Without an icon service both views are null, so users of the result have to expect that.
ResolvedHeroLook HeroSkinService::Resolve(const HeroLook& look) const {
  if (auto* full = GetView(look.FullSkinId)) return {full, full};
  auto* body = GetView(look.BodyId);
  auto* head = GetView(look.HeadId);
  auto* plain = _icons ? _icons->GetHeroSkinDefaultView() : nullptr;
  return {body ? body : plain, head ? head : plain};
}

// With a chance of 0.1, a roll of 0.05 asks for a full skin and a roll of 0.5 goes straight to the
// parts. If no full skin can be had, the parts are rolled as well.
HeroLook HeroSkinService::RollRandomNpcLook() const {
  if (GetRandom(0.0f, 1.0f) < Config().NpcFullSkinChance)
    if (std::string id = GetRandomID(HeroSkinCategory::Full); !id.empty()) return {.FullSkinId = id};
  HeroLook look;
  look.BodyId = GetRandomID(HeroSkinCategory::Body);
  look.HeadId = GetRandomID(HeroSkinCategory::Head);
  return look;
}
// Skins that the shop service reports as unavailable are left out, so the list can be shorter than
// the category, or empty.
std::string HeroSkinService::GetRandomID(HeroSkinCategory category) const {
  std::vector<std::string> ids;
  for (const HeroSkinItemConfig& item : Config().Items)
    if (item.Category == category && !_shopOffersService->IsOfferSkinUnavailable(item.Id))
      ids.push_back(item.Id);
  return GetRandom(ids);
}

}  // namespace Game::inline HeroSkins
