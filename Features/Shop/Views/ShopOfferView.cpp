/*
 * Builds an offer's card from a table of looks and the content that Show receives. Show throws the
 * old card away and picks one of three shapes by place and offer type; each shape calls AddCard
 * first, for the banner that carries everything else, and then adds its pieces by fixed places.
 * SetTimeLeft later changes only the texts that the chosen shape has left in _timerText,
 * _ownedText and _remainingGroup. A piece without content, such as an empty sale tag, adds
 * nothing.
 */
#include "Features/Shop/Views/ShopOfferView.hpp"

#include "Features/HeroSkins/HeroFigure.hpp"
#include "Features/Shop/IShopOffersService.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"
#include "Scripts/GeneralServices/Localization/TimeFormatter.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"

namespace Game::inline Shop {
namespace {

// Layout pixels. Places on a card count from its middle and from its upper edge.
constexpr float OfferWidth = 984, TitleHeadroom = 56, GoodsColumn = 266;

constexpr Color BrassLight = Color::Hex(0xFFD98A), TealLight = Color::Hex(0x9FF5E4),
                VioletLight = Color::Hex(0xE2C4FF);
constexpr Color TicketsColor = Color::Hex(0xFFE08A);

using ShopText = Localization::Shop;
// The values follow the order of the fields in ShopOfferLook. Several neighbours are plain
// strings, so a swapped pair would still compile and show the wrong picture. Of searches by type,
// so the order of the rows is free.
constexpr ShopOfferLook OfferLooks[] = {
    {ShopOfferType::NoAds, ShopText::NO_ADS_BUNDLE, "offer-banner-teal", "offer-no-ads", TealLight,
     "icons/hub-no-ads", "card-art-rare", true},
    {ShopOfferType::StarterPack, ShopText::STARTER_PACK, "offer-banner-brass", "offer-starter", BrassLight,
     "icons/hub-starter", "card-art-legendary", true},
    {ShopOfferType::EnergyOffer, ShopText::ENERGY_PACK, "offer-banner-brass", "offer-energy", BrassLight,
     "icons/hub-energy", "card-art-rare", false},
    {ShopOfferType::GemOffer, ShopText::GEMS_PACK, "offer-banner-violet", "offer-gems", VioletLight,
     "icons/hub-gems", "card-art-epic", false},
    {ShopOfferType::TicketsOffer, ShopText::TICKETS_PACK, "offer-banner-teal", "offer-tickets", TealLight,
     "icons/hub-tickets", "card-art-epic", false},
    {ShopOfferType::SkinOffer, "", "offer-banner-violet", "offer-skin", VioletLight, "", "card-art-legendary",
     true},
};

}  // namespace

const ShopOfferLook& ShopOfferLook::Of(ShopOfferType type) {
  auto found = std::ranges::find(OfferLooks, type, &ShopOfferLook::type);
  if (found == std::end(OfferLooks)) throw std::invalid_argument("there is no offer " + EnumName(type));
  return *found;
}

std::string OfferTitle(ShopOfferType type, const ShopProductConfig& product, bool hasInterstitials,
                       ILocalizationService& texts) {
  // The skin is settled before the table is asked, because its titleKey there is empty.
  if (type == ShopOfferType::SkinOffer)
    return texts.Localize(GetSkinOfferTitleLocalizationKey(product.SkinId),
                          texts.Localize(Localization::Skins::NEW_SKIN));
  bool isSkipPack = type == ShopOfferType::NoAds && !hasInterstitials;
  return texts.Localize(isSkipPack ? ShopText::SKIP_PACK : ShopOfferLook::Of(type).titleKey);
}

ShopOfferView& AddOfferCard(UIParent parent, ShopOfferView::Place place) {
  // The height starts at 0 and is set by AddCard, so the card takes no height of its own before
  // the first Show.
  return AddBox(parent, "offer").Size({OfferWidth, 0}).Object().Add<ShopOfferView>(place);
}

void ShopOfferView::Show(const Content& content) {
  // The new content is stored and the former one compared with it in one step. Products compare by
  // address, not by what they hold. Content equal to the default one builds nothing on a fresh
  // view, so a product has to be set.
  if (std::exchange(_content, content) == content) return;
  if (_card) _card->Object().Destroy();
  // These texts belonged to the destroyed card. Each shape sets only those it has, so one left
  // over would make SetTimeLeft write to an object that is gone. After a rebuild SetTimeLeft has
  // to be called again to fill the new ones.
  _timerText = nullptr;
  _ownedText = _remainingGroup = nullptr;

  if (_place == Place::PopUp) return ShopOfferLook::Of(content.type).isTall ? BuildTall() : BuildWide(612);
  if (content.type == ShopOfferType::NoAds) return BuildLowNoAds();
  BuildWide(content.type == ShopOfferType::SkinOffer ? 660 : 540);
}

void ShopOfferView::SetTimeLeft(std::optional<int64_t> seconds) {
  // Only the low card of an owned ad freedom has these two, and exactly one of them shows: the
  // badge when there is no end, the remaining time otherwise. On the other shapes a call without
  // seconds changes nothing.
  if (_ownedText) _ownedText->SetActive(!seconds);
  if (_remainingGroup) _remainingGroup->SetActive(seconds.has_value());
  if (_timerText && seconds) _timerText->SetText(TimeFormatter::Format(*seconds, *_texts));
}

// ---- the three shapes

void ShopOfferView::BuildWide(float height) {
  bool isSkin = _content.type == ShopOfferType::SkinOffer;
  UIRect& card = AddCard(height, TitleHeadroom, {isSkin ? -206.0f : -196.0f, height / 2 + 30}, 0.92f);
  // `button` is the middle of the buy button and 66 half its height. `middle` lies halfway between
  // the card's upper edge and the button's: at height 540 the button stands at 430, its edge at
  // 364 and the goods at 182.
  float button = height - 110, middle = (button - 66) / 2;
  if (isSkin) {
    AddTag(AddSpot(card, -206, height - 84), TagColor::Green,
           _texts->Localize(Localization::Skins::NEW_SKIN));
    AddGoods(AddSpot(card, GoodsColumn, 160), {148, 136}, 16, 368);
    AddSkinBonuses(AddSpot(card, GoodsColumn, 316), {368, 64});
  } else if (size_t goods = Goods().size(); goods == 1) {
    AddOnlyGood(AddSpot(card, GoodsColumn, middle));
  } else if (goods > 3) {
    // Four goods or more would shrink too far in one row of 368, so they go into two columns.
    AddGoodsTable(AddSpot(card, GoodsColumn, middle));
  } else {
    // Two or three goods, or none, in which case AddGoods leaves the spot empty.
    AddGoods(AddSpot(card, GoodsColumn, middle), {116, 160}, 10, 368);
  }
  AddTimer(AddSpot(card, GoodsColumn, button - 108));
  AddBuyButton(AddSpot(card, GoodsColumn, button), {368, 132}, 56);
  AddTitle(card);
  AddSaleTag(AddSpot(card, -416, 96));
}

void ShopOfferView::BuildTall() {
  constexpr float Height = 1080, Goods = 696;
  // Goods is the middle of the goods' row, not its upper edge. The height comes to 1080 + 56 with
  // the headroom.
  UIRect& card = AddCard(Height, TitleHeadroom, {0, 340}, 1.16f);
  if (_content.type == ShopOfferType::NoAds) {
    UIPicture& plate = AddPicture(AddSpot(card, 0, Goods + 36), "panel-shade").Size({820, 240});
    AddText(plate, Style::Running.Sized(40), NoAdsDescription()).FillX(32, 32).Top(20).Height(120);
    AddTickets(AddSpot(plate, 0, 182), 46);
  } else if (_content.type == ShopOfferType::SkinOffer) {
    AddTag(AddSpot(card, 0, 580), TagColor::Green, _texts->Localize(Localization::Skins::NEW_SKIN));
    AddGoods(AddSpot(card, -272, Goods + 6), {152, 156}, 16, 330);
    AddSkinBonuses(AddSpot(card, 172, Goods + 6), {520, 72});
  } else {
    AddGoods(AddSpot(card, 0, Goods), {184, 168}, 24, 880);
  }
  AddTimer(AddSpot(card, 0, Height - 242));
  AddBuyButton(AddSpot(card, 0, Height - 122), {500, 140}, 64);
  AddTitle(card);
  AddSaleTag(AddSpot(card, -396, 130));
}

void ShopOfferView::BuildLowNoAds() {
  // Low is the middle of the bottom row, for the button as for the owned plate: 286 - 46 = 240 is
  // the top of a plate 92 high. The title stands inside this card, so 16 is headroom enough.
  constexpr float Left = 392, Right = 40, Low = 286;
  UIRect& card = AddCard(380, 16, {-288, 186}, 0.62f);
  AddText(card, Style::Victory.Sized(54).Outlined(6, 3).Left(), Title()).FillX(Left, Right).Top(44);
  AddText(card, Style::Running.Sized(32).Left(), NoAdsDescription()).FillX(Left, Right).Top(116).Height(96);
  // A card still for sale ends here with its button. Its time texts stay null, and SetTimeLeft
  // then does nothing.
  if (!_content.isOwned) {
    AddTickets(AddSpot(card, 28, Low), 34);
    return AddBuyButton(AddSpot(card, 316, Low), {272, 116}, 52);
  }
  UIPicture& plate = AddPicture(card, "panel-shade").FillX(Left, Right).Top(Low - 46).Height(92);
  _ownedText =
      AddIconText(plate, "badge-check", Style::Label, _texts->Localize(ShopText::OWNED), 56).Object();
  _remainingGroup = AddBox(plate, "remaining").Object();
  AddText(*_remainingGroup, Style::Caption.Sized(36).Left(), _texts->Localize(ShopText::REMAINING))
      .Left(32)
      .Width(230);
  _timerText = AddTimeLeft(AddSpot(*_remainingGroup, 130, 46), 42);
}

// ---- their pieces

// Banner, light and picture. The title needs room above the banner.
UIRect& ShopOfferView::AddCard(float height, float headroom, Vec2 art, float artScale) {
  const ShopOfferLook& look = ShopOfferLook::Of(_content.type);
  // The banner sits at the bottom of this height, which leaves the headroom free above it: 612 +
  // 56 = 668 for a wide pop-up.
  Height(height + headroom);
  UIPicture& banner =
      AddPicture(Object(), look.banner).Name(EnumName(look.type)).Size({OfferWidth, height}).Bottom();
  banner.TakesHits = true;
  // A rebuilt banner would otherwise come after children that outlive it, such as the pop-up's
  // close button, and cover them.
  banner.Object().MoveFirst();
  _card = banner.Rect();

  // The clip area begins 24 below the banner's upper edge, so 24 is taken off to keep the light
  // centred behind the picture.
  UIRect& light = AddSpot(AddClipArea(banner).FillX(24, 24).FillY(28, 24), art.x, art.y - 24);
  AddRays(light, look.light.WithAlpha(0.36f), 16).Size({1400, 1400});
  AddGlow(light, look.light.WithAlpha(0.6f)).Size(Vec2{720, 720} * artScale);

  UIRect& spot = AddSpot(banner, art.x, art.y);
  if (look.type == ShopOfferType::NoAds && !_content.hasInterstitials)
    AddPicture(spot, "tickets-roll").Scale(artScale * 1.9f);
  else
    AddPicture(spot, look.art).Scale(artScale);
  if (look.type == ShopOfferType::SkinOffer) AddSkinFigure(spot, artScale);
  return *_card;
}

void ShopOfferView::AddSkinFigure(UIRect& spot, float scale) {
  const std::string& id = _content.product->SkinId;
  if (id.empty()) return;
  HeroLook look;
  // The category decides which field of the look receives the id; whatever is neither Full nor
  // Head counts as a body. The other fields keep their defaults, and Resolve turns the look into
  // what the figure wears.
  HeroSkinCategory category = _skins->GetCategory(id);
  (category == HeroSkinCategory::Full   ? look.FullSkinId
   : category == HeroSkinCategory::Head ? look.HeadId
                                        : look.BodyId) = id;
  UIRect& feet = AddSpot(spot, -8 * scale, 146 * scale);
  SceneObject& figure = AddHeroFigure(AddStage(feet, "hero"), _skins->Resolve(look), HeroLookPose::Standing);
  figure.SetLocalScale(1.5f * scale);
  ShowFace(figure, "face-celebration");
}

// Lifts the sign into the room above the banner, so it suits only cards built with TitleHeadroom.
void ShopOfferView::AddTitle(UIRect& card) { AddSign(card, Title()).Width(732).Top(-TitleHeadroom); }

void ShopOfferView::AddSaleTag(UIRect& spot) {
  const std::string& percent = _content.product->SaleTag;
  if (percent.empty()) return;
  TextRole style = Style::Title.Sized(34).In(Paint::White);
  style.lineHeight = 1;
  UIPicture& burst = AddPicture(spot, "burst").Size({168, 168}).Turn(10);
  AddText(burst, style, _texts->Localize(ShopText::SALE) + "\n<size=125%>" + percent + "</size>").Fill(28);
}

void ShopOfferView::AddTimer(UIRect& spot) {
  // Without a timer _timerText stays null, which SetTimeLeft allows for.
  if (!IShopOffersService::HasTimer(_content.type)) return;
  _timerText = AddTimeLeft(AddPicture(spot, "panel-shade").Size({264, 60}), 34);
}

void ShopOfferView::AddBuyButton(UIRect& spot, Vec2 size, float letters) {
  BaseButton& buy =
      AddPriceButton(spot, ButtonKind::Confirm, "", _content.price, letters).Size(size).Name("buy");
  // The button goes with each rebuilt card, while OnBuy belongs to the view, so its listeners need
  // to connect only once.
  buy.OnClicked.Always([this] { OnBuy(); });
  if (!_content.oldPrice.empty()) AddOldPrice(TextOn(buy)).SetText(_content.oldPrice);
}

RewardItems ShopOfferView::Goods() const {
  RewardItems goods;
  for (const ShopRewardEntry& reward : _content.product->Rewards)
    goods.push_back(_rewardsFactory->ItemOf(reward.CurrencyType, reward.Amount));
  const std::string& id = _content.product->SkinId;
  // The skin comes after the currencies, and is left out when the factory has no item for it.
  if (std::optional<RewardItem> skin = id.empty() ? std::nullopt : _rewardsFactory->ItemOfSkin(id))
    goods.push_back(*skin);
  for (RewardItem& good : goods) good = _rewardsFactory->OnPlainGround(good);
  return goods;
}

// In one row, which shrinks when it is wider than its room.
void ShopOfferView::AddGoods(UIRect& spot, Vec2 tile, float gap, float room) {
  RewardItems goods = Goods();
  // With no goods the width below would come out as -gap, and the row would get a negative scale.
  if (goods.empty()) return;
  UIRect& row = AddRow(spot, {.spacing = gap}).Name("goods");
  for (const RewardItem& good : goods) AddRewardItem(row, good, tile);
  // The width is that of all tiles and the gaps between them. Three tiles of 116 with gaps of 10
  // make 3 * 126 - 10 = 368 and just fit; five of 184 with gaps of 24 make 1016, so a room of 880
  // scales them by 0.87.
  row.Scale(std::min(1.0f, room / (float(goods.size()) * (tile.x + gap) - gap)));
}

void ShopOfferView::AddGoodsTable(UIRect& spot) {
  RewardItems goods = Goods();
  UIRect& grid = AddGrid(spot, {.spacing = 12, .cell = {178, 88}, .columns = 2}).Name("goods");
  for (const RewardItem& good : goods) {
    UIPicture& plate = AddPicture(grid, good.rarityBack);
    AddPicture(plate, good.icon).FillAs(PictureFill::KeepAspect).Size({66, 66}).Left(10);
    AddText(plate, Style::Amount.Sized(36).Outlined(5, 2), good.amount).FillX(74, 8).FillY();
  }
  // Two rows keep their full size, and more shrink to the height of two: five goods need three
  // rows and get 2 / 3. The division is in floats, or the odd good would not count as a row. Fewer
  // than three goods would be enlarged, so BuildWide comes here only with more than three.
  grid.Scale(2 / std::ceil(float(goods.size()) / 2));
}

void ShopOfferView::AddOnlyGood(UIRect& spot) {
  // Needs at least one good; BuildWide calls it for exactly one.
  RewardItem good = Goods().front();
  UIPicture& plate = AddPicture(spot, "panel-shade").Size({360, 192}).Name("goods");
  AddText(plate, Style::Caption.Sized(36), _texts->Localize(ShopText::REWARD_LABEL)).FillX(20, 20).Top(20);
  AddIconText(plate, good.icon, Style::Amount.Sized(76).Outlined(6, 3), good.amount, 100).Bottom(16);
}

void ShopOfferView::AddSkinBonuses(UIRect& spot, Vec2 size) {
  UIRect& rows = AddColumn(spot, {.spacing = 12});
  auto add = [&](std::string_view icon, std::string_view key, float percent) {
    // A bonus of zero takes no row, and the other one moves up.
    if (percent <= 0) return;
    UIPicture& row = AddPicture(rows, "panel-shade").Size(size);
    AddPicture(row, icon).Size({size.y - 12, size.y - 12}).Left(14);
    AddText(row, Style::Label.Sized(size.y / 2).Left(), _texts->Localize(key))
        .FillX(size.y + 12, 104)
        .FillY();
    AddText(row, Style::Amount.Sized(size.y * 0.56f).In(Paint::Green).Right(), FillText("+{0:0.#}%", percent))
        .Right(18)
        .Width(86)
        .FillY();
  };
  const std::string& id = _content.product->SkinId;
  add("icons/attack", Localization::Skins::TRAIN_DMG_BONUS, _skins->GetDamageBonusPercent(id));
  add("icons/heart", Localization::Skins::TRAIN_HP_BONUS, _skins->GetHealthBonusPercent(id));
}

void ShopOfferView::AddTickets(UIRect& spot, float letters) {
  if (!_content.showsTickets) return;
  std::string text = FillText(_texts->Localize(ShopText::NO_ADS_TICKETS_FORMAT),
                              _content.product->AmountOf(CurrencyType::Tickets));
  AddIconText(spot, "icons/ticket", Style::Amount.Sized(letters).In(TicketsColor).Outlined(4, 2), text,
              letters * 1.4f)
      .Width(letters * 7.6f);
}

std::string ShopOfferView::NoAdsDescription() const {
  // Depends on the same flag as the title and the picture, so that all three speak of the same
  // offer.
  return _texts->Localize(_content.hasInterstitials ? ShopText::NO_ADS_DESCRIPTION
                                                    : ShopText::SKIP_PACK_DESCRIPTION);
}

}  // namespace Game::inline Shop
