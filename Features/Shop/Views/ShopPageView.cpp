/*
 * Builds the Store page once, as a scrolling column with an awning over its upper end. Entries
 * appear in the order in which they are added, so the order of calls in Build is the layout. The
 * cards are left in public fields and maps for the code that fills them, and the offers stay
 * hidden until then.
 */
#include "Features/Shop/Views/ShopPageView.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Controls.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Page.hpp"

namespace Game::inline Shop {
namespace {

// The awning reaches down to 156 + 112 = 268, which is 68 below the list's upper edge, so entries
// slide beneath it.
constexpr float ListTop = 200, AwningTop = 156, AwningHeight = 112;  // layout pixels
// Three cards and two gaps make 3 * 312 + 2 * 24 = 984, the width of an offer card.
constexpr float PageCardWidth = 312, PageCardGap = 24;
constexpr ShopOfferType PageOrder[] = {ShopOfferType::StarterPack,  ShopOfferType::NoAds,
                                       ShopOfferType::GemOffer,     ShopOfferType::EnergyOffer,
                                       ShopOfferType::TicketsOffer, ShopOfferType::SkinOffer};

}  // namespace

void ShopPageView::Build() {
  UIRect& content = AddPage(*this, {}).content;
  scroll = AddScrollList(
               content,
               {.kind = LayoutRule::Column, .spacing = 24, .padding = {48, 92, 48, 72}, .align = {0.5f, 1}})
               .FillY(ToolbarHeight, ListTop);
  UIRect& list = scroll->Content();
  auto addProducts = [&](ShopSection section) {
    sections[section].products = AddProductList(list, PageCardWidth, PageCardGap);
  };

  for (ShopOfferType type : PageOrder)
    offers[type] = AddOfferCard(list, ShopOfferView::Place::Page).Inactive();
  AddHeading(ShopSection::Gems, Localization::Shop::GEMS);
  // Stands between the heading and the products, which is why AddHeading doesn't add the product
  // list itself.
  dailyPack = AddFreeCard(list, {"daily-pack", "icons/gem", Text(Localization::Shop::DAILY_PACK),
                                 MirvexAdKeys::GET_MORE_GEMS})
                  .Name("daily pack");
  addProducts(ShopSection::Gems);
  AddHeading(ShopSection::Energy, Localization::Shop::ENERGY);
  energyAdProduct = AddEnergyAdCard(list);
  addProducts(ShopSection::Energy);
  AddHeading(ShopSection::Tickets, Localization::Common::TICKETS);
  addProducts(ShopSection::Tickets);

  // Comes after the list so as to lie over it.
  AddAwning(content);
}

void ShopPageView::AddHeading(ShopSection section, std::string_view key) {
  // Needs `scroll`, so Build makes the list before the first heading.
  UIRect& heading = AddBox(scroll->Content(), "heading").Height(92);
  AddSection(heading, Text(key)).Bottom();
  sections[section].heading = heading;
}

void ShopPageView::AddAwning(UIRect& content) {
  // Reaches 8 under the awning, so no gap shows between them.
  AddShade(content, Color::Hex(0x303C68)).Top().Height(AwningTop + 8);
  AddPicture(content, "awning").FillAs(PictureFill::Tile).FillX().Top(AwningTop).Height(AwningHeight);
  UIPicture& sign = AddPicture(content, "sign-section").Left(48).Top(188).Size({264, 80});
  AddText(sign, Style::Title.Sized(48).In(Paint::Cream), Text(Localization::Menu::SHOP))
      .FillX(28, 64)
      .FillY(4, 0);
}

}  // namespace Game::inline Shop
