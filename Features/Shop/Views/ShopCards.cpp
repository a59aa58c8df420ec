/*
 * Builds the shop's product cards and the card for free or ad-paid goods. Build lays a card out
 * once and leaves prices, counts and times empty; SetPrice and Show fill them in as often as the
 * binders like. Taps go out through the cards' callbacks, so the cards decide nothing about
 * payment or limits. The section's look picks the pictures and the light.
 */
#include "Features/Shop/Views/ShopCards.hpp"

#include "Features/Global/UI/SharedControls/CollectionControls.hpp"
#include "Scripts/GeneralServices/Localization/TimeFormatter.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline Shop {
namespace {

constexpr float ProductHeight = 432, LabelRoom = 24, FreeCardHeight = 232, CardArtScale = 0.92f;

constexpr ShopLabelView Labels[] = {
    {ShopLabelType::MostPopular, "label-popular", Localization::Shop::MOST_POPULAR, Paint::White},
    {ShopLabelType::BestDeal, "label-best", Localization::Shop::BEST_DEAL, Paint::Ink},
};

struct SectionLook {
  std::vector<std::string_view> arts;
  Color light;
};

// Sections other than energy and tickets get the look of gems. The looks are static, so references
// and spans to them stay valid.
const SectionLook& LookOfSection(ShopSection section) {
  static const SectionLook gems{
      {"gems-few", "gems-heap", "gems-pouch", "gems-bucket", "gems-crate", "gems-wagon"}, Paint::Teal};
  static const SectionLook energy{{"energy-cell", "energy-pack", "energy-drum"}, Color::Hex(0xB6F06A)};
  static const SectionLook tickets{{"tickets-few", "tickets-bundle", "tickets-roll"}, Color::Hex(0xFFE08A)};
  return section == ShopSection::Energy ? energy : section == ShopSection::Tickets ? tickets : gems;
}

}  // namespace

std::span<const std::string_view> ProductPictures(ShopSection section) { return LookOfSection(section).arts; }

// A box without size acts as a point: what is put in it is centred there, whatever its own size.
UIRect& AddSpot(UIParent parent, float x, float fromTop) {
  return AddBox(parent, "spot").Size({0, 0}).CenterX(x).Top(fromTop);
}

UIText& AddTimeLeft(UIParent parent, float letters) {
  UIRect& row = AddIconText(parent, "icons/clock", Style::Amount.Sized(letters), "", letters * 1.4f);
  // Searches inactive objects too, as the row may be built under a hidden parent.
  return *row.Object().FindBelow<UIText>(Search::WithInactive);
}

UIText& AddOldPrice(const UIText& price) {
  constexpr Color OldPriceColor = Color::Hex(0x143A24);
  UIText& old = AddText(*price.Object().Parent(), Style::Label.Sized(34).In(OldPriceColor), "");
  // Moved to the front of the row, so the old price comes before the current one.
  old.Object().MoveFirst();
  // The line is a child of the text and reaches 4 units past both ends, so it grows with the
  // price.
  AddBox(old, "strike").FillX(-4, -4).CenterY().Height(3).Turn(8).Object().Add<UIPicture>().Tint =
      OldPriceColor;
  return old;
}

// Null for a type without an entry, which Build takes as a card without a flag.
const ShopLabelView* ShopLabelsViewConfig::TryGet(ShopLabelType type) {
  auto found = std::ranges::find(Labels, type, &ShopLabelView::Type);
  return found != std::end(Labels) ? found : nullptr;
}

// ---- products

void ShopProductView::Build(const ShopProductConfig& product, size_t place, float width) {
  const SectionLook& look = LookOfSection(product.Section);
  const ShopLabelView* label = ShopLabelsViewConfig::TryGet(product.Label);
  // The lights are wider than the card and are clipped here. The picture and the flag hang on the
  // card itself and may stand out over its edge.
  UIRect& inside = AddClipArea(Object()).Fill(9);
  AddGlow(AddSpot(inside, 0, 150), look.light.WithAlpha(0.5f)).Size({380, 380});
  if (label) AddRays(AddSpot(inside, 0, 150), look.light.WithAlpha(0.42f), 12).Size({420, 420});

  // Places beyond the last picture repeat it: with three pictures, place 5 shows the third. Narrow
  // cards shrink the picture: a width of 280 gives about 0.90, while 300 would give 0.96 and is
  // held at 0.92.
  AddPicture(AddSpot(Object(), 0, 142), look.arts[std::min(place, look.arts.size() - 1)])
      .Scale(std::min(CardArtScale, width / 312));
  // Only the first reward is counted on the card.
  std::string amount = product.Rewards.empty() ? "" : std::to_string(product.Rewards.front().Amount);
  AddText(AddSpot(Object(), 0, 272), Style::Amount.Sized(52).Outlined(6, 3), amount).Width(width - 32);

  bool isMoney = product.PriceType == ShopPriceType::Money;
  // A gem price carries the gem icon; a money price has its currency in the text.
  BaseButton& buy = AddPriceButton(Object(), isMoney ? ButtonKind::Confirm : ButtonKind::Neutral,
                                   isMoney ? "" : "icons/gem", "");
  buy.Size({width - 32, 112}).Top(308).Name("buy").OnClicked.Always([this] { OnBuy(); });
  _priceText = TextOn(buy);
  _oldPriceText = AddOldPrice(*_priceText);

  if (!label) return;
  UIPicture& flag = AddPicture(Object(), label->Sprite).Size({width - 16, 60}).Top(-28);
  AddText(flag, Style::Title.Sized(28).In(label->TextColor), _texts->Localize(label->TextLocalizationKey))
      .FillX(30, 30)
      .FillY(4, 0);
}

