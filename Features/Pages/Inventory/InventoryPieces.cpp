/*
 * Supplies what the screens of the hero's page have in common: localized texts and notes, a redraw
 * that gathers many requests into one, coloured amount and level texts, and small builders for gun
 * pictures, rank badges and part cards. A part card starts as the template laid out by
 * BuildTemplate; CreatePreview makes an instance of it, sizes it from its parent and fills it from
 * the part's config. AddPartGrid makes the scrolling well that such cards can be put into.
 */
#include "Features/Pages/Inventory/InventoryPieces.hpp"

#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Controls.hpp"

namespace Game::inline Pages {
namespace {

// Layout pixels.
constexpr float PartCell = 192, PartGap = 20;
constexpr float LargestIconCard = 220;  // on a larger one the part is that of the large gun

}  // namespace

std::string InventoryController::NameOf(PlayerWeaponType weapon) const {
  return _localizationService->Localize(ToLocalizationKey(weapon), EnumName(weapon));
}

void InventoryController::ShowNote(std::string_view key, const UIRect& above) const {
  _infoTooltipService->ShowInfoTooltipAbove(Text(key), above);
}

void InventoryController::AnswerShortage(CurrencyType currency, int64_t price,
                                         const UIRect& noteAbove) const {
  // The lambda holds noteAbove by reference, so it may run only while that rect and this
  // controller are alive.
  _currencyRefillService->AnswerShortage(
      currency, price, [&] { ShowNote(Localization::Common::NOT_ENOUGH_RESOURCES, noteAbove); });
}

void LateRefresh::Request() {
  // While a wait is pending, further requests are dropped, because the pending redraw will read
  // the newest state anyway. A task that was never started has to count as over, or the first
  // request would not run.
  if (_waiting.IsOver()) Run(_waiting = RefreshLater(), "Redrawing the hero's page");
}

Task<> LateRefresh::RefreshLater() {
  co_await NextFrame();
  _refresh();
}

std::string OwnedOfCost(int64_t owned, int64_t cost) {
  std::string amount = std::to_string(owned);
  // Only a real shortage is coloured: 290 of 290 stays plain, 289 of 290 does not.
  if (owned < cost)
    amount = WithColor(amount, PlayerWeaponUIConst::PlayerWeaponPartPopUpNotEnoughResourceHex);
  return FillText("{0}/{1}", amount, cost);
}

std::string LevelOfMax(ILocalizationService& texts, int level, int max, std::string_view color,
                       std::string_view slashedColor) {
  return WithColor(FillText(texts.Localize(Localization::Common::LEVEL_SHORT_FORMAT), level), color) +
         WithColor(FillText("/{0}", max), slashedColor);
}

UIPicture& AddWeaponPreview(UIParent parent, float scale) {
  return AddBox(parent, "gun")
      .Size(IPlayerWeaponPreviewService::TextureSize * scale)
      .Object()
      .Add<UIPicture>();
}

RankBadge& RankBadge::Add(UIParent parent, float size) {
  auto& badge = AddPicture(parent, "icons/rank-bronze").Size({size, size}).Object().Add<RankBadge>();
  // Kept because Set works out the letter size from it.
  badge._size = size;
  badge._number = AddText(badge, Style::Amount, "").Size({size * 0.62f, size * 0.6f});
  return badge;
}

void RankBadge::Set(std::string_view picture, std::string_view number) {
  Object().SetActive(!picture.empty());
  if (!picture.empty()) Object().Get<UIPicture>().Show(picture);
  // Three or more characters get smaller letters to fit the same box. A badge of 144 has letters
  // of 57.6 for "12" and 37.44 for "100". The outline is a 22nd of that but at least 3, so both of
  // these get 3.
  const float letters = _size * (number.size() > 2 ? 0.26f : 0.4f);
  _number->SetStyle(Style::Amount.Sized(letters).In(Paint::White).Outlined(std::max(letters / 22, 3.0f), 0));
  _number->SetText(number);
}

// ---- parts

void WeaponPartPreview::BuildTemplate(SceneObject& root) {
  root.Add<UIRect>();
  MakeTile<WeaponPartPreview>(root);
}

void WeaponPartPreview::SetEquipped(bool isEquipped) {
  SetTag(TagColor::Teal, isEquipped ? _localizationService->Localize(Localization::Common::EQUIPPED) : "");
}

WeaponPartPreview& PlayerWeaponPartPreviewFactory::CreatePreview(const WeaponPart& part, UIRect& parent,
                                                                 bool isButton) {
  auto& card = Instantiate<WeaponPartPreview>(
      *_viewStorage->GetTemplate(ViewTemplateName::PlayerWeaponPartPreview), {.Parent = &parent.Object()});
  // A grid gives each child the size of its cell, so the parent's own size would be wrong there.
  // Cards from AddPartGrid come out 192 wide, which is within LargestIconCard and so takes the UI
  // icon.
  const Layout* grid = parent.Object().Find<Layout>();
  const Vec2 size = grid ? grid->Rule().cell : parent.Size();
  card.Size(size);
  card.config = part;
  const RarityColorConfig& rarity = *_iconService->GetRarityColorConfig(part.Rarity);
  card.SetBack(rarity.tileBack, rarity.topRarityIcon);
  card.SetPreview(
      _iconService->GetPlayerWeaponPart(
          part.ID, size.x > LargestIconCard ? PlayerWeaponPartIconSize::Full : PlayerWeaponPartIconSize::UI),
      {0.7f, 0.7f});
  if (!isButton) card.SetAsStaticPreview();
  return card;
}

ScrollView& AddPartGrid(UIParent panel, float rows) {
  UIPicture& well = AddPicture(panel, "panel-well").FillX();
  ScrollView& grid = AddScrollList(well, {.kind = LayoutRule::Grid,
                                          .spacing = PartGap,
                                          .padding = {20, 26, 20, 20},
                                          .align = {0, 1},
                                          .cell = {PartCell, PartCell},
                                          .columns = 4})
                         .FillY(6, 6);
  SetPartGridRows(grid, rows);
  return grid;
}

void SetPartGridRows(ScrollView& grid, float rows) {
  // The height belongs to the well, the direct parent of the scroll view, so the grid has to come
  // from AddPartGrid. Two rows make 2 * 212 + 40 = 464, and a fraction such as 2.5 is possible
  // too.
  grid.Object().Parent()->Get<UIRect>().Height(rows * (PartCell + PartGap) + 40);
}

void SortByRarity(PlayerWeaponParts& parts) {
  // The projection reads through the pointers in the list. Descending order puts the rarest first
  // only as long as rarer values are the larger ones in the enum.
  std::ranges::stable_sort(parts, std::greater(), &WeaponPart::Rarity);
}

}  // namespace Game::inline Pages