void ShopProductView::SetPrice(std::string_view price, std::string_view oldPrice, bool canPay) {
  _priceText->SetText(price);
  // Only the colour tells that the player can't pay. The button stays as it is, so a tap can still
  // lead to more gems.
  _priceText->Tint = canPay ? Paint::White : NotEnoughColor;
  _oldPriceText->SetText(oldPrice);
  _oldPriceText->Object().SetActive(!oldPrice.empty());
}

ShopProductList& AddProductList(UIParent parent, float cardWidth, float gap) {
  // Cells are taller than cards, 456 against 432, which leaves room above for the flag.
  UIRect& grid =
      AddGrid(parent, {.spacing = gap, .cell = {cardWidth, ProductHeight + LabelRoom}, .columns = 3});
  return grid.Object().Add<ShopProductList>(cardWidth);
}

ShopProductView& ShopProductList::Card(const ShopProductConfig& product, size_t place) {
  // Cards are built once and found again by place, so a refresh doesn't replace a button under the
  // player's finger. A known place ignores `product`, so the order must stay the same, and new
  // places must come one by one from 0.
  if (place < _cards.size()) return *_cards[place];
  UIPicture& tile = AddPicture(AddBox(Object(), product.InternalId), "panel-tile");
  auto& card = tile.Size({_cardWidth, ProductHeight}).Bottom().Object().Add<ShopProductView>();
  card.Build(product, place, _cardWidth);
  return *_cards.emplace_back(card);
}

// ---- what costs nothing

ShopFreeCardView& AddFreeCard(UIParent parent, const ShopFreeCardView::Definition& definition) {
  UIPicture& plate = AddPicture(parent, "panel-tile-selected").FillX().Height(FreeCardHeight);
  auto& card = plate.Object().Add<ShopFreeCardView>();
  card.Build(definition);
  return card;
}

ShopFreeCardView& AddEnergyAdCard(UIParent parent) {
  return AddFreeCard(parent, {"energy-cell", "icons/energy", "", MirvexAdKeys::GET_MORE_ENERGY})
      .Name("energy ad");
}

void ShopFreeCardView::Build(const Definition& definition) {
  UIRect& inside = AddClipArea(Object()).Fill(9);
  // Holds the clip area around the rays, so Show switches them off together.
  _rays = inside.Object();
  AddRays(AddBox(inside, "rays").Left().Width(294), Color::Hex(0xD6FFF6).WithAlpha(0.4f), 14)
      .Size({760, 760});
  UIRect& picture = AddBox(Object(), "picture").Left().Width(312);
  AddPicture(picture, definition.art).CenterY(4).Scale(CardArtScale);

  bool isNamed = !definition.name.empty();
  // A card without a name is one for an ad: it gets the ad icon, and its count is larger, 76
  // instead of 60.
  if (!isNamed) AddPicture(picture, "icons/ad").Size({96, 96}).Center({70, -50}).Turn(-8);
  UIRect& words = AddColumn(Object()).FillX(300, 324).FillY();
  if (isNamed) AddText(words, Style::Name.Sized(46).Outlined(5, 2), definition.name).FillX();
  float letters = isNamed ? 60 : 76;
  _countText =
      AddIconText(words, definition.icon, Style::Amount.Sized(letters).Outlined(6, 3), "", letters * 1.4f)
          .Object()
          .FindBelow<UIText>(Search::WithInactive);

  // The free button, the ad button and the cooldown lie on top of each other here, and Show leaves
  // one of them active.
  UIRect& action = AddBox(Object(), "action").Right(32).Size({280, 136});
  freeButton = AddButton(action, ButtonKind::Primary, _texts->Localize(Localization::Common::FREE), 54);
  freeButton->Fill().Name("free").OnClicked.Always([this] { OnFree(); });
  _adButton = AddButton<RewardButton>(action, ButtonKind::Primary, "", 54);
  _adButton->Fill().Name("watch");
  // On the corner. Beside the text, which counts the films left today, it would read as a price in films.
  _adButton->icon = AddPicture(*_adButton, "icons/ad").Size({72, 72}).Right(-14).Top(-18);
  _adButton->SetKey(definition.adKey);
  _adButton->OnRewardReceived.Always([this] { OnAdRewarded(); });

  UIPicture& well = AddPicture(action, "panel-well").Fill();
  _cooldownRoot = well.Object();
  AddText(well, Style::Caption, _texts->Localize(Localization::Common::NEXT_DEAL_IN)).FillX(16, 16).Top(18);
  _cooldownText = AddTimeLeft(AddSpot(well, 0, 92), 38);
  _notifyRoot = AddDot(Object()).Object();
}

// Sets every part from the state alone, so it may be called in any order and any number of times.
void ShopFreeCardView::Show(const State& state) {
  bool waits = state.look == Look::Cooldown;
  Object().Get<UIPicture>().Show(waits ? "panel-board" : "panel-tile-selected");
  _rays->SetActive(!waits);
  _notifyRoot->SetActive(!waits);
  _cooldownRoot->SetActive(waits);
  freeButton->Object().SetActive(state.look == Look::Free);
  _adButton->Object().SetActive(state.look == Look::Ad);

  _countText->SetText(std::to_string(state.amount));
  // With 2 of 3 films left it reads "2/3".
  TextOn(*_adButton).SetText(FillText("{0}/{1}", state.watchesLeft, state.watches));
  // The time is written only while it can be seen.
  if (waits) _cooldownText->SetText(TimeFormatter::Format(state.cooldownSeconds, *_texts));
}

}  // namespace Game::inline Shop
